import DOMPurify from 'dompurify'
import { leadsHere } from '@/platform/addresses'

/**
 * Removes scripts and forms, and makes links open outside the app. Links to the app's own screens are removed, since a
 * text could lead its reader to a payment; so are ids and names, which would become properties of `window`. A picture
 * without a description counts as decoration.
 * Show the result in a box with `contain: paint`.
 */
export function cleanHtml(html: string | null | undefined): string {
  const body = DOMPurify.sanitize(html ?? '', {
    FORBID_TAGS: ['math', 'animatecolor', 'style', 'form', 'input', 'button'],
    FORBID_ATTR: ['id', 'name'],
    RETURN_DOM: true,
  }) as HTMLElement
  for (const link of body.querySelectorAll('a, area')) {
    for (const name of ['href', 'xlink:href']) if (leadsHere(link.getAttribute(name) ?? '')) link.removeAttribute(name)
    link.setAttribute('target', '_blank')
    link.setAttribute('rel', 'noopener')
  }
  for (const image of body.querySelectorAll('img:not([alt])')) image.setAttribute('alt', '')
  return body.innerHTML
}
