import { useForm } from '@/toolkit/forms/useForm'
import { holdsWebAddress } from '@/toolkit/rules/holdsWebAddress'
import { AppImages } from '@/toolkit/theme/images'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { EmailField } from '@/toolkit/ui/fields/EmailField'
import type { FieldError } from '@/toolkit/ui/fields/Field'
import { LinkField } from '@/toolkit/ui/fields/LinkField'
import { PhoneDigitsField } from '@/toolkit/ui/fields/PhoneField'
import { Column } from '@/toolkit/ui/layout/Box'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { Dialog } from '@/toolkit/ui/overlays/Dialog'
import type { OverlayProps } from '@/toolkit/ui/overlays/Overlay'
import { Icon } from '@/toolkit/ui/text/Icon'
import { useBusinessDraft } from './businessDraftSlice'

interface Props extends Pick<OverlayProps, 'visible' | 'onClose'> {
  /** What keeps the page from being saved, for the fields that stand here. */
  errors: Partial<Record<'Email' | 'fb_messanger', FieldError>>
}

/** How people reach the business. Only "Done" keeps what is typed. */
export const ContactDialog = ({ errors, ...props }: Props) => (
  <Dialog title="Contact" dismissable={false} {...props}>
    <ContactForm errors={errors} onClose={props.onClose} />
  </Dialog>
)

const logo = { width: 24, height: 24 }

function ContactForm({ errors, onClose }: Omit<Props, 'visible'>) {
  const { draft, onChange } = useBusinessDraft()
  const { Email, PhoneNo, whatsapp_number, fb_messanger } = draft
  const { values, field, submit } = useForm({
    initial: { Email, PhoneNo, whatsapp_number, fb_messanger },
    rules: (typed) => [
      [
        !typed.fb_messanger || holdsWebAddress(typed.fb_messanger),
        'Enter valid facebook messenger link.',
        'fb_messanger',
      ],
    ],
    send: (typed) => {
      onChange(typed)
      onClose()
    },
  })
  /** The page's error marks the text that it is about, and no other. */
  const checked = (name: keyof Props['errors']) => {
    const own = field(name)
    return { ...own, error: own.error ?? (values[name] === draft[name] ? errors[name] : undefined) }
  }
  return (
    <Column gap={12}>
      <EmailField label="Email address" left={<Icon name="mail" />} {...checked('Email')} />
      <PhoneDigitsField label="Phone No" left={<Icon name="phone" />} {...field('PhoneNo')} />
      <PhoneDigitsField
        label="WhatsApp Number"
        left={<AppImage bare source={AppImages.whatsapp} style={logo} />}
        {...field('whatsapp_number')}
      />
      <LinkField
        label="Facebook Messenger"
        left={<AppImage bare source={AppImages.messenger} style={logo} />}
        onSubmit={submit}
        {...checked('fb_messanger')}
      />
      <AppButton label="Done" onPress={submit} />
    </Column>
  )
}
