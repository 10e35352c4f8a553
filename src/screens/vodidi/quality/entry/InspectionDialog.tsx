import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ItemReading } from '@/api/records/quality/inspectionItems';
import { Button } from '@/components/base/Button';
import { FailedMark } from '@/components/base/FailedMark';
import { LineInput } from '@/components/base/LineInput';
import { Lines, type Place } from '@/components/base/Lines';
import { Touch } from '@/components/base/Touch';
import { KtTextList } from '@/components/card/KtTextList';
import type { FormField, FormValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { telling } from '@/components/form/LinesForm';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import { waitFor } from '@/components/overlay/waitFor';
import { showPicker } from '@/components/picker/showPicker';
import { role } from '@/components/theme';
import { catchSecondTap } from '@/core/overlay/OverlayHost';
import { type Amount, isKnown } from '@/core/unit/money';
import type { Asked } from '@/documents/ask';
import { ReadLeft } from '@/documents/changes';
import { type GoodsForm, goodsFields, type InspectedGoods, inspectedPart } from './inspectedGoods';
import { type InspectedRow, InspectionDraft, type InspectionRules, type InspectionStart, type ItemKind } from './InspectionDraft';
import { ResultTables } from './ResultTables';

/** The goods that are inspected, and their standard. */
export interface ToInspect extends InspectionStart {
  /** Undefined if the inspector only enters readings. */
  goods?: InspectedGoods;
}

/** The result of an inspection. */
export interface Inspection {
  judgment: string;
  readings: ItemReading[];
  quantity?: number;
  batchNo?: string;
  /** The values of the rows in `choice`. */
  chosen: FormValues;
}

export interface InspectionProps extends Asked<Inspection> {
  title?: string;
  rules: InspectionRules;
  given?: ToInspect;
  /** Set if the goods are chosen in this dialog. `find` reads them by the values of the rows, or returns undefined if some are missing. */
  choice?: { rows: FormField[]; find: (values: FormValues) => Promise<ToInspect> | undefined };
}

interface State {
  given?: ToInspect;
  /** The readings. Other goods get a new draft and new forms, so that they don't take over these readings. */
  draft?: InspectionDraft;
  /** The values of the form above the readings, when other goods were chosen. */
  entered?: GoodsForm;
  turn: number;
}

const nothing: InspectedRow[] = [];

const keyOf = (chosen: FormValues): string =>
  Object.values(chosen)
    .map((choice) => String(choice?.value))
    .join('|');

const titles: Record<ItemKind, string> = { measured: '定量检验', chosen: '定性检验' };

/** Asks for the readings of an inspection, and for the judgment. */
export class InspectionDialog extends React.Component<InspectionProps, State> {
  private turn = 0;
  override state: State = this.begin(this.props.given);
  private choiceForm: KtDialogPageList | null = null;
  private goodsForm: KtDialogPageList<GoodsForm> | null = null;
  private judgmentForm: KtDialogPageList<{ judgment?: Choice }> | null = null;
  /** The values by which the shown goods were found. */
  private found?: FormValues;
  /** The entries for goods that were chosen before: another choice may have been a mistake. */
  private begun = new Map<string, State>();

  private begin(given?: ToInspect): State {
    return { given, draft: given && new InspectionDraft(this.props.rules, given), entered: undefined, turn: ++this.turn };
  }

  /** Reads the chosen goods. If others were chosen in the meantime, the answer is ignored. */
  private choose = async (values: FormValues): Promise<void> => {
    // Goods that come back with their warehouse are told after it.
    if (this.found && keyOf(values) === keyOf(this.found)) return;
    if (this.found) this.begun.set(keyOf(this.found), { ...this.state, entered: this.goodsForm?.values });
    const before = this.begun.get(keyOf(values));
    this.found = before && values;
    this.setState(before ?? this.begin());
    if (before) return;
    const found = this.props.choice?.find(values);
    if (!found) return;
    await waitFor('正在加载中...', async () => {
      const given = await found;
      if (this.choiceForm?.values !== values) return;
      this.found = values;
      this.setState(this.begin(given));
    });
  };

  /** Shows the quantity that waits, unless other goods were chosen in the meantime. */
  private showWaiting(waiting: Amount, readIn: number): void {
    const { given, turn } = this.state;
    if (!given?.goods || !isKnown(waiting) || readIn !== turn) return;
    this.setState({ given: { ...given, goods: { ...given.goods, waiting } } });
    this.goodsForm?.set({ waitTestNum: waiting });
  }

  /** Changes the draft, and shows it with its judgment. */
  private follow(change: (draft: InspectionDraft) => void): void {
    const { draft } = this.state;
    if (!draft) return;
    telling(() => change(draft));
    this.judgmentForm?.set({ judgment: draft.judgment });
    this.forceUpdate();
  }

  /** Adds a set of readings. A second tap is ignored: it would add another set, or complain about empty fields. */
  private add(draft: InspectionDraft, kind: ItemKind): void {
    this.follow(() => draft.add(kind));
    catchSecondTap(Date.now());
  }

  private submit = (): void => {
    const { given, draft } = this.state;
    if (this.choiceForm?.requiredForm()) return;
    if (!given || !draft) {
      // The goods are chosen, but their standard could not be read.
      if (this.choiceForm) void this.choose(this.choiceForm.values);
      return;
    }
    if (this.goodsForm?.requiredForm()) return;
    // The first tap may only tell that the goods have failed. A second one must not send that before the user has read it.
    catchSecondTap(Date.now());
    this.follow(() => {
      const part = given.goods && inspectedPart(given.goods, this.goodsForm?.values ?? {});
      this.props.onSubmit({ ...draft.finish(part?.quantity), ...part, chosen: this.choiceForm?.values ?? {} });
    });
  };

  private renderReading = ({ entry, project, target }: InspectedRow, place: Place): React.ReactNode => (
    <LineInput
      isBoxed
      accessibilityLabel={`${project} ${target}`.trim()}
      keyboardType="decimal-pad"
      placeholder="0.0000"
      selectTextOnFocus
      value={entry}
      onEnter={(text) => this.follow((draft) => draft.enter('measured', place.index, text))}
      style={styles.reading}
    />
  );

  private pick({ item, project, entry }: InspectedRow, place: Place): void {
    const items = (item.targetList ?? []).map((text) => ({ label: text, value: text }));
    const enter = ({ value }: Choice): void => this.follow((draft) => draft.enter('chosen', place.index, value));
    showPicker({ items, value: entry || items[0]?.value, placeholder: project || '请选择', onSubmit: enter });
  }

  private renderChoice = (row: InspectedRow, place: Place): React.ReactNode => (
    <Touch
      accessibilityRole="button"
      accessibilityLabel={`${row.project} ${row.entry || '请选择'}`}
      onPress={() => this.pick(row, place)}
      style={styles.choice}
    >
      <Text style={row.entry ? styles.chosen : styles.empty}>{row.entry || '请选择'}</Text>
    </Touch>
  );

  private renderRow =
    (kind: ItemKind) =>
    (row: InspectedRow, place: Place): React.ReactNode => (
      <View style={styles.row}>
        {!this.props.rules.isSingle && <Text style={styles.number}>{row.number}</Text>}
        <View style={styles.names}>
          {Boolean(row.project) && <Text style={[styles.project, row.isBad && styles.bad]}>{row.project}</Text>}
          {Boolean(row.target) && <Text style={[styles.target, row.isBad && styles.bad]}>{row.target}</Text>}
        </View>
        <View>
          {kind === 'measured' ? this.renderReading(row, place) : this.renderChoice(row, place)}
          {/* What has failed in a finished set stands among the results. */}
          {row.isBad && !row.hasFailed && row.entry !== '不合格' && <FailedMark />}
        </View>
      </View>
    );

  /** The same functions are used for each drawing, so that only changed rows are drawn again. */
  private rows = { measured: this.renderRow('measured'), chosen: this.renderRow('chosen') };

  private reset(draft: InspectionDraft, kind: ItemKind): void {
    ktOperateBtn.confirm(`已检验${draft.setsOf(kind)}次的结果将被清空，您确认要重置吗？`, [
      { text: '取消' },
      { text: '确认', onPress: () => this.follow(() => draft.reset(kind)) },
    ]);
  }

  private renderTable(kind: ItemKind, draft: InspectionDraft): React.ReactNode {
    if (!draft.tables[kind].length) return null;
    const sets = draft.setsOf(kind);
    return (
      <KtTextList title={titles[kind]}>
        <Lines lines={draft.tables[kind]} draw={this.rows[kind]} />
        {!draft.rules.isSingle && (
          <View style={styles.buttons}>
            <Text style={styles.sets}>{sets > 0 && `已检验${sets}次`}</Text>
            <Button title="重置" type="white" isSmall disabled={!sets} onPress={() => this.reset(draft, kind)} />
            <Button title="下一个" isSmall onPress={() => this.add(draft, kind)} />
          </View>
        )}
      </KtTextList>
    );
  }

  private renderResults(draft: InspectionDraft): React.ReactNode {
    const read = (kind: ItemKind): InspectedRow[] => (draft.setsOf(kind) ? draft.tables[kind] : nothing);
    return <ResultTables measured={read('measured')} chosen={read('chosen')} />;
  }

  override render(): React.ReactNode {
    const { title = '检验', rules, choice, close } = this.props;
    const { given, draft, entered, turn } = this.state;
    const { goods } = given ?? {};
    const judgmentField: FormField<{ judgment?: Choice }> = {
      type: 'picker',
      title: '检验判定',
      name: 'judgment',
      isMarked: true,
      attr: { items: rules.judgments },
    };
    return (
      <KtDialog title={title} holds={() => Boolean(draft && (choice || draft.isChanged))} close={close} onSubmit={this.submit}>
        {choice && (
          <KtDialogPageList
            ref={(form) => void (this.choiceForm = form)}
            list={choice.rows}
            onChange={({ itemValues }) => void this.choose(itemValues)}
          />
        )}
        {goods && (
          <KtDialogPageList<GoodsForm>
            key={`goods${turn}`}
            ref={(form) => void (this.goodsForm = form)}
            list={goodsFields(goods)}
            itemValue={{ testNum: goods.settled, lotNumber: goods.likelyBatch, ...entered, waitTestNum: goods.waiting }}
            style={styles.form}
          />
        )}
        {goods?.readWaiting && (
          <ReadLeft key={`waiting${turn}`} read={goods.readWaiting} onRead={(waiting) => this.showWaiting(waiting, turn)} />
        )}
        {draft && (
          <React.Fragment key={turn}>
            {this.renderTable('measured', draft)}
            {this.renderTable('chosen', draft)}
            {!rules.isSingle && this.renderResults(draft)}
            <KtDialogPageList<{ judgment?: Choice }>
              ref={(form) => void (this.judgmentForm = form)}
              list={[judgmentField]}
              itemValue={{ judgment: draft.judgment }}
              onChange={({ itemValues }) => draft.decide(itemValues.judgment?.value)}
            />
          </React.Fragment>
        )}
      </KtDialog>
    );
  }
}

const styles = StyleSheet.create({
  form: { marginBottom: 8 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 56,
    paddingHorizontal: 12,
    paddingVertical: 4,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  number: { width: 36, fontSize: 14, color: role.quiet },
  names: { flex: 1, marginRight: 8 },
  project: { fontSize: 16, lineHeight: 22, color: role.ink },
  target: { fontSize: 14, lineHeight: 20, color: role.quiet },
  bad: { color: role.danger },
  reading: { width: 112 },
  choice: { width: 112, paddingHorizontal: 8, alignItems: 'center', borderRadius: 6, borderWidth: 1, borderColor: role.edge },
  chosen: { fontSize: 16, fontWeight: '600', color: role.ink, textAlign: 'center' },
  empty: { fontSize: 16, color: role.quiet },
  sets: { flex: 1, fontSize: 14, color: role.quiet },
  buttons: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 12, paddingVertical: 4 },
});
