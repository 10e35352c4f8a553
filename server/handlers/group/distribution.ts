/*
 * Answers the calls by which a head office turns open purchase plans into distributions, and those
 * by which a company sees what it received. Lists and totals start from `openPlans()` or the
 * shared `distributions`, narrow them with `fitting` and mostly end in `page`. Changes by an
 * author go through `own`, which returns the record for changing in place. Withdrawing takes a
 * distribution from PENDING_APPROVAL back to PENDING_SUBMIT, cancelling makes it INVALID, and
 * deletion asks for that status.
 */
import type { DistributionQuery, GroupDistribution, PlanLine, PlanQuery, PurchasePlan } from '@/api/records/group/distributions';
import { math } from '@/core/unit/money';
import {
  changeDistribution,
  decideOnDistribution,
  distribute,
  distributions,
  findDistribution,
  freeBeside,
  openPlans,
  receivedBy,
  submitDistributions,
} from '../../world/group/distribution';
import { withhold } from '../../world/approvals';
import { findGoods } from '../../world/goods';
import { findMember } from '../../world/group/memberUnits';
import { findStaff } from '../../world/staff';
import { isWithin, search, unique } from '../collection';
import type { Handlers } from '../handler';
import { page } from '../page';

const linesOf = ({ distributionPlanItemEntityList: lines }: PurchasePlan): PlanLine[] => lines ?? [];

/** The records that fit a search by company, product and period. */
const fitting = <Row extends PurchasePlan>(rows: Row[], asked: PlanQuery & { status?: string }): Row[] => {
  // A row fits a product if one of its lines matches both id and name; it then keeps all its
  // lines, not just the matching one.
  const { childrenCompanyId, childrenCompanyName, status, productId, productSelectName: productName, startDate, endDate } = asked;
  return search(rows, { childrenCompanyId, childrenCompanyName, status })
    .filter((row) => (!productId && !productName) || search(linesOf(row), { productId, productName }).length > 0)
    .filter(({ createDate }) => isWithin({ startTime: startDate, endTime: endDate })({ createDate: createDate as number }));
};

/**
 * Paging comes last, so that it counts companies and not their plans.
 */
const companiesIn = (rows: PurchasePlan[], asked: PlanQuery) => {
  const named = fitting(rows, asked).filter(({ childrenCompanyName }) => childrenCompanyName);
  return page(
    unique(named, 'childrenCompanyId').map(({ childrenCompanyId, childrenCompanyName }) => ({ childrenCompanyId, childrenCompanyName })),
    asked,
  );
};

/**
 * The name is held back from `fitting`, which would keep whole plans, and is applied to the single
 * lines instead.
 */
const productsIn = (rows: PurchasePlan[], { productSelectName: productName, ...asked }: PlanQuery) =>
  page(unique(search(fitting(rows, asked).flatMap(linesOf), { productName }), 'productId'), asked);

/** A plan as the server sends it: with the company's id, but without its name. */
const nameless = ({ childrenCompanyName: _name, ...plan }: PurchasePlan): PurchasePlan => plan;

/** A distribution with the user's permissions. Its author may submit or cancel it, and somebody else approves it. */
const shownTo =
  (userName: string) =>
  ({ createUser, covered: _covered, isAudit, ...distribution }: (typeof distributions)[number]): GroupDistribution => ({
    ...distribution,
    ...(createUser === userName && { operateFlag: true }),
    ...(isAudit !== false && { approvalOperateFlag: true }),
  });

/**
 * Callers without `from` set no condition on the status here.
 */
function own(id: unknown, userName: string, ...from: Parameters<typeof findDistribution>[1][]) {
  const found = findDistribution(id, ...from);
  if (found.createUser !== userName) throw '您没有权限操作该单据';
  return found;
}

/** Head offices distribute the goods that their companies want to buy. */
export const groupDistributions = {
  groupGm: {
    // The search needs the company's name, so `nameless` may remove it only afterwards.
    findDistribute: (asked) => page(fitting(openPlans(), asked).map(nameless), asked),
    findDistributeById: ({ id }) =>
      openPlans()
        .filter((plan) => plan.id === id)
        .map(nameless)[0],
    findDistributeCompany: (asked) => companiesIn(openPlans(), asked),
    findDistributeProduct: (asked) => productsIn(openPlans(), asked),
    // Prices come from the goods, not from the plan: 10 pieces at 2.5 and 4 at 5 give 25 + 20 =
    // 45.
    findDistributeDataSum: (asked) => ({
      totalPrice: math.add(
        0,
        ...fitting(openPlans(), asked)
          .flatMap(linesOf)
          .map(({ productId, planQuantity }) => math.multiply(planQuantity, findGoods(productId)?.unitPrice)),
      ),
    }),
    // A company uses the same method to list the goods that it has received.
    findDistributeFinish: ({ sysId, ...asked }: DistributionQuery & { sysId?: number }, userName: string) => {
      if (!sysId) return page(fitting(distributions, asked).map(shownTo(userName)), asked);
      // The company comes from the user's staff record, not from the request.
      const received = receivedBy(findStaff(userName)?.companyId);
      // `isWithin` reads `createDate`, so the date of the last change is passed under that name
      // below.
      const isAsked = isWithin({ startTime: asked.startDate, endTime: asked.endDate });
      return page(
        received.filter(({ modifyDate }) => isAsked({ createDate: modifyDate })),
        asked,
      );
    },
    findDistributeFinishById: ({ id }, userName) => shownTo(userName)(findDistribution(id)),
    findDistributeFinishCompany: (asked) => companiesIn(distributions, asked),
    findDistributeFinishProduct: (asked) => productsIn(distributions, asked),
    findDistributeFinishDataSum: (asked) => ({
      totalPrice: math.add(0, ...fitting(distributions, asked).map(({ totalMoney }) => totalMoney)),
    }),
    distributionPurchaseDistributionPlan: (entry, userName) => void distribute(entry, userName),
    updatePurchaseDistributionPlan: (entry, userName) => {
      // Called only for its refusal, which must come before the change.
      own(entry.id, userName);
      changeDistribution(entry, userName);
    },
    updateFindPurchaseDistributionSubmitItemEntity: ({ id }) => freeBeside(id),
    updatePurchaseDistributionSubmitItemEntity: ({ id, ...changed }, userName) => void Object.assign(own(id, userName), changed),
    purchasedistributionplanSubmit: ({ ids }, userName) => {
      // Checks all ids before submitting any, so one distribution of somebody else stops the whole
      // batch.
      ids.forEach((id) => own(id, userName));
      submitDistributions(ids);
    },
    purchasedistributionplanCancel: ({ id }, userName) => void (own(id, userName, 'PENDING_SUBMIT').status = 'INVALID'),
    // Afterwards, the distribution can be corrected and submitted again.
    purchasedistributionplanCancelApproval: ({ id }, userName) => {
      const distribution = own(id, userName, 'PENDING_APPROVAL');
      distribution.status = 'PENDING_SUBMIT';
      withhold(distribution.billNo!);
    },
    purchasedistributionplanApproval: ({ ids, approvalFeedbackStatus }, userName) =>
      ids.forEach((id) => decideOnDistribution(id, approvalFeedbackStatus === 'AGREE', userName)),
    // `findDistribution` must return the very object in the list; for a copy, `indexOf` would give
    // -1 and `splice` would remove the last entry.
    purchasedistributionplanDelete: ({ id }) => void distributions.splice(distributions.indexOf(findDistribution(id, 'INVALID')), 1),
  },
  vodidiOrder: {
    findDistributeFinishDetail: ({ id }, userName) => receivedBy(findStaff(userName)?.companyId).find((each) => each.id === id),
    batchCheckAvailableBalance: ({ orderDTOList }) => {
      // Adds up the orders for each company first. With a balance of 100, orders of 60 and 50
      // would each pass alone, but their total of 110 is refused.
      const due = new Map<unknown, number>();
      for (const { purchaseEnterpriseId: id, orderDealTotalPrice } of orderDTOList) due.set(id, math.add(due.get(id), orderDealTotalPrice));
      for (const [id, total] of due) {
        const member = findMember(id);
        // An unknown member counts as having a balance of 0. A total equal to the balance passes.
        if (total > (member?.balance ?? 0)) throw `${member?.companyName ?? '成员单位'}的可用余额不足`;
      }
    },
  },
} satisfies Handlers;
