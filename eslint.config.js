import { readdirSync } from 'node:fs'
import { defineConfig, globalIgnores } from 'eslint/config'
import expo from 'eslint-config-expo/flat.js'

const features = readdirSync('src/features')

/** Dependencies point one way: features → navigation → toolkit → core → platform. */
const directions = [
  {
    target: ['src/platform', 'src/core'],
    from: ['src/toolkit', 'src/navigation', 'src/features', 'src/App.tsx', 'src/store.ts', 'src/features.ts'],
    message: 'Every screen and request stands on this: it knows none of them.',
  },
  {
    target: 'src/toolkit',
    from: ['src/navigation', 'src/features', 'src/App.tsx', 'src/store.ts', 'src/features.ts'],
    message: 'Shared pieces take what belongs to a feature as a property.',
  },
  ...features.map((name) => ({
    target: `src/features/${name}`,
    from: 'src/features/**',
    except: [`**/src/features/${name}/**`, '**/src/features/*/index.ts', '**/src/features/*/types.ts'],
    message: 'Use another feature through its index.ts.',
  })),
  {
    target: 'server',
    from: 'src/**',
    except: ['**/src/core/{endpoints,config}.ts', '**/src/**/{types,rules}.ts', '**/src/toolkit/*.ts'],
    message: 'The server shares endpoints, configuration, vocabulary, types and rules with the app, and nothing else.',
  },
  { target: 'src/**/!(*.test).{ts,tsx}', from: 'server', message: 'Only tests join the app and the server.' },
]

export default defineConfig([
  globalIgnores(['dist', '.local', '.expo', 'android', 'ios']),
  expo,
  {
    linterOptions: { reportUnusedDisableDirectives: 'error' },
    rules: {
      'import/no-restricted-paths': ['error', { zones: directions }],
      // A screen that asks the server when it opens shows that it is busy.
      'react-hooks/set-state-in-effect': 'off',
    },
  },
  {
    files: ['**/*.{ts,tsx}'],
    rules: {
      '@typescript-eslint/no-explicit-any': 'error',
      // Features add their routes to shared interfaces in this way.
      '@typescript-eslint/no-empty-object-type': ['error', { allowInterfaces: 'with-single-extends' }],
    },
  },
  {
    files: ['server/**', 'scripts/**', 'e2e/**'],
    rules: { 'react-hooks/rules-of-hooks': 'off', 'no-empty-pattern': 'off' },
  },
])
