import { Dimensions } from 'react-native';

/** The width for which the screens were designed. */
const designWidth = 375;

/** Points of the design in points of this screen. */
export const getPt = (size: number): number => (size * Dimensions.get('window').width) / designWidth;
