import { type Call, call } from '@/api/endpoint';
import { momEquipment } from '@/api/momEquipment';
import type { CheckClass, SpotCheck, SpotCheckItem, SpotCheckMode, SpotCheckResult, SpotCheckState } from '@/api/records/mom/equipment';
import { textOf } from '@/components/form/entries';
import type { DateRange, UploadEntry } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { filePaths } from '@/components/form/uploads';
import { readPage } from '@/components/list/readPage';
import type { Fact } from '@/documents/kind';
import { shiftOf } from '../../kit/rows';

/** The checks of a device, one class of which is open. */
export interface OpenCheck extends SpotCheck {
  classId?: string;
  items?: SpotCheckItem[];
}

const isDone = ({ minNumberOfCheckedPoints, maxPointCheckTotalNumber }: CheckClass): boolean =>
  (minNumberOfCheckedPoints ?? 0) >= (maxPointCheckTotalNumber ?? 0);

/** The class that was pressed. A press on the device itself means the first class that is not done yet. */
export function classOf({ checkMsgDto, classId }: OpenCheck): CheckClass | undefined {
  const classes = checkMsgDto ?? [];
  return classes.find((each) => each.classId === classId) ?? classes.find((each) => !isDone(each)) ?? classes[0];
}

export const progressOf = ({ minNumberOfCheckedPoints, maxPointCheckTotalNumber }: CheckClass): string =>
  `${minNumberOfCheckedPoints ?? 0}/${maxPointCheckTotalNumber ?? 0}`;

const spotCheckModes: Record<SpotCheckMode, string> = { BEFORE: '开机前点检', DURING: '过程点检', AFTER: '停机后点检' };

export const placeFacts = ({ lineMasterName, spotCheckMode, ...shift }: SpotCheck): Fact[] => [
  ['生产线名称', lineMasterName],
  ['班次', shiftOf(shift, 'MM-DD HH:mm')],
  ['点检方式', spotCheckMode && spotCheckModes[spotCheckMode]],
];

/** The items of a class that are, or were, checked. The server sends all of them, whatever page size is asked for. */
export function itemsOf(check: OpenCheck, spotCheckState: SpotCheckState, range?: DateRange): Call<SpotCheckItem[]> {
  const { equiName, equiNo, lineMasterId, schedulingId, spotCheckMode } = check;
  const { startTime, endTime } = range ?? {};
  const { method, body } = call(spotCheckState === 'END' ? momEquipment.appGetCheckEnd : momEquipment.appGetCheckMsg, {
    pageIndex: 1,
    pageSize: 1,
    equiName,
    classId: classOf(check)?.classId,
    equiNo,
    lineMasterId,
    schedulingId,
    spotCheckModeEnum: spotCheckMode,
    spotCheckState,
    ...(startTime && endTime && { startTime, endTime }),
  });
  return { method: async (asked) => readPage(await method(asked)).rows, body };
}

export interface CheckForm {
  inspectionState?: Choice & { value?: SpotCheckResult['inspectionState'] };
  spotCheckResult?: Choice;
  pictureUrl?: UploadEntry[];
}

/** One result for all items that are checked together. Throws if a fault has no explanation. */
export function resultOf({ items = [] }: OpenCheck, { inspectionState, spotCheckResult, pictureUrl }: CheckForm): SpotCheckResult {
  const state = inspectionState?.value ?? 'NORMAL';
  const explanation = textOf(spotCheckResult);
  if (state === 'ABNORMAL' && !explanation) throw '异常说明不能为空';
  return {
    ids: items.map(({ id }) => id),
    pictureUrl: filePaths(pictureUrl),
    inspectionState: state,
    spotCheckResult: explanation || '正常',
  };
}
