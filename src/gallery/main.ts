/** Every shared control with its variants, for whoever builds a screen. Served by `npm run dev` at /gallery.html, and never built. */
import { createApp, h } from 'vue'
import Notices from '@/platform/Notices.vue'
import ScreenView from '@/components/ScreenView.vue'
import { liveScreens, startScreens } from '@/platform/screens'
import Gallery from './Gallery.vue'
import '@/styles/app.css'

const route = { path: 'gallery', title: '控件', bar: true, tab: true, pullDown: false, reachBottom: 50 }
const load = async () => Gallery

createApp({ render: () => [liveScreens.value.map((screen) => h(ScreenView, { key: screen.id, screen, load })), h(Notices)] }).mount('#app')
startScreens([route], 'gallery')
