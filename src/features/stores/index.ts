export {
  addFollow,
  fetchCategoriesForSellerStoreGET,
  getBookMarkPageList,
  getFollowerList,
  getFollowingList,
  unFollow,
} from './requests'
