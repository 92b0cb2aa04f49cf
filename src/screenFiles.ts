import type { Component } from 'vue'
import { entryPath } from './routes'
import { loadPart } from './platform/parts'
import Home from './pages/home/home.vue'
import NotOpen from './components/NotOpen.vue'

type Loader = () => Promise<{ default: Component }>

/** The file of a screen lies at its route's path; what stands in a `parts` folder belongs to screens. */
const files = import.meta.glob<{ default: Component }>(
  ['./pages/**/*.vue', './pageMy/**/*.vue', '!./**/parts/**', '!./pages/home/home.vue'],
) as Record<string, Loader>

export async function loadScreen(path: string): Promise<Component> {
  if (path === entryPath) return Home
  const file = files[`./${path}.vue`]
  return file ? (await loadPart(file)).default : NotOpen
}
