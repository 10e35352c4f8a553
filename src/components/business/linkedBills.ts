import { dateText, type WrittenDate } from '@/core/unit/dates';
import { type Paged, pagedAs, type Params } from '@/api/endpoint';
import { vodidiFixedAssets } from '@/api/vodidiFixedAssets';
import { vodidiHuman } from '@/api/vodidiHuman';
import { vodidiOrder } from '@/api/vodidiOrder';
import { vodidiPersonal } from '@/api/vodidiPersonal';
import { vodidiSale } from '@/api/vodidiSale';
import { vodidiTechnology } from '@/api/vodidiTechnology';
import type { FieldSettings } from '../form/formField';
import type { Choice, ChoiceLoader } from '../picker/choice';
import { type PageAnswer, readPage } from '../list/readPage';
import { ungranted } from '../page/permissions';

interface LinkedBill {
  type: string;
  label: string;
  /** Settings of the picker that offers the numbers. */
  settings: FieldSettings;
}

/** Who has made a bill, and when. Each kind of bill has its own names for these fields. */
interface Made {
  approvalUser?: string;
  createUserName?: string;
  createStaffName?: string;
  staffName?: string;
  createDate?: WrittenDate;
  createTime?: string;
  createDateStr?: string;
  applyDate?: string;
}

const madeBy = ({ approvalUser, createUserName, createStaffName, staffName }: Made): string | undefined =>
  approvalUser ?? createUserName ?? createStaffName ?? staffName;
const madeOn = ({ createDate, createTime, createDateStr, applyDate }: Made): string =>
  dateText(createDate ?? createTime ?? createDateStr ?? applyDate);

/** The label of a bill. Its number alone would not tell people which bill it is. */
const describe = (number: string | undefined, bill: Made): string => [number, madeBy(bill), madeOn(bill)].filter(Boolean).join(' ');

const numbersOnly = (chosen: Choice[]): string => chosen.map(({ value }) => value).join('、');

interface Source<Query, No extends string> {
  type: string;
  label: string;
  /** Returns the records of the bills, or only their numbers. */
  list: ((query?: Query) => Promise<PageAnswer<({ [Name in No]?: string } & Made) | string>>) & Paged;
  params?: NoInfer<Query>;
  /** The server's name of the typed text; without one the bills cannot be searched. */
  search?: keyof Query & string;
  /** Several bills may be picked. */
  multiple: boolean;
  /** The field of a record that holds its number. */
  number: No;
}

function linkedBill<Query extends object, No extends string>(source: Source<Query, No>): LinkedBill {
  const { type, label, list, params, search: searchName, multiple, number } = source;
  const choices: ChoiceLoader = pagedAs(list, async (query: Params) => {
    const { rows, page, pages, total } = readPage(await list({ ...params, ...query } as Query));
    const itemList = rows.map((bill): Choice =>
      typeof bill === 'string' ? { label: bill, value: bill } : { ...bill, label: describe(bill[number], bill), value: bill[number] },
    );
    return { itemList, currentPage: page, totalPage: pages, totalNumber: total };
  });
  return {
    type,
    label,
    settings: { list: choices, searchName, showSearchBar: Boolean(searchName), multiple, format: numbersOnly, permission: ungranted },
  };
}

/** The business documents to which an approval can be tied. */
export const linkedBills: LinkedBill[] = [
  linkedBill({
    type: 'OTHERNO',
    label: '其他事务单号',
    list: vodidiPersonal.getAllOverLoad,
    params: { workflowFlag: 'Approval_Agree', moduleState: 'admin_center' },
    search: 'otherNo',
    multiple: true,
    number: 'approvalNo',
  }),
  linkedBill({
    type: 'CONSTRUCTION_PROGRESS',
    label: '在建工程',
    list: vodidiFixedAssets.project.getProjectInfoNoNew,
    search: 'queryProjectNo',
    multiple: false,
    number: 'projectNo',
  }),
  linkedBill({
    type: 'RESEARCH',
    label: '研发',
    list: vodidiTechnology.getResearchNoListByConditionNew,
    search: 'researchNo',
    multiple: false,
    number: 'researchNo',
  }),
  linkedBill({
    type: 'SERVICE',
    label: '服务订单',
    list: vodidiSale.getServiceProjectNo,
    params: { status: [2, 4, 5] },
    search: 'conditionId2',
    multiple: true,
    number: 'projectNo',
  }),
  linkedBill({ type: 'PROJECT', label: '项目管理', list: vodidiSale.getProjectNoDown, multiple: false, number: 'projectNo' }),
  linkedBill({
    type: 'SALE',
    label: '销售单号',
    list: vodidiOrder.pageQueryOrderNoInfo,
    params: { orderType: 'Sale' },
    search: 'condition',
    multiple: true,
    number: 'orderNo',
  }),
  linkedBill({
    type: 'PURCHASE',
    label: '采购单号',
    list: vodidiOrder.pageQueryOrderNoInfo,
    params: { orderType: 'Purchase' },
    search: 'condition',
    multiple: true,
    number: 'orderNo',
  }),
  linkedBill({
    type: 'BUSINESSTRIPNO',
    label: '出差单号',
    list: vodidiHuman.getTripBillNoListForPrePayment,
    search: 'queryNo',
    multiple: false,
    number: 'billNo',
  }),
];

/** The kind of bill that a record names, by its label or its code. */
export const namedBill = (name?: string): LinkedBill | undefined => linkedBills.find(({ type, label }) => name === label || name === type);

const nothing: FieldSettings = { list: [], showSearchBar: true, multiple: true };

/** Settings of the picker that offers the bills of a type; nothing to offer before a type is chosen. */
export function linkedBillSettings(type?: string, staffId: string = ''): FieldSettings {
  const { settings = nothing } = linkedBills.find((bill) => bill.type === type) ?? {};
  return type === 'OTHERNO' ? { ...settings, params: { filterApprovalUserId: staffId } } : settings;
}
