import { AppImage } from '@/toolkit/components/AppImage'
import { AppImages } from '@/toolkit/images'

export const Logo = () => (
  <AppImage
    source={AppImages.newLogo1}
    fit="contain"
    label="Vicinora"
    style={{ width: 138, height: 32, backgroundColor: 'transparent' }}
  />
)
