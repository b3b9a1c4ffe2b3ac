import type { Tables } from '../../storage/tables'
import { deliveryTables } from '../delivery/tables'

export const orderTables: Tables = {
  name: 'orders',
  after: [deliveryTables],
  steps: {
    1: `
      /* Amounts are cents. An on-demand delivery is an order of the type '4', without a product and a seller. */
      CREATE TABLE orders (
        order_id TEXT PRIMARY KEY,
        order_no TEXT NOT NULL,
        buyer_id TEXT NOT NULL REFERENCES user (user_id),
        seller_id TEXT REFERENCES user (user_id),
        product_id TEXT REFERENCES product (product_id),
        offer_id TEXT,
        create_at TEXT NOT NULL,
        order_type TEXT NOT NULL,
        order_status TEXT NOT NULL DEFAULT '1',
        quantity INTEGER NOT NULL DEFAULT 1,
        varient TEXT NOT NULL DEFAULT '',

        item_cost INTEGER NOT NULL DEFAULT 0,
        total_cost INTEGER NOT NULL DEFAULT 0,
        pay_amount INTEGER NOT NULL,
        tax TEXT NOT NULL DEFAULT '',
        tax_amount INTEGER NOT NULL DEFAULT 0,
        promocode TEXT NOT NULL DEFAULT '',
        discount_amount INTEGER NOT NULL DEFAULT 0,
        pickup_fee INTEGER NOT NULL DEFAULT 0,
        shipping_charge INTEGER NOT NULL DEFAULT 0,
        comm_type TEXT NOT NULL DEFAULT '',
        comm_per TEXT NOT NULL DEFAULT '',
        commission TEXT NOT NULL DEFAULT '',

        /* The listing's terms when it was ordered. An edit changes no order. */
        phase TEXT NOT NULL DEFAULT '',
        shipping_free TEXT NOT NULL DEFAULT '0',
        dropoff_fee INTEGER NOT NULL DEFAULT 0,

        refund_status TEXT NOT NULL DEFAULT '0',
        refund_quantity INTEGER NOT NULL DEFAULT 0,
        refund_amount INTEGER NOT NULL DEFAULT 0,
        cancelled_by TEXT,

        vendor_id TEXT REFERENCES vendor (vendor_id),
        dropoff_expire_date TEXT NOT NULL DEFAULT '',
        home_delivery TEXT NOT NULL DEFAULT '',
        home_delivery_name TEXT,
        home_delivery_location TEXT,
        home_delivery_zipcode TEXT,
        home_delivery_free TEXT,
        home_delivery_charge INTEGER,
        delivery_id TEXT,
        /* The provider's id of the means with which the seller pays a no-show fee. */
        seller_card TEXT,
        lock_extracharge TEXT NOT NULL DEFAULT '0',

        name TEXT NOT NULL DEFAULT '',
        shipping_address TEXT NOT NULL DEFAULT '',
        rate_object_id TEXT NOT NULL DEFAULT '',
        shipping_carrier TEXT NOT NULL DEFAULT '',
        shipping_title TEXT NOT NULL DEFAULT '',
        tracking_no TEXT NOT NULL DEFAULT '',
        tracking_url TEXT NOT NULL DEFAULT '',
        label_url TEXT NOT NULL DEFAULT '',
        transaction_id TEXT NOT NULL DEFAULT '',

        seller_code TEXT NOT NULL,
        buyer_code TEXT NOT NULL,
        seller_review TEXT NOT NULL DEFAULT '0',
        buyer_review TEXT NOT NULL DEFAULT '0',
        seller_tip_status TEXT NOT NULL DEFAULT '0',
        buyer_tip_status TEXT NOT NULL DEFAULT '0',
        seller_tip INTEGER NOT NULL DEFAULT 0,
        buyer_tip INTEGER NOT NULL DEFAULT 0
      );
      CREATE INDEX orders_of_buyer ON orders (buyer_id, create_at DESC);
      CREATE INDEX orders_of_seller ON orders (seller_id, create_at DESC);
      CREATE INDEX orders_of_product ON orders (product_id);

      /* Every charge that belongs to an order, see \`Purpose\`. */
      CREATE TABLE order_payment (
        payment_id TEXT PRIMARY KEY REFERENCES payment (payment_id),
        order_id TEXT NOT NULL REFERENCES orders (order_id),
        purpose TEXT NOT NULL
      );
      CREATE INDEX payment_of_order ON order_payment (order_id);

      CREATE TABLE order_log (
        order_id TEXT NOT NULL REFERENCES orders (order_id),
        /* The order as it was then. Sellers are paid by this history. */
        order_status TEXT NOT NULL,
        refund_status TEXT NOT NULL,
        refund_quantity INTEGER NOT NULL,
        seller_tip INTEGER NOT NULL,
        /* Empty for what concerns only the seller's money. The parties aren't shown such a line. */
        order_note TEXT NOT NULL,
        update_at TEXT NOT NULL
      );
      CREATE INDEX log_of_order ON order_log (order_id);

      CREATE TABLE order_refund_note (
        order_id TEXT NOT NULL REFERENCES orders (order_id),
        refund_note_buyer TEXT,
        refund_note_seller TEXT
      );
      CREATE INDEX refund_note_of_order ON order_refund_note (order_id);

      /* What a driver has charged or given back besides, and to whom. */
      CREATE TABLE order_extra_charge (
        order_id TEXT NOT NULL REFERENCES orders (order_id),
        user_id TEXT NOT NULL REFERENCES user (user_id),
        type TEXT NOT NULL,
        amount INTEGER NOT NULL,
        reject_reason TEXT NOT NULL,
        note_for_customer TEXT NOT NULL DEFAULT ''
      );
      CREATE INDEX extra_charge_of_order ON order_extra_charge (order_id);

      /* Set for a drop-off point that is a seller's own place, and so is offered to nobody else. */
      ALTER TABLE vendor ADD owner_id TEXT REFERENCES user (user_id);
    `,
  },
}
