import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { Lines, type Place } from '@/components/base/Lines';
import { Touch } from '@/components/base/Touch';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { SwipeRow } from '@/components/list/SwipeRow';
import { waitFor } from '@/components/overlay/waitFor';
import { role } from '@/components/theme';
import type { Asked } from '@/documents/ask';
import { ItemDialog } from './ItemDialog';
import { ItemView } from './ItemView';
import { type Item, type Lists, type Section, withItem } from './sections';

/** The values of a report. */
export interface ReportDraft {
  period?: Choice;
  lists: Lists;
}

interface Props extends Asked<ReportDraft> {
  title: string;
  sections: Section[];
  /** Reads the days or weeks for which a report can be written. */
  offered: () => Promise<Choice[]>;
  /** The report that is changed. Its day or week stays. */
  given?: ReportDraft;
}

interface State extends Pick<ReportDraft, 'lists'> {
  /** The item that is entered or changed. */
  entered?: { section: Section; place?: number };
}

type OnItem = (section: Section, place?: number) => void;

/** A heading with its items. A press changes an item. A swipe to the left shows the button to delete it. */
const SectionItems = React.memo(function SectionItems(props: { section: Section; items: Item[]; onEnter: OnItem; onRemove: OnItem }) {
  const { section, items, onEnter, onRemove } = props;
  const draw = React.useCallback(
    (item: Item, place: Place) => (
      <SwipeRow onDelete={() => onRemove(section, place.index)}>
        <Touch accessibilityRole="button" accessibilityHint="修改" onPress={() => onEnter(section, place.index)} style={styles.item}>
          <ItemView section={section} item={item} />
        </Touch>
      </SwipeRow>
    ),
    [section, onEnter, onRemove],
  );
  return (
    <View style={styles.section}>
      <Touch accessibilityRole="button" accessibilityLabel={`添加${section.title}`} onPress={() => onEnter(section)} style={styles.head}>
        <Text style={styles.title}>{section.title}</Text>
        <Icon name="add" style={styles.add} />
      </Touch>
      <Lines lines={items} draw={draw} />
    </View>
  );
});

const none: Item[] = [];

/** Asks for a report: its day or week, and the items under each heading. */
export class ReportDialog extends React.Component<Props, State> {
  override state: State = { lists: this.props.given?.lists ?? {} };
  private start = this.state.lists;
  private form: KtDialogPageList<{ period?: Choice }> | null = null;

  private period: FormField<{ period?: Choice }> = {
    type: 'select',
    title: '汇报日期',
    name: 'period',
    isMarked: true,
    disabled: Boolean(this.props.given),
    attr: { list: this.props.offered, showSearchBar: false, emptyText: '没有可以填写的日期' },
  };

  override componentDidMount(): void {
    if (this.props.given) return;
    void waitFor('数据加载中...', async () => {
      const last = (await this.props.offered()).at(-1);
      if (last) this.form?.set({ period: last });
    });
  }

  private enter: OnItem = (section, place) => this.setState({ entered: { section, place } });

  private endEntering = (): void => this.setState({ entered: undefined });

  private itemsOf = ({ list }: Section): Item[] => this.state.lists[list] ?? none;

  private change(section: Section, items: Item[]): void {
    this.setState(({ lists }) => ({ lists: { ...lists, [section.list]: items } }));
  }

  private remove: OnItem = (section, place) =>
    this.change(
      section,
      this.itemsOf(section).filter((_item, index) => index !== place),
    );

  private submit = (): void => this.props.onSubmit({ period: this.form?.values.period, lists: this.state.lists });

  override render(): React.ReactNode {
    const { title, sections, given, close } = this.props;
    const { lists, entered } = this.state;
    return (
      <>
        <KtDialog title={title} holds={lists !== this.start} close={close} onSubmit={this.submit}>
          <KtDialogPageList<{ period?: Choice }>
            ref={(form) => void (this.form = form)}
            list={[this.period]}
            itemValue={{ period: given?.period }}
          />
          {sections.map((section) => (
            <SectionItems key={section.list} section={section} items={this.itemsOf(section)} onEnter={this.enter} onRemove={this.remove} />
          ))}
          {Object.values(lists).some((items) => items?.length) && <Text style={styles.hint}>点击可修改，左滑可删除</Text>}
        </KtDialog>
        {entered && (
          <ItemDialog
            section={entered.section}
            item={entered.place === undefined ? undefined : this.itemsOf(entered.section)[entered.place]}
            onItem={(item) => this.change(entered.section, withItem(entered.section, this.itemsOf(entered.section), item, entered.place))}
            close={this.endEntering}
          />
        )}
      </>
    );
  }
}

const styles = StyleSheet.create({
  section: { marginTop: 8, backgroundColor: role.surface },
  head: { minHeight: 48, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 12 },
  title: { flex: 1, fontSize: 16, fontWeight: '600', color: role.ink },
  add: { fontSize: 20, color: role.action },
  item: { backgroundColor: role.surface, borderTopWidth: 1, borderColor: role.line },
  hint: { marginTop: 12, fontSize: 12, textAlign: 'center', color: role.quiet },
});
