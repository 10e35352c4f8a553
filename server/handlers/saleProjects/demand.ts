import type { PurchaseDemandQuery } from '@/api/records/purchasing/demands';
import { askFor, decide, requireAsked } from '../../world/approvals';
import { goods, type Goods } from '../../world/goods';
import {
  changeQuotation,
  currentQuotations,
  findQuotation,
  orderQuotation,
  pastDeals,
  quotations,
  requestQuotation,
} from '../../world/saleProjects/quotations';
import { changePurchaseDemand, enterPurchaseDemand, transferDemand } from '../../world/purchasing/demand';
import { approveDemand, changeDemand, demands, enterDemand, findDemand, handleDemand, submitDemand } from '../../world/saleProjects/demand';
import { isWithin, search, unique } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

const offered = ({ policies: _policies, packings, ...product }: Goods) => ({
  ...product,
  price: product.unitPrice,
  unitName: product.baseUnitName,
  baseUnitId: `u${product.classId}`,
  packingUnitDTO: packings[0],
});

const quotationsFor = ({ workflowFlag, ...asked }: Body) =>
  search(currentQuotations(), { ...asked, state: workflowFlag }).filter(isWithin(asked));

const purposes = ['生产自用', '办公使用', '设备维修', '项目安装', '样品试制'].map((purpose) => ({ purpose }));

/** The typed text of a search. Its field depends on the choices. */
type Typed = { departmentName?: string; className?: string; productName?: string };

const askedDemands = ({ workflowFlag, demandType, departmentId, departmentName, className }: PurchaseDemandQuery & Typed) =>
  search(demands, { orderType: 'Purchase', state: workflowFlag, demandType, departmentId, departmentName, className });

/** Demands of customers with their price limits, and demands of departments. */
export const saleDemands = {
  product: {
    getDealListTwo: ({ queryParam = '', productId, classId, ...body }) =>
      page(
        search(goods, { productId, classId })
          .filter(({ isForbidden, productName, productCode }) => !isForbidden && `${productName}${productCode}`.includes(queryParam))
          .map(offered),
        body,
      ),
  },
  vodidiOrder: {
    getDealList: ({ className, ...body }) =>
      page(
        search(
          unique(goods, 'classId').map((each) => ({ classId: each.classId, className: each.className })),
          { className },
        ),
        body,
      ),
    orderDemandPage: ({ workflowFlag, materialId, ...body }) =>
      page(
        search(demands, { ...body, state: workflowFlag })
          .filter(isWithin(body))
          .filter(({ orderDemandItemDTOS }) => !materialId || orderDemandItemDTOS?.some((line) => line.materialId === materialId)),
        body,
      ),
    queryOrderDemandDetail: ({ workflowFlag, ...asked }) => {
      const demand = findDemand(asked);
      // The details lack the type, since the client knows it from the list.
      return workflowFlag && demand.state !== workflowFlag ? undefined : { ...demand, demandType: undefined };
    },
    orderDemandAdd: (body) => {
      if (body.orderType === 'Purchase') enterPurchaseDemand(body);
      else enterDemand(body);
    },
    orderDemandUpdateWait: (body) => (body.orderType === 'Purchase' ? changePurchaseDemand(body) : changeDemand(body)),
    orderDemandSubmit: ({ approveNos }) => approveNos.forEach(submitDemand),
    odrerDemandCancleWait: (body) => void (findDemand(body, 'Submit_Wait').state = 'Already_Fail'),
    odrerDemandCancle: (body) => void (findDemand(body, body.workflowFlag).state = 'Already_Fail'),
    cashBonusAudit: ({ approveNos, approvalEnum, approvalRemark }, userName) =>
      approveNos.forEach((no) => approveDemand(no, userName, approvalEnum, approvalRemark)),
    odrerDemandTransfer: transferDemand,
    queryDepartPageDown: (body) => page(unique(askedDemands(body), 'departmentId'), body),
    queryClassPageDown: (body) => page(unique(askedDemands(body), 'classId'), body),
    querySureProductDown: ({ productName, ...body }: PurchaseDemandQuery & Typed) => {
      const lines = askedDemands(body).flatMap(({ orderDemandItemDTOS }) => orderDemandItemDTOS ?? []);
      return page(unique(search(lines, { productName }), 'materialId'), body);
    },
    getOdrerDemandPurpose: (body) => page(purposes, body),
    demandHandle: handleDemand,
    odrerDemandCloseIds: ({ orderDemandIds }) =>
      orderDemandIds.forEach((orderDemandId) => void (findDemand({ orderDemandId }, 'Already_Handle').state = 'Already_Close')),
    orderDemandDelete: ({ orderDemandIds }) =>
      orderDemandIds.forEach((orderDemandId) => void demands.splice(demands.indexOf(findDemand({ orderDemandId }, 'Already_Fail')), 1)),

    saleOrderDemandPricePage: (body) => page(quotationsFor(body), body),
    saleOrderDemandPriceDetail: ({ orderPriceNo }) => findQuotation(orderPriceNo),
    saleQueryCustomerDown: (body) => page(unique(quotationsFor(body), 'purchaseEnterpriseId'), body),
    saleQueryGoodsDown: (body) => page(unique(quotationsFor(body), 'materialId'), body),
    saleOrderDemandPriceAdd: (body) => void requestQuotation(body),
    saleOrderDemandPriceUpdate: changeQuotation,
    submitDemand: ({ orderPriceNos }) => orderPriceNos.forEach((no) => void (findQuotation(no, 'Submit_Wait').state = 'Cost_Accounting')),
    saleOrderDemandPriceQuote: ({ orderPriceNo, unitPrice, orderQuantity }) => {
      Object.assign(findQuotation(orderPriceNo, 'Cost_Accounting'), { unitPrice, orderQuantity, state: 'Approval_Wait' });
      askFor(orderPriceNo!);
    },
    orderDemandPriceApprove: ({ ids, workflowFlag, approvalRemark }, userName) =>
      quotations
        .filter(({ id }) => ids.includes(id))
        .map(requireAsked)
        .forEach((quotation) => {
          if (quotation.state !== 'Approval_Wait') throw '报价已经审批过了';
          const [state, result] = {
            Approval_Agree: ['HAS_QUOTED_PRICE', 'Already_Ratify'] as const,
            Already_Fail: ['Already_Fail', 'Already_Fail'] as const,
            Reject: ['Cost_Accounting', 'ALREADY_REJECT'] as const,
          }[workflowFlag];
          Object.assign(quotation, { state, deleteSign: state === 'Already_Fail' });
          decide(quotation.orderPriceNo!, userName, result, new Date(), approvalRemark);
        }),
    saleOrderPriceTrans: ({ orderPriceNos }, userName) => orderPriceNos.forEach((no) => orderQuotation(no, userName)),
    saleOrderDemandPriceCancel: ({ orderPriceNos }) =>
      orderPriceNos.forEach(
        (no) => void Object.assign(findQuotation(no, 'Submit_Wait', 'Cost_Accounting'), { state: 'Already_Fail', deleteSign: true }),
      ),
    saleOrderDemandPriceDelete: ({ orderPriceNos }) =>
      orderPriceNos.forEach((no) => void quotations.splice(quotations.indexOf(findQuotation(no, 'Already_Fail')), 1)),
    saleOrderDemandPriceHistory: ({ materialId, ...body }) => page(pastDeals(materialId), body),
  },
} satisfies Handlers;
