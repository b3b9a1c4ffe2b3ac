import { HelperChoice } from '@/features/delivery/HelperChoice'
import { MobileField } from '@/features/delivery/MobileField'
import { OptionsAndNote } from '@/features/delivery/OptionsAndNote'
import { doorRules, mobileRules } from '@/features/delivery/rules/addresses'
import { helperChoices, helperRule } from '@/features/delivery/rules/helpers'
import { ServedAddress } from '@/features/delivery/ServedAddress'
import { useFreshOptions } from '@/features/delivery/useFreshOptions'
import { useDraftChanged } from '@/navigation/useDraftGuard'
import { useUnfinished } from '@/toolkit/back/unfinished'
import { useForm } from '@/toolkit/forms/useForm'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { StepPage } from './StepPage'
import { withPurchase, type StepProps } from './withPurchase'

const nothingKnown = { D2DZipcodeVerified: null, D2DStateId: '', D2DAddress: '', D2DAddressPlaceId: '' }

function AddressStep({ navigation, product, draft, change }: StepProps<'VicinoraD2DOfferAddress'>) {
  const isByCar = product.driver === 'car'
  const helpers = helperChoices(product.allowsTwoHelpers)
  // The change of an order begins here.
  useUnfinished(useDraftChanged())

  const form = useForm({
    draft,
    onChange: change,
    rules: ({ D2DZipcode, D2DZipcodeVerified, D2DAddress, D2Dmobile, D2DHelperOption }) => [
      ...doorRules({
        zipcode: [D2DZipcode, 'D2DZipcode'],
        isServed: D2DZipcodeVerified,
        address: [D2DAddress, 'D2DAddress'],
      }),
      ...mobileRules(D2Dmobile, 'D2Dmobile'),
      ...(isByCar ? [] : [helperRule(helpers, D2DHelperOption, 'D2DHelperOption')]),
    ],
    send: () => ({
      next: () => navigation.navigate(isByCar ? 'VicinoraD2DOfferSelectDateAndTime' : 'VicinoraD2DOfferItems'),
    }),
  })

  const isLoadingOptions = useFreshOptions(!isByCar && !draft.D2DSelectedOptions.length, (D2DSelectedOptions) =>
    change({ D2DSelectedOptions }),
  )

  return (
    <StepPage subtitle="ADDRESS">
      <KeyboardPage footer={<FormBar label="Next" onPress={form.submit} />}>
        <ServedAddress
          origin="Seller"
          from={product.zipcode}
          zipcode={{
            ...form.field('D2DZipcode'),
            onChange: (D2DZipcode) => form.set({ D2DZipcode, ...nothingKnown }),
          }}
          isServed={draft.D2DZipcodeVerified}
          onVerdict={(D2DZipcodeVerified) => change({ D2DZipcodeVerified })}
          onTown={({ state_id }) => change({ D2DStateId: state_id })}
          address={form.field('D2DAddress')}
          onAddress={(D2DAddress, D2DAddressPlaceId) => form.set({ D2DAddress, D2DAddressPlaceId })}
          apartment={form.field('D2DAppartment')}
        >
          <MobileField onSubmit={isByCar ? form.submit : undefined} {...form.field('D2Dmobile')} />
          {!isByCar && (
            <>
              <OptionsAndNote
                isLoading={isLoadingOptions}
                options={form.field('D2DSelectedOptions')}
                note={form.field('D2DDescribe')}
              />
              <HelperChoice choices={helpers} {...form.field('D2DHelperOption')} />
            </>
          )}
        </ServedAddress>
      </KeyboardPage>
    </StepPage>
  )
}

export default withPurchase(AddressStep)
