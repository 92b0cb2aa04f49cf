import { createApp } from 'vue'
import '@/styles/app.css'
import Bare from './Bare.vue'

createApp(Bare).mount('#app')
