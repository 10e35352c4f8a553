import { Platform } from 'react-native';
import { config } from '@/core/config/config';

/** Only on Android, users have to agree to the privacy policy before they sign in. */
export const isAndroid = Platform.OS === 'android';

/** In a build for the app store's review, Android asks for the user's consent before anything else. */
export const isReviewedAndroid = config.APPREVIEW && isAndroid;
