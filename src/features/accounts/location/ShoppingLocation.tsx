import { StackActions } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { Keyboard, useWindowDimensions } from 'react-native'
import { fetchSettings } from '@/core/session/settingsSlice'
import { readUnderLoader } from '@/core/signals/underLoader'
import { shoppingZip } from '@/core/session/shoppingPlace'
import { useAppDispatch, useAppSelector, useSettings } from '@/core/store/hooks'
import type { ScreenProps } from '@/navigation/routes'
import { isAtDesk } from '@/platform/atDesk'
import { problemOf } from '@/toolkit/forms/problemOf'
import { useForm } from '@/toolkit/forms/useForm'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { Slider } from '@/toolkit/ui/choices/Slider'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { liveRegion, useSpoken } from '@/toolkit/ui/text/useSpoken'
import { clearD2DListing, setListingPlace } from '../listingPlace'
import { setMilesRange, setSkipLocation } from '../locationListSlice'
import { setPostPlace } from '../postPlace'
import { findTown, townOf, unknownZipcode, verifyZipcode } from '../requests'
import { useZipLookup } from '../useZipLookup'
import { ZipcodeField } from '../ZipcodeField'
import { MyLocationButton } from './MyLocationButton'
import { shopAt } from './shopAt'
import { Street } from './Street'
import { useZipFromPosition } from './useZipFromPosition'

const noZipcode = 'Zipcode cannot be empty.'

/** Asks around which place and how far the person shops. Opened by the listing wizard, it asks where the item is. */
export default function ShoppingLocation({ navigation, route }: ScreenProps<'getCurrentLocation'>) {
  const { isFromPostForm, isFromHome, isFromLogin, sellProduct, fromD2D, zipCode } = route.params ?? {}
  const dispatch = useAppDispatch()
  const shopsAt = useAppSelector(shoppingZip)
  const savedZipcode = zipCode || shopsAt
  const place = useAppSelector((state) => state.user.userCurrentLocation)
  const canUsePosition = useSettings()?.findsPosition

  const { width } = useWindowDimensions()

  useEffect(() => void dispatch(fetchSettings()), [dispatch])
  useEffect(() => {
    if (!place) dispatch(setSkipLocation(true))
  }, [dispatch, place])

  const leave = () => {
    if (fromD2D) navigation.navigate('addDetail5')
    else if (sellProduct || isFromPostForm || isFromHome || isFromLogin) navigation.goBack()
    else navigation.dispatch(StackActions.popToTop())
  }

  const form = useForm({
    initial: { zipcode: savedZipcode },
    rules: ({ zipcode }) => [[zipcode !== '', noZipcode, 'zipcode']],
    send: async ({ zipcode }) => {
      // Only what moves has its delivery entered anew.
      if (fromD2D && zipcode === zipCode) return { next: navigation.goBack }
      const found = await readUnderLoader(async () => {
        const check = await verifyZipcode({ zipcode })
        return { check, address: check.ok ? await findTown(zipcode) : null }
      })
      if (!found) return
      const { check, address } = found
      if (!check.ok) return problemOf(check, 'zipcode', unknownZipcode)
      if (!address) return { message: 'Some error occurred.' }

      if (sellProduct) dispatch(setListingPlace({ zip: zipcode, address }))
      else void dispatch(shopAt({ zip: zipcode, address }))
      if (isFromPostForm) dispatch(setPostPlace({ zip: zipcode, address }))
      if (fromD2D) dispatch(clearD2DListing())
      return { next: leave }
    },
  })
  const zipcode = form.field('zipcode')
  const savedTown = zipcode.value === place?.zip ? place.address : null
  const lookup = useZipLookup({
    first: savedTown ? undefined : zipcode.value,
    // The keyboard hides the button. At a desk, Enter presses it.
    onPlace: (found) => found && !isAtDesk() && Keyboard.dismiss(),
  })
  const town = lookup.place ? townOf(lookup.place) : savedTown
  useSpoken(town ?? '', false)
  const changeZipcode = (text: string) => {
    zipcode.onChange(text)
    lookup.lookUp(text)
  }
  const search = useZipFromPosition(zipcode.value, changeZipcode)

  const askForPlace = () =>
    form.tell(zipcode.value ? { message: 'Please save location.' } : { field: 'zipcode', message: noZipcode })

  return (
    <Column fill>
      <HeaderBar title="Location" refuseBack={zipcode.value && savedZipcode ? undefined : askForPlace} />
      <KeyboardPage
        gap={16}
        liftsFooter
        footer={
          <FormBar
            label="Save Location"
            busy={form.isBusy || lookup.isBusy || search.isFinding}
            onPress={form.submit}
          />
        }
      >
        <Street />
        <Text variant={width < 340 ? 'heading' : 'header'} accessibilityRole="header">
          {sellProduct ? 'Where is your item?' : 'Shop the best items near you'}
        </Text>
        <Column gap={8}>
          <Column gap={4} style={{ minHeight: 80 }}>
            <ZipcodeField {...zipcode} onChange={changeZipcode} onSubmit={form.submit} />
            <Row gap={4} {...liveRegion}>
              {town && <Icon name="map-pin" size={18} />}
              {town && <Text variant="title">{town}</Text>}
            </Row>
          </Column>
          {canUsePosition && <MyLocationButton search={search} />}
        </Column>
        {!sellProduct && <Range />}
      </KeyboardPage>
    </Column>
  )
}

/** How far around the place. It counts at once, as it isn't part of what is saved. */
function Range() {
  const dispatch = useAppDispatch()
  const [miles, setMiles] = useState(useAppSelector((state) => state.locationList.milesRange))
  return (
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
  )
}
