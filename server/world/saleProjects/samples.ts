import type { SampleApplication, SampleEntry, SampleItem, SampleState } from '@/api/records/saleProjects/samples';
import { askFor, decide, passTo, requireAsked, tellAsked, withhold } from '../approvals';
import { billNumber, daysAgo } from '../dates';
import { findGoods } from '../goods';
import { customers } from '../partners';
import { idsAfter, refuse } from '../record';

/** Applications for samples for customers. */

export const samples: SampleApplication[] = [];
const nextId = idsAfter(66_000);

export function applyForSamples(entry: SampleEntry, date = new Date()): SampleApplication {
  const id = nextId();
  const billNo = billNumber('YP', id.slice(-4), date);
  const application: SampleApplication = { ...entry, id, billNo, status: 'Submit_Wait', createDate: date.getTime() };
  withhold(billNo);
  samples.unshift(tellAsked(application, billNo));
  return application;
}

/** Finds an application by its id or number. It must be in one of the given states. */
export function findSample({ id, billNo }: Pick<SampleApplication, 'id' | 'billNo'>, ...states: SampleState[]): SampleApplication {
  const found =
    samples.find((application) => application.id === String(id) || application.billNo === billNo) ?? refuse('样品申请不存在或已被删除');
  if (states.length && !states.includes(found.status!)) throw '样品申请的状态已变更，请刷新后重试';
  return found;
}

export function submitSample(id: SampleApplication['id']): void {
  const application = findSample({ id }, 'Submit_Wait');
  application.status = 'Approval_Wait';
  askFor(application.billNo!);
}

const stateAfter = { Already_Ratify: 'Approval_Agree', Already_Fail: 'Already_Fail', Reject: 'Submit_Wait' } as const;

export function approveSample(billNo: string | undefined, userName: string, result: keyof typeof stateAfter, remark?: string): void {
  requireAsked(findSample({ billNo }, 'Approval_Wait')).status = stateAfter[result];
  decide(billNo!, userName, result === 'Reject' ? 'ALREADY_REJECT' : result, new Date(), remark);
}

/** Reads items from a text such as "product quantity, product quantity". */
const itemsOf = (text: string): SampleItem[] =>
  text.split(', ').map((item) => {
    const [productId, quantity = ''] = item.split(' ');
    const { className, classId, brandId, brandName, productName, productCode, pic1, baseUnitName, unitType } = findGoods(productId)!;
    return {
      classId,
      className,
      brandId,
      brandName,
      productId,
      productName,
      productCode,
      unitType,
      baseUnitName,
      productImg: pic1,
      startName: className === '瓷砖' ? '一级品' : '',
      quantity,
    };
  });

function enter(status: SampleState, customer: number, items: string, comments: string, days: number, more?: SampleApplication): void {
  const { companyId, companyName, shortname } = customers[customer]!;
  const entry = { companyId, customerId: companyId, customerName: companyName, shortName: shortname, items: itemsOf(items), comments };
  const application = applyForSamples(entry, daysAgo(days, '11:05'));
  passTo(status, application.billNo!, days);
  Object.assign(application, { status }, more);
}

enter('Already_Fail', 4, '7004 1', '', 18);
enter('Approval_Agree', 0, '7001 4, 7002 3', '样品随下一车货送到', 9);
enter('Approval_Wait', 2, '7003 2.5', '客户要求附检测报告', 3);
enter('Approval_Wait', 6, '7005 2, 7004 1', '', 2);
enter('Submit_Wait', 7, '7001 6, 7003 1', '展厅用，需带包装', 1);
// The platform leaves out empty fields.
enter('Submit_Wait', 9, '7002 1', '', 1, { shortName: undefined, customerName: undefined, comments: undefined });
// Some items use the field names of products.
samples[1]!.items = samples[1]!.items!.map(({ startName: stardName, productImg: pic1, ...item }) => ({ ...item, stardName, pic1 }));
Object.assign(samples[0]!.items![0]!, { unitType: undefined, productImg: undefined, startName: undefined, quantity: undefined });
