import { setStringAsync } from 'expo-clipboard'

/** Resolves with whether the text was copied. */
export const copyToClipboard = (text: string): Promise<boolean> => setStringAsync(text)
