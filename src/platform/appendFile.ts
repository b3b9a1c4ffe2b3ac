/** Adds a file on the device to a form. React Native reads it while it sends the form, so a video never fills the memory. */
export async function appendFile(form: FormData, field: string, file: { uri: string; name: string; type: string }) {
  // React Native passes on every property of the file, so it only gets the three that it knows.
  const { uri, name, type } = file
  form.append(field, { uri, name, type } as unknown as Blob)
}
