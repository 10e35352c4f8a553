import React from 'react';
import { AppState, type AppStateStatus } from 'react-native';
import { push, type PushPayload } from '@/platform/push';
import { openNotification } from './openNotification';
import { syncIosBadge } from './pushService';

/** Opens the notifications that the user presses, one after another, as long as it is mounted. Draws nothing. */
export class PushReceiver extends React.Component {
  private opening = Promise.resolve();
  private stop: (() => void)[] = [];

  private open = (payload: PushPayload): void => {
    this.opening = this.opening.then(() => openNotification(payload));
  };

  /** Removes the number on the icon when the user leaves the application, because they have seen the news. */
  private clearBadge = (state: AppStateStatus): void => {
    if (state === 'background') void syncIosBadge(0);
  };

  override componentDidMount(): void {
    const subscription = AppState.addEventListener('change', this.clearBadge);
    this.stop = [push.onOpened(this.open), () => subscription.remove()];
  }

  override componentWillUnmount(): void {
    this.stop.forEach((end) => end());
  }

  override render(): React.ReactNode {
    return null;
  }
}
