import { Keyboard, Platform, TextInput } from 'react-native';

/** Called when the user presses something other than an input: closes the keyboard. */
export const leaveInput: (() => void) | undefined = Keyboard.dismiss;

/** Closes an open keyboard before something opens above the screens. Without one, the field keeps the focus: a scanner types into it. */
export function closeKeyboard(): void {
  if (Keyboard.isVisible()) Keyboard.dismiss();
}

/** Whether an input has the focus. */
export const isTyping = (): boolean => Boolean(TextInput.State.currentlyFocusedInput());

/** Calls `tell` when the keyboard opens or closes, until the returned function is called. */
export function watchKeyboard(tell: (isShown: boolean) => void): () => void {
  const [show, hide] =
    Platform.OS === 'android' ? (['keyboardDidShow', 'keyboardDidHide'] as const) : (['keyboardWillShow', 'keyboardWillHide'] as const);
  const listeners = [Keyboard.addListener(show, () => tell(true)), Keyboard.addListener(hide, () => tell(false))];
  return () => listeners.forEach((listener) => listener.remove());
}
