export { deliveryDetails, openDelivery } from './openDelivery'
