import { momScan } from '@/api/momScan';
import type { LoadedStation, ScanCodeType, SourceOrder, StationLoading, StationProduct } from '@/api/records/mom/stationLoading';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { fitsQuantity } from '@/vocabulary/quantities';

/** The values of the form for loading and unloading. */
export interface EntryForm {
  prodLineName?: Chosen<{ prodLineId: string; prodLineName: string }>;
  manufactureSn?: Chosen<{ manufactureSn: string }>;
  orderSn?: Chosen<SourceOrder>;
  state?: Choice;
  productName?: Chosen<StationProduct>;
  stationName?: Chosen<LoadedStation>;
  numberQuantity?: Choice;
  sortNo?: Choice;
  batchNo?: Choice;
}

/** The settings in which loading and unloading differ. */
export interface Direction {
  title: string;
  scanCodeType: ScanCodeType;
  icon: string;
  /** The row for the product that is moved: its title, and the message if it is empty. */
  product: { title: string; missing: string };
  states: Record<string, string>;
  stations: typeof momScan.selectStation;
  send: typeof momScan.scanCodeLoading;
}

export const loading: Direction = {
  title: '上料',
  scanCodeType: 'SCAN_LOADING',
  icon: 'package-in',
  product: { title: '原材料信息', missing: '请先选择原材料信息' },
  states: { NORMAL: '正常上料', SUPPLEMENT: '补料' },
  stations: momScan.selectStation,
  send: momScan.scanCodeLoading,
};

export const unloading: Direction = {
  title: '下料',
  scanCodeType: 'SCAN_UNLOADING',
  icon: 'downlink',
  product: { title: '产品信息', missing: '产品信息为空' },
  states: { QUALIFIED: '合格品', UN_QUALIFIED: '不合格品' },
  stations: momScan.selectUnloadingStation,
  send: momScan.scanCodeUnLoading,
};

/** The rows that must be filled in, in their order. */
const names = (direction: Direction): [name: keyof EntryForm, title: string][] => [
  ['prodLineName', '生产线名称'],
  ['manufactureSn', '制令单号'],
  ['orderSn', '来源单号'],
  ['state', '类型'],
  ['productName', direction.product.title],
  ['stationName', '工位'],
  ['numberQuantity', '产量'],
  ['sortNo', '序列号'],
  ['batchNo', '批次'],
];

const isMissing = (values: EntryForm, name: keyof EntryForm): boolean => {
  const value: unknown = values[name]?.value;
  return value === undefined || value === null || String(value).trim() === '';
};

/** The message about the first of the `needed` rows that is empty. Undefined if all are filled. */
export function missingChoice(direction: Direction, values: EntryForm, needed: (keyof EntryForm)[]): string | undefined {
  const missing = needed.find((name) => isMissing(values, name));
  if (missing === 'productName') return direction.product.missing;
  return missing && `请先选择${names(direction).find(([name]) => name === missing)![1]}`;
}

/** An entry as it is sent. Throws what is wrong with it. */
export function loadingOf(direction: Direction, values: EntryForm): StationLoading {
  const empty = names(direction).find(([name]) => isMissing(values, name));
  if (empty) throw `${empty[1]}不能为空`;
  const { prodLineName: line, manufactureSn: order, orderSn: source, productName: product, stationName: station } = values;
  const productionQuantity = String(values.numberQuantity?.value).trim();
  if (!fitsQuantity(productionQuantity)) throw '产量大于零11位以下的数字(最多四位小数)';
  return {
    state: values.state?.value,
    scanCodeType: direction.scanCodeType,
    productId: product?.productId,
    productName: product?.productName,
    goodsId: product?.goodsId,
    goodsName: product?.goodsName,
    procedureAttributeId: station?.procedureAttributeId,
    procedureName: station?.procedureName,
    procedureNo: station?.procedureNo,
    prodLineNodeId: station?.prodLineNodeId,
    prodLineNodeName: station?.prodLineNodeName,
    batchNo: values.batchNo?.value,
    sortNo: values.sortNo?.value,
    productionQuantity,
    scanCodeLoadingId: source?.id,
    orderSn: source?.orderSn,
    manufactureSn: order?.manufactureSn,
    prodLineId: line?.prodLineId,
  };
}

/** The value of a station in a picker. */
export const stationValue = ({ procedureAttributeId, prodLineNodeId }: LoadedStation): string =>
  `${procedureAttributeId ?? ''}-${prodLineNodeId ?? ''}`;
