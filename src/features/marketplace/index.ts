export { fetchCategories, fetchChildCategories, fetchLimitCategories, fetchSubCategories } from './categoryListSlice'
export { openCategory } from './openCategory'
