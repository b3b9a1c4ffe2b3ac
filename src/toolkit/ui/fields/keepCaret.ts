import type { TextInputProps } from 'react-native'

/** Phones see to it themselves. */
export const keepCaret: TextInputProps['onChange'] = undefined
