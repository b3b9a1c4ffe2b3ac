import { expect, test } from 'vitest'
import { startApp } from '@/testing/startApp'
import { startChatLine } from '@/testing/startChatLine'
import { TestConversation } from '@/testing/TestConversation'
import { changeMessage } from '../messageDraftSlice'
import { sendDraft } from './sendDraft'

test('messages that can’t be sent come back as one text, and sent again, each arrives once and in its place', async () => {
  const app = await startApp()
  const line = await startChatLine(app.backend.address)
  await app.logIn('ben')
  const talk = new TestConversation(app.backend, 'theo', 'ben')
  talk.say('theo', 'Hello')
  const send = (text: string) => app.dispatch(sendDraft(talk.key, text))
  // The first is stored, but nobody hears of it.
  const stop = app.backend.chat.onChange(() => {
    stop()
    line.cut()
  })
  const sending = send('Hi')
  void send('Is five fine?')
  app.dispatch(changeMessage({ text: 'Or' }))
  expect(await sending).toBe(false)
  const text = 'Hi\nIs five fine?\nOr'
  expect([app.state().messageDraft.text, talk.texts(), app.toasts]).toEqual([text, ['Hello', 'Hi'], ['Network error.']])

  expect(await send(text)).toBe(true)
  expect(talk.texts()).toEqual(['Hello', 'Hi', 'Is five fine?', 'Or'])
})
