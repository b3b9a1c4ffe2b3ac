/*
 * Serves two printable pages for a parcel, its shipping label and its tracking history.
 * newCarrierPage makes a path with a random ending, which is stored on the order as label_url or
 * tracking_url. When a request comes in, the order id is read from the path, and the whole path is
 * compared with the two stored ones to choose the page. Both pages are put together as plain HTML
 * strings, so text from orders and listings goes through escaped on its way in.
 */
import { randomBytes } from 'node:crypto'
import { ORDER_STATUS } from '@/features/orderRecord/rules/orderCodes'
import { statusRow } from '@/toolkit/rules/statusRow'
import { BadRequest, type Service } from '../../http/http'
import type { Database } from '../../storage/database'
import { logOf } from '../orders/orderRecord'
import { findOrder, type StoredOrder } from '../orders/orders'
import { qrPicture } from '../orders/qrPicture'
import { findProduct } from '../product/products'

const path = '/carrier'

/** The path of a page that only those find who are told it. */
export const newCarrierPage = (page: 'label' | 'track', { order_id }: StoredOrder) =>
  `${path}/${page}/${order_id}/${randomBytes(18).toString('base64url')}`

/**
 * Turns the five marks that mean something in HTML into numeric references, so "<" becomes
 * "&#60;". Undefined counts as empty text.
 */
const escaped = (text = '') => text.replace(/[&<>"']/g, (mark) => `&#${mark.charCodeAt(0)};`)

const style = `
  body { max-width: 4in; margin: 24px auto; padding: 0 16px; font: 15px/1.4 system-ui, sans-serif; color: #121212 }
  h1 { margin: 0; font-size: 24px }
  h2, time { margin: 0; font-size: 12px; color: #535353 }
  p { margin: 4px 0 }
  li { margin: 12px 0 }
  ol { padding-left: 20px }
  .label { border: 2px solid }
  .label > * { padding: 12px 16px; overflow-wrap: anywhere }
  .label > * + * { border-top: 2px solid }
  .to p { font-size: 19px; font-weight: bold }
  .code { text-align: center }
  @page { size: 4in 6in; margin: 0 }
  @media print { body { margin: 0; padding: 0 } }`

/**
 * Title and content go in as they are, because content is already markup. Callers must escape the
 * texts inside it beforehand.
 */
const pageOf = (title: string, content: string) =>
  `<!doctype html><html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
  <title>${title}</title><style>${style}</style><main>${content}</main></html>`

function labelPage(db: Database, order: StoredOrder) {
  const from = findProduct(db, order.product_id ?? '')?.carrier
  const sender = from
    ? [
        from.shippo_name,
        from.shippo_street1,
        from.shippo_street2,
        `${from.shippo_city}, ${from.shippo_state} ${from.shippo_zipcode}`,
      ]
    : ['Vicinora']
  // The address is one text with " , " between its parts. "12 Elm St , Austin , TX" gives the
  // street "12 Elm St" and the town "Austin, TX".
  const [street = '', ...town] = order.shipping_address.split(' , ')
  // Empty texts yield no paragraph, so an address without a second street line leaves no gap.
  const lines = (texts: string[]) => texts.map((text) => text && `<p>${escaped(text)}</p>`).join('')
  return pageOf(
    'Shipping label',
    `<div class="label">
      <h1>${escaped(order.shipping_carrier)}</h1>
      <section><h2>From</h2>${lines(sender)}</section>
      <section class="to"><h2>Ship to</h2>${lines([order.name, street, town.join(', ')])}</section>
      <section class="code">
        <img src="${qrPicture(order.tracking_no)}" alt="The tracking number as a code" width="140" height="140">
        ${lines([order.tracking_no, order.order_no])}
      </section>
    </div>`,
  )
}

function trackingPage(db: Database, order: StoredOrder) {
  const steps = logOf(db, order).map(
    ({ update_at, order_note }) => `<li>${escaped(order_note)}<br><time>${update_at} UTC</time></li>`,
  )
  return pageOf(
    'Tracking',
    `<h1>${statusRow(ORDER_STATUS, order.order_status)?.name}</h1>
    <p>${escaped(order.shipping_carrier)} ${escaped(order.tracking_no)}</p>
    <ol reversed>${steps.join('')}</ol>`,
  )
}

/** The carrier's own site: the label of a parcel, to be printed, and where that parcel is. */
export const carrierPages: Service = {
  path,
  answer(_, response, { pathname }, { db }) {
    // A path of /carrier/label/ID/RANDOM splits into an empty first part, then carrier, label and
    // ID, which puts the order id at index 3.
    const order = findOrder(db, pathname.split('/')[3] ?? '')
    // Knowing the order id is not enough, since the random ending has to match too. An unknown
    // order and a wrong ending get the same 404.
    const draw = (order?.label_url === pathname && labelPage) || (order?.tracking_url === pathname && trackingPage)
    if (!order || !draw) throw new BadRequest('There is no such parcel.', 404)
    // The browser may load nothing but inline styles and data: images, so a picture on the label
    // shows up only as a data URL.
    response.writeHead(200, {
      'Content-Type': 'text/html; charset=utf-8',
      'Content-Security-Policy': "default-src 'none'; style-src 'unsafe-inline'; img-src data:",
      'Cache-Control': 'no-store',
    })
    response.end(draw(db, order))
  },
}
