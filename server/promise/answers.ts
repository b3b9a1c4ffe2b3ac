import type { AnswerOf, ApiPath } from '@/core/api/types'
import { fields, type Needed } from './fields'

// People

const login = fields(
  'user_id access_token first_name email zipcode state_id city_id country_id is_subscription subscription_id',
  'stripe_customer_id payment_method_id profile about_store store store_link remember_shipping user_comment',
  'verified verified_provela followers following',
)
const account = fields(
  login,
  'remember_card remember_shipping_details shipping_name shipping_address1 shipping_address2 shipping_zipcode',
  'seller_status review_last_open_date social_link email_setting notification is_shop',
)

const category = fields('category_id category_name')
const paidCategory = fields(category, 'image paid_listing listing_price')

const shopRow = fields(
  'shop_id user_id shop_name profile address city_name state_name zipcode time phone_no website sharable_link',
  'follow shop_saved is_subscription event_count count_event deals_count count_deals feed_count count_feed',
)
const shop = fields(shopRow, 'contact_email whatsapp_number fb_messanger', {
  sellerDetails: fields('user_id first_name profile is_subscription'),
  category,
})

/** Who sells a deal. All others who sell something come with more. */
const dealSeller = fields(
  'user_id first_name profile verified verified_provela is_subscription rating total_review address city_name',
  'state_name zipcode website_link phone_no time',
)
const seller = fields(
  dealSeller,
  'about_store follow followers following tab_id tab_name store_link store contact_type contact_url',
  'contact_phone social_link social_media google_link',
)

/** Who has written a post. */
const author = fields('seller_id seller_name profile is_subscription')
/** Whose event or deal it is. */
const owner = fields('seller_name profile')

const tab = fields('id tab_name status')

// Things

const tile = fields('prodict_id name price image variants variants_type video_thumb')
const soldProduct = fields(tile, 'product_id quantity product_status path_images new_variants')
const productRow = fields(
  soldProduct,
  'category_id category_name sub_category_id sub_category_name child_category_id child_category_name shipping',
  'shipping_icon dropoff dropoff_location vicinora_icon zipcode',
)

/** What an order keeps of its product; an offer and the product's own page have more. */
const orderedProduct = fields(
  'd2d_options',
  'product_id user_id name image video_thumb phase shipping_free ship_nationwise dropoff dropoff_fee',
  'dropoff_location commission_amount commission_percentage commission_type truck_delivery delivery_price',
  'd2d_address d2d_apartment_no zipcode vicinora_d_to_d price',
)
const offeredProduct = fields(
  orderedProduct,
  'description quantity product_status update_app variants new_variants variants_type min_offer_amount shipping',
  'shippoDetail d2d_place_id car_delivery_price new_commission follow',
  { sellerProfile: seller },
)
const product = fields(
  offeredProduct,
  'category_name pro_condition_name posted_ago location path_images attribute subattribute sharable_link',
  'helper_allowed max_order_d2d d2d_options d2d_preferred_timing d2d_description category_id sub_category_id',
  'child_category_id sub_attribute pro_condition_id product_tags offers is_schedule schedule_date schedule_time',
  'timezone old_image old_video_thumb',
  {
    sellerProfile: fields(seller, { store: fields(shop, 'sellerDetails category') }),
    shippoDetail: fields(
      'minimum_shipping_price shippo_city shippo_state shippo_name shippo_street1 shippo_street2 shippo_zipcode',
      'shippo_weight shippo_mass_unit parcel_id object_id',
    ),
    paidDetails: fields('id'),
  },
)

const attribute = fields('filter_id name type value')

const review = fields('id user_id username profile rating images path description created_at')

const eventDate = fields('event_id start_time start_date timezone')
const eventRow = fields(
  eventDate,
  'event_name description end_date end_time path_images image video_thumb user_id event_status qrcode',
  'is_interested is_going co_organiger_email is_wishlist sharable_link',
  { sellerDetails: owner },
)
const host = fields('id user_id first_name profile verified is_subscription')
const guest = fields(
  'id user_id first_name profile guest_user is_subscription guest_approval_status user_questionnaire',
)

const soldOption = fields('regular_price buyer_amount discount_percentage')
const option = fields(soldOption, 'id option_title seller_amount vicinora_amount maximum_sell')
const savedDeal = fields(
  'deals_id user_id deals_name description image video_thumb start_date exp_date service_type discount_type',
  'discount_value is_going is_interested total_going venue share_link',
  { option, sellerDetails: owner },
)
const dealRow = fields(savedDeal, 'save')

const dealPage = fields(
  'category_name business_name about_business exp_date exp_after_days limit_pur_per_person save description',
  'image video_thumb deals_id user_id status follow',
  { sellerProfile: dealSeller },
)

const plainJob = fields('title company_name company_logo bookmark sharable_link tag create_at city_name state_name')
const jobRow = fields(plainJob, 'id')

/** What all lists of posts have in common. */
const post = fields(
  'id type story_id user_id create_at title caption path_images story_like like_count comment_count share_count',
  'sharable_link button_name link tag_product tag_store tag_deals tag_event add_url product_id deals_id',
  'event_id post_type_id is_profile_boost service_type discount_type discount_value video_thumb',
  'tag_job job_id',
  { sellerDetails: author, option: soldOption },
)
const savedPost = fields('story_id title path_images video_thumb')
const inCommunity = fields('community_name community_image is_paid')
const feedRow = fields(post, inCommunity, 'saved feed_type share_id is_suggestion isAd')
const communityPost = fields(post, inCommunity, 'community_id', { option: true })

const taggedProduct = fields('product_id Product_name image image_thumb video_thumb')
const taggedEvent = fields('event_id event_name image')
const taggedDeal = fields('deals_id deals_name image')

const comment = fields('user_id first_name profile_img profile is_subscription comment status')
const eventReply = fields(comment, 'event_comment_id event_id event_comments_create_at')
const eventComment = fields(eventReply, { reply: eventReply })
const storyReply = fields(comment, 'story_comment_id story_id last_name story_comments_create_at')
const storyComment = fields(storyReply, { reply: storyReply })

const communityRow = fields(
  'id group_name image category_name tot_member_count create_by community_join is_paid amount is_questionnaire',
  'status sharable_link',
  { questionnaire: fields('question required') },
)
const applicant = fields('user_id first_name profile verified city_name state_name status answer')

// Orders

const carried = fields('name description photo quantity level max_order')
const driver = fields('driver_id name vehicle_no vehicles_details phone')
const orderLog = fields('update_at order_note')
const doorToDoor = fields(
  'id offer_id order_id seller_id buyer_id product_id user_id d2d_address dropoff_apartment_no d2d_place_id',
  'd2d_buyer_zipcode buyer_mobile mobile_no d2d_describe d2d_options d2d_helper_option d2d_helpers d2d_timings',
  'seller_time d2d_delivery_charge d2d_miles delivery_change_fee delivery_cancel_fee d2d_items images status',
)

const trade = fields('product_id buyer_id seller_id create_at pay_amount')
const paidTrade = fields(
  trade,
  'quantity item_cost offer_amount varient order_type home_delivery pickup_address total_cost tax tax_amount',
  'promocode discount_amount pickup_fee shipping_charge comm_type comm_per commission name shipping_address',
)

/** An order as a write is answered with it. Its own page adds the product and both parties. */
const changedOrder = fields(
  paidTrade,
  'order_id order_no order_number dropoff_expire_date order_status refund_status home_delivery_name',
  'home_delivery_location home_delivery_zipcode home_delivery_free home_delivery_charge private_vendor',
  'strip_token refund_quantity refund_amount shipping_carrier tracking_no tracking_url label_url transaction_id',
  'rate_object_id shipping_title seller_code buyer_code dropff_qrcode pickup_qrcode lock_extracharge',
  'seller_review buyer_review seller_tip_status buyer_tip_status product_name product_image video_thumb',
  {
    refundDetail: fields('refund_note_buyer refund_note_seller'),
    orderLog,
    door_to_door_detail: fields(doorToDoor, { d2d_items: carried }),
    driverDetail: driver,
  },
)
const order = fields(changedOrder, {
  door_to_door_detail: doorToDoor,
  productDetail: orderedProduct,
  sellerProfile: seller,
  BuyerProfile: seller,
})
const orderRow = fields(
  trade,
  'order_id order_no order_status product_name name image product_image video_thumb on_demand_delivery',
  'delivery_order_id seller_review buyer_review seller_tip_status buyer_tip_status',
)

const offer = fields(
  paidTrade,
  'offer_id offer_status price offer_type shipping_name shipping_address1 shipping_address2 shipping_zipcode',
  'reject_message reject_message_seller follow',
  { door_to_door_detail: doorToDoor, productDetail: offeredProduct, sellerProfile: seller, BuyerProfile: seller },
)

const booking = fields(
  'delivery_order_id order_no user_id buyer_id pickup_address pickup_address_place_id pickup_apartment_no',
  'pickup_zipcode pickup_description pickup_options dropoff_address dropoff_address_place_id',
  'dropoff_apartment_no dropoff_zipcode dropoff_description dropoff_options dropoff_email mobile_number',
  'helper_option helpers miles delivery_date_time delivery_charge tax pay_amount buyer_code pickup_qrcode',
  'seller_code dropoff_qrcode create_at order_status delivery_cancel_fee buyer_tip_status buyer_tip_amount',
  'buyer_review seller_review seller_tip_status lock_extracharge images return_code payment_method',
  'payment_card_type stripe_token stripe_customer_id device_os device_ip_address device_uniqueid latitude',
  'longitude order_date create_by update_at update_by payment_status status buyer_name buyer_email',
  { items: carried, driverDetail: fields(driver, 'email'), orderLog },
)

const vendor = fields(
  'vendor_id first_name address_one address_two city_name state_name zipcode time closed weight length width',
  'height sales_tax delivery_allowed',
)

/** For an answer that arrives whole. */
const all = true
/** For one that only says whether it has worked. */
const nothing = false

/** What an existing marketplace server promises, and nothing else: what only this back-end says belongs into `beyond.ts`. */
export const answers = {
  // Accounts
  '/Settingapi/pickupDropoffsetting': fields(
    'dropoff_pickup shipping local locally_made slider_setting get_my_location app_review_popup custom_tab',
    'on_demand_delivery on_demand_delivery_two_helper_option d2d_delivery disabled_order free_boost_days',
    'pickup_free dropoff_free schedule_post special_editor contact_us call_now pickup_fee dropoff_fee',
    'delivery_day d2d_minimum_delivery_amount seller_not_available buyer_not_available car_seller_not_available',
    'car_buyer_not_available d2d_pickup_time_hours d2d_pickup_schedule_start_time d2d_pickup_schedule_end_time',
    'd2d_pickup_maximum_days',
  ),
  '/Settingapi/getHelpPage': fields('help_page_id page_name status'),
  '/Settingapi/getHelpPageDetail': fields('help_page_id page_name content'),
  '/Settingapi/iconImage': fields('image'),
  '/Users/Login': login,
  '/Users/register': login,
  '/Users/getProfile': account,
  '/Users/editProfile': account,
  '/Users/editProfileImage': nothing,
  '/Users/updateSocialMedia': fields('social_link'),
  '/Users/forgotPassword': fields('user_id'),
  '/Users/notificationList': fields('type title message image datetime offer_id order_id product_id delivery_order_id'),
  '/Location/getCountryList': fields('country_id country_name'),
  '/Location/getStateList': all,
  '/Location/getCityList': all,
  '/Location/getZipcodeList': all,
  '/Location/getUsStateList': all,
  '/Location/stateCityList': fields('city_id state_id city_name state_name sales_tax state_tax'),
  '/Location/vendorDetail': vendor,
  '/Slider/homeSlider': all,

  // People and their pages
  '/Follow/followerList': fields('user_id username profile follow'),
  '/Follow/followingList': fields('user_id username profile'),
  '/Follow/countFollow': nothing,
  '/Users/sellerProfile': fields(seller, 'business_status business_phone_no', {
    store: shop,
    social_media: fields('facebook_link insta_link ticktok_link linkedin_link twiter_link yelp_link google_link'),
  }),
  '/Business/addBusiness': nothing,
  '/Business/editBusiness': nothing,
  '/Business/contactList': fields(
    'id first_name last_name phone_no email inquiry type product_name image date created_at status',
  ),
  '/Business/userserBusinessList': fields(
    'shop_id status shop_name profile local_business address zipcode city_id state_id city_name state_name',
    'category_id about_store phone_no contact_email website whatsapp_number fb_messanger contact_type',
    'contact_phone contact_url facebook_link insta_link ticktok_link twiter_link linked_in_link yelp_link',
    'google_link time profile_type',
    { store_category: category },
  ),
  '/Business/saveBusinessList': shop,
  '/Product/searchShop': shop,
  '/Product/shopCategory': fields(category, 'image'),
  '/Settingapi/checkBoostEnable': fields('boost_price'),
  '/Settingapi/promoteList': fields('day price'),
  '/Settingapi/subscriptionPlan': fields('plan_id subscription_price'),
  '/Userpayment/userPaymentList': fields('total', {
    list: fields('create_at status paid_amount product_name payment_type'),
  }),
  '/Userpayment/subscriptionDetails': fields('status plan_period_end stripe_subscription_id'),
  '/Users/createCustomTab': tab,
  '/Users/customTab': tab,
  '/Users/customTabPostlist': fields(post, 'saved feed_type share_id'),

  // Products
  '/Category': fields(category, 'name image iconS filter paid_listing listing_price', {
    cat_attibute: attribute,
    extra_attibute: fields('id'),
  }),
  '/Subcategory': fields('sub_category_id sub_category_name', { sub_cat_attritube: attribute }),
  '/Childcategory': fields('child_category_id child_category_name', { child_cat_attribute: attribute }),
  '/Product/Productcondition': fields('pro_condition_id condition_name'),
  '/Location/getAddress': fields(vendor, 'location'),
  '/Product/shippoParcel': fields('parcel_id parcel_name length width height distance_unit'),
  '/Product/sellerAddress': fields('object_id is_complete name street1 street2 city state zip country'),
  '/Product/productShippingLastAddress': fields('shippo_name shippo_street1 shippo_street2 shippo_zipcode'),
  '/Product/productD2DLastAddress': fields('d2d_address d2d_place_id d2d_apartment_no'),
  '/Settingapi/commission': fields('type flate_rate percentage free seller_amount new_commission vicinora_amount'),
  '/Settingapi/deliveryCharge': fields('delivery_charge free_delivery'),
  '/Product/addProduct': fields('product_id sharable_link'),
  '/Product/editProduct': nothing,
  '/Product/checkLimit': all,
  '/Product/editProductGetData': all,
  '/Product/productAutosuggestion': fields('name'),
  '/Product/productList': productRow,
  '/Product/searchProduct': productRow,
  '/Product/sellerProductList': soldProduct,
  '/Product/productDetail': product,
  '/Product/productUserDetail': { productDetails: product, userDetails: fields('first_name profile') },
  '/Product/ReviewList': review,
  '/Product/AddReview': review,
  '/Product/productSaleList': fields(
    tile,
    'create_at product_name product_image productDetail product_status view_log is_schedule vicinora_d_to_d',
    'category_extra_attribute',
  ),
  '/Wishlistapi/getWishlist': tile,
  '/Wishlistapi/addWishlistProduct': nothing,
  '/Wishlistapi/removeWishlistProduct': fields('product_id'),

  // Orders and offers
  '/Orders': order,
  '/Orders/orderDetail': order,
  '/Orders/offerOrderDetail': order,
  '/Orders/homeDeliveryUpdate': changedOrder,
  '/Orders/addShippingDetail': changedOrder,
  '/Orders/editOrder': nothing,
  '/Orders/getOrder': orderRow,
  '/Product/productBuyList': fields(orderRow, 'order_type home_delivery'),
  '/Offer/addOffer': offer,
  '/Offer/acceptOffer': offer,
  '/Orders/offerDetail': offer,
  '/Offer/offerList': fields(
    trade,
    'offer_id offer_status quantity offer_amount item_cost price offer_type total_cost product_name product_image',
    'image video_thumb name',
  ),
  '/Orders/validateZipcode': all,
  '/Orders/cardDetail': fields('id brand last4 exp_month exp_year'),
  '/Orders/countPendingOrder': fields('purchaseOrder sellerOrder sellingOffer buyingOffer'),
  '/Orders/shippingRate': fields('rate buyer_object_id rate_object_id shipment_id'),
  '/Orders/extraCharges': { extra_charge: fields('type extra_charge reject_reason note_for_customer') },
  '/Settingapi/promocode': fields('product_price discount_amount'),
  '/Payout/payoutList': fields('total pending', {
    list: fields('id payout_for pay_number refund_no create_at total_payout account_no remaining_balance'),
  }),
  '/Payout/bankDetail': fields('bank_acc_name account_no routing_no birthdate type'),
  '/Review/reviewText': fields('reviewee_type type_text'),
  '/Review/getTip': fields('tip_status tip_amount'),

  // Drivers
  '/OnDemandDelivery/addOnDemandDelivery': booking,
  '/OnDemandDelivery/orderDetail': booking,
  '/Helper/helperOption': fields('option_id option_name option_title type value'),
  '/Item/searchItem': fields('name level_number max_order'),
  '/Item/itemCharges': fields('charges_per_mile'),
  '/Item/cancelCharges': fields('cancel_charges'),
  '/Settingapi/checkD2Dzipcode': fields('valid'),

  // Posts
  '/Feed/getStory': feedRow,
  '/Feed/sellerFeedList': fields(feedRow, 'view_log story_status'),
  '/Feed/getStoryByUser': fields(savedPost, 'image old_video_thumb create_at story_status view_log is_schedule'),
  '/Feed/saveStoryList': savedPost,
  '/Feed/storyDetail': fields(
    'story_id user_id follow create_at saved title caption image path_images video_thumb comment_count share_count',
    'like_count story_like sharable_link tag_product product_id tag_store add_url tag_deals deals_id tag_event event_id',
    'tag_job job_id button_name post_type_id link',
    { sellerDetails: fields('seller_id') },
  ),
  '/Feed/search': fields(
    shopRow,
    jobRow,
    soldProduct,
    feedRow,
    'shipping dropoff save share_link order_id deals_name description start_date exp_date is_going is_interested',
    'total_going venue deals_status event_name start_time end_date event_status qrcode co_organiger_email',
    'is_wishlist',
  ),
  '/Feed/CommentList': storyComment,
  '/Feed/addComment': { comment_data: storyComment },
  '/Feed/addStory': fields('story_id'),
  '/Feed/editStory': nothing,
  '/Feed/editStoryData': fields(
    'story_id title caption link tags post_type_id button_id tag_store add_url tag_job tag_event tag_deals',
    'tag_product company_logo is_schedule timezone schedule_time schedule_date',
    {
      productDetail: taggedProduct,
      eventDetail: taggedEvent,
      dealsDetail: taggedDeal,
      jobDetail: fields('job_id job_name title'),
    },
  ),
  '/Feed/postType': fields('type_id type_name', { button: fields('button_id button_name') }),
  '/Feed/productList': taggedProduct,
  '/Feed/eventList': taggedEvent,
  '/Feed/dealsList': taggedDeal,
  '/Feed/jobList': fields('id title company_logo'),
  '/Feed/button': all,
  '/Settingapi/storySuggestion': all,

  // Events
  '/Event/allEvent': eventRow,
  '/Event/wishList': eventRow,
  '/Event/eventList': fields(eventRow, { hostDetails: fields('first_name') }),
  '/Event/sellerEventList': fields(
    'event_id user_id event_name image video_thumb start_date start_time end_date end_time',
  ),
  '/Event/UpcomingEventList': eventDate,
  '/Event/eventDetail': fields(
    eventRow,
    'type link venue event_privacy max_attendance ticket_availability ticket_link category_id category_name',
    'old_image old_video_thumb host_count total_going guest_user total_going_user guest_approval_status',
    'is_participate is_invitation participate_count cancel_reason',
    {
      event_chip_in: fields('chip_in cost_per_person venmo_username cash_app_tag paypal_username id'),
      event_user_setting: fields(
        'questionnaire questionnaire_enable rsvps_require_guest_approval require_guest_approval show_guest_count',
        'required_approval rsvps_max_capacity rsvps_enable_waitlist event_user_setting_id',
      ),
      paidDetails: fields('id'),
      host,
      co_email: fields(host, 'email'),
      participate_list: fields('id user_id participate_name profile accept_note'),
      participate: fields('participate_id accept_note'),
      upcomming_event: eventDate,
    },
  ),
  '/Event/category': fields(category, 'paid_listing listing_price category_image'),
  '/Event/addEvent': fields('event_id'),
  '/Event/editEvent': nothing,
  '/Event/commentList': eventComment,
  '/Event/addComment': { comment_data: eventComment },
  '/Event/viewedUserList': guest,
  '/Event/notGoingUserList': guest,
  '/Event/goingUserList': guest,
  '/Event/InterestedUserList': guest,
  '/Event/participateList': fields('user_id profile participate_name is_subscription'),
  '/Event/userQuestionairList': fields('id first_name profile is_subscription user_questionnaire'),
  '/Event/checkEmail': fields('id'),
  '/Event/timezonelist': fields('timezone'),
  '/Event/eventParticipate': fields('id name email is_participate'),

  // Deals
  '/Deals/dealsList': dealRow,
  '/Deals/purchaseDeals': fields(dealRow, 'order_id'),
  '/Deals/userDealsList': fields(dealRow, 'order_id deals_status'),
  '/Deals/saveDealsList': savedDeal,
  '/Deals/sellerDealsList': fields('deals_id image video_thumb'),
  '/Deals/dealsDetail': fields(
    dealPage,
    'deals_name category_id service_type type venue_location city state zipcode highlight_text instructions tags',
    'business_website type_of_business start_date deals_status allow_multiple code_type discount_code',
    'discount_value discount_type is_code_used old_image old_video_thumb share_link deals_view_count',
    { option },
  ),
  '/Deals/purchaseDealsDetail': fields(
    dealPage,
    'order_id order_no order_date quantity pay_amount buyer_amount deals_order_status',
    {
      buy_option: fields('option_name quantity buyer_amount deals_order_status'),
      redeem_option: fields('id option_id option_name deals_status'),
    },
  ),
  '/Deals/category': category,
  '/Deals/dealsSetting': fields('deals_percentage'),
  '/Deals/optionCalculation': fields(
    'user_id deals_id total_quantity total_amount total_seller_amount total_vicinora_amount pay_amount',
    'total_save_amount',
    { data: fields('deals_id option_title buyer_quantity reg_amount buyer_paid_amount discount_percentage') },
  ),
  '/Deals/buyDeals': fields('order_id'),
  '/Deals/addDeals': fields('deals_id'),
  '/Deals/editDeals': nothing,

  // Jobs
  '/Job/JobList': jobRow,
  '/Job/sellerJobList': jobRow,
  '/Job/UserBookmarkJobList': jobRow,
  '/Job/UserJobList': fields(jobRow, 'is_schedule admin_status'),
  '/Job/JobDetail': fields(
    plainJob,
    'job_id company_about company_website display_about_public create_by city_id state_id job_location',
    'category_id category_name worktype_id worktype employment_type_id employment_type shift_type_id shift_type',
    'rate_id rate amount range_min range_max description website phone email is_schedule schedule_date',
    'schedule_time timezone',
    { paidDetails: fields('id') },
  ),
  '/Job/JobCategoryList': paidCategory,
  '/Job/getCompanyInfo': fields('company_name company_website company_about company_logo'),
  '/Job/createJob': fields('job_id'),
  '/Job/editJob': nothing,

  // Communities
  '/Community/CommunityList': communityRow,
  '/Community/MyCommunityList': communityRow,
  '/Community/CommunityDetail': fields(
    communityRow,
    'category_id description tag auto_approve location city_id state_id',
    { paidDetails: fields('id') },
  ),
  '/Community/createCommunity': nothing,
  '/Community/editCommunity': nothing,
  '/Community/CommunityCategoryList': paidCategory,
  '/Community/getCommunitySharList': fields('community_id is_selected_community is_paid'),
  '/Community/GetCommunityUserList': { pending_list: applicant, approved_list: applicant, rejected_list: applicant },
  '/Community/GetGroupJoinMembers': fields('user_id first_name profile follow'),
  '/Community/AllPostList': communityPost,
  '/Community/AllPostListTypeWise': fields(communityPost, { post_data: communityPost }),
  '/Community/GetCommunityRules': all,
  '/Community/GetStateCityCountryWise': fields('state_id state_name city_id city_name'),
  '/Community/GetUserCommunitySetting': fields('is_community total_communities_allowed create_total_community'),
} satisfies {
  readonly [Path in ApiPath as unknown extends AnswerOf<Path> ? never : Path]: Needed<AnswerOf<Path>, Path> | false
}
