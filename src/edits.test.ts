import type { UnknownAction } from '@reduxjs/toolkit'
import { expect, test } from 'vitest'
import { people } from '../server/features/accounts/demoPeople'
import { communityCategories } from '../server/features/communities/categories'
import { reviewStates, storedKinds } from '../server/features/content/kinds'
import { jobCategories } from '../server/features/jobs/categories'
import { setUserCurrentLocation } from './core/session/userSlice'
import { toast } from './core/signals/overlays'
import { within } from './core/store/drafts'
import type { AppThunk } from './core/store/state'
import { beginPage } from './features/business/form/beginPage'
import { changeBusiness, fillBusiness } from './features/business/form/businessDraftSlice'
import { savePage } from './features/business/form/savePage'
import { changeCommunity, fillCommunity } from './features/communities/communityFormSlice'
import { askForOwn } from './features/communities/form/askForOwn'
import { draftOf as communityToEdit } from './features/communities/form/draftOf'
import { saveCommunity } from './features/communities/form/saveCommunity'
import { changeDeal, fillDeal } from './features/deals/form/dealFormSlice'
import { loadDraft as loadDeal } from './features/deals/form/loadDraft'
import { saveDeal } from './features/deals/form/saveDeal'
import { changeEvent, fillEvent } from './features/events/form/eventFormSlice'
import { loadDraft as loadEvent } from './features/events/form/loadDraft'
import { saveEvent } from './features/events/form/saveEvent'
import { draftOf as jobToEdit } from './features/jobs/form/draftOf'
import { getOwnJob } from './features/jobs/form/getOwnJob'
import { saveJob } from './features/jobs/form/saveJob'
import { changeJob, fillJob } from './features/jobs/jobFormSlice'
import { loadPostForEdit } from './features/posts/loadPostForEdit'
import { changePost, fillPost } from './features/posts/write/postFormSlice'
import { savePost } from './features/posts/write/savePost'
import { savedForms } from './testing/savedForms'
import { startApp } from './testing/startApp'

interface Edit {
  /** The columns of its id, its owner, and what is changed here and elsewhere. */
  columns: [id: string, owner: string, here: string, there: string]
  begin: (id: string) => AppThunk
  /** The address is that of a picture. */
  change: (text: string, uri: string) => UnknownAction
  save: () => AppThunk<unknown>
}

const edits: Record<string, Edit> = {
  job: {
    columns: ['job_id', 'user_id', 'title', 'company_about'],
    begin: (id) => async (dispatch) => void dispatch(fillJob(jobToEdit((await getOwnJob(id)).data!))),
    change: (jobTitle, uri) => changeJob({ jobTitle, companyLogo: { uri, video: false } }),
    save: () => saveJob(jobCategories.food),
  },
  deal: {
    columns: ['deals_id', 'user_id', 'deals_name', 'business_name'],
    begin: (id) => async (dispatch) => void dispatch(fillDeal((await dispatch(loadDeal(id))).data!)),
    change: (name) => changeDeal({ name }),
    save: () => saveDeal(),
  },
  event: {
    columns: ['event_id', 'user_id', 'event_name', 'venmo_username'],
    begin: (id) => async (dispatch) => void dispatch(fillEvent((await dispatch(loadEvent(id))).data!)),
    change: (name) => changeEvent({ name }),
    save: saveEvent,
  },
  post: {
    columns: ['post_id', 'user_id', 'name', 'tags'],
    begin: (id) => async (dispatch) => void dispatch(fillPost((await dispatch(loadPostForEdit(id))).data!)),
    change: (feedTitle) => changePost({ feedTitle, FeedTags: ['here'] }),
    save: () => async (dispatch) => {
      const saved = await dispatch(savePost())
      // As its form does.
      if ('message' in saved && saved.message) toast(saved.message)
    },
  },
  shop: {
    columns: ['shop_id', 'user_id', 'shop_name', 'website'],
    begin: () => async (dispatch) => void dispatch(fillBusiness((await dispatch(beginPage())).data!)),
    change: (shopName, uri) => changeBusiness({ shopName, profile: { uri, video: false } }),
    save: savePage,
  },
  community: {
    columns: ['community_id', 'create_by', 'group_name', 'description'],
    begin: (id) => async (dispatch) =>
      void dispatch(fillCommunity(communityToEdit((await dispatch(askForOwn(id))).data!))),
    change: (groupName, uri) => changeCommunity({ groupName, image: { uri, video: false } }),
    save: () => saveCommunity(communityCategories.garden),
  },
}

test.each(Object.entries(edits))(
  'an edit of a %s leaves alone what another device has saved meanwhile, and tells once that it was deleted there',
  async (table, { columns, begin, change, save }) => {
    const app = await startApp()
    const { db } = app.backend
    await app.logIn('theo')
    app.dispatch(setUserCurrentLocation({ zip: '07040', address: 'Maplewood, NJ', lat: null, long: null }))
    const [id, owner, here, there] = columns
    const row = () => db.get<Record<string, string>>(`SELECT * FROM ${table} WHERE ${owner} = ?`, people.theo.user_id)!
    const edited = row()[id]!

    const flow = {
      ListBussiness: '1',
      jobForm: '1',
      dealForm: '1',
      eventForm: '1',
      feedcategoryList: '1',
      communityForm: '1',
    }
    const run = <Result>(thunk: AppThunk<Result>) => app.dispatch(within(flow, thunk))
    await run(begin(edited))
    db.update(table, { [id]: edited }, { [there]: 'www.there.example' })
    const picture = `${app.backend.address}/uploads/products/amphora.webp`
    await run(async (dispatch) => void dispatch(change('Changed here', picture)))
    await run(save())
    expect([row()[here], row()[there]]).toEqual(['Changed here', expect.stringContaining('www.there.example')])

    db.exec('PRAGMA foreign_keys = OFF')
    db.run(`DELETE FROM ${table} WHERE ${id} = ?`, edited)
    await run(save())
    expect(app.toasts).toEqual([expect.stringMatching(/no longer (exists|available)/)])
  },
)

test.each(Object.values(storedKinds).filter(({ review }) => review))(
  'what the reviewer has rejected waits for them again after an edit: $noun',
  async ({ table, id, review }) => {
    const { theos, edit, send } = Object.values(savedForms).find(({ stored }) => stored.table === table)!
    const app = await startApp()
    await app.logIn('theo')
    app.backend.db.update(table, { [id]: theos }, { [review!]: reviewStates.rejected })
    const form = app.openForm('edit')
    await edit(form, theos)
    expect(await send(form), app.toasts.join()).toBeTruthy()
    const sql = `SELECT ${review} AS state FROM ${table} WHERE ${id} = ?`
    expect(app.backend.db.get(sql, theos)).toEqual({ state: reviewStates.pending })
  },
)
