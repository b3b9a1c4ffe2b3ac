import { join } from 'node:path'
import { getDefaultConfig } from 'expo/metro-config'
import { splitBundle } from './scripts/build/splitBundle.mjs'

/** What the browser loads first. The build fails if any other screen, or one of these files or libraries, comes with it. */
const firstLoad = {
  firstScreen: 'src/features/feed/page/FeedPage.tsx',
  lateFiles: [
    'src/features/communities/CommunityRow.tsx',
    'src/features/deals/DealCard.tsx',
    'src/features/events/EventCard.tsx',
    'src/features/jobs/JobRow.tsx',
    'src/features/marketplace/ProductTile.tsx',
    'src/features/payments/sendPayment.ts',
    'src/platform/payments/paymentProvider.web.ts',
    'src/features/sharing/sheet/PostShareModal.tsx',
  ],
  lateLibraries: [
    '@firebase/database',
    'expo-image',
    'expo-video',
    'react-native-enriched-html',
    'react-native-gesture-handler',
    'react-native-reanimated',
  ],
}

// The bundler's progress bar calls it, and Node.js 20 has none.
Promise.withResolvers ??= () => {
  let parts
  const promise = new Promise((resolve, reject) => (parts = { resolve, reject }))
  return { promise, ...parts }
}

const config = getDefaultConfig(import.meta.dirname)

// A module runs when something of it is first used, not when it is imported: the first screen waits for nothing else.
config.transformer.getTransformOptions = async () => ({ transform: { inlineRequires: true } })

// Settings are written into the compiled modules, but the bundler's cache doesn't know that they depend on them.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
config.cacheVersion = JSON.stringify(settings.sort())

// The reader of QR codes.
config.resolver.assetExts.push('wasm')

// What scripts and tests write comes and goes. The bundler would stumble over a folder that vanishes.
const written = ['.local', 'dist'].map((folder) => join(import.meta.dirname, folder).replace(/\W/g, '\\$&'))
config.resolver.blockList = [config.resolver.blockList ?? [], new RegExp(`^(${written.join('|')})($|[/\\\\])`)].flat()

config.serializer.customSerializer = splitBundle(config.serializer.customSerializer, firstLoad)

const ownFile = (path) => ({ type: 'sourceFile', filePath: join(import.meta.dirname, path) })
/** What the built browser app takes in place of a module. */
const inBrowser = new Map([
  [config.transformer.asyncRequireModulePath, ownFile('scripts/build/importLater.cjs')],
  // The compiled form of the lists brings every component of React Native with it, and runs them all at the start.
  ['@shopify/flash-list', ownFile('node_modules/@shopify/flash-list/src/index.ts')],
  // The store's library asks for it in two ways, and would get both of its forms.
  ['immer', ownFile('node_modules/immer/dist/immer.mjs')],
  // These two lists of React Native's would come with the first animation. Nobody uses them.
  ['./components/AnimatedFlatList', { type: 'empty' }],
  ['./components/AnimatedSectionList', { type: 'empty' }],
])
/** For the flows, the phone's native side is a page. The libraries that run there themselves take their ways for a browser. */
const inThreads = /node_modules\/react-native-(reanimated|worklets)\//
const inThread = (context, name, platform) =>
  /^react-native$|\/(WorkletEventHandler|scrollTo)$/.test(name)
    ? ownFile('phone/worklets.js')
    : name.startsWith('.')
      ? context.resolveRequest({ ...context, preferNativePlatform: false }, name, 'web')
      : context.resolveRequest(context, name, platform)
const onPage = (context, name, platform) =>
  inThreads.test(context.originModulePath) || name.endsWith('/installUIRuntimeBindings')
    ? inThread(context, name, platform)
    : // Nobody looks at React with tools there, and they follow each of its steps.
      name.endsWith('/setUpReactDevTools')
      ? { type: 'empty' }
      : context.resolveRequest(context, name, platform)

config.resolver.resolveRequest = (context, name, platform) =>
  process.env.PHONE_FLOWS
    ? onPage(context, name, platform)
    : platform === 'web' && !context.dev && inBrowser.has(name)
      ? inBrowser.get(name)
      : context.resolveRequest(context, name, platform)

export default config
