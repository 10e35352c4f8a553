import { call } from '@/api/endpoint';
import { crmSatisfaction } from '@/api/crmSatisfaction';
import { product } from '@/api/product';
import type { MemberWelfare, WelfareState } from '@/api/records/crm/loyalty';
import { labelOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import { periodField } from '@/components/form/periodField';
import { readPage } from '@/components/list/readPage';
import { getDistinctProductName, getUnitName } from '@/core/productTexts';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import { approvedKind } from '@/documents/approvedKind';
import { dialog } from '@/documents/ask';
import { type Fact, tab } from '@/documents/kind';
import { adding, editing } from '@/documents/usual';
import { memberLevels } from './members';
import { WelfareDialog } from './WelfareDialog';

const add = adding({
  needed: 'never',
  ask: () => dialog(WelfareDialog, {}),
  send: (welfare: MemberWelfare) => call(crmSatisfaction.addMemberWelfare, welfare),
});

const edit = editing({
  needed: 'never',
  ask: async (welfare: MemberWelfare, { read }) => {
    // Only the product itself says how it is counted.
    const { rows } = readPage(await read(call(product.getDealListPlus, { productName: welfare.productName })));
    const unitType = rows.find(({ productId }) => isSame(productId, welfare.productId))?.unitType;
    return dialog(WelfareDialog, { welfare, unitType });
  },
  send: (_welfare, changed: MemberWelfare) => call(crmSatisfaction.updateMemberWelfare, changed),
});

const search: FormField[] = [{ type: 'input', title: '客户名称', name: 'customerName' }, periodField];

function facts(welfare: MemberWelfare): Fact[] {
  const { welfareNo, memberCategory, memberWelfareDetailDTOS } = welfare;
  const people = (memberWelfareDetailDTOS ?? []).map(({ employeeName, productQuantity }) =>
    unit.getFormatShowName([employeeName, productQuantity && `${productQuantity}${getUnitName(welfare)}`]),
  );
  return [
    ['福利单号', welfareNo],
    ['会员类别', labelOf(memberLevels, memberCategory)],
    ['商品名称', getDistinctProductName(welfare)],
    ['受益人', people.join('\n')],
  ];
}

const inState = (title: string, status: WelfareState) =>
  tab<MemberWelfare>({
    title,
    value: status,
    list: call(crmSatisfaction.getMemberWelfarePage, { status }),
    search: () => search,
    detail: ({ id, welfareNo, dispatchNo }) =>
      call(crmSatisfaction.getMemberWelfareDetail, id ? { id } : { welfareNo: welfareNo ?? dispatchNo }),
    approvals: ({ welfareNo }) => ({ billNo: welfareNo, approvalType: 'CrmMemberWelfare' }),
    owner: ({ customerName, logoUrl, createDate }) => ({
      company: { name: customerName, avatar: logoUrl, date: unit.formatDate(createDate, 'YYYY.MM.DD') },
    }),
    facts,
  });

/** Products that the company gives to people of its members. */
export const memberWelfare = approvedKind({
  title: '会员福利',
  detailTitle: '会员福利详情',
  tabs: [inState('待审批', 'APPROVAL_PENDING'), inState('已批准', 'APPROVED'), inState('已失效', 'INVALID')],
  stateName: 'status',
  states: { entered: [], waiting: 'APPROVAL_PENDING', passed: 'APPROVED', failed: 'INVALID' },
  add,
  edit,
  steps: { all: { needed: 'never' } },
  cancel: ({ id }) => call(crmSatisfaction.cancelMemberWelfare, { id }),
  approve: ({ id }, { next, remark }) => call(crmSatisfaction.approveMemberWelfare, { id, status: next, approvalRemark: remark }),
  remove: ({ id }) => call(crmSatisfaction.deleteMemberWelfare, { id }),
  operations: ({ cancel, edit: change, approve }) => ({ APPROVAL_PENDING: [cancel, change, approve] }),
});
