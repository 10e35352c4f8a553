/*
 * Keeps insurances and the claims on them in one shared list and moves claims on to payment as
 * time passes. Claims are told apart from insurances by a state that ends in "Compensate". claimOn
 * derives a claim from an insurance and sets the time of its payment; no timer runs, so a due
 * claim changes when currentInsurances is next called. Code that needs up-to-date claims therefore
 * has to read through that function and not from insurances directly. The enter calls fill the
 * list at load.
 */
import type { InsurableAsset, Insurance, InsuranceState, InsuredAsset } from '@/api/records/administration/insurance';
import { approver, decide, withhold } from '../approvals';
import { billNumber, dateTime, daysAgo, inDays } from '../dates';
import { feeUnits } from './feeUnits';
import { forklifts } from '../issuing/forklift';
import { currentVehicles } from './vehicles';
import { idsAfter } from '../record';

/**
 * Serves for insurances and claims alike; paidAt is set while a claim made by claimOn waits for
 * its payment.
 */
interface StoredInsurance extends Insurance {
  insuranceManageId: string;
  billNo: string;
  state: InsuranceState;
  isStart?: boolean;
  isAudit?: boolean;
  deleteSign?: boolean;
  /** The time at which the insurer pays a claim. */
  paidAt?: number;
}

const nextId = idsAfter(87_000);

/** The assets that can be insured: vehicles, forklifts, buildings and others. */
export const insurableAssets = (): InsurableAsset[] => [
  { assetsName: '一号厂房', assetsNo: 'FC0001', departmentId: '506', departmentName: '生产部' },
  { assetsName: '二号仓库及装卸平台（含消防设施）', assetsNo: 'FC0002', departmentId: '504', departmentName: '仓储部' },
  ...currentVehicles()
    .filter(({ assetNumber }) => assetNumber)
    .map(({ vehicleName, assetNumber, departmentId, departmentName }) => ({
      assetsName: vehicleName,
      assetsNo: assetNumber,
      departmentId,
      departmentName,
    })),
  ...forklifts.map(({ assetsName, assetsNo }) => ({ assetsName, assetsNo })),
];

export const insurances: StoredInsurance[] = [];

export function newInsurance(entry: Partial<Insurance>, createUser: string, state: InsuranceState, date = new Date()): StoredInsurance {
  const insuranceManageId = nextId();
  // The state decides the prefix: 'Wait_Compensate' gives a number with SP, 'Wait_Audit' one with
  // BXSQ.
  const isClaim = state.endsWith('Compensate');
  const billNo = billNumber(isClaim ? 'SP' : 'BXSQ', insuranceManageId.slice(-4), date);
  // The entry is spread first, so the new id, number, state, creator and date win over values
  // copied from an older record. claimOn relies on this.
  return { ...entry, insuranceManageId, billNo, state, createUser, createDate: dateTime(date) };
}

/** The time that the insurer needs for a claim. */
const settling = 8_000;

/** Makes a claim on an insurance, which is a separate record. */
export function claimOn(
  { insuranceManageId, billNo, ...insurance }: StoredInsurance,
  sum: Insurance['compensateMoneySum'],
  userName: string,
): void {
  // sourceNo points back to the insurance by its bill number, and parentInsuranceManageId does so
  // by its id.
  const claimed = { sourceNo: billNo, compensateMoneySum: sum, compensateMoneyPayment: 0, paidAt: Date.now() + settling };
  const claim = newInsurance(insurance, userName, 'Wait_Compensate');
  insurances.unshift({ ...claim, ...claimed, parentInsuranceManageId: insuranceManageId });
  withhold(claim.billNo);
}

/** The insurances. Claims that are due are paid first. */
export function currentInsurances(): StoredInsurance[] {
  // filter builds a new array, and records without paidAt drop out of it.
  for (const claim of insurances.filter(({ paidAt }) => paidAt && paidAt <= Date.now())) {
    const billNo = billNumber('SK', claim.insuranceManageId.slice(-4));
    // The object is built before the claim changes, so the old SP number moves to sourceNo and the
    // SK number takes its place in billNo. Clearing paidAt keeps the claim from being paid again
    // at the next call.
    const paid = { compensateMoneyPayment: claim.compensateMoneySum, sourceNo: claim.billNo, billNo, paidAt: undefined };
    Object.assign(claim, { ...paid, state: 'Already_Compensate' });
    withhold(billNo);
  }
  return insurances;
}

function enter(state: InsuranceState, days: number, more: Partial<StoredInsurance> = {}): void {
  // Even days take the first insurer and odd days the second, so feeUnits must hold two with this
  // cost.
  const { unitId: insuranceCompanyId, unitName: insuranceCompanyName } = feeUnits.filter(({ cost }) => cost === '保险费')[days % 2]!;
  // The slice varies the assets by days: 80 gives slice(2, 3), one asset, and 55 gives slice(1,
  // 4), three assets.
  const assets = insurableAssets()
    .slice(days % 3, (days % 3) + 1 + (days % 2) * 2)
    .map(({ assetsName, assetsNo, departmentId, departmentName }): InsuredAsset => ({
      assetsInfo: assetsName,
      assetsCode: assetsNo,
      deptId: departmentId,
      deptName: departmentName,
    }));
  // The cover spans 365 days from ten days after creation. With days at 395 it ran from 385 to 20
  // days ago, which fits the overdue entry.
  const terms = { insuranceStartTime: `${inDays(10 - days)} 00:00:00`, insuranceEndTime: `${inDays(375 - days)} 23:59:59` };
  const insurance = newInsurance(
    {
      insuranceName: '企业财产综合险',
      insuranceType: '财产险',
      insuranceCompanyId,
      insuranceCompanyName,
      ...terms,
      insuranceMoney: '12800',
      assetsList: assets,
    },
    'baijie',
    state,
    daysAgo(days),
  );
  // more is applied last, so it can also blank a field with undefined. Each entry goes to the
  // front, so later enter calls end up first.
  insurances.unshift(Object.assign(insurance, more));
  const { billNo } = insurance;
  // Claims are withheld, invalid insurances refused, and the three listed states left undecided;
  // what remains is approved, dated one day after creation.
  if (state.endsWith('Compensate')) withhold(billNo);
  else if (state === 'Invalid') decide(billNo, approver, 'Already_Fail', daysAgo(days - 1), '保费偏高，请重新询价');
  else if (!['WAIT_SUBMIT', 'ALREADY_REJECT', 'Wait_Audit'].includes(state)) decide(billNo, approver, 'Already_Ratify', daysAgo(days - 1));
}

enter('Invalid', 80, { deleteSign: false });
enter('Invalid', 61);
enter('Already_Compensate', 55, { sourceNo: 'SP202601120007', compensateMoneyPayment: '6400', contractNo: 'AT-2026-00317' });
enter('Wait_Compensate', 21, {
  sourceNo: 'BXSQ202601120003',
  compensateMoneySum: '8600',
  compensateMoneyPayment: '2000',
  contractNo: 'AT-2026-00317',
});
enter('Be_Overdue', 395, { contractNo: 'HY-2025-11820' });
enter('Already_Insurance', 45, { contractNo: 'AT-2026-00317', optionState: 'CAN_RENEW', optionStateName: '可以续约' });
enter('Already_Insurance', 40, { contractNo: 'AT-2026-00402', optionState: '不可以续约' });
enter('Already_Audit', 9);
enter('Wait_Audit', 4, { isStart: false, isAudit: false });
enter('Wait_Audit', 1);
enter('ALREADY_REJECT', 5);
// An insurance with hardly any data
enter('WAIT_SUBMIT', 2, { insuranceType: undefined, insuranceEndTime: undefined, assetsList: undefined });
enter('WAIT_SUBMIT', 0);
