/*
 * Shows a recorded inspection and gathers what the approver decides about it. Decisions about bad
 * items go into a map, and besides them there is either one overall result or a list of decided
 * quantities, depending on the review. On submission the remark form is checked first, then the
 * quantity form, if there is one, hands over its lines, and sheetApproval joins all of it into the
 * request. A finished review uses the same layout without inputs, decision rows or the bottom bar.
 */
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { CheckItem } from '@/api/records/mom/inspections';
import type { QuantityDecision, Review, ReviewApproval, ReviewSheet } from '@/api/records/mom/reviews';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import type { TableColumn } from '@/components/card/KtTable';
import { KtTextList } from '@/components/card/KtTextList';
import { textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { LinesForm, telling } from '@/components/form/LinesForm';
import { LinesTable } from '@/components/form/LinesTable';
import { filePaths } from '@/components/form/uploads';
import { KtListEmptyView } from '@/components/list/KtListEmptyView';
import { showPicker } from '@/components/picker/showPicker';
import { role } from '@/components/theme';
import type { Asked } from '@/documents/ask';
import { toRow } from '@/documents/facts';
import type { Page } from '@/documents/operation';
import { firstFilled } from '@/core/firstFilled';
import { approvalResultName } from '@/vocabulary/manufacturing';
import { withUnitName } from '@/vocabulary/quantities';
import { containerField } from '../../kit/inspection/discreteProcessTest';
import { inspectionRules } from '../../kit/inspection/inspectionRules';
import { type InspectionRules, InspectionSheet, type ItemLine } from '../../kit/inspection/InspectionSheet';
import { ItemTables } from '../../kit/inspection/ItemTables';
import { pathsIn, pictureRow } from '../../kit/inspection/records';
import { quantityInput, reviewResults } from './fields';
import { addDecision, type DecisionForm, isBad, isByQuantity, sheetApproval } from './sheetApproval';

interface Props extends Asked<ReviewApproval> {
  review: Review;
  sheet: ReviewSheet;
  /** The earlier decisions about pieces without numbers. */
  quantities: QuantityDecision[];
  page: Page;
  /** Whether the review is finished. */
  isReadOnly?: boolean;
}

/** The rules for a recorded inspection whose maker may have answered nothing. */
const { earlier } = inspectionRules.record;
/**
 * Only found is replaced, the other rules for records stay as they are. An item without an
 * inspectionValue gives undefined, and all others still go to the former function, which is why it
 * is taken from the shared rules beforehand.
 */
const rules: InspectionRules = {
  ...inspectionRules.record,
  earlier: { ...earlier, found: (item) => (item.inspectionValue ? earlier.found(item) : undefined) },
};

/**
 * The values of the remark form as submit reads them. The remark is a choice and has to pass
 * through textOf, and the value of the container is spread into the request.
 */
interface RemarkForm {
  approvalInstructions?: Choice;
  pictures?: string[];
  container?: Choice;
}

/**
 * Used both for single items and for the overall result. The caller receives only the value of the
 * choice, without its label.
 */
const choose = (value: string | undefined, onChoose: (result: string) => void): void =>
  showPicker({ items: reviewResults, value, placeholder: '审理判定', onSubmit: (choice) => onChoose(choice.value) });

interface ResultProps {
  title: string;
  /** The name of the item, for screen readers. */
  name?: string;
  result?: string;
  onChoose: (result: string) => void;
}

/**
 * Stores nothing itself: it shows the result it is given and reports a new one through onChoose.
 * Without a result it shows the prompt in the quiet style. The spoken label joins name, title and
 * result, and the filter drops the name where there is none, as in the bottom bar.
 */
const ResultRow = ({ title, name, result, onChoose }: ResultProps): React.ReactNode => (
  <Touch
    accessibilityRole="button"
    accessibilityLabel={[name, title, approvalResultName(result) || '请选择'].filter(Boolean).join(' ')}
    onPress={() => choose(result, onChoose)}
    style={styles.result}
  >
    <Text style={styles.title}>{title}</Text>
    <Text style={[styles.chosen, !result && styles.empty]}>{approvalResultName(result) || '请选择'}</Text>
    <Icon name="back" style={styles.forward} />
  </Touch>
);

/** The decision about a bad item. Only this component is drawn again when it changes. */
function ItemDecision({ item, decided }: { item: CheckItem; decided: Map<CheckItem, string> }): React.ReactNode {
  // Starts from the map, so a decision made earlier is shown again if the row is unmounted and
  // later mounted anew.
  const [result, setResult] = React.useState(decided.get(item));
  const decide = (chosen: string): void => {
    // Both steps are needed. The map is what submit reads, but React doesn't notice changes to it,
    // so the local state is what draws the row again.
    decided.set(item, chosen);
    setResult(chosen);
  };
  return <ResultRow title="审理判定" name={item.inspectProject} result={result} onChoose={decide} />;
}

/**
 * Pictures of a sheet can stand in two fields, with pic put first. The result feeds both the
 * read-only view and the starting value of the upload.
 */
const picturesOf = ({ pic, unqualifiedPicture }: ReviewSheet): string[] => firstFilled(pathsIn(pic), pathsIn(unqualifiedPicture));

/** The findings of an inspection, and the decisions about the pieces. */
export class SheetDialog extends React.Component<Props, { result?: string }> {
  /**
   * The overall result is state, so choosing it draws the dialog again. Decisions about items go
   * into the map and don't do that.
   */
  override state: { result?: string } = {};
  /**
   * These objects serve as keys of the decisions, so the array is taken once and kept. A copied
   * item would be a different key, and its decision wouldn't be found.
   */
  private items = this.props.sheet.inspectionDetail ?? [];
  private decided = new Map<CheckItem, string>();
  /**
   * Stays null unless the quantity form is drawn. This is how submit tells whether there are lines
   * to collect.
   */
  private quantities: LinesForm<QuantityDecision, DecisionForm> | null = null;
  private remark: KtDialogPageList<RemarkForm> | null = null;
  /**
   * Made once from the items, so it has to stand below them. Each item starts with its recorded
   * result and flag, and a missing one is replaced so that both are set.
   */
  private readings = new InspectionSheet(rules, this.items, {
    given: ({ inspectResult, inspectFlag }) => ({ value: inspectResult ?? '', flag: inspectFlag ?? '' }),
  });

  /**
   * Stops at once if requiredForm returns a truthy value, before any quantities are collected.
   */
  private submit = (): void => {
    if (this.remark?.requiredForm()) return;
    const send = (quantities: QuantityDecision[]): void => {
      const { review, onSubmit } = this.props;
      const { approvalInstructions, pictures, container } = this.remark?.values ?? {};
      // The container field is only part of the form if the review has a containerState, so the
      // check is bound to the same condition. Without it the submission would be refused for a
      // field that isn't there.
      if (review.containerState && !container) throw '请先扫码';
      const remark = textOf(approvalInstructions);
      const decided = { items: this.decided, result: this.state.result, quantities, remark, pictures: filePaths(pictures) };
      // The container fields are spread first, so a field of the same name from sheetApproval
      // wins. Without a container the spread adds nothing.
      onSubmit({ ...container?.value, ...sheetApproval(review, this.items, decided) });
    };
    // The quantity form calls send with its lines. Without that form send runs inside telling with
    // an empty list, as it may throw a text about the missing container.
    if (this.quantities) this.quantities.submit(send);
    else telling(() => send([]));
  };

  /** This function stays the same at every drawing: see `ItemTables`. */
  private renderDecisions = ({ readings }: ItemLine): React.ReactNode =>
    readings.map(({ item, place }) => isBad(item) && <ItemDecision key={place} item={item} decided={this.decided} />);

  private columns: TableColumn<QuantityDecision>[] = [
    { name: '审理结果', render: ({ row }) => approvalResultName(row.rejectsApprovalResult) || '-' },
    { name: '数量', render: ({ row }) => withUnitName(row.qualityRejectsQuantity, this.props.review.baseUnitName) },
  ];

  /**
   * A review that doesn't go by quantity gets nothing here, so the ref stays null. A finished one
   * shows the earlier decisions as a plain table without a way to remove lines. Otherwise they are
   * the lines that the form starts with, and the approver can add to them or remove them.
   */
  private renderQuantities(): React.ReactNode {
    const { review, quantities, isReadOnly } = this.props;
    if (!isByQuantity(review)) return null;
    if (isReadOnly) return <LinesTable title="审批意见" columns={this.columns} lines={quantities} />;
    const fields: FormField<DecisionForm>[] = [
      { type: 'picker', title: '审理判定', name: 'rejectsApprovalResult', isMarked: true, attr: { items: reviewResults } },
      { type: 'input', title: '数量', name: 'quantity', isMarked: true, ...quantityInput(review.baseUnitName) },
    ];
    return (
      <LinesForm<QuantityDecision, DecisionForm>
        ref={(form) => void (this.quantities = form)}
        fields={fields}
        selected={quantities}
        add={(form, decisions, take) => take(addDecision(decisions, form, review))}
        renderLines={(decisions, remove) => <LinesTable columns={this.columns} lines={decisions} onRemove={remove} />}
      />
    );
  }

  /**
   * In a finished review the remark and the pictures are plain rows and the form isn't mounted, so
   * its ref stays null.
   */
  private renderRemark(): React.ReactNode {
    const { review, sheet, page, isReadOnly } = this.props;
    const pictures = picturesOf(sheet);
    if (isReadOnly) return <KtTextList list={[toRow(['审批说明', sheet.approvalInstructions]), ...pictureRow(pictures)]} />;
    // The container field is built from the first entry of the review. A missing list and an empty
    // one both lead to an empty object.
    const [entry = {}] = review.qualityRejectsApprovalCollectItemDtoList ?? [];
    const list: FormField<RemarkForm>[] = [
      { type: 'input', title: '审批说明', name: 'approvalInstructions', attr: { placeholder: '请输入', numberOfLines: 3, maxLen: 200 } },
      { type: 'upload', title: '图片', name: 'pictures', attr: { fileType: 'image', num: 9 } },
      ...(review.containerState ? [{ ...containerField(entry, page), isMarked: true }] : []),
    ];
    return (
      <KtDialogPageList<RemarkForm>
        ref={(form) => void (this.remark = form)}
        list={list}
        itemValue={{ approvalInstructions: sheet.approvalInstructions, pictures }}
        style={styles.remark}
      />
    );
  }

  /**
   * True once an item or the whole has been decided. It is passed as a function, not as a value,
   * because the map changes without a new drawing and a value taken in render would be outdated.
   */
  private holds = (): boolean => this.decided.size > 0 || this.state.result !== undefined;

  /**
   * The overall result is offered only if the review doesn't go by quantity. In the other case the
   * state stays undefined, and the decisions come from the quantity lines.
   */
  private renderBar = (): React.ReactNode => {
    const { review } = this.props;
    return (
      <View style={styles.bar}>
        {!isByQuantity(review) && (
          <ResultRow title="审批意见" result={this.state.result} onChoose={(result) => this.setState({ result })} />
        )}
        <KtDetailButton
          style={styles.buttons}
          list={[
            { title: '返回', type: 'white', goesBack: true },
            { title: '提交', onPress: this.submit },
          ]}
        />
      </View>
    );
  };

  /**
   * Read-only mode passes undefined for both the bar and the decisions below the items, so nothing
   * can be decided or submitted. A sheet without items shows the empty view, but the quantities
   * and the remark still follow.
   */
  override render(): React.ReactNode {
    const { review, sheet, isReadOnly, close } = this.props;
    return (
      <KtDialog title="审批" holds={this.holds} close={close} showButton={false} BottomComponent={isReadOnly ? undefined : this.renderBar}>
        <KtTextList
          list={[
            toRow(['检验单号', sheet.billNo]),
            toRow(['操作员', review.staffName]),
            toRow(['检验员', review.inspectionStaffName]),
            toRow(['不合格量', withUnitName(review.qualityRejectsQuantity, review.baseUnitName)]),
          ]}
        />
        {this.items.length ? (
          <ItemTables sheet={this.readings} renderBelow={isReadOnly ? undefined : this.renderDecisions} />
        ) : (
          <KtListEmptyView />
        )}
        {this.renderQuantities()}
        {this.renderRemark()}
      </KtDialog>
    );
  }
}

/**
 * The forward arrow is the back icon turned by 180 degrees. The buttons drop their own border and
 * padding because the bar around them already has both.
 */
const styles = StyleSheet.create({
  result: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flex: 1, fontSize: 14, color: role.quiet },
  chosen: { fontSize: 16, fontWeight: '600', color: role.action },
  empty: { fontWeight: '400', color: role.quiet },
  forward: { fontSize: 16, color: role.quiet, transform: [{ rotate: '180deg' }] },
  remark: { marginTop: 8 },
  bar: { paddingHorizontal: 12, backgroundColor: role.surface, borderTopWidth: 1, borderColor: role.line },
  buttons: { borderTopWidth: 0, paddingTop: 0, paddingHorizontal: 0 },
});
