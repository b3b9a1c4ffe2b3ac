export { fetchHelpList } from './helpSlice'
export { openHelpPage } from './openHelpPage'
