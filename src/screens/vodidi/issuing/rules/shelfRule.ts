import { call } from '@/api/endpoint';
import type { ShelfRule, ShelfRuleState } from '@/api/records/issuing/storageRules';
import { vodidiStorage } from '@/api/vodidiStorage';
import { RenderTextTips } from '@/components/extras/RenderTextTips';
import type { FormField } from '@/components/form/formField';
import { approvedKind } from '@/documents/approvedKind';
import { approvalOperate, dialog } from '@/documents/ask';
import { type Fact, tab } from '@/documents/kind';
import { adding, editing } from '@/documents/usual';
import { levelText, shelfRuleBody, toShelfEntry } from './shelfGoods';
import { ShelfRuleDialog } from './ShelfRuleDialog';

const idsOf = ({ id }: ShelfRule) => ({ ids: [id] });

const add = adding({
  ask: ({ permissions }) => dialog(ShelfRuleDialog, { title: '新增', rel: permissions.perSearchRel }),
  send: (entry) => call(vodidiStorage.addStorShelAttEntity, shelfRuleBody(entry)),
});

const edit = editing({
  stays: false,
  ask: (rule: ShelfRule, { permissions }) =>
    dialog(ShelfRuleDialog, { title: '修改', rel: permissions.perSearchRel, given: toShelfEntry(rule) }),
  send: ({ id }, entry, { pageId }) => call(vodidiStorage.updateStorShelAttEntity, { ...shelfRuleBody(entry), id, moduleId: pageId }),
});

const search: FormField[] = [
  { type: 'input', title: '申请单号', name: 'billNo' },
  { type: 'input', title: '货架名称', name: 'shelfName' },
];

/** The levels of a shelf. Only the first one fits in; a press shows all. */
function levels({ standArea }: ShelfRule): Fact {
  const texts = (standArea?.levelList ?? []).map(levelText);
  if (!texts.length) return ['货架层数/库位'];
  const rows = texts.map((text) => ({ text }));
  return { label: '货架层数/库位', render: () => RenderTextTips(texts[0], rows, { placement: 'bottom-end', offset: -10 }) };
}

function inState(title: string, state: ShelfRuleState) {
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
    // A rule that has not been submitted has no approval yet.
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
  });
}

/** The rules that say which categories of goods go on which shelf. */
export const shelfRule = approvedKind({
  title: '货架上架品类',
  detailTitle: '货架上架品类详情',
  tabs: [
    inState('待提交', 'WAIT_SUBMIT'),
    inState('已驳回', 'ALREADY_REJECT'),
    inState('审批中', 'PENDING'),
    inState('已批准', 'APPROVED'),
    inState('已失效', 'EXPIRED'),
  ],
  stateName: 'status',
  states: { waiting: 'PENDING', above: 'PENDING', passed: 'APPROVED', failed: 'EXPIRED' },
  canReject: true,
  add,
  edit,
  submit: (rule, { pageId }) => call(vodidiStorage.submitStorShelAttEntity, { ...idsOf(rule), moduleId: pageId }),
  cancel: (rule) => call(vodidiStorage.cancelStorShelAttEntity, idsOf(rule)),
  approve: (rule, { result, remark }) =>
    call(vodidiStorage.approvalStorShelAttEntity, { ...idsOf(rule), approvalOperate: approvalOperate[result], approvalRemark: remark }),
  remove: (rule) => call(vodidiStorage.delStorShelAttEntity, idsOf(rule)),
  operations: () => ({ APPROVED: [edit] }),
});
