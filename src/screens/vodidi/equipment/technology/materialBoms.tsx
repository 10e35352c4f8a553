import React from 'react';
import { type Call, call, type Endpoint, type PageOf } from '@/api/endpoint';
import type {
  BomApproval,
  BomProduct,
  BomProductQuery,
  BomVerdict,
  CustomizeBomType,
  MaterialBom,
  MaterialBomQuery,
  MaterialBomState,
} from '@/api/records/equipment/materialBoms';
import { vodidiTechnology } from '@/api/vodidiTechnology';
import { choiceField, choices } from '@/components/form/lookup';
import { permissionFor } from '@/components/page/granted';
import { switchPoints } from '@/components/page/permissions';
import { approvedKind } from '@/documents/approvedKind';
import type { Kind } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { TableBlock } from '../../production/installation/TableBlock';
import { stateTabs } from '../kit/stateTabs';

/** The settings in which the four kinds of lists differ. */
interface BomKind {
  title: string;
  approvalType: string;
  id?: 'bomId' | 'id';
  /** The tabs of lists that were made for an order and have been used. */
  used?: Record<string, MaterialBomState>;
  customizeBomType?: CustomizeBomType;
  list: Endpoint<MaterialBomQuery, PageOf<MaterialBom> | undefined>;
  products: Endpoint<BomProductQuery, PageOf<BomProduct> | undefined>;
  approve: (bom: MaterialBom, verdict: BomVerdict, approvalRemark: string) => Call;
  cancel?: (bom: MaterialBom) => Call;
  remove: (bom: MaterialBom) => Call;
  /** The operation of valid lists. */
  stop?: typeof stop;
}

const stop = operation({
  point: switchPoints,
  title: '停用',
  ask: '是否确认停用?',
  allows: (_bom: MaterialBom, { routeParams }) => permissionFor(routeParams, '停用').check && permissionFor(routeParams, '启用').check,
  send: ({ bomId }) => call(vodidiTechnology.enableBomStatus, { bomId, useStatus: 'STOP' }),
});

const Shares = ({ doc: { shares } }: { doc: MaterialBom }): React.ReactNode => (
  <TableBlock
    title="产出分摊"
    columns={[
      { name: '序号', key: 'sortNum', width: 0.15 },
      { name: '产品信息', key: 'productName', width: 0.41 },
      { name: '计量分摊', key: 'meterScale', width: 0.22 },
      { name: '成本分摊', key: 'costScale', width: 0.22 },
    ]}
    rows={shares}
  />
);

function bomKind({ title, approvalType, id = 'bomId', used, customizeBomType, list, products, ...own }: BomKind): Kind<MaterialBom> {
  const asked = customizeBomType && { customizeBomType };
  const { approve, cancel, remove } = own;
  return approvedKind({
    title,
    detailTitle: '详情',
    subject: { value: approvalType, approvalType },
    canReject: true,
    tabs: stateTabs({
      states: { 待审批: 'PENDING_APPROVAL', 已生效: 'EFFECTIVE', ...used, 已失效: 'EXPIRED' },
      list,
      asked,
      id,
      number: 'bomNo',
      approvalType,
      search: (_page, status) => [
        choiceField('产品信息', 'productId', 'condition', choices(products, 'productName', 'productId', { ...asked, status })),
      ],
      timeTitle: '时间',
      facts: ({ bomNo, productName }) => [
        ['清单编号', bomNo],
        ['产品信息', productName],
      ],
      onDetail: { Extra: Shares },
    }),
    stateName: 'status',
    states: { waiting: 'PENDING_APPROVAL', above: 'PENDING_APPROVAL', passed: 'EFFECTIVE', failed: 'EXPIRED', entered: [] },
    steps: {
      cancel: { point: switchPoints, buttonPoint: '取消', done: '取消成功' },
      approve: { point: switchPoints, buttonPoint: '审批', done: '审批成功' },
      remove: { done: '删除成功' },
    },
    cancel,
    approve: (bom, { result, remark }) => approve(bom, result, remark),
    remove,
    operations: (usual) => ({ EFFECTIVE: [usual.cancel, own.stop] }),
  });
}

const approvalOf = ({ bomId }: MaterialBom, auditStateEnum: BomVerdict, approvalRemark: string): BomApproval => ({
  bomIdList: [bomId],
  auditStateEnum,
  approvalRemark,
});

const customBoms = (title: string, customizeBomType: CustomizeBomType): Kind<MaterialBom> =>
  bomKind({
    title,
    customizeBomType,
    approvalType: `BOM_${customizeBomType}`,
    used: { 已使用: 'USED' },
    list: vodidiTechnology.customizeBomPage,
    products: vodidiTechnology.finByCustomizeBomStatusList,
    approve: (...verdict) => call(vodidiTechnology.batchApprovalCustomizeBom, approvalOf(...verdict)),
    remove: ({ bomId, status }) => call(vodidiTechnology.softDelete, { bomId, status }),
  });

/** The lists of materials for products. */
export const materialBoms = [
  bomKind({
    title: '生产BOM',
    approvalType: 'PRODUCTION_BOM',
    stop,
    list: vodidiTechnology.productionBomPage,
    products: vodidiTechnology.getProductSelect,
    approve: (...verdict) => call(vodidiTechnology.productionBomApprovalBatch, approvalOf(...verdict)),
    remove: ({ bomId }) => call(vodidiTechnology.bomDelete, { bomId }),
  }),
  bomKind({
    title: '特殊主BOM',
    approvalType: 'SPECIAL_PRIMARY_BOM',
    id: 'id',
    list: vodidiTechnology.specialPrimaryBomPage,
    products: vodidiTechnology.getProductSelect2,
    approve: ({ id }, status, approvalRemark) => call(vodidiTechnology.modifySpecialPrimaryBom, { ids: [id], status, approvalRemark }),
    cancel: ({ id }) => call(vodidiTechnology.modifySpecialPrimaryBom, { ids: [id], status: 'Already_Fail' }),
    remove: ({ id }) => call(vodidiTechnology.deletePrimaryBom, { id }),
  }),
  customBoms('定制BOM', 'NON_OPEN_CUSTOM_MADE_ORDER'),
  customBoms('开放定制BOM', 'OPEN_CUSTOM_MADE_ORDER'),
];
