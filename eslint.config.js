import js from '@eslint/js'
import prettier from 'eslint-config-prettier'
import vue from 'eslint-plugin-vue'
import globals from 'globals'
import ts from 'typescript-eslint'
import { areas } from './scripts/eslint-areas.js'
import { codes } from './scripts/eslint-codes.js'
import { layers } from './scripts/eslint-layers.js'

const pickersDoor = { regex: '^@/qx-components/pickers/', message: 'Take pickers from their index.' }

export default ts.config(
  { ignores: ['dist', 'android', 'ios', 'node_modules', '.cache'] },
  js.configs.recommended,
  ...ts.configs.recommended,
  ...vue.configs['flat/recommended'],
  prettier,
  {
    languageOptions: { globals: { ...globals.browser, ...globals.node } },
    plugins: { house: { rules: { areas, codes, layers } } },
    rules: {
      'house/layers': 'error',
      'no-undef': 'off',
      'no-console': ['error', { allow: ['log', 'info', 'warn', 'error'] }],
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
      'vue/multi-word-component-names': 'off',
      'vue/require-default-prop': 'off',
      'vue/no-v-html': 'error',
      'vue/block-order': ['error', { order: ['script', 'template', 'style'] }],
    },
  },
  {
    files: ['src/pages/**/*.{ts,vue}', 'src/bills/**/*.{ts,vue}'],
    ignores: ['**/*.test.ts'],
    rules: {
      'house/areas': 'error',
      'house/codes': 'error',
      'no-restricted-properties': ['error', { object: 'JSON', property: 'parse', message: 'Read it with `readJson`.' }],
    },
  },
  { files: ['src/**'], rules: { 'no-restricted-imports': ['error', { patterns: [pickersDoor] }] } },
  {
    files: ['src/frames/detail/**'],
    rules: {
      'no-restricted-imports': [
        'error',
        {
          patterns: [
            pickersDoor,
            { regex: '(\\.\\.|@/frames)/form\\b', message: 'Forms use details, not the other way round.' },
          ],
        },
      ],
    },
  },
  { files: ['**/*.vue'], languageOptions: { parserOptions: { parser: ts.parser } } },
)
