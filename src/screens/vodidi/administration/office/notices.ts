import { call } from '@/api/endpoint';
import type { Notice, NoticeEntry, NoticeType } from '@/api/records/administration/office';
import type { Department } from '@/api/records/people/departments';
import { vodidiControl } from '@/api/vodidiControl';
import { vodidiHuman } from '@/api/vodidiHuman';
import { departmentField } from '@/components/business/staffFields';
import { namedChoice, textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { approvedKind } from '@/documents/approvedKind';
import { form } from '@/documents/ask';
import type { Fact, Kind, Tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { approvalTabs, recordTabs } from '../../people/kit/staffRecords';
import { adminRules } from '../kit/adminRules';

interface NoticeForm {
  department?: Chosen<Department>;
  noticeName?: Choice;
  noticeContext?: Choice;
}

const textRows: FormField<NoticeForm>[] = [
  { type: 'input', title: '通知名称', name: 'noticeName', required: true, attr: { maxLen: 32 } },
  { type: 'input', title: '通知内容', name: 'noticeContext', required: true, attr: { maxLen: 200, numberOfLines: 5 } },
];

const writtenIn = (): FormField<NoticeForm> =>
  departmentField('部门名称', 'department', call(vodidiHuman.getMainDepartmentInOrganizationStructure, { type: 'Contract_Add' }));

const entryOf = ({ department, noticeName, noticeContext }: NoticeForm): NoticeEntry => ({
  ...(department && { departmentId: department.value, departmentName: department.label }),
  noticeName: textOf(noticeName),
  noticeContext: textOf(noticeContext),
});

const named = ({ noticeId }: Notice) => ({ noticeId });

interface Settings {
  title: string;
  type: NoticeType;
  approvalType: string;
  /** Further rows of the form, and further facts of the notice. */
  rows?: () => FormField<NoticeForm>[];
  facts?: (notice: Notice) => Fact[];
  search: (value: string) => Tab<Notice>['search'];
}

function noticeKind({ title, type, approvalType, rows = () => [], facts = () => [], search }: Settings): Kind<Notice> {
  const switching = (name: '停用' | '启用', makeUse: 'stop' | 'start') =>
    operation({
      point: '停启用',
      title: name,
      type: 'white',
      ask: `您确认要${name}吗?`,
      send: (notice: Notice) => call(vodidiControl.updateNoticeMakeUse, { ...named(notice), makeUse }),
    });

  return approvedKind({
    ...adminRules,
    title,
    tabs: recordTabs({
      list: vodidiControl.listNotice,
      asked: { noticeType: type },
      id: 'noticeId',
      approvalType,
      isOfMaker: true,
      tabs: approvalTabs('RATIFY', { 已停用: 'RATIFY_STOP' }),
      search,
      searchNames: { noticeName: 'noticeId', department: 'departmentId' },
      facts: (notice: Notice) => [...facts(notice), ['通知名称', notice.noticeName], ['通知内容', notice.noticeContext]],
    }),
    stateName: 'status',
    states: { waiting: 'CONDUCT', passed: 'RATIFY', failed: 'ABATE' },
    add: adding({
      needed: 'never',
      ask: () => form<NoticeForm>('新增', [...rows(), ...textRows]),
      send: (entered, { pageId }) => call(vodidiControl.saveNotice, { ...entryOf(entered), noticeType: type, moduleId: pageId }),
    }),
    edit: editing({
      ask: ({ noticeName, noticeContext, departmentId, departmentName }: Notice) =>
        form<NoticeForm>('修改', [...rows(), ...textRows], {
          ...(type === 'DEPARTMENT_NOTICE' && { department: namedChoice(departmentName, departmentId) }),
          noticeName,
          noticeContext,
        }),
      send: (notice, entered) => call(vodidiControl.updateNotice, { ...entryOf(entered), ...named(notice) }),
    }),
    submit: ({ noticeId }, { pageId }) => call(vodidiControl.submitNotice, { ids: [noticeId], moduleId: pageId }),
    cancel: (notice) => call(vodidiControl.cancelNotice, named(notice)),
    approve: ({ noticeId }, { next, remark }) =>
      call(vodidiControl.approvalNotice, { ids: [noticeId!], flag: next, approvalRemark: remark }),
    remove: (notice) => call(vodidiControl.deleteNotice, named(notice)),
    operations: () => ({ RATIFY: [switching('停用', 'stop')], RATIFY_STOP: [switching('启用', 'start')] }),
  });
}

const noticeType = 'COMPANY_NOTICE';

export const companyNotices = noticeKind({
  title: '公司通知',
  type: noticeType,
  approvalType: 'CompanyNotice',
  search: (status) => () => {
    const asked = { noticeType, ...(status !== 'total' && { status }) } as const;
    const names = choices(vodidiControl.findNoticeName, 'noticeName', 'noticeId', asked);
    return [choiceField('通知名称', 'noticeName', 'noticeName', names), { ...periodField, title: '时间' }];
  },
});

export const departmentNotices = noticeKind({
  title: '部门通知',
  type: 'DEPARTMENT_NOTICE',
  approvalType: 'DepartmentNotice',
  rows: () => [writtenIn()],
  facts: ({ departmentName }) => [['部门名称', departmentName]],
  search: () => () => {
    const from = call(vodidiHuman.getMainDepartmentListInOrganizationStructure, {});
    return [departmentField('部门名称', 'department', from), { ...periodField, title: '时间' }];
  },
});
