import { call } from '@/api/endpoint';
import type { ToolingRepair, ToolingRepairState } from '@/api/records/equipment/tooling';
import { vodidiHuman } from '@/api/vodidiHuman';
import { vodidiStorage } from '@/api/vodidiStorage';
import { staffField } from '@/components/business/staffFields';
import { textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choices, select } from '@/components/form/lookup';
import { switchPoints } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { approvedKind, bySwitch } from '@/documents/approvedKind';
import { approvalOperate, dialog, form } from '@/documents/ask';
import { type Fact, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { operation } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { RepairDialog, repairEntry } from './RepairDialog';
import { askForVerdict, showTemplate } from './repairTemplate';

// Operations

const add = adding({
  needed: 'never',
  done: '新增成功',
  ask: ({ permissions, tab }) => dialog(RepairDialog, { title: '新增', rel: permissions.perSearchRel, status: tab?.value }),
  send: (values, { pageId }) => call(vodidiStorage.addFrockRepairManager, { ...repairEntry(values), moduleId: pageId }),
});

const edit = editing({
  done: '修改成功',
  ask: (repair: ToolingRepair, { permissions }) =>
    dialog(RepairDialog, { title: '修改', repair, rel: permissions.perSearchRel, status: repair.status }),
  send: ({ id }, values, { pageId }) => call(vodidiStorage.updateFrockRepairManager, { ...repairEntry(values), id, moduleId: pageId }),
});

const view = operation({ point: '查询', needed: 'never', title: '查看', type: 'white', changesNothing: true, ask: showTemplate });

const costRow: FormField<{ realMoney: Choice }> = {
  type: 'input',
  title: '实际维修费',
  name: 'realMoney',
  required: true,
  number: { decimals: 2, fault: '请输入数字（大于0，可保留2位小数）' },
  attr: { placeholder: '请填写', suffix: '元' },
};

const finish = operation({
  point: switchPoints,
  needed: 'never',
  title: '结案',
  ask: () => form('结案', [costRow]),
  send: ({ id }: ToolingRepair, { realMoney }) => call(vodidiStorage.finishFrockRepairManager, { id, realMoney: textOf(realMoney) }),
});

// What is shown

const money = (sum: string | number | undefined): string => (sum ? unit.currency(sum, { format: true }) : '');

/** The repaired tooling, and the company that repairs it. */
export const repairFacts = ({ productName, frockRepairManagerProductNoEntities, zezevaCompanyName }: ToolingRepair): Fact[] => [
  ['工装名称', productName],
  ['工装编号', (frockRepairManagerProductNoEntities ?? []).map(({ frockProductNo }) => frockProductNo).join('、')],
  ['维修供应商', zezevaCompanyName],
];

export const costFacts = ({ budgetMoney, realMoney }: ToolingRepair): Fact[] => [
  ['维修预算', money(budgetMoney)],
  ...(realMoney ? [['实际维修费', money(realMoney)] satisfies Fact] : []),
];

const search = (status: ToolingRepairState) => (): FormField[] => {
  const inTab = () => ({ status });
  const types = choices(vodidiStorage.findFrockRepairManagerType, 'frockAttributeTypeName', 'frockAttributeTypeName', inTab);
  const toolings = choices(vodidiStorage.findFrockRepairManagerProduct, 'productName', 'frockProductId', inTab);
  const from = call(vodidiHuman.getStaffListBycompanyIdAndStaffId, {});
  return [
    select('工装类型', 'frockAttributeTypeName', 'frockAttributeTypeName', types),
    select('工装名称', 'frockProductId', 'productName', toolings),
    staffField('申请人', 'staffId', { from }),
  ];
};

const inState = (title: string, status: ToolingRepairState) =>
  tab<ToolingRepair>({
    title,
    value: status,
    list: call(vodidiStorage.findFrockRepairManagerPage, { status }),
    complete: withMakers,
    detail: ({ id, dispatchNo }) => call(vodidiStorage.getFrockRepairManager, dispatchNo ? { billNo: dispatchNo } : { id }),
    approvals: ({ billNo }) => ({ billNo, approvalType: 'FrockRepair' }),
    search: search(status),
    owner: makerOf,
    facts: (repair) => [...repairFacts(repair), ...costFacts(repair)],
    onDetail: {
      facts: (repair) => [
        ['维修单号', repair.billNo],
        ['工装类型', repair.frockAttributeTypeName],
        ...repairFacts(repair),
        ['维修原因', repair.repairReason],
        ...costFacts(repair),
      ],
    },
  });

/** Repairs of tooling by other companies. A saved repair is submitted at once. */
export const repairs = approvedKind({
  title: '工装维修',
  detailTitle: '详情',
  tabs: [
    inState('待编辑', 'NOT_EDIT'),
    inState('审批中', 'PENGING_APPROVAL'),
    inState('维修中', 'APPROVALED'),
    inState('已维修', 'REPAIRED'),
    inState('已失效', 'EXPIRED'),
  ],
  stateName: 'status',
  states: { entered: ['NOT_EDIT'], waiting: 'PENGING_APPROVAL', above: 'PENGING_APPROVAL', passed: 'APPROVALED', failed: 'EXPIRED' },
  add,
  edit,
  steps: { ...bySwitch, all: { needed: 'never' }, approve: { ...bySwitch.approve, ask: askForVerdict } },
  cancel: ({ id }) => call(vodidiStorage.cancelFrockRepairManager, { ids: [id] }),
  approve: ({ id }, { result, remark }) =>
    call(vodidiStorage.approvalFrockRepairManager, { ids: [id], approvalOperate: approvalOperate[result], description: remark }),
  remove: ({ id }) => call(vodidiStorage.deleteFrockRepairManager, { ids: [id] }),
  operations: ({ cancel, approve }) => ({
    PENGING_APPROVAL: [cancel, view, approve],
    APPROVALED: [view, cancel, finish],
    REPAIRED: [view],
  }),
});
