import { call } from '@/api/endpoint';
import type { ChangedPass, GateCar, PassEntry, StaffPass, StaffReturn } from '@/api/records/administration/gate';
import type { NamedStaff } from '@/api/records/people/hrRecord';
import { tarvixSafe } from '@/api/tarvixSafe';
import { staffChoice } from '@/components/business/staffFields';
import { namedChoice, textOf } from '@/components/form/entries';
import type { Chosen, FormField, UploadEntry } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { filePaths } from '@/components/form/uploads';
import { switchPoints } from '@/components/page/permissions';
import { approvedKind } from '@/documents/approvedKind';
import { form } from '@/documents/ask';
import type { Fact } from '@/documents/kind';
import { operation, type Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { documentUpload } from '@/components/form/uploadFields';
import { fileFact } from '../../people/kit/fileFact';
import { anybodyField, recordTabs } from '../../people/kit/staffRecords';
import { gateRules, gateVerdicts } from './gateRules';

interface Ride {
  driverNo?: Chosen<GateCar>;
  driverName?: Chosen<NamedStaff>;
}

interface PassForm extends Ride {
  /** The person whose pass is changed, or several people for new passes. */
  staffName: Chosen<NamedStaff> | { value: Chosen<NamedStaff>[] };
  reason: Choice;
  fileUrl?: UploadEntry[];
}

const rideRows = (): FormField<Ride>[] => [
  choiceField('车牌号', 'driverNo', 'carSn', choices(tarvixSafe.getTurnoverCarSelect, 'carSn', 'carId')),
  { ...anybodyField('driverName'), title: '驾驶员', required: false },
];

function passRows(multiple: boolean): FormField<PassForm>[] {
  const staff = anybodyField('staffName');
  return [
    { ...staff, attr: { ...staff.attr, multiple } },
    ...rideRows(),
    { type: 'input', title: '出厂事由', name: 'reason', required: true, attr: { numberOfLines: 2, maxLen: 50 } },
    { type: 'upload', title: '上传附件', name: 'fileUrl', attr: documentUpload },
  ];
}

/** The driver's name alone. The label of a choice also has a number. */
const driverNameOf = ({ driverName: driver }: Ride): string => driver?.staffName ?? driver?.label ?? '';

const factsOf = ({ driverNo: car, reason, fileUrl, ...ride }: PassForm): Omit<PassEntry, 'staffList' | 'moduleId'> => ({
  carId: car?.value ?? '',
  carSn: car?.label ?? '',
  driverId: ride.driverName?.value ?? '',
  driverName: driverNameOf(ride),
  remarks: textOf(reason),
  fileUrl: filePaths(fileUrl)[0] ?? '',
});

/** The chosen people, or the one whose pass is changed. */
const staffOf = ({ staffName: { value, ...person } }: PassForm): NamedStaff[] =>
  (Array.isArray(value) ? (value as Chosen<NamedStaff>[]) : [{ ...person, value }]).map(
    ({ value: staffId, staffName, staffNo }: Chosen<NamedStaff>) => ({ staffId, staffName, staffNo }),
  );

const named = ({ staffTurnoverId }: StaffPass) => ({ staffTurnoverId });

const leave = operation({
  needed: 'never',
  point: switchPoints,
  title: '已出',
  ask: '您确认员工已出厂了吗',
  send: (pass: StaffPass) => call(tarvixSafe.getTurnoverStaffBeen, named(pass)),
});

export const returnOf = ({ staffTurnoverId }: StaffPass, ride: Ride): StaffReturn => ({
  ids: [staffTurnoverId!],
  returnedCarId: ride.driverNo?.value ?? '',
  returnedCarSn: ride.driverNo?.label ?? '',
  returnedDriverId: ride.driverName?.value ?? '',
  returnedDriverName: driverNameOf(ride),
});

const comeBack = operation({
  needed: 'never',
  point: switchPoints,
  title: '已回',
  ofWhole: true,
  ask: () => form<Ride>('员工返厂', rideRows()),
  send: (pass: StaffPass, ride) => call(tarvixSafe.getTurnoverStaffReturnBack, returnOf(pass, ride)),
});

function facts({ carSn, driverName, remarks, fileUrl, returnedCarSn, returnedDriverName }: StaffPass, page: Page): Fact[] {
  const wayBack = [returnedCarSn, returnedDriverName].filter(Boolean).join(' ');
  return [
    ['车牌号', carSn],
    ['驾驶员', driverName],
    ['出厂事由', remarks],
    ...(wayBack ? [['返厂车辆', wayBack] satisfies Fact] : []),
    ...(page.isDetail && fileUrl ? [fileFact('附件', fileUrl)] : []),
  ];
}

/** Passes with which staff leave the plant during their work. */
export const staffPasses = approvedKind({
  ...gateRules,
  title: '员工出厂',
  tabs: recordTabs({
    list: tarvixSafe.staffTurnoverList,
    id: 'staffTurnoverId',
    approvalType: 'StaffTurnover',
    facts,
    tabs: { 待提交: 'WAIT_SUBMIT', 待审批: 'PENDING', 待出厂: 'STAY_OUT', 已出厂: 'BEEN_OUT', 已失效: 'EXPIRED' },
  }),
  stateName: 'status',
  states: { waiting: 'PENDING', passed: 'STAY_OUT', failed: 'EXPIRED' },
  add: adding({
    needed: 'never',
    ask: () => form<PassForm>('新增', passRows(true)),
    send: (entered, { pageId }) =>
      call(tarvixSafe.getTurnoverStaffAdd, { ...factsOf(entered), staffList: staffOf(entered), moduleId: pageId }),
  }),
  edit: editing({
    needed: 'never',
    ask: (pass: StaffPass) =>
      form<PassForm>('修改', passRows(false), {
        staffName: staffChoice(pass),
        driverNo: namedChoice(pass.carSn, pass.carId),
        reason: pass.remarks,
        driverName: pass.driverName && { label: pass.driverName, value: pass.driverId, staffName: pass.driverName },
        fileUrl: pass.fileUrl ? [pass.fileUrl] : [],
      }),
    send: (pass, entered) => {
      const changed: ChangedPass = { ...factsOf(entered), ...staffOf(entered)[0], ...named(pass) };
      return call(tarvixSafe.getTurnoverStaffUpdate, changed);
    },
  }),
  submit: ({ staffTurnoverId }, { pageId }) => call(tarvixSafe.getTurnoverStaffSubmit, { ids: [staffTurnoverId], moduleId: pageId }),
  cancel: (pass) => call(tarvixSafe.getTurnoverStaffCancel, named(pass)),
  approve: ({ staffTurnoverId }, { result, remark }) =>
    call(tarvixSafe.updateStaffTurnoverApproval, { ids: [staffTurnoverId!], approval: gateVerdicts[result], approvalRemark: remark }),
  remove: (pass) => call(tarvixSafe.getTurnoverStaffDel, named(pass)),
  operations: ({ cancel }) => ({ STAY_OUT: [cancel, leave], BEEN_OUT: [comeBack] }),
});
