import { setStringAsync } from 'expo-clipboard'

/** Whether the text now lies on the clipboard. */
export const copyToClipboard = (text: string): Promise<boolean> => setStringAsync(text)
