import { stop } from './prepare.mjs'

/** What `npm start` and `npm run dev` let a person say about the neighbourhood. */
export const dataOptions = /** @type {const} */ ({
  /** The folder of the database, the uploads and the app. */
  data: { type: 'string', default: '.local' },
  /** Puts the database aside, so that a new demo neighbourhood begins. */
  fresh: { type: 'boolean', default: false },
})

/** Stops now, and not after a minute of building, if another back-end has the folder. Needs the packages. */
export async function prepareData({ data, fresh }) {
  await import('tsx')
  const { explained } = await import('../server/storage/cannotStart.ts')
  const { claimDataFolder } = await import('../server/storage/dataFolder.ts')
  const { putFileAside } = await import('../server/storage/putAside.ts')
  try {
    const folder = claimDataFolder(data)
    if (fresh) putFileAside(folder.database)
    folder.release()
  } catch (error) {
    stop(explained(error, data).message)
  }
}
