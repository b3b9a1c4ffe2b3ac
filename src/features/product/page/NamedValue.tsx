import { Text } from '@/toolkit/ui/text/Text'

/** "Size : S, M, L" */
export const NamedValue = ({ name, value }: { name: string; value: string }) => (
  <Text>
    <Text weight="bold">{`${name} : `}</Text>
    {value}
  </Text>
)
