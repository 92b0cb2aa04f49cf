/** Changes the text in the editor that has the focus: `bold`, `insertUnorderedList`, or `insertText` with its words. */
export const editText = (command: string, value?: string): boolean => document.execCommand(command, false, value)
