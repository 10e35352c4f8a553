import { AppState } from 'react-native';
import type { KtDataListProps } from '@/components/list/KtDataList';
import type { ListLoader, ListSource } from '@/components/list/ListLoader';
import { isOffline } from '@/core/connection';
import { isCovered } from '@/core/overlay/OverlayHost';
import { tellUnread } from '@/core/overlay/unread';
import { DocumentList } from './DocumentList';
import { soon } from './OpenedDocument';

/** For `listOf`: whoever waits for the next call leaves the list open. It is read again each minute, unless they are busy with it. */
export class CallList extends DocumentList {
  /** Also a finger's breadth below it: a list that was only touched would stay as it is, and nobody would know. */
  private isAtTop = true;
  /** What stands there while it is read by itself: otherwise a sign would come and go each minute. */
  private still?: KtDataListProps<any>;
  /** The last reading has failed, which the user was told. */
  private isRetry = false;

  private timer = setInterval(() => void this.look(), 60_000);

  private async look(): Promise<void> {
    const isSeen = this.props.isActive && this.props.navigation.isFocused() && AppState.currentState !== 'background';
    if (!isSeen || !this.isAtTop || isCovered() || isOffline() || this.list.reloading) return;
    this.still = this.listProps();
    this.isRetry = this.list.phase === 'error';
    await soon(this.list.readAgain().finally(() => void (this.isRetry = false)));
    this.still = undefined;
    this.forceUpdate();
  }

  protected override createList(source: ListSource<any>): ListLoader<any> {
    return super.createList({ ...source, onError: (reason) => (this.isRetry ? undefined : tellUnread(reason)) });
  }

  /** Each tab is searched for itself: whoever has looked up a line among past deliveries still sees all calls. */
  protected override takeSearch(): boolean {
    return false;
  }

  override componentWillUnmount(): void {
    clearInterval(this.timer);
    super.componentWillUnmount();
  }

  override listProps(): KtDataListProps<any> {
    const { isAnswered, rows } = this.list;
    // The user may search meanwhile.
    if (isAnswered && this.still?.data === rows) return this.still;
    return { ...super.listProps(), onScroll: ({ nativeEvent }) => void (this.isAtTop = nativeEvent.contentOffset.y < 40) };
  }
}
