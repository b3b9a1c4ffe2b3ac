import { readdirSync } from 'node:fs'
import { join } from 'node:path'
import { pathToFileURL } from 'node:url'

/** The source files of a folder, in the order of their names; tests and subfolders aside. */
export const sourceFiles = (folder: string) =>
  readdirSync(folder)
    .filter((name) => /^\w+\.ts$/.test(name))
    .sort()
    .map((name) => join(folder, name))

/** Loads every module of a folder: a feature is added by adding its file. */
export const loadModules = <Module>(folder: string): Promise<Module[]> =>
  Promise.all(sourceFiles(folder).map((file) => import(/* @vite-ignore */ pathToFileURL(file).href)))
