import { call } from '@/api/endpoint';
import { momEquipment } from '@/api/momEquipment';
import type { CheckResult, Overhaul, OverhaulState } from '@/api/records/mom/equipment';
import { labelOf, textOf } from '@/components/form/entries';
import type { FormField, UploadEntry } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { filePaths } from '@/components/form/uploads';
import { unit } from '@/core/unit';
import { confirmation, form } from '@/documents/ask';
import { type Fact, type Kind, noDetail, tab } from '@/documents/kind';
import { withMakers } from '@/documents/makers';
import { type Operation, operation } from '@/documents/operation';
import { lineField, timeSearch } from '../../kit/search';
import { allAtOnce, checkResults, deviceLabel, picturesField } from './fields';
import { Pictures } from './Pictures';

interface OverhaulForm {
  resultType?: Choice & { value?: CheckResult };
  description?: Choice;
  images?: UploadEntry[];
}

const fields = ({ resultType }: OverhaulForm): FormField<OverhaulForm>[] => [
  { type: 'picker', title: '检修结果', name: 'resultType', required: true, attr: { items: checkResults } },
  {
    type: 'input',
    title: '检修说明',
    name: 'description',
    required: resultType?.value === 'ABNORMAL',
    attr: { numberOfLines: 3, maxLen: 200, placeholder: resultType?.value === 'ABNORMAL' ? '请说明异常情况' : '' },
  },
  picturesField,
];

const start = operation({
  point: '查询',
  needed: 'never',
  title: '开始',
  ask: () => confirmation('您确认要开始吗？', '是', '否'),
  send: ({ id }: Overhaul) => call(momEquipment.equiOverHaulManageToStart, { idList: [id] }),
});

const finish = operation({
  point: '查询',
  needed: 'never',
  title: '检修',
  ask: () => form<OverhaulForm>('检修', fields, { resultType: 'NORMAL' }),
  send: ({ id }: Overhaul, { resultType, description, images }) =>
    call(momEquipment.equiOverHaulManageFinish, {
      id,
      resultType: resultType?.value ?? 'NORMAL',
      description: textOf(description),
      pictureUrlList: filePaths(images),
    }),
});

const result = ({ resultType, description }: Overhaul): Fact[] => [
  ['检修结果', labelOf(checkResults, resultType)],
  ...(description ? [['检修说明', description] as Fact] : []),
];

const inState = (title: string, status: OverhaulState, operations: Operation<Overhaul>[], more: (order: Overhaul) => Fact[] = () => []) =>
  tab<Overhaul>({
    title,
    value: status,
    detail: noDetail,
    operations,
    complete: withMakers,
    CardExtra: Pictures,
    list: call(momEquipment.equiOverHaulManageSearch, { status }),
    search: () => [lineField('生产线名称', 'prodLineId', allAtOnce), timeSearch],
    searchNames: { prodLineId: 'lineMasterId' },
    owner: ({ staffName, staff, createDate }) => ({
      person: { staffName: staffName || '-', avatar: staff?.avatar, date: unit.formatDate(createDate, 'YYYY.MM.DD HH:mm') },
    }),
    facts: (order) => [
      ['生产线名称', order.lineMasterName],
      ['设备名称', deviceLabel(order)],
      ['检修单号', order.overhaulNo],
      ...more(order),
    ],
  });

/** Devices that are taken apart and looked through. */
export const overhauls: Kind<Overhaul> = {
  title: '设备检修',
  tabs: [inState('待检修', 'WAIT_START', [start]), inState('检修中', 'UNDERWAY', [finish]), inState('已检修', 'END', [], result)],
};
