import { useState, type ReactNode } from 'react'
import { ScrollView } from 'react-native'
import { AppButton } from '@/toolkit/components/AppButton'
import { ApplicationVersion } from '@/toolkit/components/ApplicationVersion'
import { Avatar } from '@/toolkit/components/Avatar'
import { Badge } from '@/toolkit/components/Badge'
import { BottomBar } from '@/toolkit/components/BottomBar'
import { Column, Row } from '@/toolkit/components/Box'
import { Card } from '@/toolkit/components/Card'
import { Checkbox } from '@/toolkit/components/Checkbox'
import { Chip } from '@/toolkit/components/Chip'
import { ChipRow } from '@/toolkit/components/ChipRow'
import { Disabled } from '@/toolkit/components/Disabled'
import { Divider } from '@/toolkit/components/Divider'
import { ExpandableText } from '@/toolkit/components/ExpandableText'
import { FormBar } from '@/toolkit/components/FormBar'
import { HeaderBar } from '@/toolkit/components/HeaderBar'
import { HeaderButton } from '@/toolkit/components/HeaderButton'
import { HelpButton } from '@/toolkit/components/HelpButton'
import { Icon } from '@/toolkit/components/Icon'
import { LabelValue } from '@/toolkit/components/LabelValue'
import { ListRow } from '@/toolkit/components/ListRow'
import { OverlaySpinner } from '@/toolkit/components/OverlaySpinner'
import { PersonName } from '@/toolkit/components/PersonName'
import { PickerField } from '@/toolkit/components/PickerField'
import { Price } from '@/toolkit/components/Price'
import { Radio } from '@/toolkit/components/Radio'
import { SearchField } from '@/toolkit/components/SearchField'
import { SkeletonRows } from '@/toolkit/components/SkeletonRows'
import { StarRating } from '@/toolkit/components/StarRating'
import { StateNote } from '@/toolkit/components/StateNote'
import { StatusBadge } from '@/toolkit/components/StatusBadge'
import { Switch } from '@/toolkit/components/Switch'
import { TabStrip } from '@/toolkit/components/TabStrip'
import { TagField } from '@/toolkit/components/TagField'
import { Text } from '@/toolkit/components/Text'
import { TextField } from '@/toolkit/components/TextField'
import { HELP_PAGE_IDS } from '@/toolkit/helpPages'
import { constTypes } from '@/toolkit/vocabulary'
import { ValidateInputNumber } from '@/toolkit/validators'

interface Person {
  name: string
  identity: string
  password: string
}

interface Props {
  people: readonly Person[]
  onSignIn: (person: Person) => void
}

const Group = ({ title, children }: { title: string; children: ReactNode }) => (
  <Column gap={8}>
    <Text variant="note" weight="semiBold" color="secondary">
      {title}
    </Text>
    {children}
  </Column>
)

const nothing = () => {}

function Buttons() {
  return (
    <>
      <Group title="Buttons">
        <Row gap={8}>
          <AppButton fill title="Order" onPress={nothing} />
          <AppButton fill kind="secondary" title="Sign up" onPress={nothing} />
          <AppButton fill kind="destructive" title="Delete" onPress={nothing} />
          <AppButton fill kind="text" title="Edit" onPress={nothing} />
        </Row>
        <Row gap={8}>
          <AppButton fill disabled title="Order" />
          <AppButton fill busy title="Order" />
          <AppButton kind="small" title="Follow" onPress={nothing} />
          <AppButton kind="smallOutline" title="Following" onPress={nothing} />
        </Row>
        <Row gap={8}>
          <AppButton fill kind="dark" icon="message-circle" title="Ask" onPress={nothing} />
          <AppButton fill kind="secondary" icon="brand-apple" title="Sign in" onPress={nothing} />
        </Row>
      </Group>
      <FormBar title="Next" onPress={nothing} />
      <FormBar destructive title="CANCEL & REFUND" onPress={nothing} />
    </>
  )
}

function Fields() {
  const [text, setText] = useState('Weekend barista')
  const [zip, setZip] = useState('')
  const [email, setEmail] = useState('amara@home')
  const [password, setPassword] = useState('')
  const [search, setSearch] = useState('')
  const [tags, setTags] = useState(['Espresso', 'LatteArt'])
  return (
    <Group title="Fields">
      <Column gap={12}>
        <Row gap={12} align="start">
          <Column fill>
            <TextField label="Job Title" value={text} onChangeText={setText} />
          </Column>
          <Column fill>
            <TextField
              label="Email"
              value={email}
              onChangeText={setEmail}
              error={email.includes('.') ? null : 'Please enter valid email address.'}
            />
          </Column>
        </Row>
        <TextField
          label="Job ZIP code"
          value={zip}
          onChangeText={setZip}
          filter={ValidateInputNumber}
          maxLength={5}
          keyboardType="number-pad"
          help="Five digits"
          right={<Text color="secondary">Maplewood, New Jersey</Text>}
        />
        <TextField secure label="Password" value={password} onChangeText={setPassword} />
        <TextField multiline label="Job Description (optional)" value={text} onChangeText={setText} />
        <TextField label="Price" placeholder="0.00" value={zip} onChangeText={setZip} />
        <Row gap={12}>
          <Column fill>
            <PickerField label="Shift Type" value="Day Shift" onPress={nothing} />
          </Column>
          <Column fill>
            <PickerField label="Job Category" value="" icon="chevron-right" onPress={nothing} />
          </Column>
        </Row>
        <TagField label="Skill keywords (optional)" tags={tags} onChange={setTags} />
        <Row gap={8}>
          <SearchField placeholder="Search All Product" value={search} onChangeText={setSearch} />
          <SearchField placeholder="Search Event" onPress={nothing} />
        </Row>
      </Column>
    </Group>
  )
}

function Choices() {
  const [tab, setTab] = useState('PRODUCTS')
  const [day, setDay] = useState('ALL')
  const [isOn, setOn] = useState(true)
  const [stars, setStars] = useState(4)
  const tabs = ['PRODUCTS', 'FEED', 'EVENTS', 'DEALS', 'JOBS', 'COMMUNITY', 'PAGES'].map((key) => ({ key, label: key }))
  return (
    <>
      <Group title="Choices">
        <Row wrap gap={8}>
          <Chip label="Shipping" onPress={nothing} />
          <Chip chosen label="All" onPress={nothing} />
          <Chip chosen icon="adjustments-horizontal" label="Filter (1)" onPress={nothing} />
          <Chip label="Espresso" onRemove={nothing} />
        </Row>
        <Checkbox label="Save this card" value={isOn} onChange={setOn} />
        <Row gap={24}>
          <Radio label="Pick up" value={isOn} onChange={() => setOn(true)} />
          <Radio label="Shipping" value={!isOn} onChange={() => setOn(false)} />
        </Row>
        <Switch label="Local delivery" note="Within 10 miles" value={isOn} onChange={setOn} />
        <Disabled when={!isOn}>
          <Checkbox label="Only with local delivery" value={false} onChange={nothing} />
        </Disabled>
        <StarRating rating={stars} onRate={setStars} />
      </Group>
      <Column style={{ marginHorizontal: -16 }}>
        <ChipRow>
          <Chip iconOnly icon="layout-grid" label="Categories" onPress={nothing} />
          {['All', 'Handmade', 'Shipping', 'Local', 'Newest First'].map((label, index) => (
            <Chip key={label} label={label} chosen={index === 0} onPress={nothing} />
          ))}
        </ChipRow>
        <TabStrip tabs={tabs} value={tab} onChange={setTab} />
        <TabStrip
          filled
          tabs={['ALL', 'GOING', 'SAVED', 'PAST'].map((key) => ({ key, label: key }))}
          value={day}
          onChange={setDay}
        />
      </Column>
    </>
  )
}

function Records() {
  return (
    <>
      <Group title="Marks">
        <Row wrap gap={6}>
          {constTypes.productStatus.slice(0, 3).map(({ name, color }) => (
            <StatusBadge key={name} label={name} color={color} />
          ))}
        </Row>
        <Row justify="between">
          <Price size="header" amount="30.5" old="48" saving="36% off" />
          <StarRating rating="3.5" count={12} />
        </Row>
        <Row gap={12}>
          <Avatar size={60} name="Amara" />
          <Avatar name="Kim" />
          <Avatar size={28} name="Sol" />
          <PersonName verified premium name="Theo" />
          <Row>
            <Icon name="message-circle" />
            <Badge count={3} />
          </Row>
        </Row>
      </Group>
      <Group title="Rows">
        <Card padY={0}>
          <Column padY={12}>
            <ListRow
              title="Electric guitar, red"
              subtitle={<Price size="title" amount="180" />}
              picture={null}
              right={<HeaderButton icon="heart" size={24} label="Save" onPress={nothing} />}
            />
          </Column>
          <Divider />
          <ListRow icon="flag" title="Dispute Order" onPress={nothing} />
          <Divider inset={32} />
          <ListRow icon="refresh" title="Order Again" onPress={nothing} />
        </Card>
        <Card padY={8}>
          <LabelValue label="Item Price" value="$ 38.00" />
          <LabelValue label="Shipping" value="$ 6.90" />
          <LabelValue total label="Order Total" value="$ 44.90" />
        </Card>
        <ExpandableText
          limit={80}
          text="A saddle that has just been broken in. The frame fits most riders. I rode it to the station every day, so it runs well, and the lock comes with it."
        />
      </Group>
    </>
  )
}

function States() {
  return (
    <Group title="States">
      <StateNote kind="empty" text="No Products To Display" />
      <StateNote kind="failed" onRetry={nothing} />
      <StateNote kind="offline" />
      <SkeletonRows rows={2} />
      <OverlaySpinner isLoading>
        <Card>
          <Text>Covered while it loads.</Text>
        </Card>
      </OverlaySpinner>
    </Group>
  )
}

/** Every shared component with its states, for whoever builds a screen, and a quick way in as one of the demo people. */
export const ComponentsPage = ({ people, onSignIn }: Props) => (
  <Column fill ground="surface">
    <HeaderBar title="Components" right={<HelpButton id={HELP_PAGE_IDS.ABOUT_US} onOpen={nothing} />} />
    <ScrollView>
      <Column pad={16} gap={24}>
        <Group title="Sign in as …">
          <Row wrap gap={8}>
            {people.map((person) => (
              <Chip key={person.identity} icon="user" label={person.name} onPress={() => onSignIn(person)} />
            ))}
          </Row>
        </Group>
        <Buttons />
        <Fields />
        <Choices />
        <Records />
        <States />
        <ApplicationVersion />
      </Column>
    </ScrollView>
    <BottomBar>
      <AppButton fill kind="secondary" icon="cash" title="Pay information" onPress={nothing} />
    </BottomBar>
  </Column>
)
