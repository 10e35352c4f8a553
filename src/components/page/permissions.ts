import { isNo, isYes } from '@/core/flags';
import type { Authority } from '@/core/store/records';

/** Whether the user may do something on a page, and the `rel` of its requests. */
export interface PermissionRecord {
  check: boolean;
  rel: string;
}

/** For requests that need no permission. */
export const ungranted: PermissionRecord = { check: false, rel: '' };

/** The operations that a company grants on its pages, by the names that its administrators read. */
export type Point =
  | '查询'
  | '新增'
  | '修改'
  | '编辑'
  | '删除'
  | '停启用'
  | '停启用及审批'
  | '停用'
  | '启用'
  | '计税确认'
  | '提交'
  | '审批'
  | '取消'
  | '结案'
  | '出库'
  | '退回'
  | '导入'
  | '查看'
  | '办理'
  | '处理'
  | '报修'
  | '分期付款'
  | '转正申请'
  | '自评'
  | '评分'
  | '交接'
  | '续签'
  | '发放'
  | '转订单'
  | '开始'
  | '结束'
  | '报销'
  | '考核'
  | '报告进度';

/** Route parameters that say under which authority a screen was opened. */
export interface PageAuthority {
  authorityId?: number;
  pointList?: Authority[];
}

/** Under which points a page searches, adds, and so on. */
export const pointNames = {
  perSearchRel: ['查询'],
  perAddRel: ['新增'],
  perDelRel: ['删除'],
  perEditRel: ['修改'],
  perSwitchRel: ['停启用', '停用', '计税确认', '停启用及审批'],
} as const satisfies Record<string, readonly Point[]>;

/** Any of these points lets documents be moved on, if the operation names no point of its own. */
export const switchPoints = pointNames.perSwitchRel;

export type PermissionRecords = Record<keyof typeof pointNames, PermissionRecord>;

/** The `rel` of the first of these points that the page grants: page id and the point's number. Empty when it grants none. */
export function pointRel({ authorityId = 0, pointList = [] }: PageAuthority, names: Point | readonly Point[]): string {
  const point = pointList.find(({ authorityName }) =>
    typeof names === 'string' ? names === authorityName : names.some((name) => name === authorityName),
  );
  return point ? [authorityId, point.authorityNum].filter(Boolean).join(',') : '';
}

/** The flags by which a business record disables its buttons. Some records leave them out, or write null. */
export interface BusinessFlags {
  isStart?: boolean;
  isAudit?: boolean;
  isWaitApp?: boolean;
}

/** Which buttons a record disables. A status text other than the two that wait for approval disables nothing. */
export function getBtnBusAuth(record?: BusinessFlags, status?: string) {
  const isFree = !record || (Boolean(status) && status !== '待审批' && status !== '审批中');
  if (isFree) return { cancelDisabled: false, approvalDisabled: false, editDisabled: false };
  const { isStart, isAudit, isWaitApp } = record;
  return { cancelDisabled: isNo(isStart), approvalDisabled: isNo(isAudit), editDisabled: isNo(isStart) || isYes(isWaitApp) };
}

/** Puts a permission's `rel` into a request; without the permission the request layer adds its default. A list carries it as a member. */
export function withRel<Body extends object>(body: Body, { check, rel }: PermissionRecord): Body {
  if (!check || !rel) return body;
  return Array.isArray(body) ? (Object.assign([...body], { rel }) as unknown as Body) : { ...body, rel };
}
