import { useState } from 'react'
import { useAppDispatch, useAppSelector } from '@/core/store/hooks'
import { getCustomTabData } from '@/features/boost/ownTab'
import { payForExtra } from '@/features/boost/payForExtra'
import { useSubmit } from '@/toolkit/forms/useSubmit'
import { List } from '@/toolkit/lists/List'
import { useList } from '@/toolkit/lists/useList'
import { useSearch } from '@/toolkit/lists/useSearch'
import { Placeholder } from '@/toolkit/screens/Placeholder'
import { useRequest } from '@/toolkit/screens/useRequest'
import { AppImages } from '@/toolkit/theme/images'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { SearchField } from '@/toolkit/ui/fields/SearchField'
import { BottomBar } from '@/toolkit/ui/layout/BottomBar'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { ModalContainer } from '@/toolkit/ui/overlays/ModalContainer'
import { useCloseThen } from '@/toolkit/ui/overlays/useCloseThen'
import { SkeletonRows } from '@/toolkit/ui/states/SkeletonRows'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Text } from '@/toolkit/ui/text/Text'
import { communityKind } from '../communityKind'
import { readCommunity } from '../readCommunity'
import { getMyCommunities } from '../requests'
import { shareKind } from '../shareKind'
import type { ItemToShare, ShareEnding } from '../types'
import { AudienceSwitch } from './AudienceSwitch'
import { CommunityChoice, PremiumTabChoice } from './ChoiceRows'
import { afterRefusal, firstChoice, latestChoice, type FirstChoice } from './firstChoice'
import { sendShare } from './sendShare'
import { chosenIds, toggleCommunity, type ShareChoice } from './shareChoice'
import { ShareHelp } from './ShareHelp'

const title = 'Listing Visibility & Share'

interface Props {
  item: ItemToShare
  onEnd: (ending: ShareEnding) => void
}

/** The share step of one item. It keeps its choices while it stands aside for the payment screen. */
export function PostShareModal({ item, onEnd }: Props) {
  const dispatch = useAppDispatch()
  const [visible, setVisible] = useState(true)
  const { closeThen, onClosed } = useCloseThen(() => setVisible(false))

  const begunIn = useAppSelector(({ window }) => window.begunIn)
  const first = useRequest(() => firstChoice(item, begunIn), '', { loadsOnce: true })
  const [changed, setChanged] = useState<FirstChoice>()
  const mine = changed ?? first.data
  const choice = mine?.now

  const end = (ending: ShareEnding) => closeThen(() => onEnd(ending))

  const ownTab = useRequest(() => getCustomTabData())
  const tab = ownTab.data?.isActive ? ownTab.data : undefined

  const isTicked = (id: string) => !!choice && chosenIds(choice).includes(id)
  const { keyword, round, box, end: endSearch } = useSearch()
  const list = useList({
    key: `joined communities ${round} ${keyword}`,
    kind: communityKind,
    loadPage: (page) => getMyCommunities({ type: '0', page, keyword }),
    read: readCommunity,
    // Nothing can be shared into one that sleeps, but it can be unticked.
    only: ({ id, isActive }) => isActive || isTicked(id),
  })

  const [share, isSending] = useSubmit(async (mine: FirstChoice) => {
    const chosen = mine.now
    const fee = chosen.paid?.fee
    const means = fee && (await new Promise<void>(closeThen).then(() => payForExtra({ kind: 'community', ...fee })))
    setVisible(true)
    if (fee && !means) return
    const latest = await latestChoice(item, mine)
    if (!latest) return
    const outcome = await sendShare(item, latest, means)
    if (!outcome) end('onNothingChosen')
    else if (outcome.ok) {
      dispatch(shareKind.created())
      end('onShared')
    } else if (outcome.failure) {
      // It may have arrived, although its answer was lost.
      if (outcome.sent) setChanged({ ...mine, sent: latest, now: { ...chosen, hasShares: true }, audience: '' })
    } else {
      // It may be about a tick that the search hides, or about what has changed since the rows were loaded.
      endSearch()
      dispatch(communityKind.created())
      ownTab.reload()
      setChanged({ ...mine, now: await afterRefusal(chosen) })
    }
  })
  // What is shown is what is being sent.
  const choose = (now: ShareChoice) => isSending || !mine || setChanged({ ...mine, now })

  return (
    <ModalContainer
      aboveKeyboard
      label={title}
      visible={visible}
      onClose={() => isSending || end('onBack')}
      onClosed={onClosed}
    >
      <HeaderBar title={title} hasLongTitle hasBack={false} right={<ShareHelp />} />
      {choice ? (
        <List
          list={list}
          header={
            <Column gap={12} padX={16} style={{ paddingTop: 16, paddingBottom: 4 }}>
              <AudienceSwitch
                value={choice.membersOnly}
                onChange={(membersOnly) => choose({ ...choice, membersOnly })}
              />
              <Row>
                <SearchField placeholder="Search.." {...box} />
              </Row>
              {tab && (
                <PremiumTabChoice
                  name={tab.name}
                  value={choice.tabId === tab.id}
                  onChange={(isTicked) => choose({ ...choice, tabId: isTicked ? tab.id : undefined })}
                />
              )}
              <Heading>{choice.membersOnly ? 'My Communities' : 'Choose Communities to Share'}</Heading>
            </Column>
          }
          empty={
            keyword
              ? { picture: AppImages.noResults, text: 'None of your communities has this name.' }
              : { picture: AppImages.noCommunities, text: 'Join Your First Community' }
          }
        >
          {(community) => (
            <CommunityChoice
              community={community}
              value={isTicked(community.id)}
              onChange={() => choose(toggleCommunity(choice, community))}
            />
          )}
        </List>
      ) : (
        // Without the shares that the item has, sharing would wipe them.
        <Column fill>
          <Placeholder request={first} skeleton={<SkeletonRows />} />
        </Column>
      )}
      <BottomBar wrap>
        {mine?.audience ? (
          <Text aria-live="polite" style={{ width: '100%' }}>
            {/* "Only Community" without a community changes nothing. */}
            {mine.now.membersOnly && !chosenIds(mine.now).length ? 'Choose a community. ' : ''}
            {mine.audience}
          </Text>
        ) : null}
        {mine && (
          <AppButton
            fill
            icon="share-3"
            label="Share Now"
            busy={isSending}
            // A tab that has gone with the membership has no row to untick.
            onPress={() => share(tab ? mine : { ...mine, now: { ...mine.now, tabId: undefined } })}
          />
        )}
        <AppButton fill kind="secondary" label="Skip" disabled={isSending} onPress={() => end('onSkip')} />
      </BottomBar>
    </ModalContainer>
  )
}
