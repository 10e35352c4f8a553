import { Platform } from 'react-native';
import { config } from '@/core/config/config';

/** Only here users have to agree to the privacy policy before they sign in. */
export const isAndroid = Platform.OS === 'android';

/** The app store's reviewers see Android's consent questions before anything else. */
export const isReviewedAndroid = config.APPREVIEW && isAndroid;
