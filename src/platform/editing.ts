/** Runs an editing command, such as `bold` or `insertText`, in the focused editor. */
export const editText = (command: string, value?: string): boolean => document.execCommand(command, false, value)
