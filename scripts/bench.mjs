/** `npm run bench -- NAME`: the measures of that name in `bench/measures`, or all. Fails if one passes its limit. */
import { installDependencies } from './prepare.mjs'

await installDependencies()
await import('tsx')
await import('./bench/main.ts')
