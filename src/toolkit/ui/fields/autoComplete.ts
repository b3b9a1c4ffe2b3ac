import { Platform, type TextInputProps } from 'react-native'

type Kind = NonNullable<TextInputProps['autoComplete']>

/** React Native tells Android to fill the lines of an address with its state and town, and a card holder's name with nothing. */
const androidKinds: Partial<Record<Kind, Kind>> = {
  'address-line1': 'street-address',
  'address-line2': 'postal-address-extended',
  'cc-name': 'name',
}

/** The name by which this system fills in what a browser calls `kind`. */
export const autoCompleteOf = (kind?: Kind): Kind | undefined =>
  (kind && Platform.OS === 'android' && androidKinds[kind]) || kind
