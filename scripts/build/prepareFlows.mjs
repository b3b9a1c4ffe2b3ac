import { join } from 'node:path'
import { buildApp } from './buildApp.mjs'
import { buildPhones } from './buildPhones.mjs'

/** Where flows run: Playwright's projects, by the name that people give. */
export const places = { browser: ['browser'], firefox: ['firefox'], phones: ['android', 'ios'], webkit: ['webkit'] }

/** Builds what the flows drive there, and gives the environment in which Playwright finds it and its own output folder. */
export const prepareFlows = async (runFolder, where) => ({
  ...(where === 'phones'
    ? { FLOWS_PHONES: await buildPhones(runFolder) }
    : { FLOWS_APP: await buildApp(runFolder, { samples: true }) }),
  FLOWS_OUTPUT: join(runFolder, 'flows'),
})
