import { useState } from 'react'
import { ValidateInputNumber } from '../rules/validators'
import { SearchButton } from '../ui/buttons/SearchButton'
import { DateField } from '../ui/fields/DateField'
import { PickerField } from '../ui/fields/PickerField'
import { SearchField } from '../ui/fields/SearchField'
import { SelectField } from '../ui/fields/SelectField'
import { TagField } from '../ui/fields/TagField'
import { TextField } from '../ui/fields/TextField'
import { Column, Row } from '../ui/layout/Box'
import { Text } from '../ui/text/Text'
import { Group } from './Group'

const nothing = () => {}

export const Fields = () => (
  <>
    <TextFields />
    <Pickers />
  </>
)

function TextFields() {
  const [title, setTitle] = useState('Weekend barista')
  const [email, setEmail] = useState('amara@home')
  const [zip, setZip] = useState('')
  const [password, setPassword] = useState('')
  const [price, setPrice] = useState('')
  const [search, setSearch] = useState('')
  return (
    <Group title="TextField, SearchField, SearchButton">
      <Row gap={12} align="start">
        <Column fill>
          <TextField label="Job Title" value={title} onChange={setTitle} />
        </Column>
        <Column fill>
          <TextField
            label="Email"
            value={email}
            onChange={setEmail}
            error={email.includes('.') ? null : 'Please enter valid email address.'}
          />
        </Column>
      </Row>
      <TextField
        label="Job ZIP code"
        value={zip}
        onChange={setZip}
        filter={ValidateInputNumber}
        maxLength={5}
        keyboardType="number-pad"
        help="Five digits"
        right={<Text color="secondary">Maplewood, NJ</Text>}
      />
      <TextField secure label="Password" value={password} onChange={setPassword} />
      <TextField multiline label="Job Description (optional)" value={title} onChange={setTitle} />
      <TextField label="Price" placeholder="0.00" value={price} onChange={setPrice} />
      <Row gap={8}>
        <SearchField placeholder="Search All Product" value={search} onChange={setSearch} />
        <SearchButton label="Search Event" onPress={nothing} />
      </Row>
    </Group>
  )
}

const shifts = ['Day Shift', 'Night Shift', 'Weekend'].map((label, index) => ({ label, value: String(index + 1) }))

function Pickers() {
  const [shift, setShift] = useState('1')
  const [date, setDate] = useState('')
  const [time, setTime] = useState('09:30')
  const [moment, setMoment] = useState('')
  const [tags, setTags] = useState(['Espresso', 'LatteArt'])
  return (
    <Group title="SelectField, PickerField, DateField, TagField">
      <Row gap={12}>
        <Column fill>
          <SelectField label="Shift Type" value={shift} items={shifts} onChange={setShift} />
        </Column>
        <Column fill>
          <PickerField label="Job Category" value="" icon="chevron-right" onPress={nothing} />
        </Column>
      </Row>
      <DateField mode="date" label="Date" value={date} onChange={setDate} />
      <DateField mode="time" label="Time" value={time} onChange={setTime} />
      <DateField mode="datetime" label="Date and time" value={moment} onChange={setMoment} />
      <TagField label="Skill keywords (optional)" value={tags} onChange={setTags} />
    </Group>
  )
}
