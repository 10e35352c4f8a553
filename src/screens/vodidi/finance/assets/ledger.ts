import { call } from '@/api/endpoint';
import type { LedgerAsset } from '@/api/records/finance/fixedAssets';
import { vodidiFixedAssets } from '@/api/vodidiFixedAssets';
import { departmentField } from '@/components/business/staffFields';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { switchPoints } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { yuan } from '@/core/unit/money';
import { form } from '@/documents/ask';
import { type Fact, type Kind, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { assetFates, assetSourceOf, isInHouse } from './kit/assetStates';
import { type AssetHandover, handoverFields, moveBody } from './kit/assetUse';
import { inBlocks } from './kit/Blocks';
import { day, given } from '../kit/figures';

export const nameAndNumber = ({ assetsName, assetsNo }: Pick<LedgerAsset, 'assetsName' | 'assetsNo'>): string =>
  unit.getFormatShowName([assetsName, assetsNo]);

/** The ledger expects an empty text for all states. */
const stateNamed = (fate: string): string => (fate === 'all' ? '' : fate);

const move = operation({
  point: switchPoints,
  title: '移动',
  stays: true,
  isFor: ({ useStatus }: LedgerAsset) => isInHouse(useStatus),
  ask: () => form<AssetHandover>('移动', handoverFields(departmentField('使用部门', 'department'))),
  send: ({ fixedId }: LedgerAsset, entered) => call(vodidiFixedAssets.assets.move, moveBody(fixedId, entered)),
});

/** The department that uses an asset, or the customer who has it now. The tab "全部" shows the facts of the asset's own state. */
export function usageFacts(asset: LedgerAsset, fate: string): Fact[] {
  const { departmentName, assetsReduce, useStatus, customerName, operator, businessTime } = asset;
  const department: Fact = ['使用部门', departmentName];
  const reduction: Fact = ['资产减值准备', yuan(assetsReduce)];
  const own = assetFates.find(({ value }) => value === useStatus);
  const time: Fact = [own?.time ?? '业务时间', day(businessTime)];
  if (fate === 'all') return [department, ['使用状态', own?.title], reduction];
  if (isInHouse(fate)) return [department, reduction];
  if (fate === 'SCRAPED') return [time];
  return fate === 'IMPROVED' || fate === 'CLEARED' ? [['操作员', operator], time] : [['客户名称', customerName], time];
}

const valueFacts = (asset: LedgerAsset): Fact[] => [
  ['原值', yuan(asset.originValue)],
  // An unknown value isn't shown as 0, which would mean that the asset is written off.
  ['净值', given(asset.netValue) && yuan(asset.netValue)],
  ['残值率', unit.percent(asset.remainsRate)],
  ['折旧年限', asset.depreciationTerm ? `${asset.depreciationTerm}个月` : '暂无'],
  ['累计折旧', yuan(asset.accumulatedDepreciation)],
  ['月折旧额', yuan(asset.monthDeprAmount)],
];

const search = (fate: string) => () => [
  choiceField(
    '资产名称',
    'asset',
    'assetsName',
    choices(vodidiFixedAssets.assets.findAssetsBasic, nameAndNumber, 'fixedId', { useStatus: stateNamed(fate) }),
  ),
  periodField,
];

/** The company's assets, by their state. */
export const ledger: Kind = {
  title: '资产台账',
  detailTitle: '资产详情',
  stateName: 'useStatus',
  keepsTab: true,
  tabs: assetFates.map(({ title, value }) =>
    tab<LedgerAsset>({
      title,
      value,
      list: call(vodidiFixedAssets.assets.findAssetsBasic, { useStatus: stateNamed(value) }),
      search: search(value),
      searchNames: { date: ['startTime', 'endTime'], asset: 'fixedId' },
      detail: ({ fixedId }) => call(vodidiFixedAssets.assets.findAssetsBasicDetail, { fixedId }),
      facts: ({ assetsName, assetsNo, subjectName, accountTime }) => [
        ['资产名称', assetsName],
        ['资产编号', assetsNo],
        ['资产类别', subjectName],
        ['入账时间', day(accountTime)],
      ],
      Body: inBlocks((asset) => [
        {
          title: '资产信息',
          facts: [
            ['资产名称', nameAndNumber(asset)],
            ['来源', assetSourceOf(asset.assetsSource)],
            ['供应商', asset.providerName],
            ['入账时间', day(asset.accountTime)],
          ],
        },
        { title: '价值及折旧信息', facts: valueFacts(asset) },
        { title: '使用信息', facts: usageFacts(asset, value) },
      ]),
      operations: [move],
    }),
  ),
};
