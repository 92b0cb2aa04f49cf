import DOMPurify from 'dompurify'

/** HTML of the service or of an editor, without what could run or reach out of its place. */
export const cleanHtml = (html: string | null | undefined): string =>
  DOMPurify.sanitize(html ?? '', { FORBID_TAGS: ['style', 'form', 'input', 'button'], ADD_ATTR: ['target'] })
