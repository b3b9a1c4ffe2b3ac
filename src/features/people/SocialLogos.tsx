import { openWebLink } from '@/toolkit/outside/openLinks'
import { AppImages } from '@/toolkit/theme/images'
import { touchSize } from '@/toolkit/theme/tokens'
import { Touch } from '@/toolkit/ui/buttons/Touch'
import { SidewaysScroll } from '@/toolkit/ui/layout/SidewaysScroll'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { profileOrder, socialNetworks, storeOrder, type Network, type SocialLinks } from './rules/socialLinks'

export const SocialLogo = ({ network }: { network: Network }) => (
  <AppImage bare source={AppImages[socialNetworks[network].logo]} style={{ width: logoSize, height: logoSize }} />
)

interface Props {
  links: SocialLinks
  /** On one's own profile, where the networks without a link are shown as well. */
  isOwn?: boolean
}

/** A row of logos, each of which opens a person's page on that network. */
export const SocialLogos = ({ links, isOwn }: Props) => (
  <SidewaysScroll style={{ marginHorizontal: (logoSize - touchSize) / 2 }}>
    {(isOwn ? profileOrder : storeOrder.filter((network) => links[network])).map((network) => (
      <Touch
        key={network}
        accessibilityRole="link"
        label={socialNetworks[network].name}
        disabled={!links[network]}
        onPress={() => void openWebLink(links[network])}
        style={{
          width: touchSize,
          height: touchSize,
          alignItems: 'center',
          justifyContent: 'center',
          opacity: links[network] ? 1 : 0.5,
        }}
      >
        <SocialLogo network={network} />
      </Touch>
    ))}
  </SidewaysScroll>
)

const logoSize = 24
