/** Opens the browser's share sheet. False where there is none. */
export async function share(message: string): Promise<boolean> {
  if (!navigator.share) return false
  try {
    await navigator.share({ text: message })
  } catch (error) {
    // Closing the sheet counts as an error here, but not on phones.
    if (!(error instanceof DOMException && error.name === 'AbortError')) throw error
  }
  return true
}
