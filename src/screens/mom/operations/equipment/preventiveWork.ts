import type { WrittenDate } from '@/core/unit/dates';
import { call, type Change } from '@/api/endpoint';
import { momEquipment } from '@/api/momEquipment';
import type { OrderNote, PreventiveOrder } from '@/api/records/mom/equipment';
import { textOf } from '@/components/form/entries';
import type { FormField, UploadEntry } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { filePaths } from '@/components/form/uploads';
import { unit } from '@/core/unit';
import { form } from '@/documents/ask';
import { type Fact, type Kind, noDetail, type Tab, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { prepareUpkeepCaption, upkeepCaption } from '../../kit/caption';
import { timeSearch } from '../../kit/search';
import { deviceField, deviceLabel, picturesField, storedPaths } from './fields';
import { Pictures } from './Pictures';

interface PreventiveWork {
  title: string;
  /** What is done with a device. */
  verb: '更换' | '保养';
  states: readonly [waiting: string, done: string];
  list: typeof momEquipment.getEquipPreventiveReplaceList;
  finish: typeof momEquipment.replace;
  note: Change<OrderNote>;
  devices: typeof momEquipment.getEquipInfoList;
  facts: (order: PreventiveOrder, isDone: boolean) => Fact[];
  more?: Partial<Kind<PreventiveOrder>>;
  CardExtra?: Tab<PreventiveOrder>['CardExtra'];
}

interface NoteForm {
  description?: Choice;
  images?: UploadEntry[];
}

const noteFields: FormField<NoteForm>[] = [
  { type: 'input', title: '说明', name: 'description', required: true, attr: { numberOfLines: 3, maxLen: 50, placeholder: '' } },
  picturesField,
];

const day = (date?: WrittenDate): string => unit.formatDate(date, 'YYYY-MM-DD');

function preventiveWork({
  title,
  verb,
  states,
  list,
  finish,
  note,
  devices,
  facts,
  more,
  CardExtra,
}: PreventiveWork): Kind<PreventiveOrder> {
  const end = operation({
    point: '查询',
    needed: 'never',
    title: verb,
    ask: `您确认已完成${verb}吗?`,
    send: ({ id }: PreventiveOrder) => call(finish, { id }),
  });
  const describe = operation({
    point: '查询',
    needed: 'never',
    title: '说明',
    icon: 'menu-settings',
    type: 'white',
    overwrites: true,
    ask: ({ description, pictureUrlList }: PreventiveOrder) =>
      form<NoteForm>(`${verb}说明`, noteFields, { description: description ?? '', images: storedPaths(pictureUrlList) }),
    send: ({ id }, { description, images }) => call(note, { id, description: textOf(description), pictureUrlList: filePaths(images) }),
  });
  const inState = (name: string, status: string, isDone: boolean) =>
    tab<PreventiveOrder>({
      title: name,
      value: status,
      detail: noDetail,
      CardExtra,
      list: call(list, { status }),
      search: () => [deviceField('equiName', devices, { status }), timeSearch],
      searchNames: { equiName: 'equiNo' },
      owner: ({ equiComponentName, prodLineImgUrl, lineMasterName, ...device }) => ({
        company: {
          name: equiComponentName || '-',
          avatar: prodLineImgUrl,
          date: [lineMasterName, deviceLabel(device)].filter(Boolean).join('  '),
        },
      }),
      facts: (order) => [...facts(order, isDone), ...(isDone ? [['说明', order.description] as Fact] : [])],
      operations: isDone ? [describe] : [end, describe],
    });
  return { title, ...more, tabs: [inState(`待${verb}`, states[0], false), inState(`已${verb}`, states[1], true)] };
}

/** Parts are replaced before they fail. */
export const preventiveReplacement = preventiveWork({
  title: '预防式更换',
  verb: '更换',
  states: ['TO_BE_REPLACED', 'REPLACED'],
  CardExtra: Pictures,
  list: momEquipment.getEquipPreventiveReplaceList,
  finish: momEquipment.replace,
  note: momEquipment.savePictureReplace,
  devices: momEquipment.getEquipInfoList,
  more: { prepare: prepareUpkeepCaption },
  facts: ({ replaceSn, currentNum, totalNum, planDate, days }) => [
    [upkeepCaption(), replaceSn],
    ['部件数量', `${currentNum ?? 0}/${totalNum ?? 0}`],
    ['计划时间', day(planDate)],
    ['超期天数', days ?? 0],
  ],
});

export const preventiveMaintenance = preventiveWork({
  title: '预防式保养',
  verb: '保养',
  states: ['TO_BE_MAINTAINED', 'MAINTAINED'],
  list: momEquipment.equiPreventiveMaintenanceSearch,
  finish: momEquipment.equiPreventiveMaintenanceMaintenance,
  note: momEquipment.savePictureMaintenance,
  devices: momEquipment.equiPreventiveMaintenanceGetEquipNameList,
  facts: ({ maintenanceNo, planDate, endtime, days, equiMaintenanceMethod }, isDone) => [
    ['保养单号', maintenanceNo],
    ['保养时间', day(isDone ? endtime : planDate)],
    ['超期天数', days ?? 0],
    ['保养方法', equiMaintenanceMethod],
  ],
});
