import { AppState, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';

/** As close to the newest message, a conversation follows when others come. */
export const followed = 40;

/**
 * Calls `read` when something new has come and the user sees it. While they read further up, under another page, or while the phone is in
 * their pocket, it stays unread.
 */
export class NewestInView {
  private isNear = true;

  constructor(
    private isFocused: () => boolean,
    private read: () => void,
  ) {}

  get isSeen(): boolean {
    return this.isNear && AppState.currentState !== 'background' && this.isFocused();
  }

  /** Has to be called when something has come. */
  look = (): void => {
    if (this.isSeen) this.read();
  };

  onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>): void => {
    const wasNear = this.isNear;
    this.isNear = nativeEvent.contentOffset.y <= followed;
    if (!wasNear) this.look();
  };

  /** Also looks when the user comes back to the application. Returns a function that ends this. */
  start(): () => void {
    const subscription = AppState.addEventListener('change', this.look);
    return () => subscription.remove();
  }
}
