import { useLoginGate } from '@/features/accounts/useLoginGate'
import type { ScreenProps } from '@/navigation/routes'
import { Placeholder } from '@/toolkit/screens/Placeholder'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { SkeletonRows } from '@/toolkit/ui/states/SkeletonRows'
import { Heading } from '@/toolkit/ui/text/Heading'
import { BankForm } from '../BankForm'
import type { BankAccount } from '../types'
import { useBankAccount } from '../useBankAccount'
import { useBankForm } from '../useBankForm'

/** Enters the account that payouts go to, or changes it. */
export default function AddBankDetail({ navigation }: ScreenProps<'AddBankDetail'>) {
  useLoginGate()
  const { account, request } = useBankAccount({ fresh: false })
  return (
    <Column fill ground="surface">
      <HeaderBar title="Enter Bank Details" />
      {account === undefined ? (
        <Placeholder request={request} skeleton={<SkeletonRows pictureSize={0} />} />
      ) : (
        <Form account={account} onSaved={() => navigation.goBack()} />
      )}
    </Column>
  )
}

function Form({ account, onSaved }: { account: BankAccount | null; onSaved: () => void }) {
  const form = useBankForm(account, onSaved)
  return (
    <KeyboardPage footer={<FormBar label="Save" busy={form.isBusy} onPress={form.submit} />}>
      <Heading>Bank Details</Heading>
      <BankForm form={form} />
    </KeyboardPage>
  )
}
