import { useState } from 'react'
import { AppButton } from '@/toolkit/components/AppButton'
import { Column, Row } from '@/toolkit/components/Box'
import { Checkbox } from '@/toolkit/components/Checkbox'
import { Chip } from '@/toolkit/components/Chip'
import { ChipRow } from '@/toolkit/components/ChipRow'
import { Disabled } from '@/toolkit/components/Disabled'
import { FormBar } from '@/toolkit/components/FormBar'
import { HeaderButton } from '@/toolkit/components/HeaderButton'
import { HelpButton } from '@/toolkit/components/HelpButton'
import { Kept } from '@/toolkit/components/Kept'
import { Radio } from '@/toolkit/components/Radio'
import { RoundButton } from '@/toolkit/components/RoundButton'
import { Slider } from '@/toolkit/components/Slider'
import { StarRating } from '@/toolkit/components/StarRating'
import { Switch } from '@/toolkit/components/Switch'
import { TabRow } from '@/toolkit/components/TabRow'
import { TabStrip } from '@/toolkit/components/TabStrip'
import { Text } from '@/toolkit/components/Text'
import { TextField } from '@/toolkit/components/TextField'
import { HELP_PAGE_IDS } from '@/toolkit/helpPages'
import { Group, Wide } from './Group'

const nothing = () => {}

export const Buttons = () => (
  <>
    <Group title="AppButton, HeaderButton, HelpButton, RoundButton">
      <Row gap={8}>
        <AppButton fill title="Order" onPress={nothing} />
        <AppButton fill kind="secondary" title="Sign up" onPress={nothing} />
        <AppButton fill kind="destructive" title="Delete" onPress={nothing} />
      </Row>
      <Row gap={8}>
        <AppButton fill disabled title="Order" />
        <AppButton fill busy title="Order" />
        <AppButton fill kind="text" title="Edit" onPress={nothing} />
      </Row>
      <Row gap={8}>
        <AppButton fill kind="dark" icon="message-circle" title="Ask" onPress={nothing} />
        <AppButton fill kind="secondary" icon="brand-apple" title="Sign in" onPress={nothing} />
      </Row>
      <Row gap={16}>
        <AppButton kind="small" title="Follow" onPress={nothing} />
        <AppButton kind="smallOutline" title="Following" onPress={nothing} />
        <HeaderButton icon="share-3" label="Share" onPress={nothing} />
        <HelpButton id={HELP_PAGE_IDS.FAQ} onOpen={nothing} />
        <RoundButton filled icon="heart" label="Liked" onPress={nothing} />
      </Row>
    </Group>
    <Group title="FormBar">
      <Wide>
        <FormBar title="Next" onPress={nothing} />
        <FormBar destructive title="CANCEL & REFUND" onPress={nothing} />
      </Wide>
    </Group>
  </>
)

export function Choices() {
  const [isOn, setOn] = useState(true)
  const [stars, setStars] = useState(4)
  const [miles, setMiles] = useState(25)
  return (
    <>
      <Group title="Chip, ChipRow">
        <Row wrap gap={8}>
          <Chip label="Shipping" onPress={nothing} />
          <Chip chosen label="All" onPress={nothing} />
          <Chip chosen icon="adjustments-horizontal" label="Filter (1)" onPress={nothing} />
          <Chip label="Espresso" onRemove={nothing} />
        </Row>
        <Wide>
          <ChipRow>
            <Chip iconOnly icon="layout-grid" label="Categories" onPress={nothing} />
            {['All', 'Handmade', 'Shipping', 'Local', 'Newest First'].map((label, index) => (
              <Chip key={label} label={label} chosen={index === 0} onPress={nothing} />
            ))}
          </ChipRow>
        </Wide>
      </Group>
      <Group title="Checkbox, Radio, Switch, Disabled, StarRating, Slider">
        <Column>
          <Checkbox label="Save this card" value={isOn} onChange={setOn} />
          <Row gap={24} role="radiogroup">
            <Radio label="Pick up" value={isOn} onChange={() => setOn(true)} />
            <Radio label="Shipping" value={!isOn} onChange={() => setOn(false)} />
          </Row>
          <Switch label="Local delivery" note="Within 10 miles" value={isOn} onChange={setOn} />
          <Disabled when={!isOn}>
            <Checkbox label="Only with local delivery" value={false} onChange={nothing} />
          </Disabled>
          <StarRating rating={stars} onRate={setStars} />
        </Column>
        <Column>
          <Text>{`Within ${miles} miles`}</Text>
          <Slider label="Miles" value={miles} min={1} max={100} onChange={setMiles} onRelease={nothing} />
        </Column>
      </Group>
      <Tabs />
    </>
  )
}

const tabsOf = (...names: string[]) => names.map((name) => ({ key: name, label: name }))

function Tabs() {
  const [section, setSection] = useState('PRODUCTS')
  const [list, setList] = useState('ALL')
  const lists = tabsOf('ALL', 'GOING', 'SAVED', 'PAST')
  return (
    <Group title="TabStrip, TabRow, Kept">
      <Wide>
        <TabStrip
          tabs={tabsOf('PRODUCTS', 'FEED', 'EVENTS', 'DEALS', 'JOBS', 'COMMUNITY', 'PAGES')}
          value={section}
          onChange={setSection}
        />
        <TabRow tabs={lists} value={list} onChange={setList} />
      </Wide>
      <Column style={{ height: 56 }}>
        {lists.map(({ key }) => (
          <Kept key={key} shown={key === list}>
            <Note label={`What is typed here stays: ${key}`} />
          </Kept>
        ))}
      </Column>
    </Group>
  )
}

function Note({ label }: { label: string }) {
  const [text, setText] = useState('')
  return <TextField label={label} value={text} onChangeText={setText} />
}
