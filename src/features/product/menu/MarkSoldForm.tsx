import { useAppDispatch } from '@/core/store/hooks'
import { useForm } from '@/toolkit/forms/useForm'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { SelectField } from '@/toolkit/ui/fields/SelectField'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { Column } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'
import { changeStatus } from '../changeStatus'
import { markSoldStatus } from '../requests'
import { productSetStatus } from '../rules/productStatus'
import { longestSoldReason, otherSoldReason, soldReasons } from '../rules/reasons'

/** Marks a listing as sold, and tells the server why. */
export function MarkSoldForm({ productId, onSent }: { productId: string; onSent: () => void }) {
  const dispatch = useAppDispatch()

  const { values, field, submit, isBusy } = useForm({
    initial: { reason: '', other: '' },
    rules: ({ reason }) => [[reason !== '', 'Please select a reason.', 'reason']],
    send: async ({ reason, other }) => {
      const marked = await dispatch(changeStatus(productId, productSetStatus.MarkedSold))
      if (!marked.ok) return marked
      const other_reason = reason === otherSoldReason ? other : undefined
      const told = await markSoldStatus({ product_id: productId, mark_sold_reason: reason, other_reason })
      return told.ok ? onSent() : told
    },
  })

  return (
    <Column gap={12}>
      <Text>Please select a reason for marking your post as sold.</Text>
      <SelectField label="Please select reason" title="Select reason" items={soldReasons} {...field('reason')} />
      {values.reason === otherSoldReason && (
        <TextField
          label="Other Reason (optional)"
          maxLength={longestSoldReason}
          onSubmit={submit}
          {...field('other')}
        />
      )}
      <AppButton label="Confirm" busy={isBusy} onPress={submit} />
    </Column>
  )
}
