import { cpSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { build as bundle, transform } from 'esbuild'
import { nativeParts } from '../../phone/nativeParts.mjs'
import { during } from '../progress.mjs'
import { listSources, runBundler } from './buildApp.mjs'
import { sharedBuild } from './sharedBuild.mjs'

const systems = ['android', 'ios']

/** The app as a phone in development runs it: with all that React Native has to complain of. */
async function buildApps(target) {
  const env = { ...process.env, PHONE_FLOWS: '1' }
  const common = ['--entry-file', 'index.ts', '--dev', 'true', '--minify', 'false', '--bytecode', 'false']
  for (const system of systems) {
    const folder = join(target, system)
    const output = ['--bundle-output', join(folder, 'app.js'), '--assets-dest', folder]
    await runBundler(['export:embed', '--platform', system, ...common, ...output], env)
    // Each flow reads it anew, and short plain text is read fastest. Without comments, stacks name no bundler's address.
    const app = await transform(readFileSync(join(folder, 'app.js')), { minifyWhitespace: true, legalComments: 'none' })
    writeFileSync(join(folder, 'app.js'), app.code)
  }
  // Android's pictures would lie in folders for its own tools.
  cpSync(join(target, 'ios/assets'), join(target, 'android/assets'), { recursive: true })
}

/** The page that stands in for the phone's native side. */
const buildNative = (folder, system) =>
  bundle({
    entryPoints: ['phone/native/start.ts'],
    inject: ['phone/native/pageGlobals.js'],
    outfile: join(folder, 'native.js'),
    bundle: true,
    // For what libraries have for pages.
    alias: { 'react-native': 'react-native-web' },
    resolveExtensions: ['.web.js', '.ts', '.js'],
    loader: { '.wasm': 'file' },
    publicPath: '/',
    define: {
      'process.env.NODE_ENV': '"production"',
      SYSTEM: JSON.stringify(system),
      NATIVE_PARTS: JSON.stringify(nativeParts(system)),
    },
  })

/** Builds the phone app and its native side in a run's folder, once for each system, and gives the place. */
export async function buildPhones(runFolder) {
  const target = join(runFolder, 'phones')
  const sources = () => [...listSources(), 'phone/worklets.js']
  const build = () => during('Building the app for the phones', () => buildApps(target))
  await sharedBuild({ target, listSources: sources, settings: ['phones'], build })
  const fonts = readFileSync('public/index.html', 'utf8').match(/@font-face \{.*?\}/gs)
  for (const system of systems) {
    const folder = join(target, system)
    await buildNative(folder, system)
    cpSync('phone/index.html', join(folder, 'index.html'))
    writeFileSync(join(folder, 'native.css'), [...fonts, readFileSync('phone/native.css', 'utf8')].join('\n'))
    cpSync('public/fonts', join(folder, 'fonts'), { recursive: true })
  }
  return target
}
