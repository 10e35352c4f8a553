import { call } from '@/api/endpoint';
import type { LabelledStockIn, LabellingLine, LabellingRecord, LabellingRecordItem } from '@/api/records/scanning/labelling';
import { vodidiBarcode } from '@/api/vodidiBarcode';
import type { Warehouse } from '@/api/records/receiving/warehouses';
import type { ProductLine } from '@/components/card/KtProductItem';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { form } from '@/documents/ask';
import { asListed, type Fact, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { type PrinterChoice, printerField, printing, somePrinters, toPrinter } from '@/stock/outbound/printing';
import { joinNames, type Place } from '../work/place';
import type { LabelledGoods, LabellingWork } from './labellingWork';
import { productLabel } from './pieces';
import { shownQuantity } from '@/vocabulary/quantities';

/** The packings as choices. The server takes the whole record of the chosen one, in JSON. */
const packingsOf = ({ unitDTOList }: LabellingLine): Choice[] => [
  { label: '无', value: '' },
  ...(unitDTOList ?? []).map((packing) => ({
    label: unit.getFormatProductAttrs(packing) || (packing.bigUnitName ?? ''),
    value: JSON.stringify(packing),
  })),
];

function toStockIn(line: LabellingLine, { place, printer, pieces }: LabelledGoods): LabelledStockIn {
  const { area, location }: Place = place;
  const warehouse: Chosen<Warehouse> = place.warehouse ?? {};
  const { quantity, packageName, batchNo, inboundDate } = pieces[0]!;
  const { storageInputPlanId, storageInputPlanItemId, storageInspectionItemId, productId, unitId, unitName, unitType } = line;
  return {
    storageInputPlanId,
    storageInputPlanItemId,
    storageInspectionItemId,
    clerkId: warehouse.clerkId,
    clerkName: warehouse.clerkName,
    sourceOrderSn: line.sourceRelationOrderSn,
    supplierId: line.customerId,
    supplierName: line.customerName,
    topWarehouseId: warehouse.value,
    topWarehouseName: warehouse.label,
    warehouseId: (location ?? area)?.value,
    warehouseName: joinNames([area?.value, area?.label], [location?.value, location?.label]),
    unitId,
    unitName,
    unitType,
    productId,
    productName: productLabel(line),
    warehousingQuantity: quantity,
    linePrinterConnectionDto: toPrinter(printer),
    ...(batchNo && { batchNo }),
    ...(packageName && { packagingUnit: packageName }),
    ...(inboundDate !== undefined && { inboundDate }),
  };
}

interface PrintValues {
  printer?: PrinterChoice;
  /** Empty if all labels are meant. */
  code?: { value?: Choice[] };
}

const print = operation({
  ...printing,
  title: '打印标签',
  ask: async ({ barcodeKeyList }: LabellingRecord, page) => {
    const printers = await somePrinters(page);
    const list = (barcodeKeyList ?? []).map((key) => ({ label: key, value: key }));
    return form<PrintValues>(
      '请选择打印机',
      [
        { ...printerField(printers), required: true },
        { type: 'select', title: '标签', name: 'code', attr: { placeholder: '全部', multiple: true, showAll: true, list } },
      ],
      { printer: printers.length === 1 ? printers[0] : undefined },
    );
  },
  send: ({ labelingWarehousingBarcodeId, barcodeKeyList }, { printer, code }: PrintValues) =>
    call(vodidiBarcode.printlabelingWarehousingCode, {
      labelingWarehousingBarcodeId,
      linePrinterConnectionDto: toPrinter(printer),
      barcodeKeyList: code?.value?.length ? code.value.map(({ value }) => value) : (barcodeKeyList ?? []),
    }),
});

const facts = ({ warehouseSn, sourceOrderSn, supplierName, businessTime, expirationDate, inboundDate }: LabellingRecord): Fact[] => [
  ['入库单号', warehouseSn],
  ['来源单号', sourceOrderSn],
  ['供应商名称', supplierName],
  ['时间', businessTime && unit.formatDate(businessTime, 'YYYY-MM-DD')],
  ...(expirationDate ? [['生产日期', inboundDate && unit.formatDate(inboundDate, 'YYYY.MM.DD')] as Fact] : []),
];

function shown(item: LabellingRecordItem): ProductLine {
  const { productDecode, productImg, packagingUnit, warehousingQuantity, unitName } = item;
  const pack = packagingUnit?.bigUnitName ? `${packagingUnit.bigUnitName}*${packagingUnit.packageValue ?? ''}  ` : '';
  return {
    className: productLabel(item),
    productExtendList: productDecode ? [productDecode] : [],
    picture: productImg ? unit.getUploadUrl(productImg) : undefined,
    quantityLabel: '',
    quantity: `${pack}${shownQuantity(warehousingQuantity, unitName)}`,
  };
}

/** "贴标入库": a plan line comes in as a whole. */
export const labelling: LabellingWork = {
  title: '贴标入库',
  inputWay: 'LABELING_AND_WAREHOUSING',
  packingsOf,
  notCounted: '入库量应为正整数',
  stockIn: (line, goods) => call(vodidiBarcode.labelingWarehousing, toStockIn(line, goods)),
  done: {
    title: '贴标入库',
    detailTitle: '贴标入库详情',
    tabs: [
      tab({
        title: '已办作业',
        list: call(vodidiBarcode.assignedPageList, {}),
        detail: asListed,
        facts,
        lines: ({ items }) => (items ?? []).map(shown),
        operations: [print],
      }),
    ],
  },
};
