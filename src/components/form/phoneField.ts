import { Platform } from 'react-native';
import type { FieldSettings, FormField } from './formField';

/** On iOS the keypad for phones lacks hyphens and brackets. */
const keyboardType = Platform.OS === 'ios' ? 'numbers-and-punctuation' : 'phone-pad';

/** For phone numbers that may be landlines: 0571-88886666. */
export const phoneField = <Name extends string>(title: string, name: Name, more: FieldSettings = {}) =>
  ({ type: 'input', title, name, attr: { keyboardType, ...more } }) satisfies FormField;
