/**
 * What this back-end says beyond the promise of an existing server, and what the app does without it. `/Path.field` names a field
 * of one answer, a name alone one of any.
 */
export const beyond = {
  remembers_attempts: 'nothing is sent again by itself',
  attempt_id: 'the same',
  earlier: 'the same',
  audience: 'the share sheet doesn’t say whom something is for now',
  verified: 'cards and lists don’t mark who is verified',
  has_left: 'somebody who has deleted their account looks like anybody',
  guest_approval_status: 'a guest who was turned down reads “Going” in lists of events',
  home_delivery_name: 'an offer doesn’t show where it would be brought',
  home_delivery_location: 'the same',
  home_delivery_zipcode: 'the same',
  home_delivery_free: 'the same',
  home_delivery_charge: 'the same',
  '/Deals/dealsDetail.timezone': 'a deal’s last day is that of the reader',
  '/Deals/purchaseDeals.deals_order_status': 'a list doesn’t say that a purchase was given back',
  '/Deals/purchaseDealsDetail.deals_name': 'the page of a purchase names what was bought, and not its deal',
  '/Deals/sellerDealsList.deals_name': 'a store’s deals have a picture, and no name for screen readers',
  '/Event/eventDetail.tags': 'an event is found by its tags until it is edited',
  '/Event/eventDetail.participate_list.is_accepted': 'the host doesn’t see who was only invited',
  '/Event/sellerEventList.event_status': 'a store doesn’t mark cancelled events',
  '/Event/sellerEventList.timezone': 'a store’s events end by the clock of the reader',
  '/Feed/editStoryData.zipcode': 'an edited post moves to where its author is looking around',
  '/Feed/editStoryData.location': 'the same',
  '/Feed/sellerFeedList.is_schedule': 'a store doesn’t tell its owner which posts are scheduled',
  '/OnDemandDelivery/orderDetail.refund_amount': 'a refund counts what its driver has given back earlier once more',
  '/Orders/getOrder.home_delivery': 'a seller’s list offers a tip for the driver of a car, who gets none',
  '/Orders/getOrder.order_type': 'the same',
  '/Wishlistapi/getWishlist.product_status': 'a saved listing doesn’t say that it is sold out',
  '/Wishlistapi/getWishlist.quantity': 'the same',
}
