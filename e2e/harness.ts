import { test as base } from '@playwright/test'
import { authApi } from '@/core/endpoints'
import type { UserRecord } from '@/core/types'
import type { Neighbour } from '../server/seed/people'
import { startTestBackend, type TestBackend } from '../server/testing'
import { savedState } from './savedState'

interface Fixtures {
  /** The test's own neighbourhood, which serves the app too. Look into `db` and `outbox` for what the app caused. */
  backend: TestBackend
  /** Opens the app as one of the demo people, who has signed in and chosen a place before. */
  signIn: (name: Neighbour, path?: string) => Promise<void>
  /** Opens the app as a guest who has chosen a place before. `page.goto` is somebody's first visit. */
  visit: (path?: string) => Promise<void>
}

/** Gives each test a fresh neighbourhood and a phone, and fails it when the app throws. */
export const test = base.extend<Fixtures & { openAs: (userData: UserRecord | null, path: string) => Promise<void> }>({
  backend: async ({}, use) => {
    const backend = await startTestBackend({ app: 'dist' })
    await use(backend)
    await backend.close()
  },

  baseURL: ({ backend }, use) => use(backend.address),

  page: async ({ page }, use) => {
    const failures: Error[] = []
    page.on('pageerror', (error) => failures.push(error))
    await use(page)
    if (failures.length) throw new AggregateError(failures, failures.map(({ message }) => message).join('\n'))
  },

  openAs: ({ page }, use) =>
    use(async (userData, path) => {
      // No app runs on this page that would write over what it finds saved.
      await page.goto('/nothing.txt')
      await page.evaluate(({ name, value }) => localStorage.setItem(name, value), savedState(userData))
      await page.goto(path)
    }),

  signIn: ({ backend, openAs }, use) =>
    use(async (name, path = '/') => {
      const { data, message } = await backend.post<UserRecord>(authApi.GET_PROFILE, backend.signIn(name))
      if (!data?.access_token) throw new Error(`${name} can't sign in: ${message}`)
      await openAs(data, path)
    }),

  visit: ({ openAs }, use) => use((path = '/') => openAs(null, path)),
})

export { expect } from '@playwright/test'
