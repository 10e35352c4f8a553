import React from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, ScrollView, StyleSheet, Text, View } from 'react-native';
import { snapping } from '@/platform/snapping';
import { dropTyped, holdTyped } from '../base/typed';
import { role } from '../theme';

const rowHeight = 44;
const shownRows = 5;

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

interface Props {
  items: string[];
  index: number;
  /** What is chosen here, for screen readers. */
  label: string;
  onChange: (index: number) => void;
}

/** One column that turns to whole rows. Several of them make a picker of dates or times. */
export class Wheel extends React.Component<Props> {
  private view = React.createRef<ScrollView>();
  private pause?: ReturnType<typeof setTimeout>;
  private settled = this.props.index;
  /** Whether a finger turns the wheel. Otherwise it turns by itself to the current choice. */
  private isTurned = false;

  override componentDidMount(): void {
    this.pause = setTimeout(() => this.turnTo(this.props.index, false), 0);
  }

  override componentDidUpdate(): void {
    if (this.props.index === this.settled) return;
    this.settled = this.props.index;
    this.turnTo(this.settled, true);
  }

  override componentWillUnmount(): void {
    clearTimeout(this.pause);
    dropTyped(this);
  }

  private turnTo(index: number, animated: boolean): void {
    this.isTurned = false;
    dropTyped(this);
    this.view.current?.scrollTo({ y: index * rowHeight, animated });
  }

  private settle = (offset: number): boolean => {
    dropTyped(this);
    const last = this.props.items.length - 1;
    const index = Math.max(0, Math.min(last, Math.round(offset / rowHeight)));
    if (index === this.settled) return false;
    this.settled = index;
    this.props.onChange(index);
    return true;
  };

  /** The user may confirm while the wheel still turns: then the value that it shows counts. */
  private scrolled = (event: ScrollEvent): void => {
    const offset = event.nativeEvent.contentOffset.y;
    if (this.isTurned) holdTyped(this, () => this.settle(offset));
    if (snapping.reportsEnd) return;
    // Browsers don't report the end of the movement: there the wheel settles after a pause in scrolling.
    clearTimeout(this.pause);
    this.pause = setTimeout(() => this.settle(offset), 120);
  };

  private released = (event: ScrollEvent): void => {
    if (!event.nativeEvent.velocity?.y) this.settle(event.nativeEvent.contentOffset.y);
  };

  override render(): React.ReactNode {
    const { items, index, label } = this.props;
    return (
      // Years need a wider column than days.
      <View
        style={[styles.wheel, { flex: items[0]?.length }]}
        accessibilityRole="adjustable"
        accessibilityLabel={label}
        aria-valuetext={items[index]}
      >
        <View pointerEvents="none" style={styles.window} />
        <ScrollView
          keyboardShouldPersistTaps="handled"
          ref={this.view}
          showsVerticalScrollIndicator={false}
          nestedScrollEnabled
          snapToInterval={rowHeight}
          decelerationRate="fast"
          scrollEventThrottle={16}
          style={snapping.list}
          onTouchStart={() => void (this.isTurned = true)}
          onScroll={this.scrolled}
          onMomentumScrollEnd={(event) => this.settle(event.nativeEvent.contentOffset.y)}
          onScrollEndDrag={this.released}
          contentContainerStyle={styles.content}
        >
          {items.map((item, row) => (
            // A wheel turns by rows of a fixed height, so it ignores the phone's text size.
            <Text
              key={item}
              allowFontScaling={false}
              onPress={() => this.props.onChange(row)}
              style={[styles.row, snapping.row, row === index && styles.chosen]}
            >
              {item}
            </Text>
          ))}
        </ScrollView>
      </View>
    );
  }
}

const margin = rowHeight * Math.floor(shownRows / 2);
const styles = StyleSheet.create({
  wheel: { height: rowHeight * shownRows },
  window: { position: 'absolute', left: 3, right: 3, top: margin, height: rowHeight, borderRadius: 8, backgroundColor: role.page },
  content: { paddingVertical: margin },
  row: { height: rowHeight, fontSize: 16, lineHeight: rowHeight, textAlign: 'center', color: role.quiet },
  chosen: { fontSize: 18, fontWeight: '600', color: role.action },
});
