export { feedViewCountAdd } from './requests'
