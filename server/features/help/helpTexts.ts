import { HELP_PAGE_IDS as ids } from '@/features/help/rules/helpPages'

/** Paragraphs that several pages share, so that a rule reads the same wherever it is told. */
const rules = {
  protection:
    'Your payment is held until you have what you bought. If it never arrives, or is not what the listing said, tell us within three days and you get your money back.',
  payInApp: 'Pay in the app only. Nobody can protect a payment that was made elsewhere.',
  pickUp:
    'Choose a drop-off point at checkout. We tell you when your parcel is there; it waits for you for seven days. Bring the order in the app and a document with your name.',
  dropOff:
    'Take the sold item to the drop-off point within three days. The shop scans it, and from then on we look after it.',
  shipping: 'The seller hands the parcel to the carrier within three working days. The order shows where it is.',
  doorToDoor:
    'A driver fetches the item at the seller’s door and brings it to yours on the day that both of you chose.',
  onDemand:
    'Book a driver for anything that has to get from one door to another, bought here or not. The price is fixed before you book.',
  noShow:
    'If the driver finds nobody at the agreed time, the order is refunded in full, and whoever was missing pays a no-show fee.',
  offers:
    'An offer tells the seller what you would pay. It is binding: when the seller accepts within 24 hours, you have bought the item.',
  refund: 'Refunds go back to the card that paid. Your bank needs three to five working days to show them.',
  cancel:
    'As the buyer you can cancel an order free of charge while it is “Pending in Air”. After that, ask the seller: they can refund all of it or some of the items, also after it has arrived. An order is refunded once.',
  cancelDelivery:
    'Until the driver sets out you can cancel a door-to-door delivery alone; the items stay ordered. The delivery goes back to you, less the cancel fee, once the seller has refunded the order or we have settled it.',
  deliveryFees:
    'When you or the seller cancel an order, a fee for changing or cancelling its delivery stays paid, with tax.',
  failed:
    'An order that is not dropped off, shipped or delivered is refunded in full. One that you don’t pick up in time is not, and neither is a tip or a home delivery that has set out.',
  honest: 'Describe what you sell as you would to a friend, with your own photos and every scratch.',
}

type Page = [title: string, ...paragraphs: string[]]

/** Our help and policies, by the ids that screens ask for. */
export const helpTexts: Record<string, Page> = {
  [ids.TERMS_OF_SERVICE]: [
    'Terms of service',
    'Vicinora brings neighbours together to buy, sell, meet and help. You may use it if you are at least 18 years old and give your real name and address.',
    'What you post stays yours. You allow us to show it to others in the app for as long as you keep it there.',
    'A sale is a contract between buyer and seller. We carry the payment and, where you ask for it, the parcel.',
    'Whoever cheats, threatens or sells what is forbidden loses the account.',
  ],
  [ids.PRIVACY_POLICY]: [
    'Privacy policy',
    'We keep what you give us: your name, your email address, your zip code and what you post, buy and sell.',
    'Others see your name, your picture and your town. Your street address goes only to the person who sends you something, and to your buyer when a driver fetches it at your door.',
    'Your position is used at the moment you ask for it, to find your zip code. We do not follow you.',
    'You can delete your account in your profile once your orders and the vouchers that you have sold are settled; what belongs to it goes too, except the records of payments that the law makes us keep.',
  ],
  [ids.DROP_OFF_AND_PICK_UP_POLICY]: [
    'Drop-off and pick-up policy',
    rules.dropOff,
    rules.pickUp,
    'What is not fetched within seven days is not refunded: the seller is paid for it.',
    'We keep a share of each item sold: 8% of a price up to $50, 6% up to $500 and 4% above that, but at least $0.50, $4.00 or $30.00.',
  ],
  [ids.SHIPPING_POLICY]: [
    'Shipping policy',
    rules.shipping,
    'The buyer pays the postage shown at checkout unless the listing says that shipping is free.',
    rules.refund,
  ],
  [ids.FAQ]: [
    'Frequently asked questions',
    '<b>What does it cost to sell?</b> Listing is free in most categories. When something sells, we keep a small part of the price; the app shows it before you list.',
    '<b>How far around me do I see things?</b> As far as you choose under Location, from 5 to 100 miles. Things that are mailed show from everywhere.',
    '<b>How much can I list?</b> Ten items at a time in each category, and three in Kitchen and in Cars &amp; Motorcycles. With Premium there is no limit.',
    `<b>How do I know that I get what I pay for?</b> ${rules.protection}`,
    '<b>Can I sell without meeting anybody?</b> Yes. Leave the item at a drop-off point, mail it, or have it fetched.',
  ],
  [ids.SELLING_RULES]: [
    'Selling rules',
    rules.honest,
    'Not allowed: weapons, medicine, tobacco, alcohol, animals other than fish, copies of brands, and anything that was recalled.',
    'Sell only what you have. Mark it as sold as soon as it is gone.',
  ],
  [ids.PURCHASE_PROTECTION]: ['Purchase protection', rules.protection, rules.payInApp],
  [ids.MAKE_OFFER_SHIPPING_AND_PICK_UP_PURCHASE_PROTECTION]: ['Protection for offers', rules.offers, rules.protection],
  [ids.MAKE_OFFER_SHIPPING_PICK_UP_HELP]: ['Offers: shipping or pick-up', rules.offers, rules.shipping, rules.pickUp],
  [ids.MAKE_OFFER_BUYER_POLICY]: [
    'Offers: rules for buyers',
    rules.offers,
    'You can take an offer back until the seller has answered. Nothing is charged before that.',
  ],
  [ids.SHIPPING_PICK_UP_HELP]: ['Shipping or pick-up', rules.shipping, rules.pickUp],
  [ids.SHIPPING_HELP]: ['Shipping', rules.shipping],
  /** Opens from both lines of a listing. */
  [ids.PICK_UP_HELP]: ['Pick-up and shipping', `<b>Pick-up:</b> ${rules.pickUp}`, `<b>Shipping:</b> ${rules.shipping}`],
  [ids.ORDER_CANCELLATION_POLICY]: [
    'Cancelling an order',
    rules.cancel,
    rules.cancelDelivery,
    rules.deliveryFees,
    rules.failed,
    rules.refund,
  ],
  [ids.VENDOR_TERMS_OF_SERVICE]: [
    'Drop-off points: terms',
    'A drop-off point takes parcels during its opening hours, keeps them dry and locked, and hands them only to the person who shows the order.',
    'It is paid for each parcel at the end of the month.',
  ],
  [ids.VENDOR_FAQ]: [
    'Drop-off points: questions',
    '<b>How much room do I need?</b> One shelf is enough to begin with; you decide how large parcels may be.',
    '<b>What if nobody comes?</b> After seven days the seller fetches the parcel.',
  ],
  [ids.VENDOR_HELP]: [
    'Drop-off points: help',
    'Scan each parcel when it comes and when it goes. The app tells buyer and seller.',
  ],
  [ids.REFUND_HELP]: [
    'Refunds',
    rules.refund,
    'When some of the items are refunded, the order is priced again without them, promo code included, and you get the difference.',
    rules.failed,
    rules.cancel,
    rules.deliveryFees,
  ],
  [ids.COOKIES_POLICY_PART_OF_HELP_DOCUMENT]: [
    'Cookies',
    'The app keeps your login and your settings on your device. It sets no cookies for advertising.',
  ],
  [ids.DISCLAIMERS_PART_OF_HELP_DOCUMENT]: [
    'Disclaimers',
    'Listings, posts and reviews say what their authors think. We remove what breaks our rules once we know of it.',
  ],
  [ids.ADD_VARIANT_HELP]: [
    'Listing several versions',
    'Does it come in sizes or colours? Add a version for each, with its own price and stock. Buyers choose one before they pay.',
    'Two kinds of choice are possible, such as size and colour.',
  ],
  [ids.DROP_OFF_HELP]: ['Dropping off', rules.dropOff],
  [ids.DROP_OFF_POLICY]: [
    'Drop-off policy',
    rules.dropOff,
    'Pack it so that it survives a fall from the table. Parcels may weigh up to 50 pounds.',
  ],
  [ids.ABOUT_VICINORA]: [
    'About Vicinora',
    'Most of what we need is already somewhere nearby. Vicinora helps neighbours to find it, and each other.',
  ],
  [ids.MAKE_OFFER_SHIPPING_PURCHASE_PROTECTION]: [
    'Protection for offers with shipping',
    rules.offers,
    rules.shipping,
    rules.protection,
  ],
  [ids.MAKE_OFFER_PICK_UP_PURCHASE_PROTECTION]: [
    'Protection for offers with pick-up',
    rules.offers,
    rules.pickUp,
    rules.protection,
  ],
  [ids.PICK_UP_PURCHASE_PROTECTION]: [
    'Protection with pick-up',
    'Open the parcel at the drop-off point. If something is wrong, leave it there and tell us.',
    rules.protection,
  ],
  [ids.SHIPPING_PURCHASE_PROTECTION]: [
    'Protection with shipping',
    'Keep the packaging until you have looked at everything.',
    rules.protection,
  ],
  [ids.CREDIT_CARD_HELP]: [
    'Paying by card',
    'Your card number goes straight to our payment provider. We keep only its last four digits, so that you recognise it.',
  ],
  [ids.ABOUT_US]: [
    'Who we are',
    'A small team that likes old chairs, fresh bread and people who return borrowed tools.',
  ],
  [ids.DELIVERY_AND_PAYMENT_PROTECTION_GUARANTEED]: [
    'Delivery and payment protection',
    rules.protection,
    'We answer for the item from the seller’s door to yours.',
  ],
  [ids.MAKE_OFFER_DELIVERY_AND_PAYMENT_PROTECTION_GUARANTEED]: [
    'Delivery and payment protection for offers',
    rules.offers,
    rules.protection,
  ],
  [ids.MAKE_OFFER_D2D_DELIVERY_AND_PAYMENT_PROTECTION_GUARANTEED]: [
    'Door to door protection for offers',
    rules.offers,
    rules.doorToDoor,
    rules.protection,
  ],
  [ids.D2D_DELIVERY_AND_PAYMENT_PROTECTION_GUARANTEED]: ['Door to door protection', rules.doorToDoor, rules.protection],
  [ids.VICINORA_DOOR_TO_DOOR_LISTING]: [
    'Offering door to door delivery',
    rules.doorToDoor,
    'Say how large and heavy the item is, whether there are stairs, and when you are at home. The buyer pays the driver.',
  ],
  [ids.MAKE_OFFER_DOOR_TO_DOOR_HELP]: ['Offers with door to door delivery', rules.offers, rules.doorToDoor],
  [ids.DELIVERY_CHANGE_CANCELLATION_POLICY]: [
    'Changing or cancelling a delivery',
    'Moving or cancelling a delivery costs $5.00 before tax once a driver has been assigned, or when the pick-up is less than three hours away. Until then it is free.',
    'A delivery by car is always cancelled free of charge, and so is an on-demand delivery that is still “Pending in Air”.',
    rules.noShow,
  ],
  [ids.SHIPPING_FOR_PRODUCT]: [
    'Choosing how to ship',
    'Weigh the packed item and choose the parcel that fits. The app works out the postage, which the buyer pays. With a carrier of your own, you pay it.',
    rules.shipping,
  ],
  [ids.ORDER_AND_OFFER_DETAILS]: [
    'Offers and orders',
    rules.offers,
    rules.noShow,
    'An order shows each step with its time: paid, handed over, on its way, received. The coloured badge tells where it stands now.',
    rules.cancel,
  ],
  [ids.ON_DEMAND_DELIVERY_and_PAYMENT_PROTECTION_GUARANTEED]: [
    'On-demand delivery protection',
    rules.onDemand,
    'You pay when you book, the driver is paid when everything has arrived.',
  ],
  [ids.DELIVERY_TERMS_OF_SERVICES]: [
    'Delivery terms',
    rules.onDemand,
    rules.noShow,
    'Drivers carry nothing that is forbidden, alive or dangerous.',
  ],
  [ids.DRIVER_TERMS_OF_SERVICES]: [
    'Terms for drivers',
    'Drivers hold a licence and an insurance for what they carry, and treat it as if it were their own.',
  ],
  [ids.FAQ_DOOR_TO_DOOR_DELIVERY]: [
    'Questions about door to door delivery',
    `<b>How does it work?</b> ${rules.doorToDoor}`,
    `<b>What if I am not at home?</b> ${rules.noShow}`,
  ],
  [ids.FAQ_ON_DEMAND_DELIVERY]: [
    'Questions about on-demand delivery',
    `<b>What can I send?</b> ${rules.onDemand}`,
    '<b>Will the driver carry it upstairs?</b> Yes, if you book a helper.',
  ],
  [ids.FEED_HELP]: [
    'The feed',
    'Share what happens around you, ask a question or give something away. People near you see it first.',
    'Be kind. Posts that attack others are removed.',
  ],
  [ids.DEAL_REFUND_POLICY]: [
    'Deals: refunds',
    'You can give a purchase back on the day you made it and on the three days after it, as long as the deal has not ended and none of its vouchers has been redeemed. All vouchers of the purchase go back together, and you get the whole amount.',
    rules.refund,
  ],
  [ids.DEAL_TERMS_OF_USE]: [
    'Deals: terms of use',
    'Vouchers are bought in the app. Redeem each of them once, in front of the business. That also works after the deal has ended, for what you have paid.',
    'A discount code or a plain offer can be used once by each person, until the last day of the deal. Show it to the business before you order.',
  ],
}
