import { useState } from 'react'
import { AppButton } from '@/toolkit/components/AppButton'
import { Column, Row } from '@/toolkit/components/Box'
import { Checkbox } from '@/toolkit/components/Checkbox'
import { Chip } from '@/toolkit/components/Chip'
import { ChipRow } from '@/toolkit/components/ChipRow'
import { Disabled } from '@/toolkit/components/Disabled'
import { FormBar } from '@/toolkit/components/FormBar'
import { PickerField } from '@/toolkit/components/PickerField'
import { Radio } from '@/toolkit/components/Radio'
import { SearchField } from '@/toolkit/components/SearchField'
import { StarRating } from '@/toolkit/components/StarRating'
import { Switch } from '@/toolkit/components/Switch'
import { TabRow } from '@/toolkit/components/TabRow'
import { TabStrip } from '@/toolkit/components/TabStrip'
import { TagField } from '@/toolkit/components/TagField'
import { Text } from '@/toolkit/components/Text'
import { TextField } from '@/toolkit/components/TextField'
import { ValidateInputNumber } from '@/toolkit/validators'
import { Group } from './Group'

const nothing = () => {}

export function Buttons() {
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
      <Column style={{ marginHorizontal: -16 }}>
        <FormBar title="Next" onPress={nothing} />
        <FormBar destructive title="CANCEL & REFUND" onPress={nothing} />
      </Column>
    </>
  )
}

export function Fields() {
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

export function Choices() {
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
        <TabRow
          tabs={['ALL', 'GOING', 'SAVED', 'PAST'].map((key) => ({ key, label: key }))}
          value={day}
          onChange={setDay}
        />
      </Column>
    </>
  )
}
