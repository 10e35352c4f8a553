import type {
  ProjectDemand,
  ProjectDemandEntry,
  ProjectDemandLine,
  ProjectDemandState,
  ProjectDemandWork,
} from '@/api/records/afterSale/projectDemands';
import { approver, askFor, decide, requireAsked, tellAsked } from '../approvals';
import { billNumber, daysAgo } from '../dates';
import { customers } from '../partners';
import { idsAfter, refuse } from '../record';
import { findStaff } from '../staff';

/** The demands of customers' projects. */

export const projectDemands: ProjectDemand[] = [];
const nextId = idsAfter(71_000);

export function enterProjectDemand({ moduleId: _page, ...entry }: Partial<ProjectDemandEntry>, date = new Date()): ProjectDemand {
  const id = nextId();
  const demand: ProjectDemand = {
    id,
    approveNo: billNumber('XMXQ', id.slice(-4), date),
    demandStatus: 'Approval_Wait',
    createDate: date.getTime(),
    ...entry,
  };
  projectDemands.unshift(tellAsked(demand, demand.approveNo!));
  askFor(demand.approveNo!);
  return demand;
}

/** Finds a demand by its id or number. It must be in the given state. */
export function findProjectDemand({ id, approveNo }: Pick<ProjectDemand, 'id' | 'approveNo'>, state?: ProjectDemandState): ProjectDemand {
  const found =
    projectDemands.find((demand) => (id ? demand.id === String(id) : demand.approveNo === approveNo)) ?? refuse('项目需求不存在或已被删除');
  if (state && found.demandStatus !== state) throw '项目需求的状态已变更，请刷新后重试';
  return found;
}

export function approveProjectDemand(
  approveNo: string | undefined,
  userName: string,
  result: 'Already_Ratify' | 'Already_Fail',
  remark: string,
): void {
  requireAsked(findProjectDemand({ approveNo }, 'Approval_Wait')).demandStatus = result === 'Already_Ratify' ? 'Approval_Agree' : 'VALID';
  decide(approveNo!, userName, result, new Date(), remark);
}

/** Saves the work on a demand's lines, and moves the demand to the next state. */
export function workOn({ id, itemDTOS }: ProjectDemandWork, state: ProjectDemandState, next: ProjectDemandState): void {
  Object.assign(findProjectDemand({ id }, state), { itemDTOS, demandStatus: next });
}

function enter(state: ProjectDemandState, customer: number, days: number, lines: ProjectDemandLine[], more?: ProjectDemand): void {
  const { companyId: customerId, companyName: customerName } = customers[customer]!;
  const demand = enterProjectDemand({ customerId, customerName, itemDTOS: lines }, daysAgo(days, '10:40'));
  if (state !== 'Approval_Wait') decide(demand.approveNo!, approver, 'Already_Ratify', daysAgo(days - 1));
  Object.assign(demand, { demandStatus: state }, more);
}

const handledBy = (userName: string, dealView: string): ProjectDemandLine => {
  const { staffId, staffName } = findStaff(userName)!;
  return { staffId, staffName, dealView };
};

enter('VALID', 3, 40, [
  {
    demandName: '展厅灯光改造',
    demandDesc: '二层展厅，色温4000K',
    ...handledBy('zhaomingxuan', '现场勘察后出方案'),
    handleResult: '方案已确认',
    handleDesc: '12月初进场施工',
  },
]);
// This demand was handled and sent back. Its earlier answers can be changed.
enter('Approval_Agree', 5, 12, [{ demandName: '大堂地面翻新', demandDesc: '800平方米，夜间施工', ...handledBy('sunjiayi', '先做样板') }]);
enter('Handle_Wait', 1, 9, [
  { demandName: '外墙保温', demandDesc: '三栋，符合新节能标准', ...handledBy('wangfang', '由工程部报价') },
  { demandName: '屋面防水', demandDesc: '与外墙同期施工，质保5年', ...handledBy('wangfang', '由工程部报价') },
]);
// This demand was already carried out once.
enter('Handle_Wait', 6, 8, [
  {
    demandName: '门店货架',
    demandDesc: '承重80千克',
    ...handledBy('zhaomingxuan', '选用标准件'),
    handleResult: '样品已寄出',
    handleDesc: undefined,
  },
]);
// This demand names no handler.
enter(
  'Approval_Agree',
  2,
  4,
  [
    { demandName: '客房隔音', demandDesc: '隔墙与门，夜间低于35分贝' },
    { demandName: '客房翻新', demandDesc: '共120间，分四批施工，每批停业不超过两周，旧家具由我方回收' },
    { demandName: '走廊地毯', demandDesc: '阻燃B1级' },
  ],
  { dealUser: undefined },
);
enter('Approval_Wait', 4, 2, [{ demandName: '地下室防潮', demandDesc: '墙面与地面，面积约400平方米' }]);
enter('Approval_Wait', 7, 1, [
  { demandName: '厂房照明', demandDesc: '照度300勒克斯以上' },
  { demandName: '车间隔断', demandDesc: '可移动，高3米' },
]);
// The platform leaves out empty fields.
enter('Approval_Wait', 8, 1, [{ demandName: undefined, demandDesc: undefined }], { customerName: undefined, createDate: undefined });
enter('Approval_Agree', 9, 3, [], { itemDTOS: undefined });
