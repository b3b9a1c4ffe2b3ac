import { test } from 'vitest'
import { moneyFaults } from '../../../server/moneyFaults'
import { watchShownMoney } from './shownMoney'
import { startStory } from './startStory'
import { takeStep } from './steps'

/** `STORIES=500 STEPS=1000` tries so many of that length, and `-t "story 17 "` tells one again. */
const stories = Array.from({ length: Number(process.env.STORIES ?? 3) }, (_, place) => place + 1)
const length = Number(process.env.STEPS ?? 60)

test.each(stories)(
  'story %i: after every step the books balance, and pages show what was paid',
  { timeout: length * 2000 },
  async (seed) => {
    const story = await startStory(seed)
    const shownFaults = watchShownMoney(story)
    for (let step = 0; step < length; step++) {
      const crash = await takeStep(story).catch((error: Error) => error)
      const faults = [
        ...(crash ? [crash.stack] : []),
        ...story.crashes,
        ...moneyFaults(story.db),
        ...(await shownFaults()),
      ]
      if (faults.length) throw new Error(['', ...story.log, ...faults].join('\n'))
    }
  },
)
