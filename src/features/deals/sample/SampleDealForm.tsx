import { useState, type ReactNode } from 'react'
import { OnDemandDeliveryButton } from '@/features/delivery/OnDemandDeliveryButton'
import { MainTabHeader } from '@/features/header/MainTabHeader'
import type { ScreenProps } from '@/navigation/routes'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { RadioGroup } from '@/toolkit/ui/choices/RadioGroup'
import { Switch } from '@/toolkit/ui/choices/Switch'
import { SelectField } from '@/toolkit/ui/fields/SelectField'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Text } from '@/toolkit/ui/text/Text'

const codeKinds = [
  { label: 'Auto Generate Code', value: '1' },
  { label: 'Type your Code', value: '2' },
]
const amountKinds = [
  { label: 'Percentage %', value: '1' },
  { label: 'Flat Rate ($) Discount', value: '2' },
]
const businessKinds = ['Sole provider', 'Independent contractor', 'Company', 'Third Party'].map((label) => ({
  label,
  value: label,
}))

/** A sample of a form, which keeps and sends nothing. Only its header does what it says. */
export default function SampleDealForm({ navigation }: ScreenProps<'CreateDealMore1'>) {
  const [search, setSearch] = useState('')
  const [hasOptions, setHasOptions] = useState(false)
  const [codeKind, setCodeKind] = useState('')
  const [amountKind, setAmountKind] = useState('')
  const [businessKind, setBusinessKind] = useState('')

  const searchProducts = (keyword: string) => {
    if (keyword.trim()) navigation.navigate('searchScreen', { keyword })
    setSearch('')
  }

  return (
    <Column fill ground="page">
      <MainTabHeader
        title="Create Deals"
        search={{ value: search, onChange: setSearch, onSubmit: searchProducts }}
        extra={<OnDemandDeliveryButton />}
      />
      <KeyboardPage gap={10}>
        <Heading>Create Deals More page 1</Heading>
        <Divider />
        <Row gap={12}>
          <Column fill>
            <Text>Choose the price and number of vouchers you want to offer for each option.</Text>
          </Column>
          <Switch hideLabel label="Vouchers" value={hasOptions} onChange={setHasOptions} />
        </Row>
        <Part text="• Vicinora will auto-generate discount code or type your existing discount code.">
          <SelectField
            hideLabel
            label="Code type"
            placeholder="Select code Type"
            items={codeKinds}
            value={codeKind}
            onChange={setCodeKind}
          />
          <SampleField label="Enter Your Discount Code" />
        </Part>
        <Part text="• Choose type (% or $ ) and amount of discount you want to offer to each customer.">
          <SelectField
            hideLabel
            label="Amount type"
            placeholder="Select Amount Type"
            items={amountKinds}
            value={amountKind}
            onChange={setAmountKind}
          />
          <SampleField label="Enter Your Discount Value" />
        </Part>
        <Part>
          <SampleField label="Add Start Offering voucher date" />
          <SampleField label="Add End Promotion Value Expiry date" />
        </Part>
        <Part text="If you could provide more specific information or context about the business details you're interested in, I'd be happy to help.">
          <SampleField label="Add Business name" />
          <SampleField label="Add Business Website links" />
          <Text variant="title">What type of business are you ?</Text>
          <RadioGroup
            stacked
            label="What type of business are you ?"
            items={businessKinds}
            value={businessKind}
            onChange={setBusinessKind}
          />
          <SampleField label="Add Business Description" />
        </Part>
        <AppButton label="Post Deals" />
      </KeyboardPage>
    </Column>
  )
}

const Part = ({ text, children }: { text?: string; children: ReactNode }) => (
  <Card gap={12}>
    {text && <Text color="secondary">{text}</Text>}
    {children}
  </Card>
)

function SampleField({ label }: { label: string }) {
  const [text, setText] = useState('')
  return <TextField label={label} value={text} onChange={setText} />
}
