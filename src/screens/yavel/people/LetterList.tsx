import React from 'react';
import { RefreshControl, SectionList, type SectionListProps, StyleSheet, Text, View, type ViewToken } from 'react-native';
import type { Person } from '@/api/yavelFriend';
import type { ListPhase } from '@/components/list/ListLoader';
import { SafeBottom } from '@/components/base/SafeBottom';
import { PhaseView } from '@/components/list/PhaseView';
import { SettledCell, SettledRows } from '@/components/list/SettledRows';
import { useWindowSize } from '@/components/list/useWindowSize';
import { role, textOn, yavelColor } from '@/components/theme';
import { personId, type Section } from './people';

interface Props {
  sections: Section[];
  renderItem: (person: Person) => React.ReactElement;
  phase: ListPhase;
  header?: React.ReactElement;
  footer?: React.ReactElement | null;
  refreshing?: boolean;
  onRefresh?: () => void;
  onEndReached?: () => void;
  /** Loads the people up to a letter, if they come page by page. */
  onSought?: (letter: string) => Promise<void>;
}

const letters = Array.from({ length: 26 }, (_letter, index) => String.fromCharCode(65 + index));

const PeopleList = (props: SectionListProps<Person, Section> & { ref: React.Ref<SectionList<Person, Section>> }): React.ReactNode => (
  // A section has a head and a foot, which count as rows.
  <SettledRows keys={props.sections.flatMap(({ sortKey, data }) => [sortKey, ...data.map(personId), sortKey])}>
    <SectionList
      CellRendererComponent={SettledCell}
      keyboardShouldPersistTaps="handled"
      windowSize={useWindowSize(props.sections.length > 0)}
      {...props}
    />
  </SettledRows>
);

/** People grouped by their initial letters, with an index at the edge. A press on a letter leads to its people. */
export class LetterList extends React.Component<Props, { current: string }> {
  override state = { current: '' };
  private list = React.createRef<SectionList<Person, Section>>();

  private box = React.createRef<View>();
  /** The row of the first person under each letter, if it is drawn. */
  private firsts = new Map<string, View | null>();
  private headHeight = 0;
  private offset = 0;

  private target = '';
  private nextStep?: ReturnType<typeof setTimeout>;

  override componentWillUnmount(): void {
    this.stay();
  }

  private seek = async (letter: string): Promise<void> => {
    this.stay();
    await this.props.onSought?.(letter);
    // Waits until the people who were just loaded are drawn.
    this.setState({}, () => this.jump(letter));
  };

  private jump = (letter: string): void => {
    this.stay();
    const sectionIndex = this.props.sections.findIndex(({ sortKey }) => sortKey.toUpperCase() === letter);
    if (sectionIndex < 0) return;
    this.target = letter;
    this.setState({ current: letter });
    this.settle(letter);
    // Scrolls to the first person, not to the header: browsers don't tell the place of a header that sticks to the top.
    this.list.current?.scrollToLocation({ sectionIndex, itemIndex: 1, viewPosition: 0, animated: false });
  };

  /** Corrects the place of a letter, as the list only guesses the heights of undrawn rows. Gives up at the end of the list. */
  private settle(letter: string, before?: number): void {
    this.nextStep = setTimeout(() => {
      if (this.offset === before) return;
      this.firsts.get(letter)?.measureInWindow((_x, place) =>
        this.box.current?.measureInWindow((_left, top) => {
          const distance = place - top - this.headHeight;
          if (Math.abs(distance) < 2) return;
          this.settle(letter, this.offset);
          this.list.current?.getScrollResponder()?.scrollTo({ y: this.offset + distance, animated: false });
        }),
      );
    }, 100);
  }

  /** A letter that was never drawn has no place yet. Scrolls to the end of the drawn rows, which draws more, until the letter is found. */
  private approach = (): void => {
    this.stay();
    this.list.current?.getScrollResponder()?.scrollToEnd({ animated: false });
    this.nextStep = setTimeout(() => this.jump(this.target), 50);
  };

  private stay = (): void => clearTimeout(this.nextStep);

  // The list only accepts one function here for its whole life.
  private onViewed = ({ viewableItems: [first] }: { viewableItems: ViewToken[] }): void => {
    const section = first?.section as Section | undefined;
    if (section) this.setState({ current: section.sortKey.toUpperCase() });
  };

  private renderIndex(): React.ReactNode {
    return (
      <View style={styles.index} pointerEvents="box-none">
        {letters.map((letter) => (
          <Text
            key={letter}
            accessibilityRole="button"
            accessibilityLabel={`跳到${letter}`}
            onPress={() => void this.seek(letter)}
            style={[styles.letter, letter === this.state.current && styles.active]}
          >
            {letter}
          </Text>
        ))}
      </View>
    );
  }

  override render(): React.ReactNode {
    const { sections, renderItem, phase, header, footer, refreshing = false, onRefresh, onEndReached } = this.props;
    const hasLetters = sections.some(({ sortKey }) => sortKey);
    return (
      <View ref={this.box} style={styles.box}>
        <PeopleList
          ref={this.list}
          sections={sections}
          keyExtractor={personId}
          renderItem={({ item, index, section: { sortKey } }) =>
            index ? renderItem(item) : <View ref={(first) => void this.firsts.set(sortKey.toUpperCase(), first)}>{renderItem(item)}</View>
          }
          renderSectionHeader={({ section: { sortKey } }) =>
            sortKey ? (
              <Text onLayout={({ nativeEvent }) => void (this.headHeight = nativeEvent.layout.height)} style={styles.section}>
                {sortKey}
              </Text>
            ) : null
          }
          ListHeaderComponent={header}
          ListFooterComponent={
            <>
              {footer}
              <SafeBottom />
            </>
          }
          ListEmptyComponent={<PhaseView phase={phase} />}
          stickySectionHeadersEnabled
          keyboardShouldPersistTaps="handled"
          refreshControl={
            onRefresh && <RefreshControl refreshing={refreshing} onRefresh={onRefresh} colors={[role.action]} tintColor={role.action} />
          }
          onEndReached={onEndReached}
          onEndReachedThreshold={0.1}
          // A letter far down is only reached over all rows before it, so many rows are drawn at once.
          maxToRenderPerBatch={50}
          onViewableItemsChanged={this.onViewed}
          onScrollToIndexFailed={this.approach}
          onScrollBeginDrag={this.stay}
          onScroll={({ nativeEvent }) => void (this.offset = nativeEvent.contentOffset.y)}
        />
        {hasLetters && this.renderIndex()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  box: { flex: 1 },
  section: { paddingHorizontal: 16, paddingVertical: 4, fontSize: 14, color: role.quiet, backgroundColor: role.page },
  index: { position: 'absolute', right: 0, top: 0, bottom: 0, justifyContent: 'center' },
  letter: { width: 24, fontSize: 12, lineHeight: 16, textAlign: 'center', color: role.quiet },
  active: { borderRadius: 12, overflow: 'hidden', color: textOn(yavelColor.main), backgroundColor: yavelColor.main },
});
