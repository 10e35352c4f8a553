import { call } from '@/api/endpoint';
import { equipmentAssetsApi } from '@/api/equipmentAssetsApi';
import type { LedgerAsset } from '@/api/records/finance/fixedAssets';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { switchPoints } from '@/components/page/permissions';
import { yuan } from '@/core/unit/money';
import { form } from '@/documents/ask';
import { type Fact, type Kind, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { assetCategoryOf, assetFates, assetSourceOf, assetStateOf, isInHouse } from './kit/assetStates';
import { allDepartments, type AssetHandover, depreciationFields, depreciationOf, handoverFields, moveBody } from './kit/assetUse';
import { type Block, inBlocks } from './kit/Blocks';
import { day } from '../kit/figures';
import { nameAndNumber } from './ledger';

const handing = { point: switchPoints, stays: true } as const;

const move = operation({
  ...handing,
  title: '移动',
  isFor: ({ useStatus }: LedgerAsset) => useStatus === 'USING',
  ask: () => form<AssetHandover>('移动', handoverFields(allDepartments())),
  send: ({ fixedId }: LedgerAsset, entered) => call(equipmentAssetsApi.deviceMoveDevic, moveBody(fixedId, entered)),
});

const start = operation({
  ...handing,
  title: '启用',
  isFor: ({ useStatus }: LedgerAsset) => useStatus !== 'USING' && isInHouse(useStatus),
  ask: () => form<AssetHandover>('启用', [...handoverFields(allDepartments()), ...depreciationFields()]),
  send: ({ fixedId }: LedgerAsset, entered) =>
    call(equipmentAssetsApi.startUseSubmit, { ...moveBody(fixedId, entered), ...depreciationOf(entered) }),
});

const stop = operation({
  ...handing,
  title: '停用',
  type: 'white',
  ask: '您确认要停用吗?',
  isFor: ({ useStatus }: LedgerAsset) => useStatus === 'USING',
  send: ({ fixedId }: LedgerAsset) => call(equipmentAssetsApi.deviceStopUse, { fixedId }),
});

/** The department that uses an asset, or the customer who has it now. */
export function usageOf(asset: LedgerAsset, fate: string): Block {
  const { departmentName, assetsReduce, useStatus, businessTime } = asset;
  const customer: Fact = ['客户名称', asset.customerName || '无'];
  const receiver: Fact = ['客户名称', asset.receiverName || '无'];
  const department: Fact = ['使用部门', departmentName];
  const reduction: Fact = ['资产减值准备', yuan(assetsReduce)];
  const on = (label: string): Fact => [label, day(businessTime)];
  if (isInHouse(fate)) return { title: '使用信息', facts: [department, reduction] };
  switch (fate) {
    case 'all':
      return { title: '使用信息', facts: [department, ['使用状态', assetStateOf(useStatus)], reduction] };
    case 'SELLED':
      return { title: '出售信息', facts: [customer, on('出售时间')] };
    case 'RENTED':
      return { title: '出租信息', facts: [customer, on('出租时间')] };
    case 'SCRAPED':
      return { title: '报废信息', facts: [on('报废时间')] };
    case 'RECEIVED':
      return { title: '领用信息', facts: [receiver, on('领用时间')] };
    case 'DONATE':
      return { title: '捐赠信息', facts: [receiver, on('捐赠时间')] };
    case 'CLEARED':
      return { title: '清理信息', facts: [['部门名称', departmentName || '无'], on('清理时间')] };
    default:
      return { title: '', facts: [] };
  }
}

const cardFacts = ({ assetsName, assetsNo, assetsCategory }: LedgerAsset): Fact[] => [
  ['资产名称', assetsName],
  ['资产编号', assetsNo],
  ['资产类别', assetCategoryOf(assetsCategory)],
];

const search = (useStatus: string) => () => [
  choiceField(
    '资产名称',
    'asset',
    'assetsName',
    choices(equipmentAssetsApi.getDeviceManagementSearch, nameAndNumber, 'fixedId', { useStatus }),
  ),
  periodField,
];

/** Machines, vehicles and devices. */
export const equipmentAssets: Kind = {
  title: '设备资产',
  detailTitle: '设备资产详情',
  stateName: 'useStatus',
  keepsTab: true,
  tabs: assetFates
    .filter(({ value }) => value !== 'INVESTMENT')
    .map(({ title, value }) => {
      const useStatus = value === 'all' ? '' : value;
      return tab<LedgerAsset>({
        title,
        value,
        list: call(equipmentAssetsApi.getDeviceManagementList, { useStatus }),
        search: search(useStatus),
        searchNames: { date: ['startTime', 'endTime'], asset: 'fixedId' },
        detail: ({ fixedId }) => call(equipmentAssetsApi.getDeviceManagementDetail, { fixedId, pageIndex: 1, pageSize: 20 }),
        facts: cardFacts,
        Body: inBlocks((asset) => [
          { title: '资产信息', facts: [...cardFacts(asset), ['来源', assetSourceOf(asset.assetsSource)]] },
          usageOf(asset, value),
        ]),
        operations: [stop, move, start],
      });
    }),
};
