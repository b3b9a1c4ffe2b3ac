import { useEffect, useEffectEvent } from 'react'
import { useLoginGate } from '@/features/accounts/useLoginGate'
import { HELP_PAGE_IDS } from '@/features/help/rules/helpPages'
import { useHelpPage } from '@/features/help/useHelpPage'
import { usePreloadedHelp } from '@/features/help/usePreloadedHelp'
import type { ScreenProps } from '@/navigation/routes'
import { useForm } from '@/toolkit/forms/useForm'
import { mostTags } from '@/toolkit/rules/tags'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { HelpButton } from '@/toolkit/ui/buttons/HelpButton'
import { LimitedTagField } from '@/toolkit/ui/fields/LimitedTagField'
import { LinkField } from '@/toolkit/ui/fields/LinkField'
import { SelectField } from '@/toolkit/ui/fields/SelectField'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { Divider } from '@/toolkit/ui/layout/Divider'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Text } from '@/toolkit/ui/text/Text'
import { buttonsOf, tagRules, typeOf, withTag, withType } from '../rules/writing'
import { usePostDraft } from './postFormSlice'
import { TagOptions } from './TagOptions'
import { useTagChoices } from './useTagChoices'

/** The post's keywords, and the one thing that it leads to. All is part of the draft at once. */
export default function TagStep({ navigation }: ScreenProps<'FeedAdd2'>) {
  useLoginGate()
  const choices = useTagChoices()
  const { types } = choices

  const { fill, ...post } = usePostDraft()
  const form = useForm({
    ...post,
    rules: tagRules,
    send: () => navigation.goBack(),
  })
  const { taggedItem, selectCategory, button } = form.values

  // What was tagged before the types had arrived gets its own with them.
  const lateType = selectCategory ? null : typeOf(taggedItem, types)
  const fillType = useEffectEvent(() => lateType && fill(withType(lateType)))
  useEffect(() => void fillType(), [lateType])

  return (
    <Column fill ground="surface">
      <HeaderBar title="Tag it" right={<AppButton kind="header" label="Save" onPress={form.submit} />} />
      <KeyboardPage gap={24}>
        <Column gap={8}>
          <KeywordsTitle />
          <LimitedTagField
            label="Keywords"
            placeholder="Add keyword(s)"
            hideLabel
            keepsSpaces
            {...form.field('FeedTags')}
          />
        </Column>
        <Divider />
        <Column gap={12}>
          <Row gap={4} align="end">
            <Heading style={{ flexShrink: 1 }}>Tag to your post</Heading>
            <Text variant="note" color="secondary" style={{ paddingBottom: 3 }}>
              (1 max)
            </Text>
          </Row>
          <TagOptions choices={choices} chosen={taggedItem} onChoose={(tag) => form.set(withTag(tag, types))} />
          {choices.retry && <AppButton kind="outline" label="Retry" onPress={choices.retry} />}
        </Column>
        {taggedItem?.kind === 'url' && (
          <Column gap={12}>
            <LinkField label="Enter URL" selectTextOnFocus {...form.field('addUrl')} />
            <SelectField
              label="Select Category"
              error={form.field('selectCategory').error}
              value={selectCategory?.type_id ?? ''}
              text={selectCategory?.type_name}
              items={
                types.length
                  ? types.map(({ type_id, type_name }) => ({ value: type_id, label: type_name }))
                  : [{ value: '', label: 'NO Item' }]
              }
              onChange={(id) => {
                const type = types.find(({ type_id }) => type_id === id)
                if (type) form.set(withType(type, button))
              }}
            />
          </Column>
        )}
        {Array.isArray(selectCategory?.button) && (
          <SelectField
            label="Button"
            title="Select Button"
            placeholder="Select Button"
            error={form.field('button').error}
            value={button?.button_id ?? ''}
            text={button?.button_name}
            items={
              selectCategory.button.length
                ? selectCategory.button.map(({ button_id, button_name }) => ({ value: button_id, label: button_name }))
                : [{ value: '', label: 'NO Button' }]
            }
            onChange={(id) => {
              const chosen = buttonsOf(selectCategory).find(({ button_id }) => button_id === id)
              if (chosen) form.set({ button: chosen })
            }}
          />
        )}
      </KeyboardPage>
    </Column>
  )
}

function KeywordsTitle() {
  usePreloadedHelp()
  const help = useHelpPage(HELP_PAGE_IDS.FEED_HELP)
  return (
    <Row gap={8} justify="between">
      <Text variant="title" style={{ flexShrink: 1 }}>
        Use keywords for better reach. {`(\u00a0Max\u00a0${mostTags}\u00a0)`}
      </Text>
      {help.isPublished && <HelpButton onPress={help.open} />}
    </Row>
  )
}
