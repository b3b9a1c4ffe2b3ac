/** Opens the browser's share sheet. Resolves with false if there is none. */
export async function share(message: string): Promise<boolean> {
  if (!navigator.share) return false
  try {
    await navigator.share({ text: message })
  } catch (error) {
    // Unlike phones, browsers report a closed sheet as an error.
    if (!(error instanceof DOMException && error.name === 'AbortError')) throw error
  }
  return true
}
