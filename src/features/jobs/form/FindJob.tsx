import { ScrollView, StyleSheet } from 'react-native'
import type { ScreenProps } from '@/navigation/routes'
import { useDraftGuard } from '@/navigation/useDraftGuard'
import { AppImages } from '@/toolkit/theme/images'
import { edge, radii } from '@/toolkit/theme/tokens'
import { FormBar } from '@/toolkit/ui/buttons/FormBar'
import { TextLink } from '@/toolkit/ui/buttons/TextLink'
import { Column } from '@/toolkit/ui/layout/Box'
import { Card } from '@/toolkit/ui/layout/Card'
import { HeaderBar } from '@/toolkit/ui/layout/HeaderBar'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { Heading } from '@/toolkit/ui/text/Heading'
import { Text } from '@/toolkit/ui/text/Text'

/** Why to hire here. Every new job begins with this page. */
export default function FindJob({ navigation }: ScreenProps<'FindJob'>) {
  useDraftGuard()
  const leadOn = () => navigation.navigate('JobCategory')

  return (
    <Column fill ground="page">
      <HeaderBar title="" right={<TextLink label="Skip" onPress={leadOn} />} />
      <ScrollView contentContainerStyle={styles.page}>
        <AppImage source={AppImages.jobHire} style={styles.picture} />
        <Text variant="display" align="center" accessibilityRole="header">
          Find your next hire on Vicinora
        </Text>
        <Point title="Expand your reach">Reach millions of candidates every month in our dedicated jobs feed</Point>
        <Point title="Access local candidates">Target job seekers through our mobile app and website.</Point>
        <Point title="Introductory pricing">
          Get high value with a 30-day job listing for{' '}
          <Text weight="bold" color="good">
            Free
          </Text>
        </Point>
      </ScrollView>
      <FormBar label="Next" onPress={leadOn} />
    </Column>
  )
}

const Point = ({ title, children }: { title: string; children: React.ReactNode }) => (
  <Card gap={4} pad={16}>
    <Heading>{title}</Heading>
    <Text color="secondary">{children}</Text>
  </Card>
)

const styles = StyleSheet.create({
  page: { gap: 12, padding: edge, paddingBottom: 24 },
  picture: { height: 200, borderRadius: radii.card },
})
