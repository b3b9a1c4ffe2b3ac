import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { vi } from 'vitest'
import { get, post } from '@/core/api/post'
import type { ApiPath, Manner } from '@/core/api/types'

const folder = join(import.meta.dirname, '..')

/**
 * Where the requests go that are declared in such a manner. The test says `vi.mock('./core/api/post', { spy: true })`. Files
 * that declare requests are loaded here without a screen.
 */
export async function declaredPaths(isMeant: (manner: Manner) => unknown): Promise<ApiPath[]> {
  for (const file of readdirSync(folder, { recursive: true, encoding: 'utf8' })) {
    const path = join(folder, file)
    if (/(?<!test)\.tsx?$/.test(file) && /api\/post'/.test(readFileSync(path, 'utf8'))) await import(path)
  }
  const calls = [...vi.mocked(post).mock.calls, ...vi.mocked(get).mock.calls]
  return [...new Set(calls.flatMap(([path, manner = {}]) => (isMeant(manner) ? [path] : [])))]
}
