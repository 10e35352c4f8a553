import { isYes } from '@/core/flags';
import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { type Call, call } from '@/api/endpoint';
import { groupOfficial } from '@/api/groupOfficial';
import type { HandleState, OfficialDocument, PublishState } from '@/api/records/administration/officialDocuments';
import { KtTextList } from '@/components/card/KtTextList';
import { textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choices, select } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import type { RouteParams } from '@/components/page/pageProps';
import { switchPoints } from '@/components/page/permissions';
import { role } from '@/components/theme';
import { detailPath } from '@/core/menus/menu';
import { approval, form } from '@/documents/ask';
import { type Fact, type Kind, type Tab, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { operation, type Operation, type Page } from '@/documents/operation';
import { approving } from '@/documents/usual';
import { fileFact } from '../../people/kit/fileFact';
import { namesFact } from '../kit/namesFact';

/*
 * Written orders and messages from the group to its companies. They are approved, then signed, and each company that gets one reads it
 * or follows it up. Lists that were opened from the group's own pages show the numbers of applications.
 */

// What is shown

const isOfGroup = ({ routeParams }: Page): boolean => routeParams._sourceType === 'Gm';

export function officialFacts(document: OfficialDocument, page: Page): Fact[] {
  const { applyNo, billNo, officialDocumentType, receiveCompanyList, status } = document;
  const receivers = receiveCompanyList ?? [];
  const read = receivers.filter(({ isRead }) => isYes(isRead)).length;
  return [
    status === 'WAIT_APPROVE' || isOfGroup(page) ? ['申请单号', applyNo] : ['批准单号', billNo],
    ['公文类型', officialDocumentType],
    namesFact(
      '接收单位',
      receivers.map(({ companyName }) => companyName),
      page,
    ),
    ['阅读情况', receivers.length ? `已读${read}家，未读${receivers.length - read}家` : ''],
  ];
}

const Content = ({ doc: { title, content } }: { doc: OfficialDocument }): React.ReactNode => (
  <KtTextList title={title ?? '公文'}>
    <Text selectable style={styles.content}>
      {content || '-'}
    </Text>
  </KtTextList>
);

const detailFacts = (document: OfficialDocument, page: Page): Fact[] => [
  ['申请单号', document.applyNo],
  ['批准单号', document.billNo],
  ...officialFacts(document, page).slice(1),
  fileFact('附件', document.fileUrl),
  ...(document.dealWithContent ? [['办理内容', document.dealWithContent] satisfies Fact] : []),
];

// Operations

interface Opened {
  /** False if the document was opened only to be read. */
  edit?: boolean;
}

/** Leads from a list to the whole document, since nobody should handle a document that they have not read. */
const opening = (route: string, edit: boolean): Operation<OfficialDocument> => ({
  ...(edit ? { point: '修改', title: '办理' } : { point: '查询', title: '查看公文', type: 'white' }),
  isFor: (_document, { isDetail }) => !isDetail,
  opens: (document, { routeParams: { authorityId, pointList } }) => [
    detailPath(route),
    { ...document, authorityId, pointList, tabValue: document.status, path: route, edit },
  ],
});

const readIn = (state: PublishState) => ({ isFor: ({ status }: OfficialDocument, { isDetail }: Page) => isDetail && status === state });

interface HandleForm {
  way?: Choice;
  text?: Choice;
}

const handleRows: FormField<HandleForm>[] = [
  {
    type: 'picker',
    title: '办理方式',
    name: 'way',
    required: true,
    attr: {
      items: [
        { label: '阅读', value: 'DEAL_WITH' },
        { label: '跟踪办理', value: 'WAIT_SIGN' },
      ],
    },
  },
  { type: 'input', title: '办理内容', name: 'text', required: true, attr: { numberOfLines: 4, maxLen: 200 } },
];

const handle = operation({
  point: '修改',
  title: '办理',
  isFor: (_document: OfficialDocument, { isDetail, routeParams }) => isDetail && (routeParams as Opened).edit !== false,
  ask: () => form<HandleForm>('办理', handleRows),
  send: ({ dealWithId }, { way, text }) =>
    call(groupOfficial.dealfficialDocument, { dealWithId, status: way?.value, dealWithContent: textOf(text) }),
});

const verdicts = { Already_Ratify: 'PASS_APPROVE', Already_Fail: 'INVALID', ALREADY_REJECT: 'ALREADY_REJECT' } as const;

const approve = operation({
  ...approving,
  ...readIn('WAIT_APPROVE'),
  point: switchPoints,
  title: '审批',
  // A document cannot be sent back: no list would show it.
  ask: () => approval(),
  send: ({ publishId }, { result, remark }) =>
    call(groupOfficial.approvalOfficialDocumentPublish, { ids: [publishId], status: verdicts[result], approvalRemark: remark }),
});

const sign = operation({
  ...readIn('PASS_APPROVE'),
  point: switchPoints,
  title: '签发',
  ask: '您确认要签发吗?',
  send: ({ publishId }: OfficialDocument) => call(groupOfficial.signOfficialDocumentPublish, { ids: [publishId] }),
});

// The three lists, each with its route

interface Desk {
  route: string;
  list: typeof groupOfficial.findOfficialDocumentPublish;
  types: typeof groupOfficial.findOfficialDocumentPublishNamePage;
  detail: (document: OfficialDocument & RouteParams) => Call<OfficialDocument | undefined>;
}

const inState = (
  { route, list, types, detail }: Desk,
  title: string,
  status: PublishState | HandleState,
  ...operations: Operation<OfficialDocument>[]
): Tab<any> =>
  tab<OfficialDocument>({
    title,
    value: status,
    list: call(list, { status }),
    complete: withMakers,
    search: () => [
      select(
        '公文类型',
        'officialDocumentType',
        'officialDocumentType',
        choices(types, 'officialDocumentType', 'officialDocumentType', { status }),
      ),
      periodField,
    ],
    detail,
    approvals: ({ applyNo }) => ({ billNo: applyNo ?? '', approvalType: 'OFFICIAL_DOCUMENT_APPROVAL' }),
    owner: makerOf,
    caption: ({ title }) => ({ left: title ?? '' }),
    facts: officialFacts,
    onDetail: { Extra: Content, facts: detailFacts },
    operations: [opening(route, false), ...operations],
  });

const common = { detailTitle: '公文', stateName: 'status' };

const issuing = (route: string): Desk => ({
  route,
  list: groupOfficial.findOfficialDocumentPublish,
  types: groupOfficial.findOfficialDocumentPublishNamePage,
  detail: ({ publishId, sourceFromId }) => call(groupOfficial.findOfficialDocumentPublishById, { publishId: publishId ?? sourceFromId }),
});

export function officialApproval(route: string): Kind<OfficialDocument> {
  const desk = issuing(route);
  return {
    ...common,
    title: '公文审批',
    tabs: [inState(desk, '待审批', 'WAIT_APPROVE', approve), inState(desk, '已审批', 'PASS_APPROVE')],
  };
}

export function officialSigning(route: string): Kind<OfficialDocument> {
  const desk = issuing(route);
  return { ...common, title: '公文签发', tabs: [inState(desk, '待签发', 'PASS_APPROVE', sign), inState(desk, '已签发', 'PASS_SIGNED')] };
}

export function officialHandling(route: string): Kind<OfficialDocument> {
  const desk: Desk = {
    route,
    list: groupOfficial.findOfficialDocumentDealWith,
    types: groupOfficial.findOfficialDocumentDealWithName,
    detail: ({ dealWithId }) => call(groupOfficial.findOfficialDocumentPublishByDealWithId, { dealWithId }),
  };
  const operations = [opening(route, true), handle];
  return {
    ...common,
    title: '公文办理',
    tabs: [
      inState(desk, '待办理', 'WAIT_EDIT', ...operations),
      inState(desk, '办理中', 'WAIT_SIGN', ...operations),
      inState(desk, '已办理', 'DEAL_WITH'),
    ],
  };
}

const styles = StyleSheet.create({ content: { padding: 12, fontSize: 16, lineHeight: 26, color: role.ink } });
