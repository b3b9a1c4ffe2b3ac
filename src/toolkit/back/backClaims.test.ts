import { expect, test } from 'vitest'
import { claimBack, pressBack, type BackLayer } from './backClaims'

test('overlays answer from the newest on, then the screen, then the stack, whichever claimed first', () => {
  const answered: string[] = []
  const claimOnce = (layer: BackLayer, name: string) => {
    const release = claimBack(layer, () => {
      answered.push(name)
      release()
    })
  }
  claimOnce('overlay', 'dialog')
  claimOnce('screen', 'wizard')
  claimOnce('overlay', 'sheet')
  claimOnce('stack', 'screen below')

  expect(Array.from({ length: 5 }, pressBack)).toEqual([true, true, true, true, false])
  expect(answered).toEqual(['sheet', 'dialog', 'wizard', 'screen below'])
})
