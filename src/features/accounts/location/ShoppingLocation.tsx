import { StackActions } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import type { TextInput } from 'react-native'
import { fetchSettings } from '@/core/session/settingsSlice'
import { toast } from '@/core/signals/overlays'
import { underLoader } from '@/core/signals/underLoader'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import type { ScreenProps } from '@/navigation/routes'
import { useBack } from '@/toolkit/back/useBack'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { Slider } from '@/toolkit/ui/choices/Slider'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { ZipcodeField } from '../components/ZipcodeField'
import { clearD2DListing, setListingPlace } from '../listingPlace'
import { isZipcode } from '../requests'
import { setMilesRange, setSkipLocation } from './locationListSlice'
import { MyLocationButton } from './MyLocationButton'
import { findTown } from './requests'
import { shopAt } from './shopAt'
import { useTown } from './useTown'
import { useZipFromPosition } from './useZipFromPosition'

/** Sets the place around which the user shops and its radius, or the place of a listing. */
export default function ShoppingLocation({ navigation, route }: ScreenProps<'getCurrentLocation'>) {
  const { isFromEdit, isFromPostForm, isFromHome, isFromLogin, sellProduct, fromD2D, zipCode = '' } = route.params ?? {}
  const dispatch = useAppDispatch()
  const savedZipcode = useAppSelector((state) => state.user.zipcode)
  const place = useAppSelector((state) => state.user.userCurrentLocation)
  const canUsePosition = useAppSelector((state) => state.settings.settings?.get_my_location === '1')
  const milesRange = useAppSelector((state) => state.locationList.milesRange)

  const [zipcode, setZipcode] = useState(isFromEdit ? zipCode : savedZipcode)
  const [miles, setMiles] = useState(milesRange)
  const field = useRef<TextInput>(null)
  const { town, isLooking } = useTown(zipcode, place)
  const search = useZipFromPosition(setZipcode)

  useEffect(() => void underLoader(dispatch(fetchSettings())), [dispatch])
  useEffect(() => {
    if (!place) dispatch(setSkipLocation(true))
  }, [dispatch, place])

  useBack(() => toast(zipcode ? 'Please save location.' : 'Zipcode cannot be empty.'), {
    when: !zipcode || !savedZipcode,
  })

  const leave = () => {
    if (isFromEdit || isFromPostForm || isFromHome || isFromLogin) navigation.goBack()
    else if (!sellProduct) navigation.dispatch(StackActions.popToTop())
    else if (fromD2D) navigation.navigate('addDetail5')
    else navigation.goBack()
  }

  const [save, isSaving] = useSubmit(async () => {
    if (!zipcode) return toast('Zipcode cannot be empty.')
    if (!(await dispatch(isZipcode(zipcode)))) return field.current?.focus()
    const address = await findTown(zipcode)
    if (!address) return toast('Some error occurred.')

    if (isFromEdit) dispatch(setListingPlace({ zip: zipcode, address }))
    else void dispatch(shopAt({ zip: zipcode, address }))
    if (sellProduct && !isFromEdit) dispatch(clearD2DListing())
    // The user may have left the screen in the meantime.
    if (navigation.isFocused()) leave()
  })

  return (
    <Column fill>
      <HeaderBar title="Location" />
      <KeyboardPage
        gap={24}
        padY={24}
        footer={
          <FormBar
            staysWithKeyboard
            label="Save Location"
            busy={isSaving || isLooking || search.isFinding}
            onPress={save}
          />
        }
      >
        <Text variant="header">Shop the best items near you</Text>
        <Column gap={12}>
          <ZipcodeField ref={field} value={zipcode} onChange={setZipcode} onSubmit={save} />
          <Row gap={8} style={{ minHeight: 20 }}>
            {town && <Icon name="map-pin" size={18} />}
            <Text variant="title" aria-live="polite">
              {town}
            </Text>
          </Row>
          {canUsePosition && <MyLocationButton search={search} />}
        </Column>
        <Column gap={4}>
          <Row justify="between">
            <Text variant="heading">Range</Text>
            <Text variant="title">{`${miles} miles`}</Text>
          </Row>
          <Slider
            label="Range"
            min={5}
            max={100}
            value={miles}
            onChange={setMiles}
            onRelease={(range) => dispatch(setMilesRange(range))}
          />
        </Column>
      </KeyboardPage>
    </Column>
  )
}
