import { useState } from 'react'
import { useForm } from '@/toolkit/forms/useForm'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { LinkField } from '@/toolkit/ui/fields/LinkField'
import { Column } from '@/toolkit/ui/layout/Box'
import { Dialog } from '@/toolkit/ui/overlays/Dialog'
import { networks, socialLinkRules, socialNetworks, type SocialLinks } from './rules/socialLinks'
import { SocialLogo } from './SocialLogos'

interface Props {
  visible: boolean
  /** What is saved. */
  links: SocialLinks
  submitLabel: string
  /**
   * Gets links that hold an address each, and of those what was typed. The form stays open, with that, when the outcome isn't
   * `ok`.
   */
  onSave: (links: SocialLinks, typed: Partial<SocialLinks>) => { ok: boolean } | Promise<{ ok: boolean }>
  onClose: () => void
  /** Closing it drops what was typed, which otherwise stays until it is saved. */
  dropsTyped?: boolean
}

/** A pop-up for one's pages on other networks. */
export function SocialLinksForm({ visible, dropsTyped, ...props }: Props) {
  const [typed, setTyped] = useState<Partial<SocialLinks>>({})
  return (
    <Dialog
      title="Social media"
      dismissable={false}
      visible={visible}
      onClose={props.onClose}
      onClosed={dropsTyped ? () => setTyped({}) : undefined}
    >
      <LinksForm {...props} typed={typed} onType={setTyped} />
    </Dialog>
  )
}

interface FormProps extends Omit<Props, 'visible' | 'dropsTyped'> {
  typed: Partial<SocialLinks>
  onType: (typed: Partial<SocialLinks>) => void
}

function LinksForm({ links, typed, onType, submitLabel, onSave, onClose }: FormProps) {
  const form = useForm({
    draft: { ...links, ...typed },
    onChange: (changes) => onType({ ...typed, ...changes }),
    rules: socialLinkRules,
    send: async (written) => {
      const outcome = await onSave(written, typed)
      if (!outcome.ok) return outcome
      onType({})
      return { next: onClose }
    },
  })
  return (
    <Column gap={12}>
      {networks.map((network) => (
        <LinkField
          key={network}
          label={socialNetworks[network].placeholder}
          left={<SocialLogo network={network} />}
          onSubmit={network === networks.at(-1) ? form.submit : undefined}
          {...form.field(network)}
        />
      ))}
      <AppButton label={submitLabel} busy={form.isBusy} onPress={form.submit} />
    </Column>
  )
}
