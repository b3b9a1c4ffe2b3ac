import { readdirSync } from 'node:fs'
import { defineConfig, globalIgnores } from 'eslint/config'
import expo from 'eslint-config-expo/flat.js'

/** From the bottom up. A feature uses its own floor and those below; `scripts/circles.ts` keeps a floor free of circles. */
const floors = [
  ['accounts', 'people', 'header', 'help', 'notifications', 'content', 'payments', 'boost', 'sharing'],
  ['product', 'marketplace', 'purchase', 'orderRecord', 'posts', 'events', 'deals', 'jobs', 'chat', 'delivery'],
  ['listing', 'checkout', 'offers', 'orders', 'shipping', 'doorToDoor', 'onDemandDelivery', 'communities'],
  ['shell', 'feed', 'stores', 'business', 'profile', 'messages'],
]

const wholeApp = ['src/App.tsx', 'src/store.ts', 'src/features.ts']

/** Tests put the whole app together, and so may use what stands above their own folder. */
const exceptTests = (folder) => `${folder}/**/!(*.test).{ts,tsx}`

function featureRules(name) {
  const floor = floors.findIndex((names) => names.includes(name))
  if (floor < 0) throw new Error(`Give the feature "${name}" its floor in eslint.config.js.`)
  const target = `src/features/${name}`
  const above = floors.slice(floor + 1).flat()
  return [
    {
      target,
      from: ['src/features/*/*/**', 'src/features/*/feature.ts'],
      except: [`**/${target}/**`, '**/src/features/*/rules/*.ts'],
      message: 'Only the files at the top of a feature’s folder and its rules are public.',
    },
    above.length > 0 && {
      target: exceptTests(target),
      from: above.map((upper) => `src/features/${upper}`),
      message: 'That feature stands on a higher floor. Move the shared piece down, or declare a slot for it to fill.',
    },
  ].filter(Boolean)
}

/** Dependencies point one way: features → navigation → toolkit → core → platform. */
const directions = [
  {
    target: ['src/platform', 'src/core'],
    from: ['src/toolkit', 'src/navigation', 'src/features', ...wholeApp],
    message: 'Every screen and request stands on this: it knows none of them.',
  },
  {
    target: exceptTests('src/platform'),
    from: 'src/core/**',
    except: ['**/src/core/{config,api/client}.ts'],
    message: 'Phone services take from the app only its settings and the address of its server.',
  },
  {
    target: 'src/toolkit',
    from: ['src/navigation', 'src/features', ...wholeApp],
    message: 'Shared pieces take what belongs to a feature as a property.',
  },
  { target: 'src/navigation', from: ['src/features', ...wholeApp], message: 'The navigation knows no feature.' },
  { target: exceptTests('src/features'), from: wholeApp, message: 'The app is made of features, not the reverse.' },
  ...readdirSync('src/features').flatMap(featureRules),
  {
    target: 'src/toolkit/rules',
    from: 'src/**',
    except: ['**/src/toolkit/rules/*', '**/src/core/{config,types}.ts'],
    message: 'Rules are pure, so that the server can use them too.',
  },
  {
    target: 'server',
    from: 'src/**',
    except: [
      '**/src/core/{config,api/endpoints}.ts',
      '**/src/**/{types,rules}.ts',
      '**/src/features/content/kinds.ts',
      '**/src/{toolkit,features/*}/rules/*.ts',
      '**/src/features/chat/{chatKey,paths}.ts',
      '**/src/features/{product/readProduct,orderRecord/readOrder}.ts',
    ],
    message: 'The server shares endpoints, configuration, types and rules with the app, and nothing else.',
  },
  {
    target: ['src/!(*.test).{ts,tsx}', 'src/!(testing)/**/!(*.test).{ts,tsx}'],
    from: ['server', 'src/testing'],
    message: 'Only tests join the app and the server.',
  },
]

const restrictedPaths = expo.find(({ plugins }) => plugins?.import).plugins.import.rules['no-restricted-paths']

/** That rule, extended to the two ways to name a file that it overlooks: `import('…').Type` and `declare module '…'`. */
const directionsRule = {
  meta: restrictedPaths.meta,
  create(context) {
    const visitors = restrictedPaths.create(context)
    return {
      ...visitors,
      'TSImportType > Literal, TSModuleDeclaration > Literal': (source) => visitors.ImportDeclaration({ source }),
    }
  },
}

export default defineConfig([
  globalIgnores(['dist', '.local', '.expo', 'android', 'ios']),
  expo,
  {
    linterOptions: { reportUnusedDisableDirectives: 'error' },
    // It reads what "@/" means from there. Left to itself, it takes the folder's name for a pattern, as of "vicinora (1)".
    settings: { 'import/resolver': { typescript: { project: 'tsconfig.json' } } },
    plugins: { house: { rules: { directions: directionsRule } } },
    rules: {
      'house/directions': ['error', { zones: directions }],
      'no-restricted-syntax': [
        'error',
        {
          selector: 'ExportAllDeclaration, ExportNamedDeclaration[source.value=/^(\\.|@\\u002F)/]',
          message: 'No barrels: they load all they name. Import the file itself.',
        },
      ],
      // A screen that asks the server when it opens shows that it is busy.
      'react-hooks/set-state-in-effect': 'off',
    },
  },
  {
    files: ['**/*.{ts,tsx}'],
    rules: {
      '@typescript-eslint/no-explicit-any': 'error',
      // The types tell. The rule overlooks exports that begin in the middle of a line, as in Expo's packages.
      'import/namespace': 'off',
      // Features add their routes to shared interfaces in this way.
      '@typescript-eslint/no-empty-object-type': ['error', { allowInterfaces: 'with-single-extends' }],
    },
  },
  {
    files: ['server/**', 'scripts/**', 'e2e/**'],
    rules: { 'react-hooks/rules-of-hooks': 'off', 'no-empty-pattern': 'off' },
  },
])
