export { openDoorToDoorListing } from './openDoorToDoorListing'
export { getD2DCancelCharge, getD2DExtraCharges, verifyZipcodeVicinoraDoorToDoor } from './requests'
