import { useState } from 'react'
import { Column, Row } from '@/toolkit/components/Box'
import { DatePicker } from '@/toolkit/components/DatePicker'
import { PhotoField } from '@/toolkit/components/PhotoField'
import { PickerField } from '@/toolkit/components/PickerField'
import { PickerListField } from '@/toolkit/components/PickerListField'
import { SearchField } from '@/toolkit/components/SearchField'
import { TagField } from '@/toolkit/components/TagField'
import { Text } from '@/toolkit/components/Text'
import { TextField } from '@/toolkit/components/TextField'
import { ValidateInputNumber } from '@/toolkit/validators'
import type { NewMedia } from '@/toolkit/upload/mediaFields'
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
    <Group title="TextField, SearchField">
      <Row gap={12} align="start">
        <Column fill>
          <TextField label="Job Title" value={title} onChangeText={setTitle} />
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
        right={<Text color="secondary">Maplewood, NJ</Text>}
      />
      <TextField secure label="Password" value={password} onChangeText={setPassword} />
      <TextField multiline label="Job Description (optional)" value={title} onChangeText={setTitle} />
      <TextField label="Price" placeholder="0.00" value={price} onChangeText={setPrice} />
      <Row gap={8}>
        <SearchField placeholder="Search All Product" value={search} onChangeText={setSearch} />
        <SearchField placeholder="Search Event" onPress={nothing} />
      </Row>
    </Group>
  )
}

const shifts = ['Day Shift', 'Night Shift', 'Weekend'].map((label, index) => ({ label, value: String(index + 1) }))

function Pickers() {
  const [shift, setShift] = useState('1')
  const [date, setDate] = useState('')
  const [time, setTime] = useState('09:30')
  const [tags, setTags] = useState(['Espresso', 'LatteArt'])
  const [photos, setPhotos] = useState<NewMedia[]>([])
  return (
    <Group title="PickerListField, PickerField, DatePicker, TagField, PhotoField">
      <Row gap={12}>
        <Column fill>
          <PickerListField label="Shift Type" value={shift} items={shifts} onSelect={setShift} />
        </Column>
        <Column fill>
          <PickerField label="Job Category" value="" icon="chevron-right" onPress={nothing} />
        </Column>
      </Row>
      <DatePicker mode="date" label="Date" value={date} onChange={setDate} />
      <DatePicker mode="time" label="Time" value={time} onChange={setTime} />
      <TagField label="Skill keywords (optional)" tags={tags} onChange={setTags} />
      <PhotoField photos={photos} onChange={setPhotos} max={3} />
    </Group>
  )
}
