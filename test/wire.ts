import type { Page } from '@playwright/test'

/** Collects the bodies of the requests to an endpoint, in the order in which they leave. */
export function sentTo(page: Page, endpoint: string): Record<string, unknown>[] {
  const bodies: Record<string, unknown>[] = []
  page.on('request', (request) => new URL(request.url()).pathname === `/${endpoint}` && bodies.push(request.postDataJSON() ?? {}))
  return bodies
}
