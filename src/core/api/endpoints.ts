import { baseAddress, configVicinora } from '../config'

/**
 * The address of an endpoint in one version of the API. Requests about an older product use the version with which the
 * product was listed. Without a phase, it is that of this build.
 */
export function ApiPhaseGenerator(phase: string | number | undefined, path: string): string {
  const given = typeof phase === 'number' ? phase.toFixed(1) : (phase ?? '')
  // It comes from somebody else's listing, and must not choose the endpoint.
  const text = /^\d+(\.\d+)*$/.test(given) ? given : configVicinora.phase
  const version = configVicinora.phase_in_api ? `/v${text.replaceAll('.', '_')}` : ''
  return `${baseAddress()}/api${version}${path}`
}

export const followApi = {
  ADD_FOLLOW: '/Follow/AddFollow',
  FOLLOWER_LIST: '/Follow/followerList',
  FOLLOWING_LIST: '/Follow/followingList',
  UNFOLLOW: '/Follow/unFollow',
  COUNT_FOLLOW: '/Follow/countFollow',
} as const

export const slidersApi = {
  HOME_SLIDER: '/Slider/homeSlider',
  SLIDER_VIEW_COUNT_INCREASE: '/Slider/sliderCount',
} as const

export const settingsApi = {
  SETTINGS: '/Settingapi/pickupDropoffsetting',
  COMMISSION: '/Settingapi/commission',
  DELIVERY_CHARGE: '/Settingapi/deliveryCharge',
  HELP: '/Settingapi/getHelpPage',
  HELP_DETAIL: '/Settingapi/getHelpPageDetail',
  CHECK_ACCESS_TOKEN: '/Settingapi/checkAccessToken',
  GET_START_PAGE: '/Settingapi/iconImage',
} as const

export const authApi = {
  LOGIN: '/Users/Login',
  REGISTER: '/Users/register',
  OTP: '/Users/sendOtp',
  ZIPCODE_VERIFY: '/Users/zipcodeVerify',
  VERIFY_EMAIL: '/Users/emailVerify',
  GET_PROFILE: '/Users/getProfile',
  SET_SOCIAL_MEDIA: '/Users/updateSocialMedia',
  EDIT_PROFILE: '/Users/editProfile',
  EDIT_PROFILE_IMAGE: '/Users/editProfileImage',
  CHANGE_PASSWORD: '/Users/changepassword',
  FORGOT_PASSWORD: '/Users/forgotPassword',
  RESET_PASSWORD: '/Users/resetpassword',
  UPDATE_USERLOCATION: '/Users/updateUserLocation',
  SEND_NEW_EMAIL_OTP: '/Users/sendOtpForEmail',
  NOTIFICATION_LIST: '/Users/notificationList',
  EMAIL_NOTIFCATION_UPDATE: '/Users/updateEmailNotification',
  UNREGISTERED_USER: '/Users/unregisterUser',
  UPDATE_FCM_TOKEN: '/Users/updateToken',
  REVIEW_STORE_LAST_GIVEN_DATE_UPDATE: '/Users/reviewDateUpdate',
  PROVELA: '/Users/addProvela',
  DELETEACCOUNT: '/Users/deleteAccount',
} as const

export const wishlistApi = {
  REMOVE: '/Wishlistapi/removeWishlistProduct',
  ADD: '/Wishlistapi/addWishlistProduct',
  WISHLIST: '/Wishlistapi/getWishlist',
} as const

export const sellerApi = {
  GET_PROFILE: '/Users/sellerProfile',
} as const

export const productApi = {
  PRODUCT_CONDITION: '/Product/Productcondition',
  PRODUCT_DROPOFF: '/Location/getAddress',
  ADD_PRODUCT: '/Product/addProduct',
  EDIT_PRODUCT: '/Product/editProduct',
  UPDATE_PRODUCT_STATUS: '/Product/updateStauts',
  PRODUCT_ANALYTICS: '/Product/productAnalytics',
  PRODUCT_SEARCH_AUTOCOMPLETE: '/Product/productAutosuggestion',
  GET_EDIT_PRODUCT_DATA: '/Product/editProductGetData',
  PRODUCT_LIST: '/Product/productList',
  PRODUCT_DETAIL: '/Product/productDetail',
  PRODUCT_REVIEW_LIST: '/Product/ReviewList',
  PRODUCT_ADD_REVIEW: '/Product/AddReview',
  SEARCH_PRODUCT: '/Product/searchProduct',
  USER_SELL_PRODUCTS: '/Product/productSaleList',
  USER_BUY_PRODUCTS: '/Product/productBuyList',
  ORDER: '/Orders',
  ADD_CARD: '/Orders/addCardDetail',
  MAKE_OFFER: '/Offer/addOffer',
  ADD_PROMOCDE: '/Settingapi/promocode',
  MARK_STATUS: '/Product/markSold',
  DELETE_PRODUCT: '/Product/deleteProduct',
  CHAT_PRODUCT_USER_DETAILS: '/Product/productUserDetail',
  SELLER_PRODUCT_LIST: '/Product/sellerProductList',
  UPDATE_BOOST: '/Product/updateBoost',
  SEARCH_SHOPS: '/Product/searchShop',
  SHIPPO_PARCEL_LIST: '/Product/shippoParcel',
  SHIPPO_VERIFY_ADDRESS: '/Product/sellerAddress',
  SELLER_STORE_CATEGORIES_LIST: '/Product/shopCategory',
  SHIPPING_LAST_ADDRESS: '/Product/productShippingLastAddress',
  REPORT_PRODUCT: '/Product/reportProduct',
  PRODUCT_D2D_ADDRESS: '/Product/productD2DLastAddress',
} as const

export const Notificationapi = {
  SEND_NOTIFICATION: '/Notificationapi/sendNotification',
} as const

export const OrdersApi = {
  SELLER_ORDERS: '/Orders/getOrder',
  OFFER_ORDER_DETAILS: '/Orders/offerOrderDetail',
  ORDER_DETAILS: '/Orders/orderDetail',
  OFFER_DETAILS: '/Orders/offerDetail',
  VALIDATE_ZIPCODE: '/Orders/validateZipcode',
  HOME_DELIVERY: '/Orders/homeDeliveryUpdate',
  CANCEL_ORDER: '/Orders/cancelorder',
  GET_CARD: '/Orders/cardDetail',
  READY_FOR_PICKUP: '/Orders/updatePickup',
  ADD_SELLER_SHIPPING_DETAILS: '/Orders/addShippingDetail',
  PENDING_BADGE_COUNTS: '/Orders/countPendingOrder',
  ADD_DISPUTE: '/Dispute/addDispute',
  EXTRA_CHARGES_D2D: '/Orders/extraCharges',
  EDIT_D2D_ORDER_API: '/Orders/editOrder',
  SHIPPO_SHIPPING_RATE: '/Orders/shippingRate',
} as const

export const OfferApi = {
  OFFER_LIST: '/Offer/offerList',
  ACCEPT_OFFER: '/Offer/acceptOffer',
  CANCEL_OFFER: '/Offer/cancelOffer',
  REJECT_OFFER: '/Offer/rejectOffer',
} as const

export const categoriesApi = {
  LIMIT_CATEGORY_LIST: '/Product/checkLimit',
  CATEGORY_LIST: '/Category',
  SUB_CATEGORY_LIST: '/Subcategory',
  CHILD_CATEGORY_LIST: '/Childcategory',
} as const

export const feedcategoriesApi = {
  FEED_CATEGORY_LIST: '/Feed/postType',
  FEED_PRODUCT_LIST: '/Feed/productList',
  FEED_JOB_LIST: '/Feed/jobList',
  FEED_EVENTS_LIST: '/Feed/eventList',
  FEED_DEALS_LIST: '/Feed/dealsList',
  FEED_ADD_FEED: '/Feed/addStory',
  FEED_FETCH_FEED: '/Feed/getStory',
  FEED_FETCH_USER_FEED: '/Feed/getStoryByUser',
  FEED_FETCH_BUTTON: '/Feed/button',
  FEED_FETCH_DATA: '/Feed/editStoryData',
  FEED_EDIT_DATA: '/Feed/editStory',
  LIKE_FEED: '/Feed/addLike',
  FEED_DETAIL: '/Feed/storyDetail',
  FEED_SAVE: '/Feed/saveStory',
  FEED_DELETE: '/Feed/deleteStory',
  SAVED_FEED_DATA: '/Feed/saveStoryList',
  FEED_ANALYTICS: '/Feed/storyAnalytics',
  SELLER_FEED_LIST_DATA: '/Feed/sellerFeedList',
  FEED_SEARCH_DATA: '/Feed/search',
  FEED_COMMENT_LIST: '/Feed/CommentList',
  FEED_COMMENT_ADD: '/Feed/addComment',
  FEED_COMMENT_DEL: '/Feed/deleteComment',
  FEED_ADVERTISE: '/Settingapi/storySuggestion',
  FEED_BACKGROUND_VIDEO_UPLOAD: '/Feed/addStoryBackground',
} as const

export const BusinessApi = {
  ADD_BUSINESS: '/Business/addBusiness',
  USER_BUSINESS: '/Business/userserBusinessList',
  EDIT_BUSINESS: '/Business/editBusiness',
  ADD_ANALYTICS: '/Analytic/addAnalytics',
  SAVE_SHOPS: '/Business/addSave',
  GET_SAVE_SHOPS: '/Business/saveBusinessList',
} as const

export const locationApi = {
  COUNTRY_LIST: '/Location/getCountryList',
  STATE_LIST: '/Location/getStateList',
  CITY_LIST: '/Location/getCityList',
  ZIPCODE_LIST: '/Location/getZipcodeList',
  US_STATE_LIST: '/Location/getUsStateList',
  VERIFY_ZIPCODE: '/Location/stateCityList',
  GET_VENDOR_DETAILS: '/Location/vendorDetail',
} as const

export const payoutApi = {
  PAYOUT_LIST: '/Payout/payoutList',
  GET_BANK_DETAIL: '/Payout/bankDetail',
  ADD_BANK_DETAIL: '/Payout/addBankAccount',
} as const

export const VicinoraDoorToDoor = {
  VICINORA_DOOR_TO_DOOR_OPTIONS: '/Helper/helperOption',
  ITEM_SEARCH_AUTOCOMPLETE: '/Item/searchItem',
  CALCULATE_CHARGES: '/Item/itemCharges',
  UPDATE_DOOR_TO_DOOR: '/Product/addDoorToDoor',
  VERIFY_DOOR_TO_DOOR_ZIPCODE: '/Settingapi/checkD2Dzipcode',
  CANCEL_CHARGES_D2D: '/Item/cancelCharges',
} as const

export const OnDemandDeliveryAPI = {
  ADD_ON_DEMAND_DELIVERY: '/OnDemandDelivery/addOnDemandDelivery',
  ODD_ORDER_DETAILS: '/OnDemandDelivery/orderDetail',
  ODD_CANCEL_ORDER: '/OnDemandDelivery/cancelorder',
} as const

export const contactUsApi = {
  ADD_CONTACT_US: '/Business/addContact',
} as const

export const ReviewApis = {
  REVIEW_LIST: '/Review/reviewText',
  ADD_REVIEW: '/Review/addReview',
  SKIP_REVIEW: '/Review/updateSkip',
  ADD_TIP: '/Review/addTip',
  GIVEN_TIP: '/Review/getTip',
} as const

export const EVENT_APIS = {
  EVENT_CATEGORY_LIST: '/Event/category',
  ADD_EVENT: '/Event/addEvent',
  GET_EVENT_LIST: '/Event/eventList',
  GET_EVENT_DETAILS: '/Event/eventDetail',
  ALL_EVENTS_LIST: '/Event/allEvent',
  EDIT_EVENT: '/Event/editEvent',
  UPCOMING_EVENTS_LIST: '/Event/UpcomingEventList',
  VIEWED_EVENT: '/Event/addViewed',
  INTERESTED_IN_EVENT: '/Event/addInterested',
  GOING_IN_EVENT: '/Event/addGoing',
  WISH_LIST_EVENT: '/Event/addWishlist',
  EVENTS_AND_DEALS_WISHLIST: '/Event/wishList',
  ADD_EVENT_COOMENT: '/Event/addComment',
  GET_EVENT_COOMENT: '/Event/commentList',
  DEL_EVENT_COOMENT: '/Event/deleteComment',
  CHANGE_GUEST_STATUS: '/Event/guestApprove',
  EVENT_VIEWED_USERS_LIST: '/Event/viewedUserList',
  EVENT_NOT_GOING_USERS_LIST: '/Event/notGoingUserList',
  EVENT_GOING_USERS_LIST: '/Event/goingUserList',
  EVENT_INTERESTED_USERS_LIST: '/Event/InterestedUserList',
  ACCEPTINVITATION: '/Event/acceptInvitation',
  REMOVEINVITATION: '/Event/removeInvitation',
  SELLEREVENTLIST: '/Event/sellerEventList',
  CANCELEVENT: '/Event/cancelEvent',
  PARTICIPANT_LIST: '/Event/participateList',
  QUESTION_LIST: '/Event/userQuestionairList',
  DEALS_BUY: '/Deals/buyDeals',
  ADD_PERFORMER: '/Event/addPerfomer',
  CHECKEMAIL: '/Event/checkEmail',
  TimeZone: '/Event/timezonelist',
  addPerformers: '/Event/eventParticipate',
} as const

export const DEALS_APIS = {
  DEALS_SETTING: '/Deals/dealsSetting',
  DEALS_CATEGORY: '/Deals/category',
  DEALS_LIST: '/Deals/dealsList',
  optionCalculation: '/Deals/optionCalculation',
  DEALS_DETAIL: '/Deals/dealsDetail',
  DEALS_BUY: '/Deals/buyDeals',
  MY_DEALS: '/Deals/purchaseDeals',
  MY_DEALS_DETAIL: '/Deals/purchaseDealsDetail',
  SAVE_DEALS: '/Deals/saveDeals',
  CONFIRM_DEALS: '/Deals/confirmDeals',
  redeemAll: '/Deals/redeemAll',
  discountCodeRedeem: '/Deals/discountCodeRedeem',
  CANCEL_DEALS: '/Deals/cancelDeals',
  SAVE_DEALS_LIST: '/Deals/saveDealsList',
  SELLERDEALLIST: '/Deals/sellerDealsList',
  SAVED_DEALS: '/Deals/saveDealsList',
  ADD_DEALS: '/Deals/addDeals',
  EDIT_DEALS: '/Deals/editDeals',
  GET_DEAL_LIST: '/Deals/userDealsList',
} as const

export const jobsApi = {
  JOB_CATEGORY: '/Job/JobCategoryList',
  JOB_ADD: '/Job/createJob',
  JOB_EDIT: '/Job/editJob',
  JOB_LIST: '/Job/JobList',
  SELLER_JOB_LIST: '/Job/sellerJobList',
  COMAPNY_DETAILS: '/Job/getCompanyInfo',
  JOB_LIST_BOOKMARK: '/Job/bookmarkJob',
  JOB_DETAILS: '/Job/JobDetail',
  SAVED_JOB_LIST: '/Job/UserBookmarkJobList',
  USER_JOB_LIST: '/Job/UserJobList',
} as const

export const communityApi = {
  COMMUNITY_CATEGORY: '/Community/CommunityCategoryList',
  MY_COMMUNITY: '/Community/CommunityList',
  GET_COMMMUNITY_IDS: '/Community/getCommunitySharList',
  REQ_USER_DATA: '/Community/GetCommunityUserList',
  UPDATE_USER_STATUS: '/Community/UpdateCommunityUserStatus',
  MY_COMMUNITY_LIST: '/Community/MyCommunityList',
  INACTIVE_COMMUNITY: '/Community/ActiveInactiveCommunity',
  COMMUNITY_ADD: '/Community/createCommunity',
  COMMUNITY_EDIT: '/Community/editCommunity',
  ALL_POST_LIST: '/Community/AllPostList',
  SHARE_POST_COMMUNITY: '/Community/CommunityPost',
  COMMUNITY_DETIALS: '/Community/CommunityDetail',
  COMMUNITY_MEMBER: '/Community/GetGroupJoinMembers',
  COMMUNITY_TYPE_WISE_POST: '/Community/AllPostListTypeWise',
  GET_COMMUNITY_RULES: '/Community/GetCommunityRules',
  GET_CITY_STATE_BY_ID: '/Community/GetStateCityCountryWise',
  JOIN_COMMUNITY: '/Community/CommunityJoin',
  GET_COMMUNITY_SETTING: '/Community/GetUserCommunitySetting',
  SHARE_POST_CUSTOM_TAB: '/Users/shareDataCustomTab',
} as const

export const InquiryApi = {
  GET_ALL_INQUIRY: '/Business/contactList',
  INQUIRY_STATUS_UPDATE: '/Business/updateStatus',
} as const

export const boostIsEnable = {
  CHECK_BOOST_IS_ENABLE: '/Settingapi/checkBoostEnable',
  STORY_BOOST: '/Feed/updateBoost',
  EVENT_BOOST: '/Event/updateBoost',
  DEAL_BOOST: '/Deals/updateBoost',
  JOB_BOOST: '/Job/updateBoost',
  PAID_BOOST: '/Userpayment/paidBoost',
  USER_PAYEMNT_LIST: '/Userpayment/userPaymentList',
  PROFILE_BOOST: '/Users/updateBoost',
  GET_PROMOTE_STSTUS: '/Settingapi/promoteList',
  PAID_PROMOTE: '/Promote',
} as const

export const subscriptionApi = {
  GET_SUBSCRIPTION_PLAN: '/Settingapi/subscriptionPlan',
  GET_SUBSCRIPTION_DETAILS: '/Userpayment/subscriptionDetails',
  CREATE_SUBSCRIPTION: '/Userpayment/subscription',
  CANCEL_SUBSCRIPTION_PLAN: '/Userpayment/cancelSubscription',
} as const

export const PadiBoostUsApi = {
  PAID_BOOST: '/Userpayment/paidBoost',
} as const

export const PremiumTabApi = {
  CREATE_CUSTOME_TAB: '/Users/createCustomTab',
  GET_CUSTOME_TAB: '/Users/customTab',
  ACTIVE_INACTIVE_CUSTOME_TAB: '/Users/ActiveInactiveCustomTab',
  ADD_USERS_RATTING: '/Users/addReview',
  GTE_CUSTOME_TAB_POST_DATA: '/Users/customTabPostlist',
} as const
