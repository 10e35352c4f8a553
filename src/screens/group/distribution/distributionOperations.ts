import { isYes } from '@/core/flags';
import { call, type Call, prepared } from '@/api/endpoint';
import { groupGm } from '@/api/groupGm';
import type { CompanyInfo } from '@/api/records/account/companyRecord';
import type { DistributionEntry, GroupDistribution, PlanLine, PurchasePlan } from '@/api/records/group/distributions';
import { vodidiOrder } from '@/api/vodidiOrder';
import { filePaths } from '@/components/form/uploads';
import { switchPoints } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { confirmation, dialog, form, type Question } from '@/documents/ask';
import type { ChosenLine } from '@/documents/kind';
import { operation, type Page, readNow } from '@/documents/operation';
import { editing } from '@/documents/usual';
import { fileFields } from '@/components/form/uploadFields';
import { optionalRemarks } from '@/orders/terms/entryRows';
import { DistributionDialog } from './DistributionDialog';
import { checkInstalments } from '../kit/instalments';
import { checkProduct, type MemberChoice, membersOf, type PlannedLine, suppliersOf } from './distributionLines';
import { TermsDialog, termsBody } from './TermsDialog';

export const linesOf = ({ distributionPlanItemEntityList: lines }: PurchasePlan): PlanLine[] => lines ?? [];

/** Adds the company to a line of a plan. Records may only have the company's id: the list has looked up its name. */
const ofPlan =
  ({ childrenCompanyId, childrenCompanyName, companyInfo }: PurchasePlan & { companyInfo?: CompanyInfo }) =>
  (line: PlanLine): PlannedLine => ({ ...line, childrenCompanyId, childrenCompanyName: childrenCompanyName || companyInfo?.companyName });

/** The server decides who distributes. Distributions say whether the user may change them. */
const switching = { point: switchPoints, needed: 'never' } as const;

// Distributing

const moving = { ...switching, title: '分配' } as const;

/** Asks for a distribution. It starts with the quantities that colleagues have left of the ticked lines. */
async function distributing(plans: PurchasePlan[], ticked: PlannedLine[], none: string, page: Page): Promise<Question<DistributionEntry>> {
  if (!ticked.length) throw none;
  checkProduct(ticked);
  const readLines = async (): Promise<PlannedLine[]> => {
    const found = await Promise.all(
      plans.map(async (plan) => {
        const now = await page.read(call(groupGm.findDistributeById, { id: plan.id }));
        return now ? linesOf(now).map(ofPlan(plan)) : [];
      }),
    );
    return found.flat().filter(({ id }) => ticked.some((line) => line.id === id));
  };
  const lines = await readLines();
  const members = membersOf(lines);
  if (!members.some(({ planQuantity = 0 }) => planQuantity > 0)) throw '所选商品已全部分配';
  return dialog(DistributionDialog, {
    lines,
    members,
    readMembers: async () => membersOf(await readLines()),
    rel: page.permissions.perSearchRel,
  });
}

const saveNew = (_chosen: unknown, entry: DistributionEntry): Call => call(groupGm.distributionPurchaseDistributionPlan, entry);

/** Distributes the ticked lines of one plan. They can only be ticked on its details. */
export const distribute = operation({
  ...moving,
  isFor: (_plan: PurchasePlan, { isDetail }) => isDetail,
  // `ask` reads the plans itself, as it does for several plans.
  ofWhole: false,
  ask: (plan, page) => distributing([plan], page.chosen(linesOf(plan)).map(ofPlan(plan)), '请选择商品', page),
  send: saveNew,
});

/** Distributes ticked lines of several plans. */
export const distributeChosen = {
  ...operation({
    ...moving,
    stays: true,
    ask: (chosen: ChosenLine<PurchasePlan>[], page) => {
      const lines = chosen.flatMap(({ doc, place }) =>
        linesOf(doc)
          .slice(place, place + 1)
          .map(ofPlan(doc)),
      );
      return distributing([...new Set(chosen.map(({ doc }) => doc))], lines, '请至少选择一条记录', page);
    },
    send: saveNew,
  }),
  title: '批量分配',
};

const unlike = '同一成员单位、同一供应商、同一商品、同一付款条件才能合并提交';

export const change = editing({
  ...switching,
  title: '修改',
  stays: false,
  allows: ({ operateFlag }: GroupDistribution) => isYes(operateFlag),
  ask: async (distribution, page) => {
    const lines = linesOf(distribution).map(ofPlan(distribution));
    if (new Set(lines.map(({ productId }) => productId)).size !== 1) throw unlike;
    /** What the distribution holds can be distributed anew, besides what is still free. */
    const membersFor = (held: PurchasePlan, free?: string | number | void): MemberChoice[] => {
      const planQuantity = unit.math.add(free ?? 0, ...linesOf(held).map((line) => line.planQuantity));
      return membersOf(lines).map((member) => ({ ...member, planQuantity }));
    };
    const readFree = () => page.read(call(groupGm.updateFindPurchaseDistributionSubmitItemEntity, { id: distribution.id }));
    return dialog(DistributionDialog, {
      lines,
      // oxlint-disable-next-line local/unknown-is-not-none -- the quantity that was planned before can always be distributed.
      members: membersFor(distribution, await readFree().catch(unit.Toast.show)),
      // A change whose answer was lost may have altered what the distribution holds.
      readMembers: async () => membersFor(await readNow(distribution, page), await readFree()),
      suppliers: suppliersOf(distribution),
      rel: page.permissions.perSearchRel,
    });
  },
  send: ({ id }, entry) => call(groupGm.updatePurchaseDistributionPlan, { ...entry, id }),
});

// Submitting and approving

/** Sends a request. If the goods are paid at once, the balances are checked first. Throws if instalments are still undefined. */
export function oncePayable<Answer>(distributions: GroupDistribution[], page: Page, request: Call<Answer>): Call<Answer> {
  const payCategory = distributions[0]?.payCategory;
  distributions.forEach(checkInstalments);
  if (payCategory !== 'CashPay') return request;
  const orderDTOList = distributions.map(({ suppierId, childrenCompanyId, totalMoney }) => ({
    supplierEnterpriseId: suppierId,
    purchaseEnterpriseId: childrenCompanyId,
    payTerm: 'CashPay' as const,
    orderDealTotalPrice: totalMoney,
  }));
  return prepared(async () => {
    await page.read(call(vodidiOrder.batchCheckAvailableBalance, { orderDTOList }));
    return request;
  });
}

export const submitting = (distributions: GroupDistribution[], page: Page): Call =>
  oncePayable(distributions, page, call(groupGm.purchasedistributionplanSubmit, { ids: distributions.map(({ id }) => id) }));

export const submitQuestion = '您确认要提交吗?';

/** The distributions of the ticked lines, each once. Throws if they can't be submitted together. */
export function submittedTogether(chosen: ChosenLine<GroupDistribution>[]): GroupDistribution[] {
  if (!chosen.length) throw '请至少选择一条记录';
  const keys = chosen.map(({ doc: { childrenCompanyId, suppierId, payCategory }, doc, place }) =>
    JSON.stringify([childrenCompanyId, suppierId, payCategory, linesOf(doc)[place]?.productId]),
  );
  if (new Set(keys).size > 1) throw unlike;
  const distributions = [...new Set(chosen.map(({ doc }) => doc))];
  const refused = distributions.find(({ operateFlag }) => !isYes(operateFlag));
  if (refused) throw `您不能提交申请单${refused.billNo ?? ''}`;
  return distributions;
}

export const submitChosen = {
  ...operation({
    ...switching,
    stays: true,
    ask: (chosen: ChosenLine<GroupDistribution>[]) => {
      submittedTogether(chosen);
      return confirmation(submitQuestion);
    },
    send: (chosen, _answer, page) => submitting(submittedTogether(chosen), page),
  }),
  title: '批量提交',
};

// Terms, remarks and attachments of a distribution

const noting = {
  point: '修改',
  needed: 'never',
  stays: true,
  keepsFigure: true,
  allows: ({ operateFlag }: GroupDistribution): boolean => isYes(operateFlag),
} as const;

export const defineTerms = editing({
  ...noting,
  ask: (distribution: GroupDistribution) => dialog(TermsDialog, { distribution }),
  send: (distribution, values) => call(groupGm.updatePurchaseDistributionSubmitItemEntity, termsBody(distribution, values)),
});

export const changeRemarks = operation({
  ...noting,
  ask: ({ comments }: GroupDistribution) => form('备注', optionalRemarks, { remarks: comments }),
  send: ({ id }, { remarks }) => call(groupGm.updatePurchaseDistributionSubmitItemEntity, { id, comments: String(remarks?.value ?? '') }),
});

export const changeAttachment = operation({
  ...noting,
  ask: ({ appendix }: GroupDistribution) => form('上传附件', fileFields, { file: appendix ? [appendix] : [] }),
  send: ({ id }, { file }) => {
    const [appendix] = filePaths(file);
    if (!appendix) throw '请上传附件后提交';
    return call(groupGm.updatePurchaseDistributionSubmitItemEntity, { id, appendix });
  },
});
