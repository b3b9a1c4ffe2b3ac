import { ScrollView } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { RootNavigation } from '@/navigation/RootNavigation'
import type { ScreenProps } from '@/navigation/routes'
import { AppImages } from '@/toolkit/theme/images'
import { colors, radii } from '@/toolkit/theme/tokens'
import { AppButton } from '@/toolkit/ui/buttons/AppButton'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { AppImage } from '@/toolkit/ui/media/AppImage'
import { Text } from '@/toolkit/ui/text/Text'

const success = {
  picture: AppImages.paymentSuccess,
  title: 'Your payment is Successful',
  message: 'Thank you for your payment. An automated payment receipt will be sent to your registered email.',
  plainButton: 'Back to Home',
  mainButton: 'Print Receipt',
}

const failure = {
  picture: AppImages.paymentDenied,
  title: 'Oh No, Your Payment Failed',
  message: "Don't Worry. We'll try your payment again over the next few days.",
  plainButton: 'Back to Cart',
  mainButton: 'Update Details',
}

export default function PaymentStatus({ route, navigation }: ScreenProps<'PaymentStatus'>) {
  const status = route.params?.paymentStatus
  const { top, bottom } = useSafeAreaInsets()
  const { picture, title, message, plainButton, mainButton } = status === 'success' ? success : failure
  const leave = () => (status === 'success' ? RootNavigation.goHome() : navigation.goBack())

  return (
    <ScrollView
      style={{ backgroundColor: colors.surface }}
      contentContainerStyle={{ flexGrow: 1, justifyContent: 'center', paddingTop: top, paddingBottom: bottom }}
    >
      <Column pad={16} gap={24}>
        <AppImage source={picture} style={{ aspectRatio: 1.6, borderRadius: radii.card }} />
        <Column gap={8} padX={16}>
          <Text variant="header" align="center" accessibilityRole="header">
            {title}
          </Text>
          <Text color="secondary" align="center">
            {message}
          </Text>
          {status === 'denied' && (
            <Text color="secondary" align="center">
              To keep vicinora premium you may need to update your payment Details.
            </Text>
          )}
        </Column>
        <Row gap={12}>
          <AppButton fill kind="secondary" label={plainButton} onPress={leave} />
          <AppButton fill label={mainButton} onPress={leave} />
        </Row>
      </Column>
    </ScrollView>
  )
}
