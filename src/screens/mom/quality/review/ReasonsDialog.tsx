/*
 * Collects the decision about rejected pieces together with the reasons, in one of two modes.
 * Without reported quantities the head asks for a verdict, and the reasons are open from the
 * start. With them the head asks for quantities instead, and the reasons appear once the defective
 * or scrapped quantity is changed. Both adding a reason and submitting use the limit from limitOf,
 * so they go by the same measure.
 */
import React from 'react';
import { momQuality } from '@/api/momQuality';
import type { AnalysedReason, RejectedQuantities, Review, ReviewApproval } from '@/api/records/mom/reviews';
import type { TableColumn } from '@/components/card/KtTable';
import type { FormField } from '@/components/form/formField';
import type { FormChange } from '@/components/form/KtDialogPageList';
import { LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import { choiceField, choices } from '@/components/form/lookup';
import type { Asked } from '@/documents/ask';
import type { Page } from '@/documents/operation';
import { withUnitName } from '@/vocabulary/quantities';
import { quantityInput, reviewResults } from './fields';
import { addReason, allRejected, type Limit, notGood, quantityTitles, type ReasonForm, reportApproval, type VerdictForm } from './reasons';

interface Props extends Asked<ReviewApproval> {
  review: Review;
  page: Page;
  /** The quantities that a procedure has reported. If given, the approver enters how many are good, reworked and scrapped. */
  reported?: RejectedQuantities;
}

interface State {
  hasReasons: boolean;
}

const verdict: FormField<VerdictForm>[] = [
  { type: 'picker', title: '审理判定', name: 'rejectsApprovalResult', required: true, attr: { items: reviewResults } },
  { type: 'input', title: '审批意见', name: 'approvalInstructions', attr: { placeholder: '请输入', numberOfLines: 3, maxLen: 200 } },
];

/**
 * The rejected total stands on top as plain text. Below it comes one input for each key of
 * quantityTitles, in the order of that object, so a new title there adds a field here. The cast is
 * needed because Object.entries returns its keys as plain strings.
 */
const quantities = ({ baseUnitName }: Review): FormField<VerdictForm>[] => [
  { type: 'text', title: '不合格量', name: 'qualityRejectsQuantity' },
  ...Object.entries(quantityTitles).map(([name, title]): FormField<VerdictForm> => ({
    type: 'input',
    title,
    name: name as keyof typeof quantityTitles,
    ...quantityInput(baseUnitName),
  })),
];

const columns: TableColumn<AnalysedReason>[] = [
  { name: '原因编码', width: 72, key: 'rejectsReasonCode' },
  { name: '原因', key: 'rejectsReason' },
  { name: '说明', render: ({ row }) => row.reasonCodeDescription || '-' },
  { name: '数量', width: 72, render: ({ row }) => withUnitName(row.quantity, row.unitName) },
];

/** Decides about pieces that were reported as bad, and gives the reasons. */
export class ReasonsDialog extends React.Component<Props, State> {
  /** Reported quantities need no reasons until the approver changes them. */
  override state: State = { hasReasons: !this.props.reported };

  /**
   * With reported quantities the limit depends on what is typed in the head, so it has to be
   * computed from the current form at each use. Otherwise it comes from the review alone and the
   * form plays no part.
   */
  private limitOf(form: VerdictForm): Limit {
    return this.props.reported ? notGood(form) : allRejected(this.props.review);
  }

  /**
   * Only the two quantities of pieces that aren't good open the reasons. Nothing sets the flag
   * back, so the reasons stay open even if the old numbers are typed in again.
   */
  private changeHead = ({ item: { name } }: FormChange<VerdictForm>): void => {
    if (name === 'defectiveQuantity' || name === 'scrapQuantity') this.setState({ hasReasons: true });
  };

  /**
   * The label of a reason joins its code and its text and skips whichever is missing: "A1" and
   * "Scratch" give "A1 Scratch", a code alone gives "A1".
   */
  private get reasonFields(): FormField<ReasonForm>[] {
    const { review } = this.props;
    const reasons = choices(
      momQuality.selectReasonCode,
      ({ rejectsReasonCode, rejectsReason }) => [rejectsReasonCode, rejectsReason].filter(Boolean).join(' '),
      'rejectsReasonCode',
    );
    return [
      { ...choiceField('原因分析', 'rejectsReason', 'rejectsReason', reasons), isMarked: true },
      { type: 'input', title: '数量', name: 'quantity', isMarked: true, ...quantityInput(review.baseUnitName) },
    ];
  }

  override render(): React.ReactNode {
    const { review, reported, onSubmit, close } = this.props;
    const { qualityRejectsQuantity, baseUnitName } = review;
    // The total is written after the spread, so the text with its unit replaces any raw number of
    // that name. Without reported quantities this is undefined, and the head starts empty.
    const given = reported && { ...reported, qualityRejectsQuantity: withUnitName(qualityRejectsQuantity, baseUnitName) };
    // In verdict mode the first reason starts with the whole rejected quantity: 5 rejected pieces
    // propose "5". As soon as one reason is listed, or if quantities were reported, the input
    // starts blank.
    return (
      <LinesDialog<VerdictForm, AnalysedReason, ReasonForm>
        title="填写审批信息"
        head={() => (reported ? quantities(review) : verdict)}
        onHead={this.changeHead}
        decisive={['defectiveQuantity', 'scrapQuantity']}
        hasLines={() => this.state.hasReasons}
        fields={() => this.reasonFields}
        // Mostly, all pieces have the same reason.
        valuesFor={(reasons) => (reported || reasons.length ? {} : { quantity: String(qualityRejectsQuantity ?? '') })}
        add={(reasons, form, head) => addReason(reasons, form, this.limitOf(head), review)}
        renderLines={(reasons, remove) => <LinesTable columns={columns} lines={reasons} onRemove={remove} />}
        given={{ head: given ?? {} }}
        onSubmit={({ head, lines }) => onSubmit(reportApproval(review, head, lines, this.limitOf(head)))}
        close={close}
      />
    );
  }
}
