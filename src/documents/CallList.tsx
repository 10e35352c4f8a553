import { AppState } from 'react-native';
import type { KtDataListProps } from '@/components/list/KtDataList';
import { isOffline } from '@/core/connection';
import { isCovered } from '@/core/overlay/OverlayHost';
import { DocumentList } from './DocumentList';
import { soon } from './OpenedDocument';

/** For `listOf`: whoever waits for the next call leaves the list open. It is read again each minute, unless they are busy with it. */
export class CallList extends DocumentList {
  private isAtTop = true;
  /** What stands there while it is read by itself: otherwise a sign would come and go each minute. */
  private still?: KtDataListProps<any>;

  private timer = setInterval(() => void this.look(), 60_000);

  private async look(): Promise<void> {
    const isSeen = this.props.isActive && this.props.navigation.isFocused() && AppState.currentState !== 'background';
    if (!isSeen || !this.isAtTop || isCovered() || isOffline() || this.list.reloading) return;
    this.still = this.listProps();
    await soon(this.list.readAgain());
    this.still = undefined;
    this.forceUpdate();
  }

  override componentWillUnmount(): void {
    clearInterval(this.timer);
    super.componentWillUnmount();
  }

  override listProps(): KtDataListProps<any> {
    return this.still ?? { ...super.listProps(), onScroll: ({ nativeEvent }) => void (this.isAtTop = nativeEvent.contentOffset.y === 0) };
  }
}
