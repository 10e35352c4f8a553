import type {
  ComponentNumbers,
  ComponentOption,
  RecordField,
  RecordSubmission,
  ReplacedComponent,
  StoredField,
  WorkRecord,
  WorkRecordState,
} from '@/api/records/mom/workRecords';
import { dateTime, daysAgo } from '../dates';
import { procedures } from './production';
import { countTasks } from './tasks';
import { at, idsAfter, refuse } from '../record';
import { findStaff } from '../staff';

interface StoredRecord extends WorkRecord {
  id: string;
  state: WorkRecordState;
  fields: RecordField[];
  component: ReplacedComponent;
  reviewStaffName?: string;
  reviewDate?: string;
}

/** The fields of each type of record. */
const templates: Record<string, string[] | undefined> = { 更换零组件记录: ['更换原因', '更换前状态', '备注'] };

const nextId = idsAfter(166_000);

export const workComponents: ComponentOption[] = [
  { productId: '8801', productName: '硬质合金刀轮', prodManufactureOrderId: 'Z8801' },
  { productId: '8802', productName: '铝合金手柄（带防滑硅胶套与可拆卸挂绳孔）', prodManufactureOrderId: 'Z8802' },
  { productId: '8804', productName: '压轴', prodManufactureOrderId: 'Z8804' },
];

/** The numbers of components. One has none. As on the server, some have blanks around them. */
const numbers: Record<string, ComponentNumbers | undefined> = {
  8801: { materialProductNo: 'DL-22', materialSortNoList: [' DL22-0001', 'DL22-0002 ', 'DL22-0003'] },
  8802: { materialProductNo: 'SB-10', materialSortNoList: ['SB10-0117'] },
  8804: { materialProductNo: undefined, materialSortNoList: undefined },
};

export const numbersOf = (productId: unknown): ComponentNumbers => numbers[String(productId)] ?? refuse('零组件不存在');

const assembledPieces = procedures.filter(({ reportedBy, sortNo }) => reportedBy === 'procedure' && sortNo?.length);

function seed(
  state: WorkRecordState,
  place: number,
  userName: string,
  more: Partial<StoredRecord> = {},
  values: string[] = [],
): StoredRecord {
  const { prodLineId, productId, productName, procedureAttributeId, procedureName, sortNo } = at(assembledPieces, place);
  const { staffName, departmentName } = findStaff(userName)!;
  const reportName = '更换零组件记录';
  const id = nextId();
  return {
    id,
    infoId: `I${id}`,
    reportId: '1',
    reportName,
    state,
    staffName,
    departmentName,
    operateDate: dateTime(daysAgo(place, '14:05')),
    prodLineId,
    productId,
    productName,
    procedureAttributeId,
    procedureName,
    sortNo: sortNo?.[0]?.split('&&')[0],
    flag: true,
    fields: (templates[reportName] ?? []).map((fieldName, index) => ({
      showFiledId: `${id}${index}`,
      sort: index + 1,
      fieldName,
      fieldValue: values[index] ?? '',
    })),
    component: {},
    ...more,
  };
}

const wheel: ReplacedComponent = { ...workComponents[0], components: 'DL-22', partNumbers: 'DL22-0001,DL22-0002', quantity: 2 };
const reviewed = { reviewStaffName: '陈静', reviewDate: dateTime(daysAgo(1, '16:30')) };

const records: StoredRecord[] = [
  seed('WAIT_INSPECT', 0, 'yuhongbo'),
  seed('WAIT_INSPECT', 1, 'caimeiling'),
  // A record that another user has to write
  seed('WAIT_INSPECT', 2, 'duqiuju', { flag: false }),
  seed('WAIT_REVIEW', 1, 'jiangchunsheng', { component: wheel }, ['刀轮崩口', '切割毛边', '已通知仓库补料']),
  // The number of parts is missing here.
  seed('WAIT_REVIEW', 2, 'yuzhigang', { component: { ...workComponents[1], partNumbers: undefined } }, ['手柄松动']),
  seed('WAIT_REVIEW', 3, 'yechangqing', { component: wheel, taskStatus: 'REJECTED' }, ['磨损']),
  seed('WAIT_REVIEW', 4, 'chengxiaolong', { component: wheel, taskStatus: 'REJECTED', statusEnum: 'UN_ABLE' }, ['磨损']),
  seed('ALREADY_REVIEW', 5, 'yuhongbo', { ...reviewed, component: wheel }, ['定期更换', '正常', '']),
];

const shown = ({
  state: _state,
  fields: _fields,
  component: _component,
  reviewStaffName: _name,
  reviewDate: _date,
  ...row
}: StoredRecord) => row satisfies WorkRecord;

export const recordsIn = (taskStatus: unknown, reportName?: string): WorkRecord[] =>
  records.filter((record) => record.state === taskStatus && (!reportName || record.reportName === reportName)).map(shown);

const find = (id: unknown, state: WorkRecordState): StoredRecord =>
  records.find((record) => record.id === id && record.state === state) ?? refuse('记录状态已变更，请刷新后重试');

export const templateOf = (reportName: unknown): RecordField[] =>
  (templates[String(reportName)] ?? refuse('没有该记录的模板')).map((fieldName, index) => ({
    id: `T${index + 1}`,
    sort: index + 1,
    fieldName,
    fieldValue: '',
  }));

export function storedFields(id: unknown): StoredField[] {
  const { fields, component, reviewStaffName, reviewDate } = records.find((record) => record.id === id) ?? refuse('记录不存在');
  return fields.map((field, index) => (index ? field : { ...field, ...component, reviewStaffName, reviewDate }));
}

/** Submits a new record, or a corrected one. The client names a corrected record by `infoId`. */
export function submitRecord({ id, itemAddDtoList, ...component }: RecordSubmission, userName: string): void {
  const corrected = records.find(({ infoId, taskStatus }) => infoId === id && taskStatus === 'REJECTED');
  const record = corrected ?? find(id, 'WAIT_INSPECT');
  if (corrected?.statusEnum === 'UN_ABLE') refuse('该记录已不能修改');
  Object.assign(record, {
    state: 'WAIT_REVIEW',
    taskStatus: undefined,
    staffName: findStaff(userName)?.staffName,
    operateDate: dateTime(),
    component,
    fields: itemAddDtoList.map(({ sort, fieldName, fieldValue }, index) => ({
      showFiledId: `${record.id}${index}`,
      sort,
      fieldName,
      fieldValue,
    })),
  });
}

export function reviewRecord(id: unknown, userName: string): void {
  const record = find(id, 'WAIT_REVIEW');
  if (record.taskStatus === 'REJECTED') refuse('该记录已驳回，请等待修改');
  Object.assign(record, { state: 'ALREADY_REVIEW', reviewStaffName: findStaff(userName)?.staffName, reviewDate: dateTime() });
}

export const sendBack = (id: unknown): void => void (find(id, 'WAIT_REVIEW').taskStatus = 'REJECTED');

countTasks('更换零组件记录', () => records.filter(({ state, flag }) => state === 'WAIT_INSPECT' && flag).length);
