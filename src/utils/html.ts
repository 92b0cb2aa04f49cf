import DOMPurify from 'dompurify'

/** Removes scripts and forms, and makes links open outside the app. Show the result in a box with `contain: paint`. */
export function cleanHtml(html: string | null | undefined): string {
  const body = DOMPurify.sanitize(html ?? '', { FORBID_TAGS: ['style', 'form', 'input', 'button'], RETURN_DOM: true }) as HTMLElement
  for (const link of body.querySelectorAll('a, area')) {
    link.setAttribute('target', '_blank')
    link.setAttribute('rel', 'noopener')
  }
  return body.innerHTML
}
