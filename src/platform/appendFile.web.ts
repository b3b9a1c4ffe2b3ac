/** Adds a chosen file to a form. Rejects if the browser no longer has it. */
export async function appendFile(form: FormData, field: string, file: { uri: string; name: string; type: string }) {
  const content = await (await fetch(file.uri)).blob()
  form.append(field, new Blob([content], { type: file.type }), file.name)
}
