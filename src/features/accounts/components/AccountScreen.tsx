import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { AppImages } from '@/toolkit/theme/images'
import { edge } from '@/toolkit/theme/tokens'
import { BackButton } from '@/toolkit/ui/buttons/BackButton'
import { IconButton } from '@/toolkit/ui/buttons/IconButton'
import { KeyboardPage } from '@/toolkit/ui/keyboard/KeyboardPage'
import { Column, Row } from '@/toolkit/ui/layout/Box'
import { AppImage, type PictureSource } from '@/toolkit/ui/media/AppImage'
import { Text } from '@/toolkit/ui/text/Text'
import { UnseenHeading } from '@/toolkit/ui/text/UnseenHeading'
import { Logo } from './Logo'

interface Props {
  title: string
  /** Only screen readers hear the title, where the page says enough without it. */
  hidesTitle?: boolean
  /** Short instructions below the title. */
  intro?: ReactNode
  /** Shows a close button instead of the back button. */
  onClose?: () => void
  /** The picture behind the page. Null for none. */
  backdrop?: PictureSource
  account?: string
  children: ReactNode
}

/** The layout of all screens for logging in, signing up and changing a password. */
export function AccountScreen({
  title,
  hidesTitle,
  intro,
  onClose,
  backdrop = AppImages.loginbackground1,
  account,
  children,
}: Props) {
  const { top } = useSafeAreaInsets()
  return (
    <Column fill ground="surface" style={{ paddingTop: top }}>
      {backdrop && <AppImage source={backdrop} bare style={StyleSheet.absoluteFill} />}
      <Row justify="center" style={{ height: 56 }}>
        <Logo />
        <Row justify={onClose ? 'end' : 'start'} padX={edge} style={StyleSheet.absoluteFill} pointerEvents="box-none">
          {onClose ? (
            <IconButton icon="x" size={24} label="Close" color="placeholder" onPress={onClose} />
          ) : (
            <BackButton />
          )}
        </Row>
      </Row>
      <KeyboardPage gap={16} account={account}>
        {hidesTitle ? (
          <UnseenHeading title={title} />
        ) : (
          <Column gap={8} padY={8}>
            <Text variant="display" accessibilityRole="header">
              {title}
            </Text>
            {intro ? <Text color="secondary">{intro}</Text> : null}
          </Column>
        )}
        {children}
      </KeyboardPage>
    </Column>
  )
}
