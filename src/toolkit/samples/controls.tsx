import { useState } from 'react'
import { TabHub } from '../screens/TabHub'
import { AppButton } from '../ui/buttons/AppButton'
import { FormBar } from '../ui/buttons/FormBar'
import { HelpButton } from '../ui/buttons/HelpButton'
import { IconButton } from '../ui/buttons/IconButton'
import { RoundButton } from '../ui/buttons/RoundButton'
import { Checkbox } from '../ui/choices/Checkbox'
import { Chip } from '../ui/choices/Chip'
import { ChipRow } from '../ui/choices/ChipRow'
import { DateChip } from '../ui/choices/DateChip'
import { RadioGroup } from '../ui/choices/RadioGroup'
import { RangeSlider } from '../ui/choices/RangeSlider'
import { Slider } from '../ui/choices/Slider'
import { StarRating } from '../ui/choices/StarRating'
import { Switch } from '../ui/choices/Switch'
import { TextField } from '../ui/fields/TextField'
import { Column, Row } from '../ui/layout/Box'
import { Disabled } from '../ui/layout/Disabled'
import { Kept } from '../ui/layout/Kept'
import { TabRow } from '../ui/layout/TabRow'
import { TabStrip } from '../ui/layout/TabStrip'
import { Text } from '../ui/text/Text'
import { Group, Wide } from './Group'

const nothing = () => {}

export const Buttons = () => (
  <>
    <Group title="AppButton, IconButton, HelpButton, RoundButton">
      <Row gap={8}>
        <AppButton fill label="Order" onPress={nothing} />
        <AppButton fill kind="secondary" label="Sign up" onPress={nothing} />
        <AppButton fill kind="destructive" label="Delete" onPress={nothing} />
      </Row>
      <Row gap={8}>
        <AppButton fill disabled label="Order" />
        <AppButton fill busy label="Order" />
        <AppButton fill kind="text" label="Edit" onPress={nothing} />
      </Row>
      <Row gap={8}>
        <AppButton fill kind="dark" icon="message-circle" label="Ask" onPress={nothing} />
        <AppButton fill kind="secondary" icon="brand-apple" label="Sign in" onPress={nothing} />
      </Row>
      <Row gap={16}>
        <AppButton kind="small" label="Follow" onPress={nothing} />
        <AppButton kind="smallOutline" label="Following" onPress={nothing} />
        <IconButton icon="share-3" label="Share" onPress={nothing} />
        <HelpButton onPress={nothing} />
        <RoundButton filled icon="heart" label="Liked" onPress={nothing} />
      </Row>
    </Group>
    <Group title="FormBar">
      <Wide>
        <FormBar label="Next" onPress={nothing} />
        <FormBar kind="destructive" label="Cancel Delivery" onPress={nothing} />
      </Wide>
    </Group>
  </>
)

const choicesOf = (...labels: string[]) => labels.map((label) => ({ label, value: label }))
const ways = choicesOf('Pick up', 'Shipping')

export function Choices() {
  const [isOn, setOn] = useState(true)
  const [way, setWay] = useState('Pick up')
  const [day, setDay] = useState('')
  const [stars, setStars] = useState(4)
  const [miles, setMiles] = useState(25)
  const [ages, setAges] = useState<[number, number]>([3, 8])
  return (
    <>
      <Group title="Chip, DateChip, ChipRow">
        <Row wrap gap={8}>
          <Chip label="Shipping" onPress={nothing} />
          <Chip chosen label="All" onPress={nothing} />
          <Chip chosen icon="adjustments-horizontal" label="Filter (1)" onPress={nothing} />
          <Chip label="Espresso" onRemove={nothing} />
          <DateChip label="Select Date" value={day} onChange={setDay} />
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
      <Group title="Checkbox, RadioGroup, Switch, Disabled, StarRating, Slider">
        <Column>
          <Checkbox label="Save this card" value={isOn} onChange={setOn} />
          <RadioGroup label="Delivery" items={ways} value={way} onChange={setWay} />
          <Switch label="Local delivery" help="Within 10 miles" value={isOn} onChange={setOn} />
          <Disabled when={!isOn}>
            <Checkbox label="Only with local delivery" value={false} onChange={nothing} />
          </Disabled>
          <StarRating value={stars} onChange={setStars} />
        </Column>
        <Column>
          <Text>{`Within ${miles} miles`}</Text>
          <Slider label="Miles" value={miles} min={1} max={100} onChange={setMiles} onRelease={nothing} />
          <Text>{`Ages ${ages.join(' to ')}`}</Text>
          <RangeSlider label="Ages" value={ages} min={0} max={16} onChange={setAges} />
        </Column>
      </Group>
      <Tabs />
      <Hub />
    </>
  )
}

const Hub = () => (
  <Group title="TabHub, CountPill">
    <Wide>
      <Column style={{ height: 120 }}>
        <TabHub
          header={() => null}
          swipes
          tabs={[
            { label: 'Purchases', badge: 2, page: () => <Text align="center">What was bought</Text> },
            { label: 'Sold', page: () => <Text align="center">What was sold</Text> },
          ]}
        />
      </Column>
      <TabHub
        header={() => null}
        tabs={[
          { label: 'Payouts', icon: 'wallet', page: () => null },
          { label: 'Listings', icon: 'package', page: () => null },
          { label: 'Orders', icon: 'receipt', page: () => null },
        ]}
      />
    </Wide>
  </Group>
)

function Tabs() {
  const [section, setSection] = useState('PRODUCTS')
  const [list, setList] = useState('ALL')
  const lists = choicesOf('ALL', 'GOING', 'SAVED', 'PAST')
  return (
    <Group title="TabStrip, TabRow, Kept">
      <Wide>
        <TabStrip
          items={choicesOf('PRODUCTS', 'FEED', 'EVENTS', 'DEALS', 'JOBS', 'COMMUNITY', 'PAGES')}
          value={section}
          onChange={setSection}
        />
        <TabRow items={lists} value={list} onChange={setList} />
      </Wide>
      <Column style={{ height: 56 }}>
        {lists.map(({ value }) => (
          <Kept key={value} visible={value === list}>
            <Note label={`What is typed here stays: ${value}`} />
          </Kept>
        ))}
      </Column>
    </Group>
  )
}

function Note({ label }: { label: string }) {
  const [text, setText] = useState('')
  return <TextField label={label} value={text} onChange={setText} />
}
