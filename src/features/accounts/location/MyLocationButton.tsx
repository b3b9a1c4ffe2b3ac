import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { LocationEnablePopUp } from './LocationEnablePopUp'
import type { useZipFromPosition } from './useZipFromPosition'

interface Props {
  search: ReturnType<typeof useZipFromPosition>
}

/** Finds the zip code of the phone's position, or explains how to allow this after the user has denied access. */
export const MyLocationButton = ({ search: { find, isFinding, isBlocked, dismiss } }: Props) => (
  <>
    <AppButton kind="secondary" icon="current-location" label="Get My Location" busy={isFinding} onPress={find} />
    <LocationEnablePopUp visible={isBlocked} onClose={dismiss} />
  </>
)
