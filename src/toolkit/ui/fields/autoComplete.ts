import { Platform, type TextInputProps } from 'react-native'

type Kind = NonNullable<TextInputProps['autoComplete']>

/**
 * React Native tells Android to fill the lines of an address with its state and town, and a card holder's name with nothing.
 * iPhones know one kind of phone number.
 */
const ownKinds: Partial<Record<string, Partial<Record<Kind, Kind>>>> = {
  android: {
    'address-line1': 'street-address',
    'address-line2': 'postal-address-extended',
    'cc-name': 'name',
  },
  ios: { 'tel-national': 'tel' },
}

/** The name by which this system fills in what a browser calls `kind`. */
export const autoCompleteOf = (kind?: Kind): Kind | undefined => (kind && ownKinds[Platform.OS]?.[kind]) ?? kind

/** Names and addresses have capitals. */
export const capitalsOf = (kind?: Kind) =>
  /^(given-|family-|cc-)?name$|address/.test(kind ?? '') ? 'words' : undefined
