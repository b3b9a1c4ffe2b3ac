import { useEffect } from 'react'
import { useAppDispatch } from '@/core/store/hooks'
import { OptionRows } from '@/features/delivery/OptionRows'
import { longestNote } from '@/features/delivery/rules/items'
import { freshOptions, restoredOptions, selectionOf } from '@/features/delivery/rules/options'
import { preferredD2DTiming } from '@/features/delivery/rules/preferredTimings'
import type { DeliveryOption } from '@/features/delivery/types'
import { fillDraft } from '@/features/listing/addProductSlice'
import type { StepForm } from '@/features/listing/useStepForm'
import type { Request } from '@/toolkit/screens/useRequest'
import { RadioGroup } from '@/toolkit/ui/choices/RadioGroup'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { Column } from '@/toolkit/ui/layout/Box'
import { Spinner } from '@/toolkit/ui/states/Spinner'
import { Heading } from '@/toolkit/ui/text/Heading'

const timings = preferredD2DTiming.map(({ id, option }) => ({ label: option, value: id }))
const timingsTitle = 'Preferred Driver PickUp Timings'

/** What the driver has to know about the address and the item, and when to come. */
export function HelperOptions({ form, request }: { form: StepForm; request: Request<DeliveryOption[]> }) {
  const dispatch = useAppDispatch()
  const catalogue = request.data
  const selection = form.values.D2DSelectedOptions

  // What is ticked from the start is sent too.
  useEffect(() => {
    if (catalogue && !selection) dispatch(fillDraft({ D2DSelectedOptions: selectionOf(freshOptions(catalogue)) }))
  }, [catalogue, dispatch, selection])

  if (request.state === 'loading') return <Spinner size="large" />
  return (
    <Column gap={16}>
      <Column gap={4}>
        <Heading>Options</Heading>
        <OptionRows
          value={restoredOptions(catalogue ?? [], selection ?? [])}
          onChange={(options) => form.set({ D2DSelectedOptions: selectionOf(options) })}
        />
      </Column>
      <TextField
        label="Package Details"
        hideLabel
        placeholder="Package Details, Other information ..."
        multiline
        maxLength={longestNote}
        {...form.field('D2DDescribe')}
      />
      <Column gap={4}>
        <Heading>{timingsTitle}</Heading>
        <RadioGroup<string> label={timingsTitle} items={timings} {...form.field('D2DPreferredTiming')} />
      </Column>
    </Column>
  )
}
