import { call, type Change, type Endpoint, type PageOf } from '@/api/endpoint';
import type {
  Promotion,
  PromotionApproval,
  PromotionEntry,
  PromotionId,
  PromotionQuery,
  PromotionState,
} from '@/api/records/marketing/stores';
import { vodidiSale } from '@/api/vodidiSale';
import { textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import { switchPoints } from '@/components/page/permissions';
import { getDocumentProductName } from '@/core/productTexts';
import { approvedKind } from '@/documents/approvedKind';
import { dialog, type Question } from '@/documents/ask';
import { type Fact, type Kind, tab } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { productPicker } from '@/orders/tradeFields';
import { periodOf } from '../policies/period';
import { PromotionDialog } from './PromotionDialog';
import { commonBody, type EnteredPromotion, givenPromotion, type PromotionForm, reductions } from './promotionEntry';
import { storeSearch } from './storeLookups';

/** The settings in which the kinds of promotions differ. */
interface Differences {
  value: 'fullReduction' | 'buyGifts' | 'fullGift';
  title: string;
  approvalType: string;
  /** The name of the field with the id. */
  id: keyof PromotionId;
  list: Endpoint<PromotionQuery, PageOf<Promotion> | undefined>;
  detail: Endpoint<Pick<Promotion, 'applyNo'>, Promotion | undefined>;
  add: Change<PromotionEntry>;
  change: Change<PromotionEntry>;
  approve: Change<PromotionApproval>;
  cancel: Change<PromotionId>;
  remove: Change<PromotionId>;
  /** Further fields beside store, product and period. Without them, the offer is a discount in steps. */
  fields?: () => FormField<PromotionForm>[];
  /** The offer as it is sent. Throws what is wrong with it. */
  toBody: (entered: EnteredPromotion) => Partial<PromotionEntry>;
  /** The offer as text. */
  rules: (promotion: Promotion) => string[];
}

const period = ({ eventStart: startDate, eventEnd: endDate }: Promotion): string | undefined => periodOf({ startDate, endDate });

function promotionKind({ value, title, approvalType, id, fields, toBody, rules, ...calls }: Differences): Kind<Promotion> {
  const isGift = Boolean(fields);
  const idOf = (promotion: Promotion): PromotionId => ({ [id]: promotion[id] });

  const enter = (promotion?: Promotion): Question<EnteredPromotion> =>
    dialog(PromotionDialog, {
      title: promotion ? '修改' : '新增',
      productTitle: isGift ? '主商品名称' : '商品名称',
      fields: fields?.() ?? [],
      hasTiers: !isGift,
      given: promotion && givenPromotion(promotion),
    });
  const body = (entered: EnteredPromotion, { pageId }: Page): PromotionEntry => ({
    ...commonBody(entered.values),
    ...toBody(entered),
    moduleId: pageId,
  });

  const add = adding({ needed: 'never', ask: () => enter(), send: (entered, page) => call(calls.add, body(entered, page)) });

  const edit = editing({
    needed: 'never',
    ask: (promotion: Promotion) => enter(promotion),
    send: (promotion, entered, page) => call(calls.change, { ...body(entered, page), ...idOf(promotion) }),
  });

  const facts = (promotion: Promotion): Fact[] => [
    { label: promotion.tabValue === 'Approval_Agree' ? '政策单号' : '申请单号', value: promotion.applyNo, type: 'orderName' },
    ['门店名称', promotion.storeName],
    ...(isGift
      ? ([
          ['主商品名称', getDocumentProductName(promotion.masterProductDTO)],
          ['赠送商品', getDocumentProductName(promotion.sendProductDTO)],
        ] satisfies Fact[])
      : ([
          ['商品名称', getDocumentProductName(promotion.productDTO)],
          ['活动有效期', period(promotion)],
        ] satisfies Fact[])),
  ];

  const inState = (name: string, state: PromotionState | 'Approval_Wait') =>
    tab({
      title: name,
      value: state,
      isUnlisted: state === 'Approval_Wait',
      list: call(calls.list, { tabValue: state as PromotionState }),
      detail: ({ applyNo, dispatchNo }) => call(calls.detail, { applyNo: applyNo ?? dispatchNo }),
      search: () => storeSearch,
      facts,
      onDetail: {
        facts: (promotion) => [
          ...facts(promotion),
          ...(isGift ? ([['活动有效期', period(promotion)]] satisfies Fact[]) : []),
          ['活动规则', rules(promotion).join('\n')],
        ],
      },
      approvals: ({ applyNo }) => ({ billNo: applyNo, approvalType }),
    });

  return approvedKind<Promotion, 'tabValue', PromotionState | 'Approval_Wait'>({
    title,
    detailTitle: '详情',
    subject: { value, approvalType },
    tabs: [inState('待审批', 'PENDING'), inState('已启用', 'ENABLED'), inState('已失效', 'EXPIRED'), inState('审批中', 'Approval_Wait')],
    stateName: 'tabValue',
    states: { waiting: 'PENDING', above: 'Approval_Wait', passed: 'ENABLED', failed: 'EXPIRED' },
    steps: { all: { point: switchPoints, needed: 'never' } },
    add,
    edit,
    approve: (promotion, { result, remark }) =>
      call(calls.approve, {
        ...idOf(promotion),
        approvalStatus: result === 'Already_Ratify' ? 'ENABLED' : 'EXPIRED',
        approvalRemark: remark,
      }),
    cancel: (promotion) => call(calls.cancel, idOf(promotion)),
    remove: (promotion) => call(calls.remove, idOf(promotion)),
    operations: ({ cancel, approve }) => ({ PENDING: [cancel, edit, approve] }),
  });
}

const pickList = Array.from({ length: 10 }, (_nothing, index) => ({ label: String(index + 1), value: index + 1 }));

const count = (title: string, name: 'main' | 'give'): FormField<PromotionForm> => ({
  type: 'picker',
  title,
  name,
  required: true,
  attr: { items: pickList, placeholder: `请选择${title}` },
});

const gift = (): FormField<PromotionForm>[] => [
  {
    type: 'select',
    title: '赠送商品',
    name: 'giveProduct',
    required: true,
    empties: ['give'],
    attr: { ...productPicker(), placeholder: '请选择赠送商品' },
  },
  count('赠送数量', 'give'),
];

const giftBody = ({ values: { product, giveProduct, give } }: EnteredPromotion): Partial<PromotionEntry> => ({
  masterProductId: product?.productId,
  sendProductId: giveProduct?.productId,
  sendRatio: give?.value as number,
});

const givenAway = ({ sendRatio, sendProductDTO }: Promotion): string => `赠${sendRatio ?? '-'}${sendProductDTO?.baseUnitName ?? ''}`;

/** Offers of stores to customers who buy large quantities. */
export const promotions: Kind<Promotion>[] = [
  promotionKind({
    value: 'fullReduction',
    title: '满减活动',
    approvalType: 'STORE_FULL_SUBTRACT',
    id: 'fullSubtractId',
    list: vodidiSale.fullSubtractPage,
    detail: vodidiSale.fullSubtractDetail,
    add: vodidiSale.fullSubtract,
    change: vodidiSale.fullSubtractUpdate,
    approve: vodidiSale.fullSubtractApproval,
    cancel: vodidiSale.fullSubtractCancel,
    remove: vodidiSale.delete2,
    toBody: ({ values, tiers }) => ({ productId: values.product?.productId, fullSubtractNoList: reductions(tiers) }),
    rules: ({ fullSubtractNoList }) =>
      (fullSubtractNoList ?? []).map(({ fullPrice, subtractPrice }) => `满${fullPrice ?? '-'}元减${subtractPrice ?? '-'}元`),
  }),
  promotionKind({
    value: 'buyGifts',
    title: '买赠活动',
    approvalType: 'STORE_BUY_SEND',
    id: 'buySendId',
    list: vodidiSale.buySendPage,
    detail: vodidiSale.buySendDetail,
    add: vodidiSale.buySend,
    change: vodidiSale.update2,
    approve: vodidiSale.buySendApproval,
    cancel: vodidiSale.buySendCancel,
    remove: vodidiSale.buySendDelete,
    fields: () => [count('购买数量', 'main'), ...gift()],
    toBody: (entered) => ({ ...giftBody(entered), buyNum: entered.values.main?.value as number }),
    rules: (promotion) => [`买${promotion.buyNum ?? '-'}${promotion.packingName || promotion.baseUnitName || ''}${givenAway(promotion)}`],
  }),
  promotionKind({
    value: 'fullGift',
    title: '满赠活动',
    approvalType: 'STORE_FULL_SEND',
    id: 'fullSendId',
    list: vodidiSale.fullSendPage,
    detail: vodidiSale.fullSendDetail,
    add: vodidiSale.fullSend,
    change: vodidiSale.fullSendUpdate,
    approve: vodidiSale.fullSendApproval,
    cancel: vodidiSale.fullSendCancel,
    remove: vodidiSale.delete3,
    fields: () => [
      {
        type: 'input',
        title: '订单金额',
        name: 'full',
        required: true,
        number: { decimals: 2, fault: '订单金额请输入大于0的数字，最多保留2位小数' },
        attr: { suffix: '元' },
      },
      ...gift(),
    ],
    toBody: (entered) => ({ ...giftBody(entered), fullPrice: textOf(entered.values.full) }),
    rules: (promotion) => [`满${promotion.fullPrice ?? '-'}元${givenAway(promotion)}`],
  }),
];
