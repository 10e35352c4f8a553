/** A scroll view that keeps the focused input above the keyboard. */
export { KeyboardAwareScrollView as KeyboardScrollView } from 'react-native-keyboard-controller';
