/*
 * Builds a fixed list of approval requests once, when the module loads, by pairing the categories
 * with the states. Dates, companies, goods and amounts all follow from array positions, so
 * reordering `categories` or `states` changes the data. A last pass then blanks optional fields in
 * one pending request of each category.
 */
import type { ApprovalRequest, GroupState, RequestCategory, RequestedProduct } from '@/api/records/group/approvalRequests';
import { billNumber, daysAgo } from '../dates';
import { goods } from '../goods';
import { memberUnits } from './memberUnits';

/** Requests from the group's companies to the head office. */
export type StoredRequest = ApprovalRequest & { approvalCategory: RequestCategory; status: GroupState };

const categories: Record<RequestCategory, [prefix: string, hasGoods: boolean]> = {
  SALE_APPROVAL: ['XS', true],
  PURCHASE_APPROVAL: ['CG', true],
  PAY_APPROVAL: ['FK', false],
  PROJECT_APPROVAL: ['XM', false],
  FINANCE_APPROVAL: ['RZ', false],
  INVESTMENT_APPROVAL: ['TZ', false],
};

const states: GroupState[] = ['PENDING_APPROVAL', 'EFFECTIVE', 'INVALID'];
const people = ['王芳', '周建国', '欧阳晓燕', '林建军'];

/**
 * `index` must exist in `goods`. The list below reaches 6, because requests with an odd index also
 * take the next product. A product without packings gets an undefined `packageValueList`.
 */
const goodsOf = (index: number, businessQuantity: number): RequestedProduct => {
  const { productName, pic1, unitPrice, baseUnitName, taxRate, packings } = goods[index]!;
  const [packing] = packings;
  return {
    productName,
    picturePath: pic1,
    businessDealPrice: unitPrice,
    businessQuantity,
    smallUnitName: baseUnitName,
    taxRate,
    packageValueList: packing && `${packing.packageValue}${packing.smallUnitName}/${packing.bigUnitName}`,
  };
};

const belonging = memberUnits.filter(({ approvalStatus }) => approvalStatus === 'EFFECTIVE');
const names = Object.keys(categories) as RequestCategory[];

export const approvalRequests: StoredRequest[] = names.flatMap((approvalCategory, kind) =>
  states.flatMap((status, state) =>
    Array.from({ length: 6 - state }, (_, index): StoredRequest => {
      const [prefix, hasGoods] = categories[approvalCategory];
      const days = 1 + index * 3 + state * 10;
      const { companyId, companyName } = belonging[(index + kind) % belonging.length]!;
      // Each category has a block of ten serials within its state, so `index` must stay below 10
      // to keep them unique. State 1, kind 2 and index 3 give 2023.
      const serial = 1000 * (state + 1) + 10 * kind + index;
      return {
        approvalCategory,
        status,
        childrenCompanyId: companyId,
        childrenCompanyName: companyName,
        billNo: billNumber(prefix, serial, daysAgo(days)),
        applyNo: billNumber(`${prefix}SQ`, serial, daysAgo(days)),
        customerName: people[index % people.length],
        picture: undefined,
        createDate: daysAgo(days, '10:20').getTime(),
        ...(hasGoods
          ? { productInfoDTOS: [goodsOf(index, 40 * (index + 1)), ...(index % 2 ? [goodsOf(index + 1, 12)] : [])] }
          : { applyMoney: 12800.5 * (index + 1) * (kind + 1) }),
      };
    }),
  ),
);

// The platform leaves out empty fields.
for (const category of names) {
  // Pending requests are built with rising age, so the last one is the oldest, 16 days back. The
  // blanked fields stay as keys with undefined values, and a request for money keeps its amount.
  const last = approvalRequests.findLast((request) => request.approvalCategory === category && request.status === 'PENDING_APPROVAL')!;
  Object.assign(
    last,
    { applyNo: undefined, customerName: undefined, createDate: undefined },
    'applyMoney' in last ? {} : { productInfoDTOS: undefined },
  );
}
