import { call } from '@/api/endpoint';
import { product as productApi } from '@/api/product';
import type { ConversionEntry, UnitConversion } from '@/api/records/equipment/unitConversions';
import { textOf } from '@/components/form/entries';
import { switchPoints } from '@/components/page/permissions';
import { approvedKind, onceSigned } from '@/documents/approvedKind';
import { approvalEnum, dialog } from '@/documents/ask';
import type { Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { isNumber, withUnitName } from '@/vocabulary/quantities';
import { byName, stateTabs } from '../kit/stateTabs';
import { ConversionDialog, type ConversionValues } from './ConversionDialog';

const listed = ({ applyNo }: UnitConversion, { pageId }: Page) => ({ applyNoList: [applyNo], moduleId: pageId });

/** The conversion as the server takes it. Throws what is missing or wrong. */
export function conversionBody({ productId: product, leftType, rightValue: other, replaceValue }: ConversionValues): ConversionEntry {
  const ratio = textOf(replaceValue);
  if (!product?.value) throw '产品信息不能为空！ ';
  if (!leftType?.value) throw '转换单位类型不能为空！ ';
  if (!other?.value) throw '转换单位单位不能为空！ ';
  if (!ratio) throw '转换比例不能为空！ ';
  if (!isNumber(ratio, { decimals: 4, length: 11 })) throw '转换比例大于零11位以下的数字(最多4位小数) ';
  const kind = { unitConvertType: 'Weight_Convert_Other' } as const;
  const { materialSrc, weightUnitId, weightUnitName, weightValue, supplierId, supplierName, supplierShortName } = product;
  const line = {
    materialSrc: materialSrc ?? '',
    productId: product.value,
    weightUnitId: weightUnitId ?? '',
    weightUnitName: weightUnitName ?? '',
    weightValue: weightValue ?? '',
    supplierId: supplierId ?? '',
    supplierName: supplierName ?? '',
    supplierShortName: supplierShortName ?? '',
    replaceUnitId: other.unitId,
    replaceUnitName: other.unitName,
    replaceUnitType: other.unitType,
    replaceValue: ratio,
  };
  return { ...kind, productType: 'TECHNOLOGY', productId: product.value, unitConvertSaveDtoList: [{ ...kind, ...line }] };
}

const add = adding({
  needed: 'never',
  ask: () => dialog(ConversionDialog, {}),
  send: (values) => call(productApi.batchSaveUnitConvertInfo, conversionBody(values)),
});

const edit = editing({
  stays: false,
  type: 'white',
  ask: (conversion: UnitConversion) => dialog(ConversionDialog, { conversion }),
  send: ({ applyNo }, values) => call(productApi.batchUpdateUnitConvertInfo, { ...conversionBody(values), applyNo }),
});

/** Further units of products, and the ratios to their own units. */
export const unitConversions = approvedKind({
  title: '单位转换',
  pageId: 5258,
  detailTitle: '详情',
  canReject: true,
  tabs: stateTabs({
    states: { 待提交: 'Wait_Edit', 待审批: 'Wait_Valid', 已生效: 'Valid', 已失效: 'Invalid' },
    list: productApi.unitConvertPage,
    id: 'applyNo',
    number: 'applyNo',
    approvalType: 'UNIT_CONVERT',
    search: byName('产品信息', 'productName'),
    facts: ({ applyNo, productName, unitName, replaceValue, replaceUnitName }) => [
      ['申请单号', applyNo],
      ['产品信息', productName],
      ['转换比例', withUnitName(replaceValue, ` ${replaceUnitName ?? '-'}/${unitName ?? '-'}`)],
    ],
  }),
  stateName: 'status',
  states: { waiting: 'Wait_Valid', above: 'Wait_Valid', passed: 'Valid', failed: 'Invalid', entered: ['Wait_Edit', 'ALREADY_REJECT'] },
  steps: {
    all: { point: switchPoints },
    submit: { buttonPoint: '提交' },
    cancel: { buttonPoint: '取消' },
    approve: { buttonPoint: '审批' },
    remove: { buttonPoint: '删除', ...onceSigned },
  },
  add,
  edit,
  submit: (conversion, page) => call(productApi.submitUnitConvertInfo, listed(conversion, page)),
  cancel: ({ applyNo }) => call(productApi.cancelUnitConvertInfo, { applyNo }),
  approve: (conversion, { result, remark }, page) =>
    call(productApi.batchApprovalUnitConvertInfo, {
      ...listed(conversion, page),
      approvalEnum: approvalEnum[result],
      approvalRemark: remark,
    }),
  remove: (conversion, page) => call(productApi.deleteUnitConvertInfo, listed(conversion, page)),
  operations: ({ cancel }) => ({ Valid: [cancel] }),
});
