import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { vi } from 'vitest'
import { post } from '@/core/api/post'
import type { Manner } from '@/core/api/types'

const folder = join(import.meta.dirname, '..')

/** Where the requests go that are declared with one of these. The test says `vi.mock('./core/api/post', { spy: true })`. */
export async function declaredPaths(...names: (keyof Manner)[]) {
  const declaration = new RegExp(`/api/post'[^]*\\b(${names.join('|')}):`)
  for (const file of readdirSync(folder, { recursive: true, encoding: 'utf8' })) {
    const path = join(folder, file)
    if (/(?<!test)\.tsx?$/.test(file) && declaration.test(readFileSync(path, 'utf8'))) await import(path)
  }
  const calls = vi.mocked(post).mock.calls
  return calls.flatMap(([path, manner]) => (names.some((name) => manner?.[name]) ? [path] : []))
}
