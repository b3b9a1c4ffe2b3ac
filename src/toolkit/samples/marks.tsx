import { useState } from 'react'
import { toOutcome } from '@/core/api/answer'
import { useAppDispatch } from '@/core/store/hooks'
import { recordKind } from '@/core/store/recordKind'
import { useMark } from '@/core/store/useMark'
import { List } from '../lists/List'
import { useList } from '../lists/useList'
import { AppButton } from '../ui/buttons/AppButton'
import { IconButton } from '../ui/buttons/IconButton'
import { Column, Row } from '../ui/layout/Box'
import { Card } from '../ui/layout/Card'
import { SkeletonRows } from '../ui/states/SkeletonRows'
import { Text } from '../ui/text/Text'
import { Group, Wide } from './Group'

interface Note {
  id: string
  title: string
  liked: boolean
  likes: number
}

const notes = recordKind<Note>('sampleNote', { idOf: (note) => note.id, counts: { liked: 'likes' } })

/** Stands for a slow server, which refuses every like of its second note. */
function createServer() {
  let stored: Note[] = [
    { id: '1', title: 'Plums to give away', liked: false, likes: 7 },
    { id: '2', title: 'Refuses every like', liked: false, likes: 0 },
    { id: '3', title: 'Choir on Sunday', liked: true, likes: 12 },
  ]
  let lastId = stored.length
  const answer = async (change: (before: Note[]) => Note[], status = true) => {
    await new Promise((resolve) => setTimeout(resolve, 600))
    if (status) stored = change(stored)
    return toOutcome({ status, data: stored })
  }
  return {
    list: () => answer((all) => all),
    add: () => answer((all) => [{ id: `${++lastId}`, title: `Note ${lastId}`, liked: false, likes: 0 }, ...all]),
    remove: (id: string) => answer((all) => all.filter((note) => note.id !== id)),
    like: (id: string, liked: boolean) => {
      const change = (note: Note) => ({ ...note, liked, likes: note.likes + (liked ? 1 : -1) })
      return answer((all) => all.map((note) => (note.id === id ? change(note) : note)), id !== '2')
    },
  }
}

const server = createServer()

/** Two lists that load their own copies of the same notes: all, and those that are liked. */
export function Marks() {
  const dispatch = useAppDispatch()
  const [isAdding, setAdding] = useState(false)
  const add = async () => {
    setAdding(true)
    if ((await server.add()).ok) dispatch(notes.created())
    setAdding(false)
  }
  return (
    <Group title="List, useList, useMark">
      <Notes name="All notes" />
      <Notes name="Liked notes" only={(note) => note.liked} />
      <AppButton kind="secondary" label="Add a note" busy={isAdding} onPress={add} />
    </Group>
  )
}

function Notes({ name, only }: { name: string; only?: (note: Note) => boolean }) {
  const list = useList({ key: 'notes', kind: notes, load: server.list, read: (note) => note, only })
  return (
    <Wide>
      <Column role="group" aria-label={name} style={{ height: 250 }}>
        <List
          list={list}
          layout="cards"
          empty={{ icon: 'heart', text: 'No notes' }}
          skeleton={<SkeletonRows rows={2} />}
        >
          {(note) => <NoteCard note={note} />}
        </List>
      </Column>
    </Wide>
  )
}

function NoteCard({ note: { id, title, liked, likes } }: { note: Note }) {
  const dispatch = useAppDispatch()
  const setLiked = useMark(notes, id, 'liked', (on) => server.like(id, on))
  const remove = async () => {
    if ((await server.remove(id)).ok) dispatch(notes.removed(id))
  }
  return (
    <Card>
      <Row gap={24}>
        <Column fill>
          <Text variant="title">{title}</Text>
          <Text variant="note" color="secondary">
            Likes: {likes}
          </Text>
        </Column>
        <AppButton kind="text" label={liked ? 'Unlike' : 'Like'} onPress={() => setLiked(!liked)} />
        <IconButton icon="trash" label="Delete" onPress={remove} />
      </Row>
    </Card>
  )
}
