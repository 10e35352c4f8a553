import type { Amount } from '@/core/unit/money';
import { change, group, type Id, json, type PageOf, type PageQuery } from './endpoint';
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
    PageOf<MemberCompany> | undefined
  >(),
  findDistribute: json<PlanQuery, PageOf<PurchasePlan>>(),
  findDistributeById: json<Named, PurchasePlan | undefined>(),
  findDistributeCompany: json<PlanQuery, PageOf<MemberCompany>>(),
  findDistributeDataSum: json<PlanQuery, Sum>(),
  findDistributeFinish: json<DistributionQuery, PageOf<GroupDistribution>>('vodidiOrder/app/findDistributeFinish'),
  findDistributeFinishById: json<Named, GroupDistribution | undefined>(),
  findDistributeFinishCompany: json<DistributionQuery, PageOf<MemberCompany>>(),
  findDistributeFinishDataSum: json<DistributionQuery, Sum>(),
  findDistributeFinishProduct: json<DistributionQuery, PageOf<PlannedProduct>>(),
  findDistributeProduct: json<PlanQuery, PageOf<PlannedProduct>>(),
  distributionPurchaseDistributionPlan: change<DistributionEntry>(),
  selectManagerApproval: json<RequestQuery, PageOf<ApprovalRequest>>(),
  selectManagerSale: json<SaleQuery, PageOf<ManagerSale>>(),
  selectManagerSaleById: json<SaleId, ManagerSale | undefined>(),
  addManagerSale: change<SaleEntry>(),
  updateManagerSale: change<SaleEntry>(),
  cancelManagerSale: change<SaleId>(),
  approvalManagerSale: change<SaleId & { approvalFeedbackStatus: 'AGREE' | 'DISAGREE'; approvalRemark: string }>(),
  deleteManagerSale: change<SaleId>(),
  updatePayInfo: change<SalePayInfo>(),
  selectManagerPurchase: json<GroupPurchaseQuery, PageOf<GroupPurchase>>(),
  addManagerPurchase: change<GroupPurchaseEntry>(),
  updateManagerPurchase: change<GroupPurchaseEntry>(),
  findProductPage: json<Counted & { status?: GroupState; productSelectName?: string }, PageOf<GroupPurchaseLine> | undefined>(),
  purchasedistributionplanApproval: change<{ approvalFeedbackStatus: 'AGREE' | 'DISAGREE'; ids: (Id | undefined)[]; moduleId: number }>(),
  purchasedistributionplanCancel: change<Named>(),
  purchasedistributionplanCancelApproval: change<Named>(),
  purchasedistributionplanDelete: change<Named>(),
  purchasedistributionplanSubmit: change<{ ids: (Id | undefined)[] }>(),
  updatePurchaseDistributionPlan: change<DistributionEntry & Named>(),
  /** How much of an item's product can still be distributed. */
  updateFindPurchaseDistributionSubmitItemEntity: json<Named, string | number | undefined>(),
  updatePurchaseDistributionSubmitItemEntity: change<DistributionChange>(),
});
