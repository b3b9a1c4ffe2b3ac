import type { ReactNode } from 'react'
import { useForm } from '@/toolkit/forms/useForm'
import type { IconName } from '@/toolkit/theme/icons'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { EmailField } from '@/toolkit/ui/fields/EmailField'
import { LinkField } from '@/toolkit/ui/fields/LinkField'
import { PhoneDigitsField } from '@/toolkit/ui/fields/PhoneField'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { BottomSheet } from '@/toolkit/ui/overlays/BottomSheet'
import { SheetScroll } from '@/toolkit/ui/overlays/SheetScroll'
import { Icon } from '@/toolkit/ui/text/Icon'
import { Text } from '@/toolkit/ui/text/Text'
import { applyRules } from '../rules/jobRules'
import { useJobDraft } from '../jobFormSlice'

/** The ways to apply. What is typed stays, even if the sheet is left without "Save". */
export function ApplySheet({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const { field, submit } = useForm({
    ...useJobDraft(),
    rules: applyRules,
    send: onClose,
    toastOptions: { position: 'top' },
  })
  return (
    <BottomSheet visible={visible} onClose={onClose} title="How people will apply" hasCross>
      <SheetScroll contentStyle={{ gap: 12 }}>
        <Way icon="world">
          <LinkField label="Website" {...field('website')} />
        </Way>
        <Way icon="phone">
          <PhoneDigitsField label="Phone" keyboardType="phone-pad" {...field('phoneNumber')} />
        </Way>
        <Way icon="mail">
          <EmailField label="Email" onSubmit={submit} {...field('email')} />
        </Way>
        <Text variant="note" color="secondary">
          *At least one required.
        </Text>
        <AppButton label="Save" onPress={submit} />
      </SheetScroll>
    </BottomSheet>
  )
}

const Way = ({ icon, children }: { icon: IconName; children: ReactNode }) => (
  <Row gap={12} align="start">
    <Row style={{ height: 56 }}>
      <Icon name={icon} size={20} />
    </Row>
    <Column fill>{children}</Column>
  </Row>
)
