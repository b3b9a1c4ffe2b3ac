import { Text, type TextProps } from './Text'

/** Names a section, for the eye and for screen readers. */
export const Heading = (props: TextProps) => <Text variant="heading" accessibilityRole="header" {...props} />
