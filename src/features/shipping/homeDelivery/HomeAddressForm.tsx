import { useNavigation } from '@react-navigation/native'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { ZipcodeField } from '@/features/accounts/ZipcodeField'
import { useDraftChanged } from '@/navigation/useDraftGuard'
import { useUnfinished } from '@/toolkit/back/unfinished'
import { useForm } from '@/toolkit/forms/useForm'
import { asTyped, ValidateInputTextAddress, ValidateInputTextAndSpace } from '@/toolkit/rules/validators'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Text } from '@/toolkit/ui/text/Text'
import { useSpoken } from '@/toolkit/ui/text/useSpoken'
import { changeHomeDelivery } from '../homeDeliverySlice'
import { homeDeliveryRules } from '../rules/addressRules'
import type { Goods } from './askAboutZipcode'
import { useZipcodeCheck } from './useZipcodeCheck'

/** Asks for the zip code first, and for the rest once a shop delivers there. */
export function HomeAddressForm({ goods, onNext }: { goods: Goods; onNext: () => void }) {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const draft = useAppSelector((state) => state.homeDelivery)
  const zip = useZipcodeCheck(goods, draft)
  const isServed = zip.answer === 'served'
  useUnfinished(useDraftChanged())

  const form = useForm({
    draft,
    onChange: (changes) => dispatch(changeHomeDelivery(changes)),
    rules: homeDeliveryRules,
    send: () => ({ next: onNext }),
  })

  const changeZipcode = (zipcode: string) => {
    form.set({ zipcode, name: '', addressLine1: '', addressLine2: '', city: '', state: '' })
    zip.forget()
    if (zipcode.length === 5) zip.check(zipcode)
  }
  const checkOr = (message: string) => () =>
    draft.zipcode.length === 5 ? zip.check(draft.zipcode) : form.tell({ message, field: 'zipcode' })

  const footer = isServed ? (
    <FormBar label="Next" onPress={form.submit} />
  ) : (
    <FormBar kind="secondary" label="Go Back" onPress={() => navigation.goBack()} />
  )

  return (
    <KeyboardPage footer={footer}>
      <Heading>Delivery Address</Heading>
      <Row gap={12} align="start">
        <Column fill>
          <ZipcodeField
            {...form.field('zipcode')}
            onChange={changeZipcode}
            onSubmit={checkOr('Please enter valid Zipcode.')}
          />
        </Column>
        <Column padY={8}>
          <AppButton
            kind={isServed ? 'secondary' : 'primary'}
            label="Verify"
            busy={zip.isBusy}
            onPress={checkOr(draft.zipcode ? 'Invalid Zipcode.' : 'Zipcode cannot be empty.')}
          />
        </Column>
      </Row>

      {isServed && (
        <>
          <Row gap={12} align="start">
            <Column fill>
              <TextField label="City" {...form.field('city')} />
            </Column>
            <Column fill>
              <TextField label="State" readOnly {...form.field('state')} />
            </Column>
          </Row>
          <TextField
            label="Name"
            autoComplete="name"
            filter={asTyped(ValidateInputTextAndSpace)}
            {...form.field('name')}
          />
          <TextField
            label="Address line 1"
            autoComplete="address-line1"
            filter={asTyped(ValidateInputTextAddress)}
            {...form.field('addressLine1')}
          />
          <TextField
            label="Address line 2"
            autoComplete="address-line2"
            filter={asTyped(ValidateInputTextAddress)}
            onSubmit={form.submit}
            {...form.field('addressLine2')}
          />
        </>
      )}
      {zip.answer === 'notServed' && <NotServed />}
    </KeyboardPage>
  )
}

function NotServed() {
  const title = 'Delivery not available for selected location.'
  useSpoken(title)
  return (
    <Column gap={4} pad={16} radius="card" ground="warning" role="status">
      <Text weight="bold">{title}</Text>
      <Text>There can be one or more reason(s) :-</Text>
      <Text>1. Seller is out of delivery area.</Text>
      <Text>2. No delivery available for your location.</Text>
    </Column>
  )
}
