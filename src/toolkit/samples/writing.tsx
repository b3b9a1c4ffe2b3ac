import { useState } from 'react'
import { processHtml } from '../rules/processHtml'
import { noSchedule, scheduleFields, scheduleFromRecord } from '../rules/schedule'
import { AppButton } from '../ui/buttons/AppButton'
import { RichTextField } from '../ui/editor/RichTextField'
import { ScheduleField } from '../ui/fields/ScheduleField'
import { Column, Row } from '../ui/layout/Box'
import { RichText } from '../ui/text/RichText'
import { Text } from '../ui/text/Text'
import { Group } from './Group'

export const Writing = () => (
  <>
    <RichTexts />
    <Group title="ScheduleField, for premium members">
      <Scheduled name="New" />
      <Scheduled name="Edited, scheduled" record={scheduled} />
      <Scheduled name="Edited, live" record={{ ...scheduled, is_schedule: '0' }} />
    </Group>
  </>
)

function RichTexts() {
  const [post, setPost] = useState('')
  const [saved, setSaved] = useState('')
  const [description, setDescription] = useState(
    processHtml('<p>Two mornings a week, <b>from seven</b>:</p><ul><li>pull shots</li><li>see beans.example</li></ul>'),
  )
  // An edit starts from what was sent the last time.
  const save = () => {
    const sent = processHtml(post)
    setSaved(sent)
    setPost(sent)
  }
  return (
    <Group title="RichTextField, processHtml">
      <RichTextField variant="inPage" label="Post" placeholder="Spot and Share!" value={post} onChange={setPost} />
      <AppButton kind="secondary" label="Save the text" onPress={save} />
      {saved ? (
        <Column role="group" accessibilityLabel="As it is shown" gap={8}>
          <RichText html={saved} />
          <Text testID="sent-html" variant="note" color="secondary">
            {saved}
          </Text>
        </Column>
      ) : null}
      <RichTextField label="Description" value={description} onChange={setDescription} />
      <RichTextField
        label="The same, in a box that grows"
        lines={2}
        grows
        value={description}
        onChange={setDescription}
      />
    </Group>
  )
}

const scheduled = {
  is_schedule: '1',
  schedule_date: '2031-07-05',
  schedule_time: '14:30:00',
  timezone: 'America/New_York',
}

function Scheduled({ name, record }: { name: string; record?: typeof scheduled }) {
  const [schedule, setSchedule] = useState(record ? scheduleFromRecord(record) : noSchedule)
  return (
    <Row role="group" accessibilityLabel={name} gap={16}>
      <Column fill>
        <Text variant="title">{name}</Text>
        <Text variant="note" color="secondary">
          {Object.values(scheduleFields(schedule)).filter(Boolean).join(' · ')}
        </Text>
      </Column>
      <ScheduleField value={schedule} onChange={setSchedule} isEdit={!!record} />
    </Row>
  )
}
