import { readdirSync } from 'node:fs'
import { join } from 'node:path'
import { pathToFileURL } from 'node:url'

const featuresFolder = join(import.meta.dirname, '../features')

/** The source files of all features, in the order of their names; tests aside. */
export const featureFiles = () =>
  readdirSync(featuresFolder, { recursive: true, encoding: 'utf8' })
    .filter((name) => /^\w+[/\\]\w+\.ts$/.test(name))
    .sort()
    .map((name) => join(featuresFolder, name))

/** Loads every module of every feature: a feature is added by adding its folder. */
export const loadFeatureModules = <Module>(): Promise<Module[]> =>
  Promise.all(featureFiles().map((file) => import(/* @vite-ignore */ pathToFileURL(file).href)))
