import type { ScreenProps } from '@/navigation/routes'
import { mostTags } from '@/toolkit/rules/tags'
import { checkEmojiForDescribeText } from '@/toolkit/rules/validators'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { LimitedTagField } from '@/toolkit/ui/fields/LimitedTagField'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column } from '@/toolkit/ui/layout/Box'
import { Heading } from '@/toolkit/ui/text/Heading'
import { ListingStep } from '../ListingStep'
import { isAskedFor, isMissing } from '../rules/attributes'
import { asksForCondition, descriptionRules, longestDescription } from '../rules/itemRules'
import { useStepForm } from '../useStepForm'
import { AttributeField } from './AttributeField'
import { ConditionField } from './ConditionField'

/** Condition, description, tags and the attributes of the category. */
export default function DescriptionStep({ navigation }: ScreenProps<'addDetail3'>) {
  const form = useStepForm(descriptionRules)
  const { category, productAttributes } = form.values
  const attributes = category?.cat_attibute.filter(isAskedFor) ?? []
  const { error } = form.field('productAttributes')
  const missing = attributes.find((attribute) => isMissing(attribute, productAttributes))

  return (
    <ListingStep title="Item Description">
      <KeyboardPage
        gap={24}
        footer={<FormBar label="Next" onPress={form.checked(() => navigation.navigate('addDetail5'))} />}
      >
        {asksForCondition({ category }) && <ConditionField error={form.field('productCondition').error} />}
        <TextField
          label="Description"
          placeholder="Describe what you are selling (Optional)"
          multiline
          lines={5}
          maxLength={longestDescription}
          clearButtonMode="while-editing"
          filter={checkEmojiForDescribeText}
          {...form.field('productDescribe')}
        />
        <LimitedTagField
          label="Tags"
          placeholder="Tag"
          help={`Use for better reach. ( Max ${mostTags} )`}
          {...form.field('product_tags')}
        />
        {attributes.length > 0 && (
          <Column gap={12}>
            <Heading>Attributes</Heading>
            {attributes.map((attribute) => (
              <AttributeField
                key={attribute.filter_id}
                attribute={attribute}
                error={attribute === missing ? error : undefined}
              />
            ))}
          </Column>
        )}
      </KeyboardPage>
    </ListingStep>
  )
}
