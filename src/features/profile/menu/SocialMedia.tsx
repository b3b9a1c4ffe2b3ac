import { useState } from 'react'
import { underLoader } from '@/core/signals/underLoader'
import { useAppDispatch } from '@/core/store/hooks'
import type { UserRecord } from '@/core/types'
import { readSocialLink } from '@/features/people/rules/socialLinks'
import { SocialLinksForm } from '@/features/people/SocialLinksForm'
import { SocialLogos } from '@/features/people/SocialLogos'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Heading } from '@/toolkit/ui/text/Heading'
import { saveLinks } from './saveLinks'

/** The user's pages on other sites, as they are saved. */
export function SocialMedia({ user }: { user: UserRecord }) {
  const dispatch = useAppDispatch()
  const [isEditing, setEditing] = useState(false)
  const links = readSocialLink(user.social_link)

  return (
    // The room that a finger needs around the button and the logos is taken from the space around them.
    <Column style={{ marginBottom: -10 }}>
      <Row justify="between" style={{ marginVertical: -8, marginRight: -8 }}>
        <Heading>Social media</Heading>
        <AppButton kind="text" label="Add" about="social media" onPress={() => setEditing(true)} />
      </Row>
      <SocialLogos isOwn links={links} />
      <SocialLinksForm
        visible={isEditing}
        links={links}
        submitLabel="Submit"
        onSave={(_, typed) => underLoader(dispatch(saveLinks(typed)))}
        onClose={() => setEditing(false)}
      />
    </Column>
  )
}
