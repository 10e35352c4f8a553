import type { Circulation } from '@/api/records/mom/reviews';
import { answered } from '@/api/endpoint';
import { unit } from '@/core/unit';
import { asListed, type Kind, tab } from '@/documents/kind';
import { companyOwner } from '@/documents/owners';
import { approvalResultName } from '@/vocabulary/manufacturing';
import { withUnitName } from '@/vocabulary/quantities';

/** The details of one result of a review. The row that opens them already holds all of them. */
export const reviewResult = (title: string): Kind<Circulation> => ({
  title,
  detailTitle: title,
  tabs: [
    tab<Circulation>({
      title,
      list: answered({ records: [] }),
      detail: asListed,
      owner: ({ productName }) => companyOwner(productName, undefined),
      facts: (entry) => [
        ['审理结果', approvalResultName(entry.rejectsApprovalResult)],
        ['数量', withUnitName(entry.approveQuantity ?? 0, entry.baseUnitName)],
        ...(entry.sortNo ? [['序列号', entry.sortNo.split(',').join('、')] as [string, string]] : []),
        ['审理单号', entry.reviewSheetNo],
        ...(entry.prodLineName ? [['生产线名称', entry.prodLineName] as [string, string]] : []),
        ...(entry.orderSn ? [['订单编号', entry.orderSn] as [string, string]] : []),
        ['生产班组', entry.groupName],
        ['工序名称', unit.getFormatShowName([entry.procedureName, entry.procedureNo])],
        ['员工姓名', entry.staffName],
        ['审理时间', unit.formatDate(entry.approvalDate, 'YYYY.MM.DD HH:mm')],
      ],
    }),
  ],
});
