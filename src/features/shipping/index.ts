export {
  getDeliveryCharge,
  getShippingLastAddedAddressInProduct,
  getShippoShippingRate,
  getVendorDetails,
} from './requests'
