import { playwright } from '@vitest/browser-playwright'
import { defineConfig, mergeConfig } from 'vitest/config'
// @ts-expect-error -- a plain script without types
import { findChromium } from './scripts/lib/chromium.mjs'
import base from './vite.config.ts'

export default mergeConfig(
  base,
  defineConfig({
    // In its test mode the component kit gives every field the same id, so that labels find no field.
    define: { 'process.env.NODE_ENV': '"development"' },
    test: {
      projects: [
        {
          extends: true,
          test: {
            name: 'node',
            environment: 'node',
            hookTimeout: 60_000,
            testTimeout: 60_000,
            include: ['gateway/**/*.test.ts', 'scripts/**/*.test.ts', 'src/**/*.node.test.ts'],
          },
        },
        {
          extends: true,
          test: {
            name: 'browser',
            // A busy machine is slow, not wrong.
            retry: process.env.CI ? 2 : 0,
            testTimeout: 60_000,
            hookTimeout: 60_000,
            expect: { poll: { timeout: 15_000 } },
            include: ['src/**/*.test.ts', 'tests/**/*.test.ts'],
            exclude: ['src/**/*.node.test.ts'],
            globalSetup: ['./tests/gateway.ts'],
            setupFiles: ['./tests/setup.ts'],
            browser: {
              enabled: true,
              headless: true,
              screenshotFailures: false,
              provider: playwright({
                launchOptions: { executablePath: findChromium() },
                contextOptions: {
                  hasTouch: true,
                  isMobile: true,
                  locale: 'zh-CN',
                  timezoneId: 'Asia/Shanghai',
                  reducedMotion: 'reduce',
                },
              }),
              viewport: { width: 390, height: 844 },
              instances: [{ browser: 'chromium' }],
            },
          },
        },
      ],
    },
  }),
)
