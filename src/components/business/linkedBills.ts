import type { Params } from '@/api/endpoint';
import { vodidiFixedAssets } from '@/api/vodidiFixedAssets';
import { vodidiHuman } from '@/api/vodidiHuman';
import { vodidiOrder } from '@/api/vodidiOrder';
import { vodidiPersonal } from '@/api/vodidiPersonal';
import { vodidiSale } from '@/api/vodidiSale';
import { vodidiTechnology } from '@/api/vodidiTechnology';
import type { ChoiceLoader, FieldSettings } from '../form/formField';
import { readPage } from '../list/readPage';

interface LinkedBill {
  type: string;
  label: string;
  list: (params: Params) => Promise<unknown>;
  params: Params;
  page: string;
  /** The server's name of the typed text; without one the bills cannot be searched. */
  search?: string;
  /** Several bills may be picked. */
  multiple: boolean;
  /** Where a record of this type holds its number. */
  number: string;
}

/** The business documents to which an approval can be tied. */
export const linkedBills: LinkedBill[] = [
  {
    type: 'OTHERNO',
    label: '其他事务单号',
    list: vodidiPersonal.getAllOverLoad,
    params: { workflowFlag: 'Approval_Agree', moduleState: 'admin_center', size: 20 },
    page: 'current',
    search: 'otherNo',
    multiple: true,
    number: 'otherNo',
  },
  {
    type: 'CONSTRUCTION_PROGRESS',
    label: '在建工程',
    list: vodidiFixedAssets.project.getProjectInfoNoNew,
    params: { pageSize: 20 },
    page: 'currentPage',
    search: 'queryProjectNo',
    multiple: false,
    number: 'projectNo',
  },
  {
    type: 'RESEARCH',
    label: '研发',
    list: vodidiTechnology.getResearchNoListByConditionNew,
    params: { pageSize: 20 },
    page: 'pageIndex',
    search: 'researchNo',
    multiple: false,
    number: 'researchNo',
  },
  {
    type: 'SERVICE',
    label: '服务订单',
    list: vodidiSale.getServiceProjectNo,
    params: { pageSize: 20, status: [2, 4, 5] },
    page: 'pageIndex',
    search: 'conditionId2',
    multiple: true,
    number: 'serviceNo',
  },
  {
    type: 'PROJECT',
    label: '项目管理',
    list: vodidiSale.getProjectNoDown,
    params: { size: 20 },
    page: 'current',
    multiple: false,
    number: 'projectNo',
  },
  {
    type: 'SALE',
    label: '销售单号',
    list: vodidiOrder.pageQueryOrderNoInfo,
    params: { pageSize: 20, orderType: 'Sale' },
    page: 'currentPage',
    search: 'condition',
    multiple: true,
    number: 'orderNo',
  },
  {
    type: 'PURCHASE',
    label: '采购单号',
    list: vodidiOrder.pageQueryOrderNoInfo,
    params: { pageSize: 20, orderType: 'Purchase' },
    page: 'currentPage',
    search: 'condition',
    multiple: true,
    number: 'orderNo',
  },
  {
    type: 'BUSINESSTRIPNO',
    label: '出差单号',
    list: vodidiHuman.getTripBillNoListForPrePayment,
    params: { pageSize: 20 },
    page: 'currentPage',
    search: 'queryNo',
    multiple: false,
    number: 'billNo',
  },
];

/** The server answers the bills' records, or their bare numbers. */
const choicesOf =
  ({ list, number }: LinkedBill): ChoiceLoader =>
  async (params) => {
    const answer = (await list(params)) as Parameters<typeof readPage<any>>[0];
    const { rows, page, pages, total } = readPage<any>(answer);
    const itemList = rows.map((row) =>
      typeof row === 'object' ? { label: row[number], value: row[number], ...row } : { label: row, value: row },
    );
    return { itemList, currentPage: page, totalPage: pages, totalNumber: total };
  };

/** Settings of the picker that offers the bills of a type; nothing to offer before a type is chosen. */
export function linkedBillSettings(type?: string, staffId: string | number = ''): FieldSettings {
  const bill = linkedBills.find((candidate) => candidate.type === type);
  if (!bill) return { list: [], params: {}, currentPageName: 'currentPage', showSearchBar: true, multiple: true };
  return {
    list: choicesOf(bill),
    params: type === 'OTHERNO' ? { ...bill.params, filterApprovalUserId: staffId } : bill.params,
    currentPageName: bill.page,
    searchName: bill.search,
    showSearchBar: Boolean(bill.search),
    multiple: bill.multiple,
  };
}
