export { openDoorToDoorListing } from './openDoorToDoorListing'
