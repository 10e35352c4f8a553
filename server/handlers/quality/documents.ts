import type { InspectionDocumentEntry } from '@/api/records/quality/inspectionDocuments';
import { askFor, withhold } from '../../world/approvals';
import {
  customerOf,
  documents,
  enterDocument,
  ordersToInspect,
  productOf,
  productsToInspect,
  type StoredDocument,
} from '../../world/quality/documents';
import { findStaff } from '../../world/staff';
import { testedItems } from '../../world/quality/testedItems';
import { approvedBills } from '../approvedBills';
import { isWithin, search, unique } from '../collection';
import { type Handlers, refuse } from '../handler';
import { page } from '../page';

const inspectionKind = (type: string, name: string) => ({
  type,
  name,
  path: 'VodidiQualityInspectionDocuments',
  has: ({ businessType }: StoredDocument) => businessType === type,
  // In this state the inspection waits for its results, also after a refusal.
  means: { HANDLE_NO: 'Wait_Submit' } as const,
  opens: ({ status }: StoredDocument) => ({ status }),
});
const inspectionKinds = [
  inspectionKind('DELIVERY_INSPECTION', '出货检验'),
  inspectionKind('PURCHASED_INSPECTION', '采购检验'),
  inspectionKind('PRODUCT_INSPECTION', '产品检验'),
];
const course = approvedBills({
  rows: documents,
  id: 'documentsId',
  billNo: 'businessNo',
  state: 'status',
  states: { entered: 'WAIT_SUBMIT', waiting: 'WAIT_AUDIT', passed: 'HANDLE_OK', failed: 'HANDLE_NO' },
  kind: inspectionKinds,
});

/** Submits a document. It is inspected first, and approved afterwards. */
function submit(id: unknown): void {
  const doc = documents.find((each) => String(each.id) === String(id)) ?? refuse('单据不存在或已被删除');
  if (!['WAIT_SUBMIT', 'ALREADY_REJECT'].includes(doc.status)) refuse('单据状态已变更，请刷新后重试');
  doc.status = 'HANDLE_NO';
  withhold(doc.businessNo);
}

function entryOf({ productId, productQuantity, inspectionQuantity, customerId, customerName, orderNo }: InspectionDocumentEntry) {
  const [samples, waiting] = [Number(inspectionQuantity), Number(productQuantity)];
  if (!Number.isInteger(samples) || samples < 1 || samples > waiting) refuse('检验量有误');
  return { productSimpleDTO: productOf(productId), productQuantity, inspectionQuantity, customerId, customerName, orderNo };
}

export const inspectionDocuments = {
  vodidiInspection: {
    getInspectionDocumentsPage: ({ businessType, status, productName = '', ...asked }) => {
      // Returned documents are listed with the new ones.
      const states: string[] = status === 'WAIT_SUBMIT' ? [status, 'ALREADY_REJECT'] : [status];
      const found = documents.filter((doc) => doc.businessType === businessType && states.includes(doc.status));
      return page(
        found.filter(({ productSimpleDTO }) => productSimpleDTO?.productName?.includes(productName)).filter(isWithin(asked)),
        asked,
      );
    },
    getInspectionDocumentsItem: ({ businessNo }) =>
      documents.find((doc) => doc.businessNo === businessNo) ?? refuse('单据不存在或已被删除'),
    getInspectionCustomerPage: ({ companyName, ...asked }) =>
      page(search(unique(ordersToInspect().map(customerOf), 'companyId'), { companyName }), asked),
    getInspectionOrderPage: ({ customerId, orderNo, ...asked }) => {
      const own = ordersToInspect().filter((order) => customerOf(order).companyId === String(customerId));
      return page(
        search(own, { orderNo }).map((order) => ({ orderNo: order.orderNo })),
        asked,
      );
    },
    getInspectionProductPage: ({ orderNo, productName, ...asked }) => page(search(productsToInspect(orderNo), { productName }), asked),
    addInspectionDocuments: (body, userName) => course.add(enterDocument(userName, entryOf(body))),
    updateInspectionDocuments: (body) => {
      const doc = course.find(body.documentsId);
      if (['WAIT_AUDIT', 'HANDLE_OK'].includes(doc.status)) refuse('单据状态已变更，请刷新后重试');
      // The readings are removed if they belong to another product.
      const isOther = String(doc.productSimpleDTO?.productId) !== String(body.productId);
      Object.assign(doc, entryOf(body), isOther && { itemBOList: undefined, judge: undefined, operateName: undefined });
    },
    dealFactoryInspection: ({ ids }) => ids.forEach(submit),
    fillIn: ({ documentsId, judge, itemList, inspectionQuantity }, userName) => {
      const doc = course.find(documentsId);
      if (doc.status !== 'HANDLE_NO') refuse('单据状态已变更，请刷新后重试');
      const itemBOList = testedItems(itemList);
      const isComplete = itemBOList.every(({ purchaseTestedItemBOList: readings }) => readings?.length === Number(inspectionQuantity));
      if (!judge || !itemBOList.length || !isComplete) refuse('检验结果不完整');
      Object.assign(doc, { judge, itemBOList, inspectionQuantity, operateName: findStaff(userName)?.staffName, status: 'WAIT_AUDIT' });
      askFor(doc.businessNo);
    },
    approveInspectionDocuments: ({ idList, status, approvalRemark }, userName) => course.decide(idList, status, userName, approvalRemark),
  },
} satisfies Handlers;
