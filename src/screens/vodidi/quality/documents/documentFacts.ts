import type { InspectionDocument, InspectionState, InspectionSubject } from '@/api/records/quality/inspectionDocuments';
import type { Fact } from '@/documents/kind';

/** Not everything is known from the start. */
const known = (text?: string | null): string => text || '—';

/** What a document says of itself: it depends on what is inspected, and of purchased and own products on how far that is. */
export function documentFacts(doc: InspectionDocument, subject: InspectionSubject, state: InspectionState): Fact[] {
  const { businessNo, orderNo, productSimpleDTO, productQuantity, inspectionQuantity } = doc;
  const productName = productSimpleDTO?.productName;
  const inspector: Fact = ['检验员', known(doc.operateName)];
  const judgment: Fact = ['检验判定', known(doc.judge)];
  const isHandled = state !== 'HANDLE_NO';
  const quantities = (title: string): Fact[] =>
    isHandled
      ? [
          [title, productQuantity],
          ['检验量', inspectionQuantity],
        ]
      : [];
  switch (subject) {
    case 'DELIVERY_INSPECTION':
      return [
        ['检验单号', businessNo],
        ['订单号', orderNo],
        inspector,
        ['产品名称', productName],
        ['抽样量', inspectionQuantity],
        judgment,
      ];
    case 'PURCHASED_INSPECTION':
      return [['检验单号', known(businessNo)], inspector, ['商品名称', productName], ...quantities('商品数量'), judgment];
    case 'PRODUCT_INSPECTION':
      return [
        ['检验单号', known(businessNo)],
        ['制令单号', doc.manufactureSn],
        ['产品名称', productName],
        ...quantities('产品数量'),
        ['生产班次', doc.schedulingName],
        ['生产线名称', [doc.productionLineName, doc.productionTeam].filter(Boolean).join(' ')],
        ['检验员', doc.operateName],
        judgment,
      ];
  }
}
