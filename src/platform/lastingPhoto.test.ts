import { expect, test, vi } from 'vitest'
// Phones take this file, where a browser takes its twin.
import { lastingPhoto } from './lastingPhoto.js'

const cacheOf = (version: string) => `file:///var/mobile/Containers/Data/Application/${version}/Library/Caches`

vi.mock('expo-file-system', () => ({
  Paths: { cache: cacheOf('new') },
  File: class {
    readonly uri: string
    constructor(...parts: string[]) {
      this.uri = parts.join('/')
    }
    get exists() {
      return this.uri === `${cacheOf('new')}/ImageManipulator/sofa.jpg`
    }
  },
}))

test.each([
  ['new', 'sofa', 'sofa'],
  ['old', 'sofa', 'sofa'],
  ['old', 'emptied', null],
])('a photo that was picked in the %s version, %s, is found where it lies now', async (version, name, found) => {
  const address = (version: string, name: string) => `${cacheOf(version)}/ImageManipulator/${name}.jpg`
  expect(await lastingPhoto(address(version, name))).toBe(found && address('new', found))
})
