import type { Fields, FilePart } from './types'

const isPhone = typeof navigator !== 'undefined' && navigator.product === 'ReactNative'

async function appendFile(form: FormData, name: string, file: FilePart) {
  // React Native reads the file itself when it sends the form. Browsers need the content.
  if (isPhone) form.append(name, file as unknown as Blob)
  else form.append(name, new Blob([await (await fetch(file.uri)).blob()], { type: file.type }), file.name)
}

export async function toFormData(fields: Fields): Promise<FormData> {
  const form = new FormData()
  for (const [name, value] of Object.entries(fields)) {
    if (value === undefined) continue
    if (value === null || typeof value !== 'object') form.append(name, String(value ?? ''))
    else for (const file of Array.isArray(value) ? value : [value]) await appendFile(form, name, file)
  }
  return form
}

export function toQuery(fields: Fields): string {
  const query = new URLSearchParams()
  for (const [name, value] of Object.entries(fields)) {
    if (value !== undefined && typeof value !== 'object') query.append(name, String(value))
  }
  const text = query.toString()
  return text && `?${text}`
}
