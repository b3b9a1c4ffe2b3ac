import { onTestFinished, vi } from 'vitest'
import { deviceStorage } from '@/platform/deviceStorage'

/** Until the test ends, the app runs on a device that keeps nothing yet. Gives what it comes to keep. */
export function newDevice() {
  const kept = new Map<string, string>()
  const read = vi.spyOn(deviceStorage, 'read').mockImplementation(async (key) => kept.get(key) ?? null)
  const write = vi.spyOn(deviceStorage, 'write').mockImplementation(async (key, text) => void kept.set(key, text))
  onTestFinished(() => [read, write].forEach((spy) => spy.mockRestore()))
  return kept
}
