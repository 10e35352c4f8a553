import type { InspectionDocument, InspectionState, InspectionSubject } from '@/api/records/quality/inspectionDocuments';
import type { Fact } from '@/documents/kind';
import { withUnit } from '../entry/withUnit';

type Row = [title: string, text?: string];

function rowsOf(doc: InspectionDocument, subject: InspectionSubject, state: InspectionState): Row[] {
  const { productSimpleDTO, productQuantity, inspectionQuantity } = doc;
  const productName = productSimpleDTO?.productName;
  const number: Row = ['检验单号', doc.businessNo];
  const inspector: Row = ['检验员', doc.operateName];
  const judgment: Row = ['检验判定', doc.judge];
  const samples = withUnit(inspectionQuantity, productSimpleDTO);
  const isHandled = state !== 'HANDLE_NO';
  const quantities = (title: string): Row[] =>
    isHandled
      ? [
          [title, withUnit(productQuantity, productSimpleDTO)],
          ['检验量', samples],
        ]
      : [];
  switch (subject) {
    case 'DELIVERY_INSPECTION':
      return [number, ['订单号', doc.orderNo], inspector, ['产品名称', productName], ['抽样量', samples], judgment];
    case 'PURCHASED_INSPECTION':
      return [number, inspector, ['商品名称', productName], ...quantities('商品数量'), judgment];
    case 'PRODUCT_INSPECTION':
      return [
        number,
        ['制令单号', doc.manufactureSn],
        ['产品名称', productName],
        ...quantities('产品数量'),
        ['生产班次', doc.schedulingName],
        ['生产线名称', [doc.productionLineName, doc.productionTeam].filter(Boolean).join(' ')],
        inspector,
        judgment,
      ];
  }
}

/** The facts of a document. They depend on the subject, and for purchased and own products also on the state. */
export const documentFacts = (...given: Parameters<typeof rowsOf>): Fact[] =>
  // Facts that aren't known yet are shown as "—".
  rowsOf(...given).map(([title, text]) => [title, text || '—']);
