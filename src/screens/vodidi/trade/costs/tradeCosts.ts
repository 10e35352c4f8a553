import { call } from '@/api/endpoint';
import type { CostEntry, CostState, FeeUnit, TradeCost } from '@/api/records/trade/foreignTrade';
import { vodidiInternational } from '@/api/vodidiInternational';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField } from '@/components/form/lookup';
import type { RouteParams } from '@/components/page/pageProps';
import { unit } from '@/core/unit';
import { approvedKind, confirmedBySwitch } from '@/documents/approvedKind';
import { form } from '@/documents/ask';
import { type Fact, type Kind, tab } from '@/documents/kind';
import { withMakers } from '@/documents/makers';
import { adding } from '@/documents/usual';
import { amountField, checkedAmount, type CostAmount } from '../kit/costs';
import { foreignMoney } from '../kit/exchangeRates';
import { currencies, feeUnits } from '../kit/tradeLookups';
import type { TradeSide } from '../kit/tradeSide';
import { verdicts } from '../kit/verdicts';

interface CostForm {
  orderNo?: Choice;
  costType?: Choice;
  unitName?: Chosen<FeeUnit>;
  money?: CostAmount;
}

const costTypes = ['海运费', '货代费', '保险费', '关税', '其他费用'].map((name) => ({ label: name, value: name }));

const fields = (side: TradeSide): FormField<CostForm>[] => [
  { ...choiceField('单据号', 'orderNo', 'billNo', side.orders(undefined)), required: true },
  { type: 'picker', title: '费用类型', name: 'costType', required: true, attr: { items: costTypes } },
  choiceField('收款单位', 'unitName', 'unitName', feeUnits()),
  amountField('金额', 'money', currencies(undefined), { required: true }),
];

const costEntry = ({ internationalType }: TradeSide, { orderNo, costType, unitName, money }: CostForm): CostEntry => ({
  internationalType,
  documentId: orderNo?.value,
  documentNo: orderNo?.label,
  costType: costType?.value,
  unitId: unitName?.unitId,
  unitName: unitName?.label,
  ...checkedAmount(money),
});

const costFacts = (cost: TradeCost): Fact[] => [
  ['单据号', cost.documentNo],
  ['费用类型', cost.costType],
  ['收款单位', cost.unitName],
  ['金额', foreignMoney(cost.money, cost)],
];

/** The costs of imports or exports, apart from the goods. */
export function tradeCosts(side: TradeSide): Kind<TradeCost> {
  const { internationalType, costTitle: title } = side;
  const inState = (name: string, status: CostState) =>
    tab<TradeCost>({
      title: name,
      value: status,
      list: call(vodidiInternational.costPage, { internationalType, status }),
      detail: ({ costId, dispatchNo }: TradeCost & RouteParams) =>
        call(vodidiInternational.getCostById, costId ? { costId } : { billNo: dispatchNo }),
      caption: ({ billNo, createDate }) => ({ left: billNo ?? '-', right: unit.formatDate(createDate) }),
      facts: costFacts,
      onDetail: {
        complete: withMakers,
        facts: (cost) => [['费用单号', cost.billNo], ...costFacts(cost), ['汇率', cost.exchangeRate], ['制单人', cost.staff?.staffName]],
      },
      approvals: ({ billNo }) => ({ billNo, approvalType: `${internationalType}_COST_APPROVAL` }),
    });
  return approvedKind({
    title,
    tabs: [
      inState('待提交', 'WAIT_SUBMIT'),
      inState('待审批', 'Wait_Audit'),
      inState('已审批', 'Already_Audit'),
      inState('已失效', 'Invalid'),
    ],
    stateName: 'status',
    states: { waiting: 'Wait_Audit', passed: 'Already_Audit', failed: 'Invalid' },
    steps: { ...confirmedBySwitch, all: { needed: 'never' } },
    add: adding({
      needed: 'never',
      ask: () => form('新增', fields(side)),
      send: (values) => call(vodidiInternational.saveCost, costEntry(side, values)),
    }),
    submit: ({ costId }, { pageId }) => call(vodidiInternational.updateCostBatchSubmit, { ids: [costId], moduleId: pageId }),
    approve: ({ costId }, { result, remark }) =>
      call(vodidiInternational.costApprove, { approve: verdicts[result], ids: [costId], approvalRemark: remark }),
  });
}
