import React from 'react';
import { type HostInstance, ScrollView, type ScrollViewProps } from 'react-native';
import { isTyping, watchKeyboard } from './keyboard';
import { Revealing, Scrolled } from './scrolled';

/** The types of ScrollView leave out `getInnerViewRef`, which gives the view around the rows. */
type Scroller = ScrollView & HostInstance & { getInnerViewRef: () => HostInstance | null };

/** Room between a field and the edge of the visible part. */
const margin = 12;

const edgesOf = (view: HostInstance): Promise<{ top: number; bottom: number }> =>
  new Promise((tell) => view.measureInWindow((_x, top, _width, height) => tell({ top, bottom: top + height })));

/** Scrolls to the field that the user has entered, also when the keyboard then leaves less room for it, and to what `Revealing` is given. */
export class KeyboardScrollView extends React.Component<ScrollViewProps> {
  private view = React.createRef<ScrollView>();
  private field?: HostInstance;
  private followers = new Set<() => void>();
  private height = Infinity;
  private isClosed = false;
  private stopWatching?: () => void;

  override componentDidMount(): void {
    this.stopWatching = watchKeyboard((isShown) => {
      this.isClosed = !isShown;
      if (isShown) void this.reveal();
    });
  }

  override componentWillUnmount(): void {
    this.stopWatching?.();
  }

  private enter: ScrollViewProps['onFocus'] = ({ target }) => {
    this.field = isTyping() ? target : undefined;
    // In browsers, a field with autoFocus gets the focus before it can be measured.
    queueMicrotask(() => void this.reveal());
  };

  private reveal = async (field = this.field): Promise<void> => {
    const view = this.view.current as Scroller | null;
    const rows = view?.getInnerViewRef();
    if (!view || !rows || !field) return;
    const [seen, start, shown] = await Promise.all([view, rows, field].map(edgesOf));
    const above = shown!.top - margin - seen!.top;
    // If a field is higher than the view, its top is shown.
    const hidden = above < 0 ? above : Math.max(0, Math.min(shown!.bottom + margin - seen!.bottom, above));
    // A field that was entered isn't above the visible part, but its text may begin there.
    if (hidden > 0 || (hidden < 0 && field !== this.field)) view.scrollTo({ y: seen!.top - start!.top + hidden, animated: false });
  };

  /**
   * The keyboard has opened, or a higher one. Once it closes, the user reads on where they are: on Android the field keeps the focus, and the
   * bar below makes the view lower once more, as it leaves room for the phone's own buttons again.
   */
  private resize: ScrollViewProps['onLayout'] = ({ nativeEvent }) => {
    const { height } = nativeEvent.layout;
    if (height < this.height && !this.isClosed) void this.reveal();
    this.height = height;
  };

  override render(): React.ReactNode {
    return (
      <Scrolled value={this.followers}>
        <Revealing value={this.reveal}>
          <ScrollView
            keyboardShouldPersistTaps="handled"
            {...this.props}
            ref={this.view}
            scrollEventThrottle={50}
            onScroll={() => this.followers.forEach((look) => look())}
            onFocus={this.enter}
            onBlur={() => (this.field = undefined)}
            onLayout={this.resize}
          />
        </Revealing>
      </Scrolled>
    );
  }
}
