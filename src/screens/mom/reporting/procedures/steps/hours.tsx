import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import { textChoice, textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { Choice } from '@/components/picker/choice';
import type { Question } from '@/documents/ask';
import { isOneByOne } from '@/screens/mom/kit/rows';
import { timeUnitName } from '@/vocabulary/manufacturing';
import type { Made, ProcedureReport } from '../ProcedureReport';
import type { Request } from '../report';
import { RowNow } from '../RowNow';
import { hoursLeft } from '../serials';
import { batchField, numberField, quantityIn } from './fields';
import { SerialsDialog } from './SerialsDialog';

const byHours = '按工时报产';

interface Hours {
  reportHourType: Choice;
  reportWorkTime?: Choice;
  batchNo?: Choice;
  numberQuantity?: Choice;
  /** The chosen serial numbers. */
  sortNo?: { label: string; value: string[] };
}

const isByHours = ({ reportHourType }: Partial<Hours>): boolean => textOf(reportHourType) === byHours;

/** The hours and the pieces that are reported. Throws what is wrong with them. */
export function workOf(values: Hours, row: LineProcedureRow): Made {
  const quantity = quantityIn(values.numberQuantity, '报产数量');
  const hours = isByHours(values) ? quantityIn(values.reportWorkTime, '报工工时') : 0;
  if (isByHours(values) && !hours) throw '请输入报工工时';
  // A piece may take longer than a shift. Pieces that go one by one must be finished, as they are packed with their report.
  const mayGoOn = hours > 0 && !isOneByOne(row);
  if (mayGoOn && !textOf(values.numberQuantity)) throw '请输入报产数量，尚未完工请填0';
  if (!mayGoOn && !quantity) throw '请输入报产数量';
  return {
    batchNo: textOf(values.batchNo),
    sortNoList: values.sortNo?.value ?? [],
    qualifiedQuantity: quantity,
    ...(hours && { reportWorkTime: hours, timeUnit: row.timeUnit }),
  };
}

const typeField: FormField & { name: 'reportHourType' } = {
  type: 'picker',
  title: '报产方式',
  name: 'reportHourType',
  required: true,
  attr: { items: [byHours, '按数量报产'].map(textChoice) },
};

const serialsField = (report: ProcedureReport, { batchNo, sortNo }: Partial<Hours>): FormField & { name: 'sortNo' } => ({
  type: 'dialog',
  title: '产品序列号',
  name: 'sortNo',
  within: { row: 'batchNo', as: 'batchNo' },
  follow: ({ sortNo: numbers }) => (numbers?.value.length ? { numberQuantity: String(numbers.value.length) } : undefined),
  attr: {
    dialog: ({ onSubmit, close }) => (
      <SerialsDialog
        title="工序报产"
        load={() => report.serials(textOf(batchNo))}
        chosen={sortNo?.value ?? []}
        onSubmit={(chosen) => onSubmit({ label: chosen.join('、'), value: chosen })}
        close={close}
      />
    ),
  },
});

/** Asks for the hours that were worked, and the pieces that were made. */
export const reportHours = (report: ProcedureReport): Question<Request> => {
  const { unitName, timeUnit } = report.row;
  const readRow = report.reader();
  return ({ onSubmit, close }) => (
    <KtDialog<Hours>
      title="工序报产"
      list={(held) => [
        typeField,
        ...(isByHours(held) ? [{ ...numberField('报工工时', 'reportWorkTime', timeUnitName(timeUnit)), isMarked: true }] : []),
        batchField(report),
        // Each number stands for one piece, so another quantity no longer fits the chosen numbers.
        { ...numberField('报产数量', 'numberQuantity', unitName), isMarked: true, empties: ['sortNo'] },
        serialsField(report, held),
      ]}
      values={{ reportHourType: byHours }}
      below={(held) => <RowNow row={report.row} readRow={readRow} say={isByHours(held) ? hoursLeft : undefined} />}
      onSubmit={(values) => onSubmit(() => report.request(report.withBatch(workOf(values, report.row))))}
      close={close}
    />
  );
};
