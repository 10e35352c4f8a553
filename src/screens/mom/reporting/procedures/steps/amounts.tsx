import { textChoice, textOf } from '@/components/form/entries';
import type { FormField, UploadEntry, GivenValues } from '@/components/form/formField';
import { type Choice, matching } from '@/components/picker/choice';
import { filePaths } from '@/components/form/uploads';
import { KtDialog } from '@/components/form/KtDialog';
import type { Question } from '@/documents/ask';
import { isOneByOne } from '@/screens/mom/kit/rows';
import type { Made, ProcedureReport } from '../ProcedureReport';
import type { Request } from '../report';
import { RowNow } from '../RowNow';
import { batchField, numberField, pictureField, quantityIn } from './fields';

interface Amounts {
  batchNo?: Choice;
  sortNo?: Choice;
  qualifiedQuantity?: Choice;
  defectiveQuantity?: Choice;
  scrapQuantity?: Choice;
  image?: UploadEntry[];
}

const titles = { qualifiedQuantity: '合格数量', defectiveQuantity: '不合格数量', scrapQuantity: '报废数量' };
type Quantity = keyof typeof titles;
const names = Object.keys(titles) as Quantity[];

/** The entered quantities by quality. Throws what is wrong with them. */
export function madeOf(values: Amounts): Made {
  const quantities = names.map((name) => [name, quantityIn(values[name], titles[name])] as const);
  const total = quantities.reduce((sum, [, quantity]) => sum + quantity, 0);
  if (!total) throw '报产数量不能都为空';
  const serialNo = textOf(values.sortNo);
  if (serialNo && total !== 1) throw '一个序列号只能报产1个';
  const made = { batchNo: textOf(values.batchNo), sortNoList: serialNo ? [serialNo] : [], picList: filePaths(values.image) };
  return { ...Object.fromEntries(quantities), ...made };
}

/** Proposes that a single piece is good, unless a quantity was entered already. */
const proposePiece = (held: Partial<Amounts>): GivenValues<Amounts> | undefined =>
  textOf(held.sortNo) && !names.some((name) => textOf(held[name])) ? { qualifiedQuantity: '1' } : undefined;

/** Empties the other quantities of a single piece: it only has the quality that was entered last. */
export function ofPiece(changed: Quantity, held: Partial<Amounts>): GivenValues<Amounts> {
  if (!textOf(held.sortNo) || textOf(held[changed]) !== '1') return {};
  return Object.fromEntries(names.filter((name) => name !== changed).map((name) => [name, undefined]));
}

/** The field for a piece of the chosen batch. It is required if the pieces go one by one. */
const serialField = (report: ProcedureReport): FormField & { name: 'sortNo' } => ({
  type: 'select',
  title: '序列号',
  name: 'sortNo',
  required: isOneByOne(report.row),
  within: { row: 'batchNo', as: 'batchNo' },
  attr: {
    searchName: 'sortNo',
    list: async ({ batchNo, sortNo }) => matching((await report.serials(batchNo as string)).map(textChoice), sortNo),
  },
});

/** Asks how much was made. A piece with a number counts as one. */
export const reportAmounts = (report: ProcedureReport): Question<Request> => {
  const { unitName, sortNo } = report.row;
  const hasNumbers = Boolean(sortNo?.length) || isOneByOne(report.row);
  const readRow = report.reader();
  const rows: FormField<Amounts>[] = [
    batchField(report),
    ...(hasNumbers ? [{ ...serialField(report), propose: proposePiece }] : []),
    ...names.map((name) => ({ ...numberField(titles[name], name, unitName), follow: (held: Partial<Amounts>) => ofPiece(name, held) })),
    pictureField,
  ];
  return ({ onSubmit, close }) => (
    <KtDialog<Amounts>
      title="工序报产"
      list={() => rows}
      below={() => <RowNow row={report.row} readRow={readRow} />}
      onSubmit={(values) => onSubmit(() => report.request(report.withBatch(madeOf(values))))}
      close={close}
    />
  );
};
