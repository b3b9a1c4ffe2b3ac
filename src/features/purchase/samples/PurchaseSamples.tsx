import { useState } from 'react'
import { ProductThumb } from '@/features/product/ProductThumb'
import { Group } from '@/toolkit/samples/Group'
import { Row } from '@/toolkit/ui/layout/Box'
import { QuantityStepper } from '../QuantityStepper'
import { VariantChooser } from '../VariantChooser'

const variants = [
  ['Mug', 'Sand'],
  ['Mug', 'Sage'],
  ['Cup', 'Ink'],
].map(([shape = '', glaze = '']) => ({
  varient_id: shape + glaze,
  product_id: '1',
  price: '18.00',
  quantity: '4',
  fields: [
    { title: 'Shape', value: shape },
    { title: 'Glaze', value: glaze },
  ],
}))

export default function PurchaseSamples() {
  const [values, setValues] = useState<string[]>([])
  const [count, setCount] = useState(1)
  return (
    <Group title="VariantChooser, ProductThumb, QuantityStepper">
      <VariantChooser variants={variants} value={values} onChange={setValues} />
      <Row justify="between">
        <ProductThumb media={[{ uri: 'wheel.mp4', video: true }]} />
        <QuantityStepper stock={4} value={count} onChange={setCount} />
      </Row>
    </Group>
  )
}
