import { call } from '@/api/endpoint';
import type { MaintenanceOrder, PartsRequisition, PartsRequisitionEntry } from '@/api/records/equipment/spareParts';
import { vodidiProduction } from '@/api/vodidiProduction';
import type { Chosen } from '@/components/form/formField';
import type { Entered } from '@/components/form/LinesDialog';
import { switchPoints } from '@/components/page/permissions';
import { approvedKind } from '@/documents/approvedKind';
import { approvalOperate, dialog } from '@/documents/ask';
import { adding, editing } from '@/documents/usual';
import { sentLines } from '@/stock/productLabel';
import { quantityFault, withUnitName } from '@/vocabulary/quantities';
import { denied } from '../../administration/kit/denied';
import { byName, stateTabs } from '../kit/stateTabs';
import { type PartLine, PartsDialog, type PartsHead } from './PartsDialog';

const idsOf = ({ id }: PartsRequisition) => ({ ids: [id] });

// What is entered

const orderOf = ({ comeNo, equipmentName, equipmentNo, lineName, departmentId, departmentName }: MaintenanceOrder): MaintenanceOrder => ({
  comeNo,
  equipmentName,
  equipmentNo,
  lineName,
  departmentId,
  departmentName,
});

/** The requisition as the server takes it. Throws what is wrong with a quantity, which can be changed in the list. */
export function partsBody({ head, lines }: Entered<PartsHead, PartLine>): PartsRequisitionEntry {
  const partsManagerReceiveProductEntities = sentLines(lines).map(({ quantity, ...part }) => {
    const fault = quantityFault(String(quantity ?? ''), part.unitType, '领用数量');
    if (fault) throw fault;
    return { ...part, planQuantity: quantity };
  });
  return { ...orderOf(head.repairNo ?? {}), partsManagerReceiveProductEntities };
}

const entered = (requisition: PartsRequisition): Entered<PartsHead, PartLine> => {
  const order = orderOf(requisition);
  const repairNo: Chosen<MaintenanceOrder> = { ...order, label: order.comeNo, value: order.comeNo };
  const lines = (requisition.partsManagerReceiveProductEntities ?? []).map(({ planQuantity: quantity, ...part }) => ({
    ...part,
    quantity,
  }));
  return { head: { repairNo }, lines };
};

const add = adding({
  denied,
  ask: () => dialog(PartsDialog, { title: '新增' }),
  send: (entry, { pageId: moduleId }) => call(vodidiProduction.addPartsManagerReceive, { moduleId, ...partsBody(entry) }),
});

const edit = editing({
  // Requisitions from the manufacturing system cannot be changed here.
  allows: ({ receiveType }: PartsRequisition) => receiveType === 'VODIDI_TYPE',
  ask: (requisition) => dialog(PartsDialog, { title: '修改', given: entered(requisition) }),
  send: ({ id }, entry, { pageId: moduleId }) => call(vodidiProduction.updatePartsManagerReceive, { moduleId, ...partsBody(entry), id }),
});

/** Requisitions of spare parts for repairs and upkeep. */
export const partsRequisitions = approvedKind({
  title: '备件领用',
  detailTitle: '详情',
  canReject: true,
  tabs: stateTabs({
    states: { 待提交: 'WAIT_SUBMIT', 待审批: 'PENDING', 已通过: 'APPROVED', 已失效: 'EXPIRED' },
    list: vodidiProduction.partsManagerReceivePage,
    id: 'id',
    number: 'billNo',
    approvalType: 'PartsReceive',
    search: byName('设备名称', 'equipmentName'),
    facts: ({ comeNo, receiveNo, equipmentName, lineName, departmentName }, { isDetail }, state) => [
      state === 'APPROVED' ? ['领用单号', receiveNo] : ['维保单号', comeNo],
      ['设备名称', equipmentName],
      ['生产线名称', lineName ?? ''],
      ...(isDetail ? [['部门名称', departmentName] satisfies [string, unknown]] : []),
    ],
    onDetail: {
      lines: ({ partsManagerReceiveProductEntities }) =>
        (partsManagerReceiveProductEntities ?? []).map(({ productName, planQuantity, unitName }) => ({
          productName,
          quantity: withUnitName(planQuantity, unitName),
        })),
    },
  }),
  stateName: 'status',
  states: { waiting: 'PENDING', above: 'PENDING', passed: 'APPROVED', failed: 'EXPIRED' },
  steps: {
    submit: { point: '新增' },
    cancel: { point: switchPoints, buttonPoint: '取消' },
    approve: { point: switchPoints, buttonPoint: '审批' },
  },
  add,
  edit,
  submit: (requisition, { pageId: moduleId }) => call(vodidiProduction.submitPartsManagerReceive, { ...idsOf(requisition), moduleId }),
  cancel: (requisition) => call(vodidiProduction.cancelPartsManagerReceive, idsOf(requisition)),
  approve: (requisition, { result, remark }) => {
    if (result === 'ALREADY_REJECT' && requisition.receiveType === 'MOM_TYPE') throw '系统数据不能驳回';
    const verdict = { approvalOperate: approvalOperate[result], approvalRemark: remark };
    return call(vodidiProduction.approvalPartsManagerReceive, { ...idsOf(requisition), ...verdict });
  },
  remove: (requisition) => call(vodidiProduction.deletePartsManagerReceive, idsOf(requisition)),
  operations: ({ cancel }) => ({ APPROVED: [cancel] }),
});
