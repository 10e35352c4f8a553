import React from 'react';
import { call } from '@/api/endpoint';
import type { InspectionDocument, InspectionState, InspectionSubject } from '@/api/records/quality/inspectionDocuments';
import { vodidiInspection } from '@/api/vodidiInspection';
import { namedChoice, knownText } from '@/components/form/entries';
import { approvedKind } from '@/documents/approvedKind';
import { dialog, form } from '@/documents/ask';
import { type Kind, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { operation } from '@/documents/operation';
import { adding, editing, free } from '@/documents/usual';
import { findItems } from '../entry/standardItems';
import { InspectionDialog } from '../entry/InspectionDialog';
import { inspectionRules } from '../entry/InspectionDraft';
import { Findings } from '../entry/Findings';
import { searchRows } from '../entry/searchRows';
import { documentBody, type DocumentForm, documentRows, productOf } from './documentEntry';
import { documentFacts } from './documentFacts';

const add = adding({
  ask: () => form<DocumentForm>('新增', documentRows()),
  send: (entered) => call(vodidiInspection.addInspectionDocuments, documentBody(entered)),
});

const edit = editing({
  stays: false,
  ask: (doc: InspectionDocument) =>
    form<DocumentForm>('修改', documentRows(productOf(doc)), {
      customer: namedChoice(doc.customerName, doc.customerId),
      orderNo: knownText(doc.orderNo),
      product: productOf(doc),
      inspectionQuantity: doc.inspectionQuantity,
    }),
  send: ({ businessNo, documentsId }, entered) =>
    call(vodidiInspection.updateInspectionDocuments, { ...documentBody(entered), businessNo, documentsId }),
});

/** Enters the readings, or continues with those that an approver has refused. */
const fillIn = operation({
  point: '新增',
  title: '检验',
  stays: true,
  ask: async (doc: InspectionDocument, page) => {
    const { productSimpleDTO, productQuantity, inspectionQuantity, itemBOList, judge } = doc;
    const items = await findItems(page, call(vodidiInspection.getDocumentsInspectionItem, { productId: productSimpleDTO?.productId }));
    return dialog(InspectionDialog, {
      rules: inspectionRules.document,
      given: {
        items,
        earlier: itemBOList,
        judgment: judge,
        isCounted: true,
        goods: {
          name: productSimpleDTO?.productName,
          // The number of samples is whole, since each has a reading for each item.
          unitType: 'Quantity_Unit',
          unitName: productSimpleDTO?.unitName,
          waiting: productQuantity,
          settled: inspectionQuantity,
        },
      },
    });
  },
  send: ({ documentsId, inspectionQuantity, productQuantity }, { judgment, readings, quantity }) =>
    call(vodidiInspection.fillIn, {
      documentsId,
      inspectionQuantity: inspectionQuantity ?? quantity,
      testQuantity: productQuantity,
      judge: judgment,
      itemList: readings,
    }),
});

const search = searchRows('产品名称');

/** Documents of one subject. `isEntered`: they are entered here, and may be sent back. Others come from purchases or production. */
function documentsOf(title: string, subject: InspectionSubject, isEntered = false): Kind<InspectionDocument> {
  const inState = (name: string, status: InspectionState) =>
    tab<InspectionDocument>({
      title: name,
      value: status,
      list: call(vodidiInspection.getInspectionDocumentsPage, { businessType: subject, status }),
      detail: ({ businessNo, dispatchNo }) => call(vodidiInspection.getInspectionDocumentsItem, { businessNo: businessNo ?? dispatchNo }),
      search,
      facts: (doc) => documentFacts(doc, subject, status),
      onDetail: {
        complete: withMakers,
        owner: makerOf,
        facts: () => [],
        Extra: ({ doc }) => <Findings facts={documentFacts(doc, subject, status)} items={doc.itemBOList} />,
      },
      approvals: ({ businessNo }) => ({ billNo: businessNo, approvalType: subject }),
    });
  return approvedKind({
    title,
    pageId: 6024,
    detailTitle: '详情',
    subject: { value: subject, approvalType: subject, has: ({ businessType }) => businessType === subject },
    tabs: [
      ...(isEntered ? [inState('待提交', 'WAIT_SUBMIT')] : []),
      inState('待检验', 'HANDLE_NO'),
      inState('待审批', 'WAIT_AUDIT'),
      inState('已审批', 'HANDLE_OK'),
    ],
    stateName: 'status',
    states: { waiting: 'WAIT_AUDIT', passed: 'HANDLE_OK', failed: 'HANDLE_NO' },
    canReject: isEntered,
    steps: { submit: { point: '修改' }, approve: free },
    ...(isEntered && { add, edit }),
    submit: ({ id }, { pageId }) => call(vodidiInspection.dealFactoryInspection, { ids: [id], updateType: 'SUBMIT', moduleId: pageId }),
    approve: ({ documentsId }, { next, remark }) =>
      call(vodidiInspection.approveInspectionDocuments, {
        idList: [documentsId],
        status: next,
        approvalRemark: remark,
        businessType: subject,
      }),
    // The number of samples can be corrected: with too many of them, the inspection could never be finished.
    operations: (usual) => ({ HANDLE_NO: [usual.edit, fillIn] }),
  });
}

/** The inspected goods with the number of samples, all readings and the inspector's judgment. */
export const inspectionDocuments: Kind<InspectionDocument>[] = [
  documentsOf('出货检验', 'DELIVERY_INSPECTION', true),
  documentsOf('采购检验', 'PURCHASED_INSPECTION'),
  documentsOf('产品检验', 'PRODUCT_INSPECTION'),
];
