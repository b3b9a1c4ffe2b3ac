import type { AnswerOf, ApiPath } from '@/core/api/types'
import { accepted } from '../../api/answers'
import type { Agreed, Handler } from '../../api/endpoints'
import type { Shape } from '../../api/field'
import { sharingTerms } from '../communities/communities'
import { addedItem } from '../content/addedItem'
import type { ItemName } from '../content/kinds'
import { paying, type PayingContext, type paymentShape } from '../payments/paying'
import type { SharedKind } from './listedItems'
import { setShares } from './shares'

/** A new item is for the members of the community in which it was begun, if its owner may share there for free. */
function beginIn({ db, fields, user }: PayingContext, item: ItemName) {
  const { begun_in } = fields
  if (begun_in && sharingTerms(db, begun_in, user.user_id)?.cents === 0) setShares(db, item, [begun_in], true)
}

interface Adding<Path extends ApiPath, Fields extends Shape> {
  add: Handler<Path, PayingContext<Fields>>
  /** The id of the new item in that answer. */
  idIn: (data: AnswerOf<Path>) => string
  edit: (context: PayingContext<Fields>, id: string) => unknown
}

/** The endpoint that adds an item of a kind. Sent again after a lost answer, its form edits what it has added. */
export const adding = <Path extends ApiPath, Fields extends Shape>(
  path: Path,
  kind: SharedKind,
  fields: Fields & Agreed<Path, Fields, typeof paymentShape>,
  { add, idIn, edit }: Adding<Path, NoInfer<Fields>>,
) =>
  paying<Path, Fields>(
    path,
    fields,
    (context) => {
      const result = add(context)
      beginIn(context, { kind, id: idIn(accepted(result).data as AnswerOf<Path>) })
      return result
    },
    (context, { data }) => addedItem(context.db, { kind, id: idIn(data) }, () => edit(context, idIn(data))),
  )
