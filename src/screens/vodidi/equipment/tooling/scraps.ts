import { call } from '@/api/endpoint';
import type { ScrapState, ToolingScrap } from '@/api/records/equipment/tooling';
import { vodidiStorage } from '@/api/vodidiStorage';
import { approvedKind } from '@/documents/approvedKind';
import { dialog } from '@/documents/ask';
import { type Fact, tab } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { denied } from '../../administration/kit/denied';
import { ScrapDialog, scrapEntry } from './ScrapDialog';
import { courseBy, pieceCount, piecesFact } from './tooling';

const add = adding({
  denied,
  ask: ({ permissions }) => dialog(ScrapDialog, { title: '申请', rel: permissions.perSearchRel }),
  send: (values, { pageId }) => call(vodidiStorage.addFrockScrapManager, { ...scrapEntry(values), moduleId: pageId }),
});

const edit = editing({
  needed: 'never',
  type: 'white',
  ask: (scrap: ToolingScrap, { permissions }) => dialog(ScrapDialog, { title: '修改', scrap, rel: permissions.perSearchRel }),
  send: ({ id }, values, { pageId }) => call(vodidiStorage.updateFrockScrapManager, { ...scrapEntry(values), id, moduleId: pageId }),
});

function inState(title: string, status: ScrapState) {
  const [numberTitle, number] = status === 'APPROVED' ? (['报废单号', 'sourceNo'] as const) : (['申请单号', 'billNo'] as const);
  const headFacts = (scrap: ToolingScrap, page: Page): Fact[] => [
    [numberTitle, scrap[number]],
    piecesFact(scrap.frockScrapManagerProductEntityList, page),
  ];
  const quantity = ({ scrapNum, frockScrapManagerProductEntityList }: ToolingScrap): Fact => [
    '数量',
    pieceCount(scrapNum, frockScrapManagerProductEntityList),
  ];
  return tab<ToolingScrap>({
    title,
    value: status,
    list: call(vodidiStorage.findFrockScrapManagerPage, { status }),
    detail: ({ id, dispatchNo }) => call(vodidiStorage.getFrockScrapManager, dispatchNo ? { billNo: dispatchNo } : { id }),
    approvals: ({ billNo }) => ({ billNo, approvalType: 'FrockScrap' }),
    search: () => [
      { type: 'input', title: numberTitle, name: number },
      { type: 'input', title: '仓库名称', name: 'warehouseName' },
    ],
    facts: (scrap, page) => [...headFacts(scrap, page), quantity(scrap)],
    onDetail: {
      facts: (scrap, page) => [
        ...headFacts(scrap, page),
        ['工装类型', scrap.frockAttributeTypeName],
        ['仓库名称', scrap.warehouseName],
        quantity(scrap),
        ['报废原因', scrap.scrapReason],
      ],
    },
  });
}

/** Worn tooling that is written off. */
export const scraps = approvedKind({
  title: '工装报废',
  detailTitle: '详情',
  tabs: [inState('待提交', 'WAIT_SUBMIT'), inState('审批中', 'PENDING'), inState('已报废', 'APPROVED'), inState('已失效', 'EXPIRED')],
  stateName: 'status',
  ...courseBy({
    submit: vodidiStorage.submitFrockScrapManager,
    cancel: vodidiStorage.cancelFrockScrapManager,
    approve: vodidiStorage.approvalFrockScrapManager,
    remove: vodidiStorage.deleteFrockScrapManager,
  }),
  add,
  edit,
});
