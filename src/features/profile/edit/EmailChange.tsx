import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { editEmailOtp } from '@/features/accounts/requests'
import { problemOf } from '@/toolkit/forms/problemOf'
import { useForm } from '@/toolkit/forms/useForm'
import { validateEmailSecond } from '@/toolkit/rules/validators'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { EmailField } from '@/toolkit/ui/fields/EmailField'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { Column } from '@/toolkit/ui/layout/Box'
import { Dialog } from '@/toolkit/ui/overlays/Dialog'
import { useCloseThen } from '@/toolkit/ui/overlays/useCloseThen'

/** The address of the account. A new one counts once the code that is sent there has been entered. */
export function EmailChange({ email }: { email: string }) {
  const navigation = useNavigation()
  const [isOpen, setOpen] = useState(false)
  const [address, setAddress] = useState('')
  const { closeThen, onClosed } = useCloseThen(() => setOpen(false))

  const enterCode = (sentTo: string) =>
    closeThen(() => navigation.navigate('EditEmailOTP', { email: sentTo, isCodeSent: true }))

  return (
    <>
      <TextField
        label="Email"
        placeholder="Content Information"
        readOnly
        value={email}
        onChange={() => {}}
        right={<IconButton icon="pencil" label="Change email" size={20} onPress={() => setOpen(true)} />}
      />
      <Dialog title="Enter new email address" visible={isOpen} onClose={() => setOpen(false)} onClosed={onClosed}>
        <AddressForm address={address} onType={setAddress} onSent={enterCode} />
      </Dialog>
    </>
  )
}

interface FormProps {
  address: string
  onType: (address: string) => void
  /** The code is on its way. Not called once the pop-up is gone. */
  onSent: (address: string) => void
}

function AddressForm({ address, onType, onSent }: FormProps) {
  const form = useForm({
    draft: { address },
    onChange: (changes) => onType(changes.address ?? address),
    rules: ({ address }) => [
      [address !== '', 'Email cannot be empty.', 'address'],
      [validateEmailSecond(address), 'Invalid Email.', 'address'],
    ],
    send: async ({ address }) => {
      const outcome = await editEmailOtp({ email: address })
      return outcome.ok ? { next: () => onSent(address) } : problemOf(outcome, 'address')
    },
  })
  return (
    <Column gap={16}>
      <EmailField label="Enter Email" {...form.field('address')} onSubmit={form.submit} />
      <AppButton label="Apply" busy={form.isBusy} onPress={form.submit} />
    </Column>
  )
}
