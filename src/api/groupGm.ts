import { group, json, type Page } from './endpoint';
import type {
  DistributionChange,
  DistributionEntry,
  DistributionQuery,
  GroupDistribution,
  MemberCompany,
  PlanLine,
  PlanQuery,
  PurchasePlan,
} from './records/group/distributions';

type Id = string | number | undefined;
type Named = { id: Id };
type PlannedProduct = Pick<PlanLine, 'productId' | 'productName'>;
type Sum = { totalPrice?: string | number | null } | undefined;

export const groupGm = group('groupGm', {
  selectCompanyName: json(),
  findDistribute: json<PlanQuery, Page<PurchasePlan>>(),
  findDistributeById: json<Named, PurchasePlan | undefined>(),
  findDistributeCompany: json<PlanQuery, Page<MemberCompany>>(),
  findDistributeDataSum: json<PlanQuery, Sum>(),
  findDistributeFinish: json<DistributionQuery, Page<GroupDistribution>>('vodidiOrder/app/findDistributeFinish'),
  findDistributeFinishById: json<Named, GroupDistribution | undefined>(),
  findDistributeFinishCompany: json<DistributionQuery, Page<MemberCompany>>(),
  findDistributeFinishDataSum: json<DistributionQuery, Sum>(),
  findDistributeFinishProduct: json<DistributionQuery, Page<PlannedProduct>>(),
  findDistributeProduct: json<PlanQuery, Page<PlannedProduct>>(),
  distributionPurchaseDistributionPlan: json<DistributionEntry, void>(),
  selectManagerApproval: json(),
  addManagerSale: json(),
  updateManagerSale: json(),
  updatePayInfo: json(),
  findProductPage: json(),
  purchasedistributionplanApproval: json<{ approvalFeedbackStatus: 'AGREE' | 'DISAGREE'; ids: Id[]; moduleId: number }, void>(),
  purchasedistributionplanCancel: json<Named, void>(),
  purchasedistributionplanCancelApproval: json<Named, void>(),
  purchasedistributionplanDelete: json<Named, void>(),
  purchasedistributionplanSubmit: json<{ ids: Id[] }, void>(),
  updatePurchaseDistributionPlan: json<DistributionEntry & Named, void>(),
  /** How much of its product could still be distributed. */
  updateFindPurchaseDistributionSubmitItemEntity: json<Named, string | number | undefined>(),
  updatePurchaseDistributionSubmitItemEntity: json<DistributionChange, void>(),
});
