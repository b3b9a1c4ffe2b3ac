import { useForm } from '@/toolkit/forms/useForm'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { Column } from '@/toolkit/ui/layout/Box'
import { Dialog } from '@/toolkit/ui/overlays/Dialog'
import { networks, socialLinkRules, socialNetworks, type SocialLinks } from './rules/socialLinks'
import { SocialLogo } from './SocialLogos'

interface Props {
  visible: boolean
  /** What is saved. Each opening starts from it: closing drops what was typed. */
  links: SocialLinks
  submitLabel: string
  /** Gets links that hold an address each. The form stays open, with what was typed, when the outcome isn't `ok`. */
  onSave: (links: SocialLinks) => { ok: boolean } | Promise<{ ok: boolean }>
  onClose: () => void
}

/** A pop-up for one's pages on other networks. */
export const SocialLinksForm = ({ visible, ...props }: Props) => (
  <Dialog title="Social media" dismissable={false} visible={visible} onClose={props.onClose}>
    <LinksForm {...props} />
  </Dialog>
)

function LinksForm({ links, submitLabel, onSave, onClose }: Omit<Props, 'visible'>) {
  const form = useForm({
    initial: links,
    rules: socialLinkRules,
    send: async (typed) => {
      const outcome = await onSave(typed)
      return outcome.ok ? { next: onClose } : outcome
    },
  })
  return (
    <Column gap={12}>
      {networks.map((network) => (
        <TextField
          key={network}
          label={socialNetworks[network].placeholder}
          left={<SocialLogo network={network} />}
          keyboardType="url"
          autoCapitalize="none"
          autoCorrect={false}
          {...form.field(network)}
        />
      ))}
      <AppButton label={submitLabel} busy={form.isBusy} onPress={form.submit} />
    </Column>
  )
}
