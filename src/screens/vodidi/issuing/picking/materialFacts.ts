import type { StockOutDocument } from '@/api/records/issuing/stockOut';
import { RenderTextTips } from '@/components/extras/RenderTextTips';
import { unit } from '@/core/unit';
import type { Fact } from '@/documents/kind';

export type FactOf = (doc: StockOutDocument) => Fact;

/** The finished goods. The first name stands for all of them. */
function products({ productName, finishProductInfoList }: StockOutDocument): Fact {
  const label = '产品信息';
  if (!finishProductInfoList?.length) return [label, productName];
  const names = finishProductInfoList.map((product) => ({ text: product.productName ?? '' }));
  return { label, render: () => RenderTextTips(names[0]?.text, names, { placement: 'bottom-end', offset: 5 }) };
}

/** What details say of the order behind the material. */
export const materialFacts = {
  order: ({ sourceType, makeName }) => [sourceType === 'PRODUCT_RESTRUCTURING_OUT' ? '改制单号' : '制令单号', makeName],
  team: ({ produceGroupName }) => ['生产班组', produceGroupName],
  requisition: ({ sourceFromNumber }) => ['领料单号', sourceFromNumber],
  returned: ({ sourceFromNumber }) => ['预出库单号', sourceFromNumber],
  stockIn: ({ closing }) => ['生产入库', closing === 'STOP' ? '未结案' : '已结案'],
  products,
} satisfies Record<string, FactOf>;

/** The project that the material is for. */
export function projectFacts({ projectMaterialRequisitionEntity: project }: StockOutDocument): Fact[] {
  const { projectNo, periodStartDate, periodEndDate, manufacturesName, customerName, createDate } = project ?? {};
  return [
    ['项目单号', projectNo],
    ['项目周期', periodStartDate ? `${unit.formatDate(periodStartDate)}~${unit.formatDate(periodEndDate)}` : ''],
    ['产品/半成品信息', manufacturesName],
    ['客户名称', customerName],
    ['项目时间', unit.formatDate(createDate, 'YYYY-MM-DD HH:mm')],
  ];
}
