import { appendFile } from '@/platform/appendFile'
import type { Fields } from './types'

/** Without a value to send there is no form, since Android refuses an empty one. Rejects if a file can't be read. */
export async function toFormData(fields: Fields): Promise<FormData | undefined> {
  let form: FormData | undefined
  for (const [name, value] of Object.entries(fields)) {
    if (value === undefined) continue
    for (const part of [value].flat()) {
      form ??= new FormData()
      if (part === null || typeof part !== 'object') form.append(name, String(part ?? ''))
      else await appendFile(form, name, part)
    }
  }
  return form
}

export function toQuery(fields: Fields): string {
  const query = new URLSearchParams()
  for (const [name, value] of Object.entries(fields)) {
    if (value === null) query.append(name, '')
    else if (value !== undefined && typeof value !== 'object') query.append(name, String(value))
  }
  const text = query.toString()
  return text && `?${text}`
}
