import { HELP_PAGE_IDS } from './helpPages'

/** One state of a record as its badge shows it, or one choice of a filter. */
export interface StatusRow {
  status: string
  name: string
  color: string
}

const waiting = '#ffbb33'
const good = '#00C851'
const bad = '#CC0000'
const gone = '#ff4444'
const special = '#ffa500'
const moving = '#006AF7'

/** The badges of a group of codes; a code without one fails the type check. */
function badges<Name extends string>(codes: Record<Name, string>, rows: Record<Name, [name: string, color: string]>) {
  return (Object.keys(rows) as Name[]).map((key): StatusRow => {
    const [name, color] = rows[key]
    return { status: codes[key], name, color }
  })
}

const productSetStatus = {
  Pending: '0',
  Approved: '1',
  Reject: '2',
  /** No quantity left. */
  Sold: '3',
  MarkedPending: '4',
  MarkedAvailable: '5',
  MarkedSold: '6',
} as const

const OFFER_STATUS_NAME = { PENDING: '0', ACCEPTED: '1', CANCELLED: '2', REJECTED: '3', EXPIRED: '4' } as const

const ORDER_STATUS_NAME = {
  PENDING_IN_AIR: '1',
  CANCEL: '2',
  PENDING_DROPOFF: '3',
  PENDING_PICKUP: '4',
  PICKUP_FAILED: '5',
  PICKUP_COMPLETE: '6',
  PENDING_SHIPPING: '7',
  SHIPPED: '8',
  ORDER_COMPLETE: '9',
  IN_DELIVERY: '10',
  DELIVERED: '11',
  REFUND: '12',
  REJECT_TO_HOLD_PACKAGE: '13',
  DISPUTE_IN_PROGRESS: '14',
  DISPUTE_STATUS_REFUND_TO_BUYER: '15',
  DISPUTE_RESOLVED_PAID_TO_SELLER: '16',
  CANCELLED_BY_VICINORA_ADMIN: '17',
  CANCELLED_DROPOFF_FAILED: '18',
  SHIPPING_COMPLETE: '19',
  SHIPPING_FAILED: '20',
  PARTIAL_REFUND: '21',
  DRIVER_ASSIGNMENT_IN_PROGRESS: '22',
  DRIVER_ASSIGNED: '23',
  DRIVER_ON_THE_WAY_TO_PICKUP: '24',
  DRIVER_PICKUP_IN_PROGRESS: '25',
  DRIVER_ON_THE_WAY_TO_DROPOFF: '26',
  DRIVER_DROPOFF_IN_PROGRESS: '27',
  DRIVER_DELIVERY_COMPLETE: '28',
  DRIVER_PICKUP_FAILED: '29',
  DRIVER_DROPOFF_FAILED: '30',
  DRIVER_CANCELLED: '31',
  DELIVERY_CANCELLED: '32',
  SHIPPING_ON_HOLD: '33',
} as const

const ORDER_FILTER_STATUS = {
  All: '',
  Pending: '1',
  Failed: '2',
  Disputed: '3',
  Cancelled: '4',
  Complete: '5',
} as const

const ProductHomeListFilterIDS = {
  NewestFirst: '1',
  PriceLowToHigh: '2',
  PriceHighToLow: '3',
  LocallyMade: '4',
} as const

/**
 * The codes that the app shares with the marketplace server. Every code is a text, and the lists stand in the order
 * in which their choices are offered.
 */
export const constTypes = {
  productSetStatus,
  productStatus: badges(productSetStatus, {
    Pending: ['Under Review', waiting],
    Approved: ['Approved', good],
    Reject: ['Rejected', bad],
    Sold: ['Sold Out', gone],
    MarkedPending: ['Sell Pending', waiting],
    MarkedAvailable: ['Available', good],
    MarkedSold: ['Sold Out', gone],
  }),

  feedStatus: [
    { status: '0', name: 'Pending', color: waiting },
    { status: '1', name: 'Approved', color: good },
    { status: '2', name: 'Rejected', color: bad },
    { status: '4', name: 'Delete', color: waiting },
  ] as StatusRow[],

  /** States of deals and jobs too. What was turned down and what was cancelled have the same code. */
  eventStatus: [
    { status: '0', name: 'Pending', color: waiting },
    { status: '1', name: 'Approved', color: good },
    { status: '2', name: 'Canceled', color: bad },
    { status: '3', name: 'Cancel', color: waiting },
  ] as StatusRow[],

  OFFER_STATUS_NAME,
  offerStatus: badges(OFFER_STATUS_NAME, {
    PENDING: ['Pending', waiting],
    ACCEPTED: ['Accepted', good],
    CANCELLED: ['Cancelled', bad],
    REJECTED: ['Rejected', gone],
    EXPIRED: ['Expired', waiting],
  }),

  ORDER_STATUS_NAME,
  ORDER_STATUS: badges(ORDER_STATUS_NAME, {
    PENDING_IN_AIR: ['Pending in Air', waiting],
    CANCEL: ['Cancel', bad],
    PENDING_DROPOFF: ['Pending Dropoff', waiting],
    PENDING_PICKUP: ['Pending Pickup', waiting],
    PICKUP_FAILED: ['Pickup Failed', bad],
    PICKUP_COMPLETE: ['Pickup Complete', good],
    PENDING_SHIPPING: ['Pending Shipping', waiting],
    SHIPPED: ['In Shipping', good],
    ORDER_COMPLETE: ['Order Complete', good],
    IN_DELIVERY: ['In delivery', moving],
    DELIVERED: ['Delivered', good],
    REFUND: ['Refund', moving],
    REJECT_TO_HOLD_PACKAGE: ['Reject to hold package', bad],
    DISPUTE_IN_PROGRESS: ['Dispute in progress', special],
    DISPUTE_STATUS_REFUND_TO_BUYER: ['Dispute Status- Refund to Buyer', special],
    DISPUTE_RESOLVED_PAID_TO_SELLER: ['Dispute Resolved - Paid to Seller', special],
    CANCELLED_BY_VICINORA_ADMIN: ['Cancelled By Vicinora Admin', special],
    CANCELLED_DROPOFF_FAILED: ['Cancelled Dropoff Failed', special],
    SHIPPING_COMPLETE: ['Shipping Complete', special],
    SHIPPING_FAILED: ['Shipping Failed', special],
    PARTIAL_REFUND: ['Partial Refund', moving],
    DRIVER_ASSIGNMENT_IN_PROGRESS: ['DRIVER ASSIGNMENT IN PROGRESS', good],
    DRIVER_ASSIGNED: ['DRIVER ASSIGNED', good],
    DRIVER_ON_THE_WAY_TO_PICKUP: ['DRIVER ON THE WAY TO PICKUP', good],
    DRIVER_PICKUP_IN_PROGRESS: ['DRIVER PICKUP IN PROGRESS', good],
    DRIVER_ON_THE_WAY_TO_DROPOFF: ['DRIVER ON THE WAY TO DROPOFF', good],
    DRIVER_DROPOFF_IN_PROGRESS: ['DRIVER DROPOFF IN PROGRESS', good],
    DRIVER_DELIVERY_COMPLETE: ['DRIVER DELIVERY COMPLETE', good],
    DRIVER_PICKUP_FAILED: ['DRIVER PICKUP FAILED', good],
    DRIVER_DROPOFF_FAILED: ['DRIVER DROPOFF FAILED', good],
    DRIVER_CANCELLED: ['DRIVER CANCELLED', good],
    DELIVERY_CANCELLED: ['DELIVERY CANCELLED', special],
    SHIPPING_ON_HOLD: ['SHIPPING ON HOLD', special],
  }),

  ORDER_TYPE: {
    SHIPPING: '1',
    PICKUP: '2',
    DELIVERY: '3',
    /** Never on an order: asks for the review questions of an on-demand delivery. */
    ON_DEMAND_DELIVERY_ONLY_FOR_REVIEW: '4',
  },

  /** Held in `home_delivery`, which is empty while an order has no delivery. */
  HOME_DELIVERY_STATUS: {
    AFTER_ORDER: '1',
    AFTER_ORDER_REFUND: '2',
    ORDER_DELIVERY_HOME: '3',
    ORDER_DELIVERY_TRUCK: '4',
    ORDER_DELIVERY_DOOR_TO_DOOR: '5',
    CAR_DELIVERY: '6',
  },

  REFUND_STATUS: { NO_REFUND: '0', PARTIAL_REFUND: '1', FULL_REFUND: '2' },

  /** All but `REFUND` add to what the buyer pays. */
  EXTRA_CHARGE_TYPE: { AFTER_START: '2', DRIVER_ACCEPTED: '3', EXTRA_CHARGE: '4', REFUND: '5' },

  /** `helper` counts the people beside the driver. */
  HELPER_OPTIONS: [
    { id: '1', option: '1 Helper ( Driver )', helper: '0' },
    { id: '2', option: '2 Helpers', helper: '1' },
    { id: '3', option: '1 Helper + Seller helps at pickup & Buyer helps at dropoff', helper: '0' },
    { id: '4', option: '1 Helper + Buyer helps at pickup & dropoff', helper: '0' },
  ],

  preferredD2DTiming: [
    { id: '1', option: 'Morning', selected: true },
    { id: '2', option: 'Afternoon', selected: false },
    { id: '3', option: 'Evening', selected: false },
  ],

  ORDER_FILTER_STATUS,
  ORDER_FILTER: [
    { status: ORDER_FILTER_STATUS.All, name: 'All' },
    { status: ORDER_FILTER_STATUS.Pending, name: 'Pending ' },
    { status: ORDER_FILTER_STATUS.Failed, name: 'Failed' },
    { status: ORDER_FILTER_STATUS.Disputed, name: 'Disputed' },
    { status: ORDER_FILTER_STATUS.Cancelled, name: 'Cancelled' },
    { status: ORDER_FILTER_STATUS.Complete, name: 'Complete ' },
  ],

  ProductHomeListFilterIDS,
  ProductHomeListFilter: [
    { id: ProductHomeListFilterIDS.NewestFirst, name: 'Newest First' },
    { id: ProductHomeListFilterIDS.PriceLowToHigh, name: 'Price Low To High' },
    { id: ProductHomeListFilterIDS.PriceHighToLow, name: 'Price High To Low' },
    { id: ProductHomeListFilterIDS.LocallyMade, name: 'Locally Made' },
  ],

  /** Kinds of pushes. */
  notificationTypes: {
    OPEN_VICINORA_DOOR_TO_DOOR: 'OPEN_VICINORA_DOOR_TO_DOOR',
    PRODUCT_DETAILS: 'PRODUCT_DETAILS',
    CHAT: 'CHAT',
    ON_DEMAND_DELIVERY: 'ON_DEMAND_DELIVERY',
    BUYER_OFFER_DETAILS: 'BUYER_OFFER_DETAILS',
    SELLER_OFFER_DETAILS: 'SELLER_OFFER_DETAILS',
    ORDER_DETAILS: 'ORDER_DETAILS',
  },
  notificationSubTypes: { PRODUCT_LISTING: 'PRODUCT_LISTING' },
  /** Kinds of rows in the notification list. */
  notificationListItemTypes: {
    make_offer: 'make_offer',
    order: 'order',
    product: 'product',
    on_demand_delivery: 'on_demand_delivery',
  },

  HELP_PAGE_IDS,
} as const

/** The row of a display list that a record's code names. A code without a row has no badge. */
export const statusRow = <Row extends { status: string }>(rows: readonly Row[], code: string | null | undefined) =>
  rows.find((row) => row.status === code)

/** The helpers of a door-to-door delivery; a record names them by id or by text. */
export const helperOption = (stored: string | null | undefined) =>
  constTypes.HELPER_OPTIONS.find(({ id, option }) => id === stored || option === stored) ?? constTypes.HELPER_OPTIONS[0]
