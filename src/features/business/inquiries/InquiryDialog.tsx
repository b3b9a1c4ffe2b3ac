import { useForm } from '@/toolkit/forms/useForm'
import { toLocalFromUtc } from '@/toolkit/rules/dates'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { SelectField } from '@/toolkit/ui/fields/SelectField'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { SidePicture } from '@/toolkit/ui/media/SidePicture'
import { Dialog } from '@/toolkit/ui/overlays/Dialog'
import type { OverlayProps } from '@/toolkit/ui/overlays/Overlay'
import { Text } from '@/toolkit/ui/text/Text'
import type { InquiryRecord, InquiryStatus } from '../types'
import { updateInquiryStatus } from './requests'
import { statusListArr, statusOf } from './statuses'

interface Props extends Pick<OverlayProps, 'visible' | 'onClose'> {
  inquiry: InquiryRecord
  /** The server was asked to change its status, with whatever outcome. */
  onSent: () => void
}

/** One inquiry in full. */
export function InquiryDialog({ visible, onClose, inquiry, onSent }: Props) {
  const { first_name, last_name, phone_no, email, type, product_name, image, created_at } = inquiry
  return (
    <Dialog title="Inquiry Details" visible={visible} onClose={onClose}>
      <Column gap={8}>
        <Entry text={first_name} />
        {last_name ? <Entry text={last_name} /> : null}
        <Entry text={phone_no || '-'} />
        <Entry text={email || '-'} />
        <Entry text={inquiry.inquiry} isLong />
        <StatusForm inquiry={inquiry} onClose={onClose} onSent={onSent} />
        <Column gap={8} pad={12} radius="field" ground="page">
          <Text weight="bold">History : </Text>
          <Row gap={12} align="start">
            <SidePicture source={image} size={60} />
            <Column fill gap={4}>
              <Fact label="Type" value={type} />
              <Fact label="Product name" value={product_name} />
              <Fact label="Date" value={toLocalFromUtc(created_at, 'dddd MMM DD, YYYY')} />
              <Fact label="Status" value={statusOf(inquiry)?.label ?? ''} />
            </Column>
          </Row>
        </Column>
      </Column>
    </Dialog>
  )
}

/** What the sender has entered in one field. */
const Entry = ({ text, isLong }: { text: string; isLong?: boolean }) => (
  <Column ground="page" radius="field" pad={12} style={isLong && { minHeight: 96 }}>
    <Text selectable>{text}</Text>
  </Column>
)

const Fact = ({ label, value }: { label: string; value: string }) => (
  <Text lines={2}>
    <Text color="secondary">{`${label} : `}</Text>
    {value}
  </Text>
)

/** Opens without a choice, whatever the status is. */
function StatusForm({ inquiry: { id, inquiry }, onClose, onSent }: Omit<Props, 'visible'>) {
  const { field, submit, isBusy } = useForm<{ status: InquiryStatus | '' }>({
    initial: { status: '' },
    rules: ({ status }) => [[status !== '', 'Please Select status.', 'status']],
    send: async ({ status }) => {
      if (status) await updateInquiryStatus({ id, status, comment: inquiry })
      onSent()
      // By then, the user may have closed it and opened another one.
      return { next: onClose }
    },
  })
  return (
    <Column gap={12} padY={8}>
      <SelectField label="Status" placeholder="Select Type" items={statusListArr} {...field('status')} />
      <AppButton label="Update Status" busy={isBusy} onPress={submit} />
    </Column>
  )
}
