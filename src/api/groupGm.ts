import { group, json, type Page, type PageQuery } from './endpoint';
import type { ApprovalRequest, GroupState, RequestQuery } from './records/group/approvalRequests';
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
import type { GroupPurchase, GroupPurchaseEntry, GroupPurchaseLine, GroupPurchaseQuery } from './records/group/groupPurchases';
import type { ManagerSale, SaleEntry, SalePayInfo, SaleQuery } from './records/group/managerSales';

type Id = string | number | undefined;
type Named = { id: Id };
type PlannedProduct = Pick<PlanLine, 'productId' | 'productName'>;
type Sum = { totalPrice?: string | number } | undefined;
type Counted = PageQuery<'current' | 'size'>;
type SaleId = Pick<ManagerSale, 'id'>;

export const groupGm = group('groupGm', {
  selectCompanyName: json<
    Counted & Pick<MemberCompany, 'childrenCompanyName'> & { approvalStatus: 'EFFECTIVE' },
    Page<MemberCompany> | undefined
  >(),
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
  selectManagerApproval: json<RequestQuery, Page<ApprovalRequest>>(),
  selectManagerSale: json<SaleQuery, Page<ManagerSale>>(),
  selectManagerSaleById: json<SaleId, ManagerSale | undefined>(),
  addManagerSale: json<SaleEntry, void>(),
  updateManagerSale: json<SaleEntry, void>(),
  cancelManagerSale: json<SaleId, void>(),
  approvalManagerSale: json<SaleId & { approvalFeedbackStatus: 'AGREE' | 'DISAGREE'; approvalRemark: string }, void>(),
  deleteManagerSale: json<SaleId, void>(),
  updatePayInfo: json<SalePayInfo, void>(),
  selectManagerPurchase: json<GroupPurchaseQuery, Page<GroupPurchase>>(),
  addManagerPurchase: json<GroupPurchaseEntry, void>(),
  updateManagerPurchase: json<GroupPurchaseEntry, void>(),
  findProductPage: json<Counted & { status?: GroupState; productSelectName?: string }, Page<GroupPurchaseLine> | undefined>(),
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
