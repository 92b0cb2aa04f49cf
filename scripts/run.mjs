// Runs a command of the project on a machine that may have nothing but Node.js and npm.
import { execFileSync, spawnSync } from 'node:child_process'
import { existsSync, readFileSync, statSync } from 'node:fs'

const [, , command, ...rest] = process.argv

function run(program, args, env = {}) {
  const { status, signal } = spawnSync(program, args, {
    stdio: 'inherit',
    env: { ...process.env, ...env },
    shell: process.platform === 'win32',
  })
  if (status !== 0) process.exit(signal ? 130 : (status ?? 1))
}

function install() {
  const mark = 'node_modules/.package-lock.json'
  if (existsSync(mark) && statSync(mark).mtimeMs >= statSync('package-lock.json').mtimeMs) return
  run('npm', ['ci', '--no-audit', '--no-fund'])
}

const which = (name) => {
  try {
    return execFileSync('which', [name], { stdio: ['ignore', 'pipe', 'ignore'] })
      .toString()
      .trim()
  } catch {
    return ''
  }
}
const findBrowser = () => process.env.CHROMIUM || ['chromium', 'chromium-browser', 'google-chrome', 'chrome'].map(which).find(Boolean)

/** Debian's Chromium where it can be installed; its fonts, too, since the app speaks Chinese. */
function browser() {
  const found = findBrowser()
  if (found) return found
  const debian = existsSync('/etc/os-release') && /debian/i.test(readFileSync('/etc/os-release', 'utf8'))
  if (debian && process.getuid?.() === 0) {
    run('apt-get', ['update', '-qq'])
    run('apt-get', ['install', '-y', '-qq', 'chromium', 'fonts-noto-cjk'], { DEBIAN_FRONTEND: 'noninteractive' })
  }
  const installed = findBrowser()
  if (installed) return installed
  console.error('The browser journeys need Chromium: install it so that "chromium" is on PATH, or name it in CHROMIUM=/path/to/chromium.')
  process.exit(1)
}

const bin = (name) => `node_modules/.bin/${name}`
const service = (...args) => run(process.execPath, ['--import', 'tsx', 'service/main.ts', ...args])
const build = () => run(bin('vite'), ['build', '--logLevel', 'warn'])

install()
if (command === 'start') {
  build()
  service()
} else if (command === 'build') {
  build()
} else if (command === 'dev') {
  service('--live')
} else if (command === 'test') {
  const CHROMIUM = browser()
  run(bin('prettier'), ['--check', '.'])
  run(bin('vue-tsc'), ['--noEmit'])
  run(bin('vue-tsc'), ['--noEmit', '-p', 'src'])
  run(bin('eslint'), ['.', '--max-warnings', '0'])
  run(bin('vitest'), ['run'])
  build()
  run(bin('playwright'), ['test', ...rest], { CHROMIUM })
} else if (command === 'package') {
  const CHROMIUM = browser()
  run(process.execPath, ['--import', 'tsx', 'scripts/package.ts'], { CHROMIUM })
} else if (command === 'bench') {
  const CHROMIUM = browser()
  build()
  run(process.execPath, ['--import', 'tsx', 'test/bench.ts', ...rest], { CHROMIUM })
}
