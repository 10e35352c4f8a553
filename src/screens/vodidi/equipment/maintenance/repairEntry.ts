/*
 * Holds the fields, the starting values and the request bodies for three forms: fault reports,
 * repairs, and decisions on a report. For reports and repairs, data runs from a stored record
 * through `givenReport` or `givenRepair` into the form, and back through `reportBody` or
 * `repairBody`. The names in a form's fields must match its interface, because the body functions
 * read the entry by them. Repairs and decisions share the project look-up, the planned period and
 * `projectsOf`.
 */
import type {
  FaultCause,
  FaultReport,
  LineMachine,
  Repair,
  RepairBody,
  RepairProject,
  RepairWays,
  ReportHandling,
} from '@/api/records/equipment/maintenance';
import type { FeeUnit } from '@/api/records/trade/foreignTrade';
import { momProduction } from '@/api/momProduction';
import { vodidiProduction } from '@/api/vodidiProduction';
import { textOf } from '@/components/form/entries';
import type { Chosen, DateRange, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import {
  deviceBody,
  deviceFields,
  type DeviceForm,
  deviceLabel,
  givenDevice,
  givenUnit,
  moneyField,
  paidBody,
  paidUnitField,
  shortListField,
} from './devices';

export const remarkField = {
  type: 'input',
  title: '备注',
  name: 'comments',
  attr: { numberOfLines: 2, maxLen: 200 },
} as const satisfies FormField;
const periodRow = { type: 'daterange', title: '计划维修时间', name: 'date' } as const satisfies FormField;

// The cause of a fault, and the repair

export const causeLabel = ({ repairHitchReason, repairHitchCode }: FaultCause): string =>
  unit.getFormatShowName([repairHitchReason, repairHitchCode]);

/** The field for the known causes of a device's faults. If the device isn't known yet, `equipmentNo` comes from its row. */
export const causeField = ({ repairId: id, equipmentNo }: Pick<Repair, 'repairId' | 'equipmentNo'> = {}) => {
  // `id` is that of the repair, not of the device, and is undefined for a new repair.
  const more = () => ({ id, ...(equipmentNo && { equipmentNo }) });
  return shortListField(
    '故障原因',
    'faultCause',
    choices(vodidiProduction.findReasonAndCodeByEquipmentNoAndProject, causeLabel, causeLabel, more),
  );
};

/**
 * Looks up projects that fit a cause and a device. A decision passes its whole report, device
 * number included, as its form has no device row; a repair passes the cause alone and takes the
 * number from its `assetName` row.
 */
export const projectField = ({ equipmentNo, repairHitchReason, repairHitchCode }: Partial<Repair> = {}) => {
  // A missing cause is sent as empty text, but a missing device number is left out altogether.
  const more = () => ({
    repairHitchReason: repairHitchReason ?? '',
    repairHitchCode: repairHitchCode ?? '',
    ...(equipmentNo && { equipmentNo }),
  });
  return shortListField('维修项目', 'project', choices(vodidiProduction.getRepairProjectAdd, 'repairContent', 'repairProjectId', more), {
    multiple: true,
  });
};

export type ChosenProjects = { value?: Chosen<RepairProject>[] };

/**
 * Turns choices back into records: the label is the content, the value the id of the project.
 * Nothing chosen gives an empty list, which `handlingBody` relies on for its check.
 */
export const projectsOf = (chosen?: ChosenProjects): RepairProject[] =>
  (chosen?.value ?? []).map(({ label, value }) => ({ repairContent: label, repairProjectId: value }));

// Fault reports

export interface ReportForm {
  lineName?: Choice;
  assetName?: Chosen<LineMachine>;
  errInfo?: Choice;
}

/** The fields of a fault report. A reported device may belong to no production line. */
export const reportFields = (report?: Repair): FormField<ReportForm>[] => [
  {
    ...choiceField('生产线', 'lineName', 'lineName', choices(momProduction.list, 'lineName', 'id')),
    required: !report || Boolean(report.lineId),
  },
  {
    ...shortListField(
      '设备名称',
      'assetName',
      choices(
        vodidiProduction.getByProductionLineId,
        ({ deviceName, deviceNum }) => unit.getFormatShowName([deviceName, deviceNum]),
        'deviceId',
      ),
    ),
    required: true,
    within: { row: 'lineName', as: 'productionLineId', isNeeded: true },
  },
  { type: 'input', title: '故障描述', name: 'errInfo', required: true, attr: { numberOfLines: 3, maxLen: 200 } },
];

/**
 * Line and device stay unset without their id or number. The device's value is its number here,
 * while looked-up choices use `deviceId`; `reportBody` reads `deviceName` and `deviceNum` instead,
 * so both kinds of choice work.
 */
export const givenReport = ({ lineName, lineId, equipmentName, equipmentNo, errorInfo }: Repair) => ({
  lineName: lineId && { label: lineName, value: lineId },
  assetName: equipmentNo && {
    label: deviceLabel({ equipmentName, equipmentNo }),
    value: equipmentNo,
    deviceName: equipmentName,
    deviceNum: equipmentNo,
  },
  errInfo: errorInfo,
});

/**
 * For a device without a production line, `lineId` and `lineName` are undefined.
 */
export const reportBody = ({ lineName, assetName, errInfo }: ReportForm): FaultReport => ({
  errorInfo: textOf(errInfo),
  lineId: lineName?.value,
  lineName: lineName?.label,
  equipmentName: assetName?.deviceName,
  equipmentNo: assetName?.deviceNum,
});

// Repairs

export interface RepairForm extends DeviceForm {
  faultCause?: Chosen<FaultCause>;
  project?: ChosenProjects;
  budget?: Choice;
  repairUnit?: Chosen<FeeUnit>;
  date?: DateRange;
  comments?: Choice;
}

/**
 * Cause and project both depend on the device row, so a device must be chosen before they can be
 * looked up. Budget and repair company are asked for outside repairs only.
 */
export function repairFields(ways: RepairWays, repair?: Repair): FormField<RepairForm>[] {
  // Besides adding fields, this can lock some: department and device can't be changed on an
  // outside repair whose `preFlag` is 2.
  const isOutside = ways === 'OUT_REPAIR';
  const { repairId, repairHitchReason, repairHitchCode } = repair ?? {};
  return [
    ...deviceFields(isOutside && isSame(repair?.preFlag, 2)),
    { ...causeField({ repairId }), within: { row: 'assetName', as: 'equipmentNo', isNeeded: true } },
    {
      ...projectField({ repairHitchReason, repairHitchCode }),
      required: true,
      within: { row: 'assetName', as: 'equipmentNo', isNeeded: true },
    },
    ...(isOutside
      ? [
          { ...moneyField('预算', 'budget'), number: { decimals: 2, fault: '预算请输入最多保留两位小数的正数' } },
          paidUnitField('维修单位', 'repairUnit'),
        ]
      : []),
    { ...periodRow, required: true },
    remarkField,
  ];
}

/**
 * The label serves as the value, too, just as in `causeField`, so that a preset cause matches a
 * looked-up one. Reason and code are kept beside it because `repairBody` sends them separately.
 */
export function givenCause({ repairHitchReason, repairHitchCode }: FaultCause): Chosen<FaultCause> | undefined {
  const cause = causeLabel({ repairHitchReason, repairHitchCode });
  return cause ? { label: cause, value: cause, repairHitchReason, repairHitchCode } : undefined;
}

/**
 * Starting values differ in shape from entered ones: projects and dates are plain lists here,
 * while `repairBody` reads `project.value` and `date.startTime`.
 */
export function givenRepair(repair: Repair) {
  const { arrRepairRecord, budgetAmount, repairStartDate, repairEndDate, comments } = repair;
  // The period is preset only if both ends are known. A budget of 0 is kept, since only null and
  // undefined become empty text.
  return {
    ...givenDevice(repair),
    faultCause: givenCause(repair),
    project: (arrRepairRecord ?? []).map(({ repairContent, repairProjectId }) => ({ label: repairContent, value: repairProjectId })),
    budget: budgetAmount ?? '',
    repairUnit: givenUnit(repair),
    date: repairStartDate && repairEndDate ? [repairStartDate, repairEndDate] : undefined,
    comments: comments ?? '',
  };
}

/** A new or a changed repair, as the server takes it. Throws what is wrong. */
export function repairBody(ways: RepairWays, entered: RepairForm, pageId: number, repair?: Repair): RepairBody {
  const isOutside = ways === 'OUT_REPAIR';
  const { faultCause, project, date } = entered;
  // The image is taken out of the device so that it can be sent for outside repairs alone.
  const { equipmentImage, ...device } = deviceBody(entered);
  const comments = textOf(entered.comments);
  // Finds the record that a project already has in the stored repair. If project 7 is stored as
  // record 31 and the user now chooses 7 and 9, then 7 keeps 31 and 9 gets undefined.
  const recordOf = (projectId: unknown): RepairProject['repairRecordId'] =>
    repair?.arrRepairRecord?.find(({ repairProjectId }) => isSame(repairProjectId, projectId))?.repairRecordId;
  // The remark goes out twice, inside `repair` and beside it. The repair's id is added only for a
  // change.
  return {
    repair: {
      ...device,
      repairWays: ways,
      repairStartDate: date?.startTime,
      repairEndDate: date?.endTime,
      repairHitchReason: faultCause?.repairHitchReason ?? '',
      repairHitchCode: faultCause?.repairHitchCode ?? '',
      ...(isOutside && { equipmentImage, budgetAmount: textOf(entered.budget), ...paidBody(entered.repairUnit) }),
      ...((comments || repair) && { comments }),
      ...(repair && { repairId: repair.repairId }),
    },
    arrRepairRecord: projectsOf(project).map((each) => ({
      ...each,
      ...(isOutside && repair && { repairRecordId: recordOf(each.repairProjectId) }),
    })),
    pageId,
    // An emptied text is sent, too, so that the old one is deleted.
    ...((comments || repair) && { comments }),
  };
}

// Decisions on a report

export interface HandlingForm extends Pick<RepairForm, 'project' | 'date' | 'comments'> {
  dealWay?: Choice;
}

/**
 * Shared by the choice in `handlingFields` and the test in `needsRepair`, so the two can't drift
 * apart.
 */
const noRepair = '0';
/**
 * Any value but '0' counts as a repair, and so does a missing one. The fields for project and
 * period are therefore shown until 无需维修 is chosen.
 */
const needsRepair = ({ dealWay }: HandlingForm): boolean => dealWay?.value !== noRepair;

/** The fields for a decision. The project and the date are only asked for if the device is to be repaired. */
export const handlingFields = (report: Repair, held: HandlingForm): FormField<HandlingForm>[] => [
  {
    type: 'picker',
    title: '处理方式',
    name: 'dealWay',
    required: true,
    attr: {
      items: [
        { label: '转为维修', value: '1' },
        { label: '无需维修', value: noRepair },
      ],
    },
  },
  ...(needsRepair(held)
    ? [
        { ...projectField(report), isMarked: true },
        { ...periodRow, isMarked: true },
      ]
    : []),
  remarkField,
];

/**
 * Starts from the body for a report that needs no repair and extends it if there is one. Throws a
 * text if the project or the period of a repair is missing.
 */
export function handlingBody({ repairId }: Repair, entered: HandlingForm, pageId: number): ReportHandling {
  const comments = textOf(entered.comments);
  // An empty remark is left out, unlike in a changed repair, where it is sent.
  const body = { repairId, pageId, arrRepairRecord: [], handleFlag: false, ...(comments && { comments }) };
  // Leaves before the checks, so a project or period entered earlier is neither required nor sent.
  if (!needsRepair(entered)) return body;
  const arrRepairRecord = projectsOf(entered.project);
  // The fields for project and period are marked but not `required`, so they are checked here.
  if (!arrRepairRecord.length) throw '维修项目不能为空';
  const { startTime, endTime } = entered.date ?? {};
  // Half a period counts as none: a start without an end is refused, too.
  if (!startTime || !endTime) throw '计划维修时间不能为空';
  // `body` must come first, as its empty list and its false `handleFlag` are replaced by the
  // values after it.
  return { ...body, arrRepairRecord, handleFlag: true, repairStartDate: startTime, repairEndDate: endTime };
}
