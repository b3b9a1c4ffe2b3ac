import { useAppSelector } from '@/core/store/hooks'
import type { ScreenProps } from '@/navigation/routes'
import { mostTags } from '@/toolkit/rules/tags'
import { checkEmojiForDescribeText } from '@/toolkit/rules/validators'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { JoinedTagsField } from '@/toolkit/ui/fields/JoinedTagsField'
import { TextField } from '@/toolkit/ui/fields/TextField'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column } from '@/toolkit/ui/layout/Box'
import { Heading } from '@/toolkit/ui/text/Heading'
import { useDraftChecks } from '../frame/useChecks'
import { useDraftField } from '../frame/useDraftField'
import { ListingStep } from '../ListingStep'
import { isAskedFor } from '../rules/attributes'
import { asksForCondition, attributeField, descriptionRules, longestDescription } from '../rules/itemRules'
import { AttributeField } from './AttributeField'
import { ConditionField } from './ConditionField'

/** Condition, description, tags and the attributes of the category. */
export default function DescriptionStep({ navigation }: ScreenProps<'addDetail3'>) {
  const category = useAppSelector((state) => state.addProduct.category)
  const attributes = category?.cat_attibute.filter(isAskedFor) ?? []
  const checks = useDraftChecks(descriptionRules, () => navigation.navigate('addDetail5'))

  return (
    <ListingStep title="Item Description">
      <KeyboardPage gap={24} footer={<FormBar label="Next" onPress={checks.submit} />}>
        {asksForCondition({ category }) && <ConditionField error={checks.errorOf('productCondition')} />}
        <Description />
        <TagsHandler />
        {attributes.length > 0 && (
          <Column gap={12}>
            <Heading>Attributes</Heading>
            {attributes.map((attribute) => (
              <AttributeField
                key={attribute.filter_id}
                attribute={attribute}
                error={checks.errorOf(attributeField(attribute.filter_id))}
              />
            ))}
          </Column>
        )}
      </KeyboardPage>
    </ListingStep>
  )
}

function Description() {
  const description = useDraftField('productDescribe')
  return (
    <TextField
      label="Description"
      placeholder="Describe what you are selling (Optional)"
      multiline
      lines={5}
      maxLength={longestDescription}
      clearButtonMode="while-editing"
      filter={checkEmojiForDescribeText}
      {...description}
    />
  )
}

function TagsHandler() {
  const tags = useDraftField('product_tags')
  return <JoinedTagsField label="Tags" placeholder="Tag" help={`Use for better reach. ( Max ${mostTags} )`} {...tags} />
}
