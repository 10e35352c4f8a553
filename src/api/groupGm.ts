import type { Amount } from '@/core/unit/money';
import { change, group, type Id, json, type Page, type PageQuery } from './endpoint';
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

type Named = { id: Id | undefined };
type PlannedProduct = Pick<PlanLine, 'productId' | 'productName'>;
type Sum = { totalPrice?: Amount } | undefined;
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
  distributionPurchaseDistributionPlan: change<DistributionEntry>(),
  selectManagerApproval: json<RequestQuery, Page<ApprovalRequest>>(),
  selectManagerSale: json<SaleQuery, Page<ManagerSale>>(),
  selectManagerSaleById: json<SaleId, ManagerSale | undefined>(),
  addManagerSale: change<SaleEntry>(),
  updateManagerSale: change<SaleEntry>(),
  cancelManagerSale: change<SaleId>(),
  approvalManagerSale: change<SaleId & { approvalFeedbackStatus: 'AGREE' | 'DISAGREE'; approvalRemark: string }>(),
  deleteManagerSale: change<SaleId>(),
  updatePayInfo: change<SalePayInfo>(),
  selectManagerPurchase: json<GroupPurchaseQuery, Page<GroupPurchase>>(),
  addManagerPurchase: change<GroupPurchaseEntry>(),
  updateManagerPurchase: change<GroupPurchaseEntry>(),
  findProductPage: json<Counted & { status?: GroupState; productSelectName?: string }, Page<GroupPurchaseLine> | undefined>(),
  purchasedistributionplanApproval: change<{ approvalFeedbackStatus: 'AGREE' | 'DISAGREE'; ids: (Id | undefined)[]; moduleId: number }>(),
  purchasedistributionplanCancel: change<Named>(),
  purchasedistributionplanCancelApproval: change<Named>(),
  purchasedistributionplanDelete: change<Named>(),
  purchasedistributionplanSubmit: change<{ ids: (Id | undefined)[] }>(),
  updatePurchaseDistributionPlan: change<DistributionEntry & Named>(),
  /** How much of its product could still be distributed. */
  updateFindPurchaseDistributionSubmitItemEntity: json<Named, string | number | undefined>(),
  updatePurchaseDistributionSubmitItemEntity: change<DistributionChange>(),
});
