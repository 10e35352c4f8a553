import { call } from '@/api/endpoint';
import { product } from '@/api/product';
import { textOf } from '@/components/form/entries';
import type { FormValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { form, type Question } from '@/documents/ask';
import { productQualities } from '@/vocabulary/manufacturing';
import { chosenGrades, gradeFields } from '@/screens/mom/kit/gradeFields';
import { type Made, type ProcedureReport, quantityOf } from '../ProcedureReport';
import type { Request } from '../report';
import { RowNow } from '../RowNow';
import { numberField, qualityField, quantityIn } from './fields';

type Graded = FormValues & { numberQuantity?: Choice; quality?: Choice };

/** What was made, with its grades. Throws what is wrong with the entries. */
export function gradedOf(values: Graded): Made {
  const quantity = quantityIn(values.numberQuantity, '报产数量');
  if (!quantity) throw '请输入报产数量';
  return { ...quantityOf(textOf(values.quality), quantity), attributeIdList: chosenGrades(values) };
}

/** Asks how much of a product was made, and of which grades. */
export async function reportGrades(report: ProcedureReport): Promise<Question<Request>> {
  const { row, page } = report;
  const readRow = report.reader();
  const grades = await page.read(call(product.getAvailableData, { sameIdentityList: [row.productGradeGroupId ?? ''] }));
  const rows = [{ ...numberField('报产数量', 'numberQuantity', row.unitName), isMarked: true }, qualityField, ...gradeFields(grades ?? [])];
  return ({ onSubmit, close }) =>
    form<Graded>('工序报产', rows, { quality: productQualities[0] }, () => <RowNow row={row} readRow={readRow} />)({
      onSubmit: (values) => onSubmit(() => report.request(gradedOf(values))),
      close,
    });
}
