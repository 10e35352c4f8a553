/*
 * Lets a reviewer split the pieces of a turnover box into decisions. The head narrows the box down
 * from group to procedure to staff member, and a further picker appears if several entries still
 * fit. Each choice passes through follow, which settles the one entry that the form, the proposed
 * quantity, the added lines and the submission all refer to. Meanwhile ReadLeft delivers newer
 * contents of the box, and update merges them in without touching the decisions.
 */
import React from 'react';
import type { CollectApproval, CollectDecision, Review, ReviewedItem } from '@/api/records/mom/reviews';
import type { TableColumn } from '@/components/card/KtTable';
import type { FormField, GivenValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { type Entered, LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import type { Asked } from '@/documents/ask';
import { ReadLeft } from '@/documents/changes';
import type { Page } from '@/documents/operation';
import { approvalResultName } from '@/vocabulary/manufacturing';
import { containerField } from '../../kit/inspection/discreteProcessTest';
import { NumberedQuantity } from '../../kit/NumberedQuantity';
import { addDecision, boxApproval, type BoxForm, type BoxHead, headOf, itemsLeft, numbersLeft, offered, quantityLeft } from './boxReview';
import { quantityInput, reviewResults } from './fields';
import { numberChoice } from './numberChoice';

interface Props extends Asked<CollectApproval> {
  review: Review;
  /** The pieces that were ticked, or all that lie in the box. */
  items: ReviewedItem[];
  /** Reads what the box holds now. */
  readItems: () => Promise<ReviewedItem[]>;
  page: Page;
}

/** A picker with fixed choices. */
const choice = (title: string, name: keyof BoxHead, items: Choice[], more: Partial<FormField<BoxHead>> = {}): FormField<BoxHead> => ({
  type: 'picker',
  title,
  name,
  required: true,
  attr: { items },
  ...more,
});

/** Decides about the pieces in a turnover box, entry by entry. */
export class BoxDialog extends React.Component<Props> {
  /**
   * Set through the ref in render. It is null before mounting and after unmounting, so update has
   * to check it.
   */
  private dialog: LinesDialog<BoxHead, CollectDecision, BoxForm> | null = null;
  /**
   * The order of these fields matters: given is computed from items, and item is then found with
   * given. Later, update replaces the entries in items, so the methods read this field and not the
   * props.
   */
  private items = this.props.items;
  private given: BoxHead = {
    collectSn: this.entryOf(this.props.review.collectSn),
    productName: this.entryOf(this.props.review.productName),
    ...headOf(this.items),
  };
  /** The entry that is decided about. Undefined until the form leaves only one. */
  private item = this.found(this.given);

  /**
   * The head holds choices, so plain texts are wrapped. For a missing text the value stays
   * undefined, and only the label gets a substitute.
   */
  private entryOf(text?: string): Choice {
    return { label: text ?? '', value: text };
  }

  /**
   * An entry counts as settled only when the pieces row has a value. Then the first entry that
   * fits the head is taken, or undefined if none fits.
   */
  private found(head: BoxHead): ReviewedItem | undefined {
    return head.pieces?.value ? itemsLeft(this.items, head)[0] : undefined;
  }

  /**
   * Each picker offers only what fits the choices above it, so the rows depend on each other from
   * top to bottom. The container row is built from the settled entry, before that from the first
   * entry of the box, and from an empty object if the box has none.
   */
  private head = ({ head, lines }: Entered<BoxHead, CollectDecision>): FormField<BoxHead>[] => {
    const { review, page } = this.props;
    const { items } = this;
    const { groupName, procedureName, staffName } = head;
    // Pieces are offered only once a staff member is chosen. With a single offer the picker is
    // left out, and the value comes from follow instead.
    const pieces = staffName?.value ? offered(items, 'pieces', { groupName, procedureName, staffName }) : [];
    // The decisions were made for the chosen pieces, so these can't change any more.
    const disabled = lines.length > 0;
    const { follow } = this;
    return [
      { type: 'text', title: '周转箱编号', name: 'collectSn' },
      { type: 'text', title: '产品名称', name: 'productName' },
      choice('生产班组', 'groupName', offered(items, 'groupName'), { disabled, follow }),
      choice('工序名称', 'procedureName', offered(items, 'procedureName', { groupName }), {
        disabled,
        follow,
        within: { row: 'groupName', as: 'groupId', isNeeded: true },
      }),
      choice('员工姓名', 'staffName', offered(items, 'staffName', { groupName, procedureName }), {
        disabled,
        follow,
        within: { row: 'procedureName', as: 'procedureName', isNeeded: true },
      }),
      ...(pieces.length > 1
        ? [choice('数量/序列号', 'pieces', pieces, { disabled, follow, within: { row: 'staffName', as: 'staffId', isNeeded: true } })]
        : []),
      ...(review.containerState ? [{ ...containerField(this.item ?? items[0] ?? {}, page), isMarked: true }] : []),
    ];
  };

  /** Fills in the rows that have only one choice left. */
  private follow = (held: BoxHead): BoxHead => {
    // Nothing is filled in before a group is chosen. The filled rows are returned and aren't part
    // of held yet, so the entry has to be looked up with both merged. Looking it up with held
    // alone would miss an entry whose pieces row was just filled in.
    const only = held.groupName?.value ? headOf(itemsLeft(this.items, held)) : {};
    this.item = this.found({ ...held, ...only });
    return only;
  };

  /**
   * An entry with serial numbers is decided by picking numbers, any other by typing a quantity.
   * The lines entered so far are passed along to work out which numbers are left.
   */
  private fields = ({ lines }: Entered<BoxHead, CollectDecision>): FormField<BoxForm>[] => {
    const { review } = this.props;
    return [
      { type: 'picker', title: '审理判定', name: 'rejectsApprovalResult', required: true, attr: { items: reviewResults } },
      this.item?.sortNoList?.length
        ? { type: 'select', title: '序列号', name: 'sortNo', required: true, attr: numberChoice(numbersLeft(this.item, lines)) }
        : { type: 'input', title: '数量', name: 'number', required: true, ...quantityInput(review.baseUnitName) },
    ];
  };

  /** Proposes the remaining quantity of pieces without numbers. */
  private proposed = (lines: CollectDecision[]): GivenValues<BoxForm> => {
    // If 3 pieces are left, the form starts with "3". With nothing left, with serial numbers or
    // without a settled entry, left is 0 and nothing is proposed.
    const left = this.item && !this.item.sortNoList?.length ? quantityLeft(this.item, lines) : 0;
    return left > 0 ? { number: String(left) } : {};
  };

  /** Takes the latest pieces of the box, as colleagues may add some during the review. The decisions stay. */
  private update = (now: ReviewedItem[]): void => {
    // Entries are matched by id. One that is absent from the new reading keeps its former data, so
    // a decision in progress doesn't lose its entry.
    const latest = (item: ReviewedItem): ReviewedItem => now.find(({ id }) => id === item.id) ?? item;
    this.items = this.items.map(latest);
    this.item &&= latest(this.item);
    // The entries are plain fields and not state, so React has to be told to draw again. The
    // proposal comes last because it is computed from the refreshed entry.
    this.forceUpdate();
    this.dialog?.proposeLine(this.proposed(this.dialog.entered.lines));
  };

  private add = (lines: CollectDecision[], form: BoxForm): CollectDecision[] => {
    // A decision is always recorded for one entry, so adding a line is refused until the head has
    // settled which one.
    if (!this.item) throw '请选择生产班组、工序和员工';
    return addDecision(lines, form, this.item, this.props.review.unitType);
  };

  private columns: TableColumn<CollectDecision>[] = [
    { name: '审理结果', render: ({ row }) => approvalResultName(row.rejectsApprovalResult) },
    {
      name: '数量',
      render: ({ row }) => (
        <NumberedQuantity quantity={row.approveQuantity} unitName={this.props.review.baseUnitName} numbers={row.sortNoList ?? []} />
      ),
    },
  ];

  /**
   * The submission is passed on only with a settled entry, as boxApproval builds the request from
   * it. ReadLeft sits inside the dialog, so the box is read again only while the dialog is
   * mounted.
   */
  override render(): React.ReactNode {
    const { review, readItems, onSubmit, close } = this.props;
    return (
      <LinesDialog<BoxHead, CollectDecision, BoxForm>
        ref={(dialog) => void (this.dialog = dialog)}
        title="审理"
        head={this.head}
        decisive={['groupName', 'procedureName', 'staffName', 'pieces']}
        fields={this.fields}
        valuesFor={this.proposed}
        add={this.add}
        renderLines={(lines, remove) => <LinesTable columns={this.columns} lines={lines} onRemove={remove} />}
        given={{ head: this.given }}
        refusal="请先添加数据"
        onSubmit={(entered) => this.item && onSubmit(boxApproval(review, this.item, entered))}
        close={close}
      >
        <ReadLeft read={readItems} onRead={this.update} />
      </LinesDialog>
    );
  }
}
