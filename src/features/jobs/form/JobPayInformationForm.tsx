import type { ScreenProps } from '@/navigation/routes'
import { useForm } from '@/toolkit/forms/useForm'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { TextLink } from '@/toolkit/ui/buttons/TextLink'
import { plainChoices } from '@/toolkit/ui/choices/choice'
import { SelectField } from '@/toolkit/ui/fields/SelectField'
import { TextField, type TextFieldProps } from '@/toolkit/ui/fields/TextField'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { TabRow } from '@/toolkit/ui/layout/TabRow'
import { Heading } from '@/toolkit/ui/text/Heading'
import { amountFilter } from '../rules/amountFilter'
import { payRules } from '../rules/jobRules'
import { rateTypeArray } from '../rules/options'
import { useJobDraft } from '../jobFormSlice'
import type { PayMode } from '../types'

const modes = plainChoices(['Fixed amount', 'Pay Range'])

/** What the job that is being written pays. Every change is kept at once; "Save" checks them and leads back. */
export default function JobPayInformationForm({ navigation }: ScreenProps<'PayInformtion'>) {
  const { field, values, set, submit } = useForm({
    ...useJobDraft(),
    rules: payRules,
    send: () => ({ next: navigation.goBack }),
  })
  const choose = (pay: PayMode) =>
    set(pay === 'Fixed amount' ? { pay, minRange: '', maxRange: '' } : { pay, fixAmount: '' })
  const clearAll = () => set({ pay: 'Fixed amount', minRange: '', maxRange: '', fixAmount: '', rateType: '' })

  return (
    <Column fill ground="surface">
      <HeaderBar title="Pay information" hasLongTitle right={<TextLink label="Clear all" onPress={clearAll} />} />
      <Column style={{ paddingTop: 8 }}>
        <TabRow items={modes} value={values.pay} onChange={(pay) => choose(pay as PayMode)} />
      </Column>
      <KeyboardPage footer={<FormBar label="Save" onPress={submit} />}>
        {values.pay === 'Pay Range' ? (
          <Column gap={8}>
            <Heading>Range</Heading>
            <Row gap={12} align="start">
              <Column fill>
                <Amount label="Min (optional)" {...field('minRange')} />
              </Column>
              <Column fill>
                <Amount label="Max (optional)" {...field('maxRange')} />
              </Column>
            </Row>
          </Column>
        ) : (
          <Amount label="Fixed amount (optional)" {...field('fixAmount')} />
        )}
        <SelectField label="Rate Type" items={rateTypeArray} {...field('rateType')} />
      </KeyboardPage>
    </Column>
  )
}

const Amount = (props: TextFieldProps) => (
  <TextField keyboardType="decimal-pad" maxLength={12} filter={amountFilter} {...props} />
)
