/** The browser itself scrolls to the focused input. */
export { ScrollView as KeyboardScrollView } from 'react-native';
