import type { ApprovalRow } from '@/api/vodidiControl';
import { findGranted } from '@/components/page/granted';
import type { RouteParams } from '@/components/page/pageProps';
import { user } from '@/core/user';
import { findRecord } from './findRecord';

const onComputer = '该模块暂不支持跳转，请到电脑端操作！';

/** Where an approval leads from a list of them: to the details of its record. Throws the reason why these cannot be opened. */
export async function approvalTarget(row: ApprovalRow, path: string): Promise<[route: string, params: RouteParams & { status?: string }]> {
  const { id: aId, dispatchId: id, dispatchNo, subOrderId, moduleId, approvalType, approvalTypeName, auditState } = row;
  if (!moduleId) throw `单据号${dispatchNo ?? ''}异常，请联系运营人员解决！`;
  const entry = await findGranted(() => {
    const { detailPath, ...page } = user.getAuthByPageId(moduleId, approvalType);
    return page.authorityId && detailPath ? { ...page, detailPath } : undefined;
  }, onComputer);

  const found = await findRecord(approvalType, dispatchNo).catch(() => Promise.reject(onComputer));
  const { pageConfig, busData, ownDetail = entry.detailPath } = found;
  if (auditState !== 'Wait_Audit' && !pageConfig.url) throw '非待审状态暂不支持跳转，请到电脑端操作！';
  if (pageConfig.url && !busData.status) throw '当前数据在业务方未查到，请确认后重试！';

  const status = found.status || pageConfig.pageState;
  const named = {
    id,
    dispatchNo,
    subOrderId,
    auditState,
    approvalType,
    approvalTypeName,
    aId,
    path,
    _sourceType: 'approval',
    _status: status,
  };
  const data = { ...busData, status, ...(!busData.status && { type: pageConfig.pageType }) };
  return [ownDetail, { ...entry, ...named, ...data }];
}
