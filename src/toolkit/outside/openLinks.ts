import { Linking } from 'react-native'
import { alert, toast } from '@/core/signals/overlays'
import { copyToClipboard } from '@/platform/clipboard'
import { share } from '@/platform/share'
import { phoneAddress, webAddress } from '../rules/links'

/** Shows why something outside the app could not be opened. */
function showProblem(title: string, error: unknown) {
  const reason = error instanceof Error ? error.message : ''
  alert(title, reason || 'Some error occurred.')
}

export async function copyText(text: string, note: string): Promise<void> {
  if (await copyToClipboard(text)) toast(note)
}

/** Opens the share sheet; where there is none, copies the text. */
export async function shareText(text: string): Promise<void> {
  try {
    if (!(await share(text))) await copyText(text, 'Copied. Paste it where you want to share it.')
  } catch (error) {
    showProblem('', error)
  }
}

/** Shares the link of a record; those that were never saved have none. */
export async function shareLink(link: string | null | undefined, title = 'Check this out at Vicinora '): Promise<void> {
  if (!link) toast('Please check your connection.')
  else await shareText(`${title}\n${link}`)
}

/** Opens an address that is known to be harmless. */
export async function openAddress(address: string): Promise<void> {
  try {
    await Linking.openURL(address)
  } catch (error) {
    showProblem('Failed to open URL:', error)
  }
}

/** Opens a link that somebody wrote, always as a web page. */
export const openWebLink = (link: string) => openAddress(webAddress(link))

export async function openPhone(phone: string): Promise<void> {
  const address = phoneAddress(phone)
  if (address) await Linking.openURL(address).catch((error) => showProblem('', error))
}
