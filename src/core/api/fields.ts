import { appendFile } from '@/platform/appendFile'
import type { Fields } from './types'

/** The names and values as they are sent: texts and files. */
const partsOf = (fields: Fields) =>
  Object.entries(fields).flatMap(([name, field]) =>
    field === undefined
      ? []
      : [field ?? ''].flat().map((value) => ({ name, value: typeof value === 'object' ? value : String(value) })),
  )

/** Without a value to send there is no form, since Android refuses an empty one. Rejects if a file can't be read. */
export async function toFormData(fields: Fields): Promise<FormData | undefined> {
  let form: FormData | undefined
  for (const { name, value } of partsOf(fields)) {
    form ??= new FormData()
    if (typeof value === 'string') form.append(name, value)
    else await appendFile(form, name, value)
  }
  return form
}

export function toQuery(fields: Fields): string {
  const query = new URLSearchParams()
  for (const { name, value } of partsOf(fields)) if (typeof value === 'string') query.append(name, value)
  const text = query.toString()
  return text && `?${text}`
}
