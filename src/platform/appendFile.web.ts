/** Adds a chosen or a stored file to a form. Rejects if the browser no longer has it, or can't download it. */
export async function appendFile(form: FormData, field: string, file: { uri: string; name: string; type: string }) {
  const response = await fetch(file.uri)
  if (!response.ok) throw new Error(`${file.name} could not be read.`)
  form.append(field, new Blob([await response.blob()], { type: file.type }), file.name)
}
