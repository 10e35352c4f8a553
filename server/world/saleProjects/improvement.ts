import type { Improvement, ImprovementEntry, ImprovementItem, ImprovementState } from '@/api/records/saleProjects/improvements';
import { approver, askFor, decide, requireAsked, tellAsked, withhold } from '../approvals';
import { billNumber, daysAgo } from '../dates';
import { customers } from '../partners';
import { idsAfter, refuse } from '../record';

/** Development that customers have requested. */

export const improvements: Improvement[] = [];
const nextId = idsAfter(69_000);

export function requestImprovement(entry: ImprovementEntry, date = new Date()): Improvement {
  const id = nextId();
  const approveNo = billNumber('GJ', id.slice(-4), date);
  const request: Improvement = { ...entry, id, approveNo, tabValue: 'Submit_Wait' };
  withhold(approveNo);
  improvements.unshift(tellAsked(request, approveNo));
  return request;
}

/** Finds a request by its id or number. It must be in the given state. */
export function findImprovement({ id, approveNo }: Pick<Improvement, 'id' | 'approveNo'>, state?: ImprovementState): Improvement {
  const found =
    improvements.find((request) => (id ? request.id === String(id) : request.approveNo === approveNo)) ??
    refuse('改进需求不存在或已被删除');
  if (state && found.tabValue !== state) throw '改进需求的状态已变更，请刷新后重试';
  return found;
}

export function submitImprovement(approveNo: string | undefined): void {
  findImprovement({ approveNo }, 'Submit_Wait').tabValue = 'WAIT_AUDIT';
  askFor(approveNo!);
}

export function cancelImprovement(approveNo: string | undefined): void {
  const request = findImprovement({ approveNo });
  if (request.tabValue !== 'Submit_Wait' && request.tabValue !== 'WAIT_AUDIT') throw '改进需求的状态已变更，请刷新后重试';
  Object.assign(request, { tabValue: 'INVALID_AUDIT', deleteSign: true });
}

const stateAfter = { Already_Ratify: 'APPROVED_AUDIT', Already_Fail: 'INVALID_AUDIT', Reject: 'Submit_Wait' } as const;

export function approveImprovement(
  approveNo: string | undefined,
  userName: string,
  result: keyof typeof stateAfter,
  remark?: string,
  date?: Date,
): void {
  const request = requireAsked(findImprovement({ approveNo }, 'WAIT_AUDIT'));
  request.tabValue = stateAfter[result];
  if (result === 'Already_Ratify') request.projectNo = approveNo!.replace('GJ', 'GJXM');
  if (result === 'Already_Fail') request.deleteSign = true;
  decide(approveNo!, userName, result === 'Reject' ? 'ALREADY_REJECT' : result, date, remark);
}

const texts: ImprovementItem[] = [
  { detailType: 'purpose_of_requirements', content: '减少门店手工对账' },
  { detailType: 'requirements_details', content: '每日自动核对订单与到货数量，差异单独列出' },
  { detailType: 'desired_results', content: '对账时间由两小时减到十分钟' },
];
const drawing: ImprovementItem = { detailType: 'annex_note', attachment: '现有流程图', url: 'goods/paint.png' };

function enter(state: ImprovementState, customer: number, projectName: string, days: number, more: Partial<Improvement> = {}): void {
  const { companyId: customerId, shortname: customerName, linkmanName: managerName, phone } = customers[customer]!;
  const request = requestImprovement(
    {
      customerId,
      customerName,
      projectName,
      managerName,
      phone,
      system: '门店订货系统',
      module: '对账',
      email: '',
      demandType: '新功能开发',
      demandOther: '',
      priority: '高',
      planCompletionTime: daysAgo(days - 60)
        .toLocaleDateString('sv')
        .replaceAll('-', '.'),
      itemDTOS: texts,
    },
    daysAgo(days),
  );
  const { approveNo } = request;
  if (state !== 'Submit_Wait') submitImprovement(approveNo);
  if (state !== 'Submit_Wait' && state !== 'WAIT_AUDIT')
    approveImprovement(approveNo, approver, state === 'INVALID_AUDIT' ? 'Already_Fail' : 'Already_Ratify', '', daysAgo(days - 1));
  Object.assign(request, { tabValue: state }, more);
}

enter('INVALID_AUDIT', 5, '旧版报表导出', 30, { deleteSign: undefined });
enter('INVALID_AUDIT', 4, '样板间预约页面', 26);
enter('CLOSED', 2, '客房用品补货提醒', 24, { wordPath: 'documents/request.docx' });
enter('APPROVED_AUDIT', 0, '门店对账自动化', 15, {
  itemDTOS: [...texts, drawing, { ...drawing, attachment: '对账单样例', url: 'files/sample.xlsx' }],
});
// This request was entered by another user, and waits for another approver.
enter('WAIT_AUDIT', 6, '安装进度查询', 4, { isStart: false, isAudit: false });
enter('WAIT_AUDIT', 1, '订单导入模板', 3, { demandType: '现有功能优化', itemDTOS: [...texts, drawing] });
enter('Submit_Wait', 7, '项目经理培训', 2, { demandType: '其他', demandOther: '培训与咨询', priority: '低' });
// The platform leaves out empty fields.
enter('Submit_Wait', 3, '物业报修接口', 1, {
  customerName: undefined,
  system: undefined,
  module: undefined,
  managerName: undefined,
  phone: undefined,
  email: undefined,
  priority: undefined,
  demandOther: undefined,
  planCompletionTime: undefined,
  itemDTOS: undefined,
});
