import { join } from 'node:path'
import { defineConfig } from 'vitest/config'

// Seven hours behind UTC all year: the same on every machine, and a local time that is taken for UTC shows.
process.env.TZ = 'America/Phoenix'

/** Rules, reducers and the server run in plain Node; phone services take their browser twins, which hold no phone code. */
export default defineConfig({
  define: { __DEV__: false },
  resolve: {
    alias: {
      '@': join(import.meta.dirname, 'src'),
      'react-native': 'react-native-web',
      // All of it but what needs a phone or a browser.
      '@react-navigation/native': '@react-navigation/core',
    },
    extensions: ['.web.ts', '.web.tsx', '.ts', '.tsx', '.js', '.mjs', '.json'],
  },
  test: {
    include: ['src/**/*.test.{ts,tsx}', 'server/**/*.test.ts', 'scripts/**/*.test.ts'],
    setupFiles: ['src/testing/XMLHttpRequest.ts', 'src/testing/pictures.ts'],
    pool: 'threads',
    // A file's first back-end reads the zip codes and plants the demo data, which takes a busy machine a while.
    testTimeout: 30_000,
    hookTimeout: 30_000,
  },
})
