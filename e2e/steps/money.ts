import { moneyFaults } from '../../server/moneyFaults'
import type { TestBackend } from '../../server/testing'
import { expect } from '../harness'

/** Every charge belongs to one thing that was bought, at its price, and no refund exceeds its charge. */
export const expectMoneyToAddUp = ({ db }: Pick<TestBackend, 'db'>) => expect(moneyFaults(db)).toEqual([])
