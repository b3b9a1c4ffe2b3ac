import { join } from 'node:path'
import { getDefaultConfig } from 'expo/metro-config.js'
import { spreadSharedModules } from './scripts/spreadSharedModules.mjs'

const config = getDefaultConfig(import.meta.dirname)

// A module runs when something of it is first used, not when it is imported: the first screen waits for nothing else.
config.transformer.getTransformOptions = async () => ({ transform: { inlineRequires: true } })

// What scripts and tests write comes and goes. The bundler would stumble over a folder that vanishes.
const written = ['.local', 'dist'].map((folder) => join(import.meta.dirname, folder).replace(/\W/g, '\\$&'))
config.resolver.blockList = [config.resolver.blockList ?? [], new RegExp(`^(${written.join('|')})($|[/\\\\])`)].flat()

const { customSerializer } = config.serializer
config.serializer.customSerializer = async (...bundle) => {
  const output = await customSerializer(...bundle)
  return output.artifacts ? { ...output, artifacts: spreadSharedModules(output.artifacts) } : output
}

export default config
