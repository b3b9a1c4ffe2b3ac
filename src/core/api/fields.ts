import { appendFile } from '@/platform/appendFile'
import type { Fields, FilePart } from './types'

type Part = { name: string; value: string | FilePart }

/** The names and values as they are sent: texts and files. */
const partsOf = (fields: Fields): Part[] =>
  Object.entries(fields).flatMap(([name, field]) =>
    (field === undefined ? [] : [field ?? ''].flat()).flatMap((value) =>
      typeof value === 'object'
        ? [{ name, value }, ...partsOf(value.followedBy ?? {})]
        : { name, value: String(value) },
    ),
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
