const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)

// A module runs when something of it is first used, not when it is imported: the first screen waits for nothing else.
config.transformer.getTransformOptions = async () => ({ transform: { inlineRequires: true } })

module.exports = config
