import { join } from 'node:path'
import { getDefaultConfig } from 'expo/metro-config.js'
import { spreadSharedModules } from './scripts/build/spreadSharedModules.mjs'

const config = getDefaultConfig(import.meta.dirname)

// A module runs when something of it is first used, not when it is imported: the first screen waits for nothing else.
config.transformer.getTransformOptions = async () => ({ transform: { inlineRequires: true } })

// Settings are written into the compiled modules, but the bundler's cache doesn't know that they depend on them.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
config.cacheVersion = JSON.stringify(settings.sort())

// What scripts and tests write comes and goes. The bundler would stumble over a folder that vanishes.
const written = ['.local', 'dist'].map((folder) => join(import.meta.dirname, folder).replace(/\W/g, '\\$&'))
config.resolver.blockList = [config.resolver.blockList ?? [], new RegExp(`^(${written.join('|')})($|[/\\\\])`)].flat()

const { customSerializer } = config.serializer
config.serializer.customSerializer = async (...bundle) => {
  const output = await customSerializer(...bundle)
  return output.artifacts ? { ...output, artifacts: spreadSharedModules(output.artifacts) } : output
}

export default config
