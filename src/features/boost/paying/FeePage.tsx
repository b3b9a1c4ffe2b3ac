import type { ComponentProps } from 'react'
import { PaymentPage } from '@/features/payments/PaymentPage'
import { Row } from '@/toolkit/ui/layout/Box'
import { Text } from '@/toolkit/ui/text/Text'

interface Props extends Omit<ComponentProps<typeof PaymentPage>, 'label' | 'applePay' | 'remember'> {
  /** `name` is for Apple's sheet. */
  fee: { label: string; name: string; price: string }
}

/** A fee with the ways to pay it. */
export const FeePage = ({ fee, children, ...page }: Props) => (
  <PaymentPage {...page} label="Confirm Payment" applePay={{ name: fee.name, amount: fee.price }} remember={false}>
    {children}
    <Row gap={16} justify="between">
      <Text variant="heading" lines={1} style={{ flexShrink: 1 }}>
        {fee.label}
      </Text>
      <Row ground="text" radius="full" padX={16} padY={6}>
        <Text variant="heading" color="white">{`$ ${fee.price}`}</Text>
      </Row>
    </Row>
  </PaymentPage>
)
