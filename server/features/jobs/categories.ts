import { categoryMarks } from '../../photos'
import { category } from '../content/category'

/** Jobs keep the ids, so those never change. */
export const jobCategories = {
  food: category('1', 'Food & Drink', categoryMarks.coffee),
  retail: category('2', 'Shops & Sales', categoryMarks.clothing),
  crafts: category('3', 'Crafts & Trades', categoryMarks.tools),
  garden: category('4', 'Garden & Farm', categoryMarks.garden),
  home: category('5', 'Home & Cleaning', categoryMarks.home),
  care: category('6', 'Care & Health', categoryMarks.health),
  children: category('7', 'Children & Family', categoryMarks.family),
  teaching: category('8', 'Teaching & Tutoring', categoryMarks.education),
  delivery: category('9', 'Driving & Delivery', categoryMarks.vehicles),
  arts: category('10', 'Arts & Events', categoryMarks.art),
  technology: category('11', 'Computers & Design', categoryMarks.technology, '6.00'),
  office: category('12', 'Office & Management', categoryMarks.services, '4.00'),
}

export const findJobCategory = (id: string) =>
  Object.values(jobCategories).find(({ category_id }) => category_id === id)
