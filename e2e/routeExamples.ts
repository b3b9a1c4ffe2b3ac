import type { Page } from '@playwright/test'
import { chatKey } from '@/features/chat/chatKey'
import type { RouteParams, ScreenName } from '@/navigation/routes'
import { emailOf, people, type Neighbour } from '../server/features/accounts/demoPeople'
import { communities } from '../server/features/communities/demoCommunities'
import { idOfDeal } from '../server/features/deals/demo/dealList'
import { idOfPurchase } from '../server/features/deals/demo/demoPurchases'
import { idOfEvent } from '../server/features/events/demo/demoEvents'
import { idOfOffer } from '../server/features/offers/demoOffers'
import { demoBookingIds } from '../server/features/onDemandDelivery/demoBookings'
import { idOfOrder } from '../server/features/orders/demo/demoOrders'
import { orderedListings } from '../server/features/orders/demo/listings'
import { idOfPost } from '../server/features/posts/demo/demoPosts'
import { idOfThing } from '../server/features/product/demo/demoProducts'
import type { Database } from '../server/storage/database'
import type { TestBackend } from '../server/testing'
import { expect, openRoute, press } from './harness'
import { control, field } from './locators'
import { chooseEvenings } from './steps/dealPage'
import { askForDriver, chooseItem, pickTime } from './steps/deliveryPage'
import { enterDoor } from './steps/onDemandPage'
import { enterHomeAddress } from './steps/shippingPage'

interface Way {
  /** Who opens it: Amara, unless it is somebody else's. Null is a guest. */
  as?: Neighbour | null
  /** Goes on from the example before it, whose screen stays open below: the next step of a form. */
  next?: true
  /** How the person gets there, where its route alone shows nothing. */
  reach?: (page: Page, server: TestBackend) => Promise<unknown>
  /** Nothing leads to it, and only the phone's own Back leads away. */
  isLost?: true
  /** What is written there is written again within seconds, or nothing comes of it. So an interruption may end it. */
  isBrief?: true
}

type ExampleOf<Params> = Way &
  (undefined extends Params ? { params?: Params } : { params: Params | ((db: Database) => Params) })

type Examples = { [Name in ScreenName]: ExampleOf<RouteParams[Name]> }

/** One of them, whatever its route takes. */
export type Example = Way & { params?: unknown }

type Missing<Groups> = Exclude<ScreenName, { [Group in keyof Groups]: keyof Groups[Group] }[keyof Groups]>

/** Passes the type check only if every screen has an example. */
const complete = <const Groups extends Record<string, Partial<Examples>>>(
  groups: [Missing<Groups>] extends [never] ? Groups : `${Missing<Groups>} has no example`,
) => groups as Record<string, Record<string, Example>>

const [theo, amara] = [people.theo.user_id, people.amara.user_id]
const teapot = { product_id: idOfThing('stoneware-teapot') }
const deal = { deals_id: idOfDeal('firstBowl') }
const event = { event_id: idOfEvent('Throw your first bowl') }
const eventId = event.event_id
const jazzNight = { eventId: idOfEvent('Courtyard jazz night') }
const communityId = communities.makers.id
/** One that a shop can bring home. */
const order = { order_id: idOfOrder('forPaidDelivery') }
const booking = { delivery_order_id: demoBookingIds.assigned }

const guest: Way = { as: null }
const seller: Way = { as: 'theo' }
const next: Way = { next: true }
const brief: Way = { isBrief: true }

/** One flow each. In a group, the examples are opened in this order. */
export const routeExamples = complete({
  'signing up': {
    introScreen: guest,
    loginScreen: guest,
    userLoginScreen: { ...guest, ...brief },
    forgetPassword: { ...guest, ...brief },
    forgetPasswordOTP: { ...guest, ...brief, params: { email: emailOf('amara') } },
    resetpassword: {
      ...guest,
      ...next,
      reach: async (page, server) => {
        await expect.poll(() => server.outbox.list().length).toBeGreaterThan(0)
        await field(page, 'Code').fill(server.codeFor(emailOf('amara')))
      },
    },
    signupScreen: guest,
    otpScreen: {
      ...guest,
      ...next,
      async reach(page) {
        await field(page, 'Username').fill('Nora')
        await field(page, 'Email').fill('nora@vicinora.example')
        await field(page, 'Password').fill('first password')
        await page.getByRole('checkbox').click()
        await press(page, 'Sign Up')
      },
    },
    SecureAccScreen: { ...guest, ...next, ...brief },
    SetLocationScreen: { ...guest, ...next, ...brief },
  },

  profile: {
    profile: {},
    editProfileScreen: {},
    changePassword: brief,
    EditEmailOTP: { ...brief, params: { email: emailOf('amara'), isCodeSent: true } },
    getCurrentLocation: brief,
    VerifyUser: {},
    QRcodeScreen: {},
    QRcodeScanScreen: {},
    SellerFollow: { params: { userId: theo, isfrom: true } },
    Wishlist: {},
    Help: {},
    HelpWebView: { params: { help_page_id: '1' } },
    chatScreen: {},
    chatDetailScreen: { params: { str: chatKey({ productId: teapot.product_id, sellerId: theo, buyerId: amara }) } },
  },

  home: {
    FeedPage: {},
    FeedDetailScreen: { params: { feed_id: idOfPost('The kiln is open, and nothing cracked') } },
    FeedAdd: {},
    FeedAdd2: next,
    FeedCategories: {},
    FeedListScreen: seller,
    SavedFeedScreen: {},
    JobListScreen: {},
    JobListSearchScreen: { params: { searchData: 'a' } },
    JobDetailScreen: { params: { job_id: '60000' } },
    FindJob: {},
    JobCategory: next,
    JobPostForm: next,
    PayInformtion: next,
    CompanyDetails: next,
    MyJobList: seller,
  },

  marketplace: {
    homeScreen: {},
    homeCategory: {},
    categorisedProducts: { params: { category_id: '1', name: 'Art & Handmade' } },
    searchScreen: { params: { keyword: 'bowl' } },
    ProductList: { isLost: true },
    productDetail: { params: teapot },
    productDetailViewOnly: { params: { ...teapot, fromMakeOffer: true } },
    SellerStoreSearch: {},
    SearchStoreCategoryScreen: {},
    SellerProductsList: { params: { sellerId: theo } },
    SellerLocationScreen: {},
    SellerProfileScreen: {},
    SellerMaster: { params: { profile: theo } },
    ContactUsForm: { params: { isFrom: 'ProductDetail', seller_id: theo, type_id: teapot.product_id } },
  },

  selling: {
    addDetail1: seller,
    categoryScreen: { ...seller, ...next, reach: (page) => press(page, 'Home & Furniture') },
    childCategory: { ...seller, ...next, reach: (page) => press(page, 'Furniture') },
    addDetail2: { ...seller, params: teapot },
    addDetail3: { ...seller, ...next },
    uploadImage: { ...seller, ...next },
    addDetail5: { ...seller, ...next },
    addDetail4: { ...seller, ...next, params: { deliveryAvailable: true } },
    AddShippingForListing: { ...seller, ...next },
    VicinoraDoorToDoorListing: { ...seller, ...next },
    AdPreviewScreen: { ...seller, ...next },
    congratulationScreen: { ...seller, params: teapot },
    Boost: { ...seller, params: { isFrom: '4', data: theo, price: '4.99', productName: 'Theo Lindqvist' } },
    CustomTabForm: seller,
    AddBussiness: seller,
    AddTimeBussiness: { ...seller, ...next },
    ContactUsFormList: seller,
    Payout: seller,
    AddBankDetail: seller,
    CancelAndRedundStepOne: { ...seller, params: { order_id: idOfOrder('threeBowls') } },
    CancelAndRedundStepTwo: {
      ...seller,
      params: { order_id: idOfOrder('threeBowls'), quantity: 1, reason: 'Item is Damaged.' },
    },
  },

  buying: {
    productDetail2Screen: { params: teapot },
    addShippingDetails: {
      ...next,
      async reach(page) {
        await press(page, 'Shipping')
        await press(page, 'Next')
        await openRoute(page, 'addShippingDetails')
      },
    },
    confirmOrderScreen: next,
    paymentModeScreen: { ...next, reach: (page) => press(page, 'Add Card') },
    confirmPurchaseScreen: next,
    MakeOffer: { params: teapot },
    OfferDetail: { params: { offer_id: idOfOffer('accepted'), fromOffer: true } },
    notificationScreen: {},
    BuyOrderDetail: { params: { order_id: idOfOrder('fresh') } },
    AddHomeDeliveryAddress: { params: order },
    HomeDeliveryDetail: {
      params: order,
      async reach(page) {
        await openRoute(page, 'BuyOrderDetail', order)
        await press(page, 'HOME DELIVERY')
        await press(page, 'ADD ADDRESS')
        await enterHomeAddress(page)
      },
    },
    DisputeOrder: { params: { order_id: idOfOrder('collected') } },
    PaymentStatus: {},
    GoPremium: {},
    paymentModeScreen2: { ...next, params: { name: '', payAmount: '' }, reach: (page) => press(page, 'Go Premium') },
  },

  'a driver': {
    VicinoraD2DOfferAddress: {
      async reach(page) {
        await openRoute(page, 'productDetail', { product_id: orderedListings.urn.product_id })
        await askForDriver(page, '100')
      },
    },
    VicinoraD2DOfferItems: next,
    VicinoraD2DOfferItemForm: next,
    VicinoraD2DOfferSelectDateAndTime: next,
    OnDemandDeliveryAddress: {},
    OnDemandDeliveryDropoffAddress: {
      ...next,
      async reach(page) {
        await enterDoor(page, 'Pick Up', '07040', '27 Oak Rd, Maplewood, NJ')
        await field(page, 'Mobile').pressSequentially('9735550134')
        await press(page, 'Next')
      },
    },
    OnDemandDeliveryItems: {
      ...next,
      async reach(page) {
        await enterDoor(page, 'Drop off', '07042', '5 Orchard Ln, Montclair, NJ')
        await control(page, 'radio', '2 Helpers').click()
        await press(page, 'Next')
      },
    },
    OnDemandDeliveryItemForm: { ...next, reach: (page) => press(page, 'Add Item') },
    OnDemandDeliverySelectDelivery: {
      ...next,
      async reach(page) {
        await chooseItem(page, 'Stool')
        await press(page, 'SAVE')
        await press(page, 'Next')
      },
    },
    OnDemandDeliveryConfirm: {
      ...next,
      async reach(page) {
        await pickTime(page, 2, '10:00 AM')
        await press(page, 'Next')
      },
    },
    OnDemandDeliveryOrderDetails: { params: booking },
    OnDemandDeliveryCancelDelivery: { params: booking },
  },

  communities: {
    CommunityList: {},
    ExploreView: { params: { type: '1' } },
    CommunitySearch: { params: { searchData: 'a' } },
    Groups: {},
    CommunitiesView: { params: { communityId } },
    Members: { params: { communityId } },
    GroupRules: { params: { communityId } },
    InvitePeople: { ...seller, params: { communityId } },
    Contacts: {},
    CommunityCategory: {},
    CommunityForm: next,
    MoreOptions: next,
    MyCommunity: seller,
    CommunityAnalytic: { ...seller, params: { communityId } },
  },

  events: {
    eventlist: {},
    Eventlistlocation: {},
    usereventlist: seller,
    eventdetails: { params: event },
    EventCommentList: { params: jazzNight },
    EventGuestsList: { ...seller, params: { eventId } },
    DisplayQuestionsData: {
      ...seller,
      params: (db) => ({
        eventId,
        guestId: db.get<{ id: string }>(
          "SELECT id FROM event_guest WHERE event_id = ? AND user_questionnaire <> ''",
          eventId,
        )!.id,
      }),
    },
    HostAndCoHost: { params: jazzNight },
    paricipantlist: { params: jazzNight },
    CreateEventPage: { ...seller, params: event },
    eventSettingPage: { ...seller, ...next },
    eventreview: { ...seller, ...next },
    eventanddealsform1: {},
    eventform1: {},
    eventform2: next,
    eventform3: next,
  },

  deals: {
    DealsList: {},
    DealsDetails: { params: deal },
    ConfirmDeals: { params: { ...deal, option_id1: [] }, reach: chooseEvenings },
    BuyDealsDetail: { params: { deals_id: idOfPurchase('fresh') } },
    CreateDeals: { ...seller, params: deal },
    CreateDealMore: { ...seller, ...next },
    CreateDealMore1: brief,
    UserDealList: seller,
  },
})
