import { call } from '@/api/endpoint';
import type { ShelfRule, ShelfRuleState } from '@/api/records/issuing/storageRules';
import { vodidiStorage } from '@/api/vodidiStorage';
import { RenderTextTips } from '@/components/extras/RenderTextTips';
import type { FormField } from '@/components/form/formField';
import type { RouteParams } from '@/components/page/pageProps';
import { getBtnBusAuth } from '@/components/page/permissions';
import { approval, approvalOperate, dialog } from '@/documents/ask';
import { type Fact, type Kind, tab } from '@/documents/kind';
import { type Operation, operation } from '@/documents/operation';
import { approving, cancelling, deleting, submitting } from '@/documents/usual';
import { levelText, shelfRuleBody, toShelfEntry } from './shelfGoods';
import { ShelfRuleDialog } from './ShelfRuleDialog';

const idsOf = ({ id }: ShelfRule) => ({ ids: [id] });

const add = operation({
  point: '新增',
  ask: (_nothing: undefined, { permissions }) => dialog(ShelfRuleDialog, { title: '新增', rel: permissions.perSearchRel }),
  send: (_nothing, entry) => call(vodidiStorage.addStorShelAttEntity, shelfRuleBody(entry)),
});

const edit = operation({
  point: '修改',
  ask: (rule: ShelfRule, { permissions }) =>
    dialog(ShelfRuleDialog, { title: '修改', rel: permissions.perSearchRel, given: toShelfEntry(rule) }),
  send: ({ id }, entry, { pageId }) => call(vodidiStorage.updateStorShelAttEntity, { ...shelfRuleBody(entry), id, moduleId: pageId }),
});

const submit = operation({
  ...submitting,
  ask: '您确定提交吗?',
  send: (rule: ShelfRule, _answer, { pageId }) => call(vodidiStorage.submitStorShelAttEntity, { ...idsOf(rule), moduleId: pageId }),
});

const cancel = operation({ ...cancelling, send: (rule: ShelfRule) => call(vodidiStorage.cancelStorShelAttEntity, idsOf(rule)) });

const approve = operation({
  ...approving,
  allows: (rule: ShelfRule) => !getBtnBusAuth(rule).approvalDisabled,
  ask: (_rule: ShelfRule) => approval({ canReject: true }),
  send: (rule, { result, remark }) =>
    call(vodidiStorage.approvalStorShelAttEntity, { ...idsOf(rule), approvalOperate: approvalOperate[result], approvalRemark: remark }),
});

const remove = operation({
  ...deleting,
  allows: ({ deleteSign }: ShelfRule) => deleteSign !== false,
  send: (rule: ShelfRule) => call(vodidiStorage.delStorShelAttEntity, idsOf(rule)),
});

const search: FormField[] = [
  { type: 'input', title: '申请单号', name: 'billNo' },
  { type: 'input', title: '货架名称', name: 'shelfName' },
];

/** Only the first level fits in; a press shows all of them. */
function levels({ standArea }: ShelfRule): Fact {
  const texts = (standArea?.levelList ?? []).map(levelText);
  if (!texts.length) return ['货架层数/库位'];
  const rows = texts.map((text) => ({ text }));
  return { label: '货架层数/库位', render: () => RenderTextTips(texts[0], rows, { placement: 'bottom-end', offset: -10 }) };
}

function inState(title: string, state: ShelfRuleState, operations: Operation<ShelfRule>[]) {
  const facts = ({ billNo, applyNo, storageAreaName, shelfName }: ShelfRule): Fact[] => [
    state === 'APPROVED' ? ['批准单号', applyNo] : ['申请单号', billNo],
    ['库区', storageAreaName],
    ['货架名称', shelfName],
  ];
  return tab<ShelfRule>({
    title,
    value: state,
    list: call(vodidiStorage.pageStorShelAttEntity, { status: state }),
    detail: ({ id, billNo, dispatchNo }) => call(vodidiStorage.getStorShelAttEntity, { id, billNo: billNo ?? dispatchNo }),
    // What has not been submitted yet has no course.
    approvals: ({ billNo }) => (state === 'WAIT_SUBMIT' ? undefined : { billNo, approvalType: 'STORAGE_SHELF_CATEGORY' }),
    search: () => search,
    facts,
    onDetail: {
      facts: (rule) => [
        ...facts(rule),
        levels(rule),
        ['上架品类', (rule.storShelAttGoodEntityList ?? []).map(({ goodsName }) => goodsName).join('、')],
      ],
    },
    operations,
  });
}

const stateOfAudit: Record<string, ShelfRuleState | undefined> = { Already_Ratify: 'APPROVED', Already_Fail: 'EXPIRED' };

/** Approvals and work tasks tell a rule's state by how far its approval is, until the rule itself has been read. */
export function stateOf({ status }: Pick<ShelfRule, 'status'>, { _sourceType = '', auditState, _status, tabValue }: RouteParams) {
  if (status) return status;
  const isTold = auditState && ['approval', 'workTasks'].includes(_sourceType);
  return isTold ? _status || (stateOfAudit[auditState] ?? 'PENDING') : tabValue;
}

const entered = [cancel, edit, submit];

/** Which categories of goods go on which shelf. */
export const shelfRule: Kind<ShelfRule> = {
  title: '货架上架品类',
  detailTitle: '货架上架品类详情',
  add,
  stateOf,
  tabs: [
    inState('待提交', 'WAIT_SUBMIT', entered),
    inState('已驳回', 'ALREADY_REJECT', entered),
    inState('审批中', 'PENDING', [operation({ ...cancel, allows: (rule: ShelfRule) => !getBtnBusAuth(rule).cancelDisabled }), approve]),
    inState('已批准', 'APPROVED', [edit]),
    inState('已失效', 'EXPIRED', [remove]),
  ],
};
