import { playwright } from '@vitest/browser-playwright'
import { defineConfig, mergeConfig } from 'vitest/config'
// @ts-expect-error -- a plain script without types
import { findChromium } from './scripts/lib/chromium.mjs'
import base from './vite.config.ts'

// The company's zone, for the stand-in gateway as for the browser: it decides on what day something happens.
const zone = 'Asia/Shanghai'
process.env.TZ = zone

// All time limits there are. A busy machine is slow, not wrong: they only end what would never end.
const aTest = 600_000
const aWait = 60_000

export default mergeConfig(
  base,
  defineConfig({
    // In its test mode the component kit gives every field the same id, so that labels find no field.
    define: { 'process.env.NODE_ENV': '"development"' },
    test: {
      // Whatever has failed once is a fault to mend, also when it then passes: the end of the run names it.
      retry: 1,
      reporters: ['default', './scripts/lib/repeated.ts'],
      testTimeout: aTest,
      hookTimeout: aTest,
      browser: { connectTimeout: aTest },
      projects: [
        {
          extends: true,
          test: {
            name: 'node',
            environment: 'node',
            include: ['gateway/**/*.test.ts', 'scripts/**/*.test.ts', 'src/**/*.node.test.ts'],
          },
        },
        {
          extends: true,
          test: {
            name: 'browser',
            expect: { poll: { timeout: aWait } },
            provide: { aWait },
            include: ['src/**/*.test.ts', 'tests/**/*.test.ts'],
            exclude: ['src/**/*.node.test.ts'],
            globalSetup: ['./tests/gateway.ts'],
            setupFiles: ['./tests/setup.ts'],
            browser: {
              enabled: true,
              headless: true,
              screenshotFailures: false,
              provider: playwright({
                actionTimeout: aWait,
                launchOptions: { executablePath: findChromium(), timeout: aTest },
                contextOptions: {
                  hasTouch: true,
                  isMobile: true,
                  locale: 'zh-CN',
                  timezoneId: zone,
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
