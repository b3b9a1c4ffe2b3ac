import { Fragment, useState } from 'react'
import { StyleSheet } from 'react-native'
import { toast } from '@/core/signals/overlays'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { colors, radii } from '@/toolkit/theme/tokens'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { TextLink } from '@/toolkit/ui/buttons/TextLink'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { ModalContainer } from '@/toolkit/ui/overlays/ModalContainer'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { ProductIntro } from '../ProductIntro'
import { reportProduct } from '../requests'
import { longestReport, reportReasons } from '../rules/reasons'
import type { ProductDetails } from '../types'

/** Reports a listing in two steps: a reason, then a description. Mounting it opens it; unmount it in `onClosed`. */
export function ReportProduct({ product, onClosed }: { product: ProductDetails; onClosed: () => void }) {
  const [visible, setVisible] = useState(true)
  const [step, setStep] = useState<'reason' | 'details'>('reason')
  const [reason, setReason] = useState('')
  const [description, setDescription] = useState('')

  const [send, isBusy] = useSubmit(async () => {
    const { ok, failure } = await reportProduct({ product_id: product.product_id, report_reason: reason, description })
    if (ok) {
      setVisible(false)
      toast('Product reported successfully.', { type: 'success' })
    } else if (!failure) toast('Some error occurred while reporting.', { type: 'danger' })
  })

  const choose = (chosen: string) => {
    setReason(chosen)
    setStep('details')
  }
  const cancel = () => isBusy || setVisible(false)
  const back = () => (isBusy || step === 'reason' ? cancel() : setStep('reason'))

  return (
    <ModalContainer visible={visible} onClose={back} onClosed={onClosed} label="Report Product">
      <HeaderBar
        title="Report Product"
        hasBack={step === 'details'}
        right={<TextLink label="Cancel" onPress={cancel} />}
      />

      {step === 'reason' ? (
        <KeyboardPage gap={16}>
          <ProductIntro product={product} />
          <ReasonList value={reason} onChange={choose} />
        </KeyboardPage>
      ) : (
        <KeyboardPage gap={16} liftsFooter footer={<FormBar label="REPORT" busy={isBusy} onPress={send} />}>
          <ProductIntro product={product} />
          <Column gap={12}>
            <Heading>Reason</Heading>
            <Divider />
            <Text>{reason}</Text>
            <Divider />
          </Column>
          <TextField
            label="Description"
            placeholder="Description"
            multiline
            lines={5}
            maxLength={longestReport}
            value={description}
            onChange={setDescription}
          />
        </KeyboardPage>
      )}
    </ModalContainer>
  )
}

const ReasonList = ({ value, onChange }: { value: string; onChange: (reason: string) => void }) => (
  <Column gap={4}>
    <Heading>Report Reason</Heading>
    {reportReasons.map((reason, index) => {
      const isChosen = reason === value
      return (
        <Fragment key={reason}>
          {index > 0 && <Divider />}
          <Touch
            aria-pressed={isChosen}
            onPress={() => onChange(reason)}
            style={[styles.row, isChosen && styles.chosen]}
          >
            <Text color={isChosen ? 'white' : 'text'}>{reason}</Text>
            <Icon name="chevron-right" size={18} color={isChosen ? 'white' : 'action'} />
          </Touch>
        </Fragment>
      )
    })}
  </Column>
)

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 48,
    marginHorizontal: -8,
    paddingHorizontal: 8,
    borderRadius: radii.field,
  },
  chosen: { backgroundColor: colors.action },
})
