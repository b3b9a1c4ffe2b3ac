import { createRequire } from 'node:module'

/** The bundler turns a required picture into a number. Node would read it as code. */
createRequire(import.meta.url).extensions['.webp'] = (module) => void (module.exports = 0)
