import vue from 'eslint-plugin-vue'
import ts from 'typescript-eslint'

/** Imports run one way: each room of the house may use those after it, never those before. */
const rooms = [['pages', 'pageMy'], ['records'], ['forms'], ['lists'], ['components'], ['api', 'store', 'utils'], ['platform']]

const layers = rooms.slice(1).map((room, at) => ({
  files: room.map((name) => `src/${name}/**/*.{ts,vue}`),
  rules: {
    'no-restricted-imports': [
      'error',
      {
        patterns: [
          {
            group: rooms
              .slice(0, at + 1)
              .flat()
              .flatMap((name) => [`@/${name}/**`, `**/../${name}/**`]),
            message: 'Imports run downwards: pages, records, forms, lists, components, then api, store and utils, then platform.',
          },
        ],
      },
    ],
  },
}))

const phone = [
  'window',
  'document',
  'localStorage',
  'sessionStorage',
  'navigator',
  'location',
  'history',
  'fetch',
  'WebSocket',
  'alert',
  'confirm',
]

export default ts.config(
  { ignores: ['dist', 'node_modules', 'test-results'] },
  ...ts.configs.recommended,
  ...vue.configs['flat/essential'],
  { files: ['**/*.vue'], languageOptions: { parserOptions: { parser: ts.parser } } },
  {
    rules: {
      'vue/multi-word-component-names': 'off',
      'vue/no-v-html': 'error',
      '@typescript-eslint/no-explicit-any': 'error',
      eqeqeq: ['error', 'always', { null: 'ignore' }],
    },
  },
  {
    files: ['src/**/*.{ts,vue}'],
    ignores: ['src/platform/**', 'src/settings.ts', 'src/main.ts', 'src/launch.ts', '**/*.test.ts'],
    rules: {
      'no-restricted-globals': [
        'error',
        ...phone.map((name) => ({ name, message: 'Only src/platform touches the phone or the browser.' })),
      ],
    },
  },
  ...layers,
)
