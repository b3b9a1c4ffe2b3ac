export { offerDetails, openOffer } from './openOffer'
