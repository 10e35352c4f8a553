import { account } from '@/api/account';
import { call, type Change, type Endpoint, type PageOf } from '@/api/endpoint';
import type {
  CashInvestment,
  CustomerInvestment,
  InvestedCustomer,
  InvestmentReduction,
  StakeEntry,
  Submission,
  Verification,
} from '@/api/records/finance/capital';
import { vodidiFinance } from '@/api/vodidiFinance';
import { namedChoice } from '@/components/form/entries';
import type { Chosen, FormField, GivenValues } from '@/components/form/formField';
import type { Choice, ChoiceLoader } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { switchPoints } from '@/components/page/permissions';
import { isKnown } from '@/core/unit/money';
import { approvedKind } from '@/documents/approvedKind';
import { type Kind, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { operation } from '@/documents/operation';
import { foundBy } from '@/documents/tabsByState';
import { adding, editing } from '@/documents/usual';
import { financeRules, remarkOf } from '../kit/financeRules';
import { amountRow, figureForm, moneyFact, moneyTextOf, plainMoney, sharesFact, sharesOf, shownMoney } from '../kit/amountForms';

/** The company's investments in other companies with money, and their reduction. */

interface StakeForm {
  customerName: Chosen<CustomerInvestment>;
  account: Choice;
  money: Choice;
}

type StakeDocument = CashInvestment | InvestmentReduction;

interface StakeSide<Doc extends StakeDocument> {
  title: string;
  approvalType: string;
  pageId: number;
  /** The titles of an approved document's state before and after the last operation. */
  approved: { waiting: string; done: string };
  tabTitles: { waiting: string; done: string };
  /** The query for the documents in a state, or for one document. */
  query: (state: string) => object;
  /** The field with the document's id. */
  id: keyof Doc & string;
  stateOf: (doc: Doc) => string | undefined;
  rows: (held: Partial<StakeForm>) => FormField<StakeForm>[];
  amountTitles: { money: string; shares: string };
  complete: { title: string; ask: string; send: Change<any> };
  methods: {
    list: Endpoint<any, PageOf<Doc>>;
    customers: Endpoint<any, PageOf<InvestedCustomer>>;
    add: Change<StakeEntry>;
    edit: Change<any>;
    submit: Change<Submission>;
    cancel: Change<any>;
    verify: Change<any>;
    remove: Change<any>;
  };
}

/** The entered investment as it is sent. Throws if more is taken back than there is, as far as that is known. */
export function stakeEntry({ customerName, money, account: shares }: StakeForm): StakeEntry {
  const { validMoney, validNumber, value: customerId, label } = customerName;
  const entry = { customerId, customerName: label, money: moneyTextOf(money), stockAmount: sharesOf(shares) };
  if (isKnown(validMoney) && Number(entry.money) > Number(validMoney)) throw '减资金额不能大于投资金额';
  if (isKnown(validNumber) && Number(entry.stockAmount) > Number(validNumber)) throw '减资股数不能大于持有股数';
  return entry;
}

function stakeKind<Doc extends StakeDocument>(side: StakeSide<Doc>): Kind<Doc> {
  const { title, approvalType, pageId, approved, tabTitles, query, id, stateOf, rows, amountTitles, complete, methods } = side;
  const idOf = (doc: Doc) => ({ [id]: doc[id] });
  const inState = (name: string, value: string) =>
    tab<Doc>({
      title: name,
      value,
      complete: withMakers,
      owner: makerOf,

      list: call(methods.list, query(value)),
      search: () => [
        choiceField(
          '客户名称',
          'customerName',
          'customerName',
          choices(methods.customers, 'customerName', 'customerId', () => query(value)),
        ),
        periodField,
      ],
      searchNames: { customerName: 'customerId' },
      detail: foundBy((named) => call(methods.list, named), id, 'billNo'),
      approvals: ({ billNo }) => ({ billNo, approvalType }),
      facts: ({ billNo, customerName, money, stockAmount }) => [
        ['单据号', billNo],
        ['客户名称', customerName],
        [amountTitles.money, moneyFact(money)],
        [amountTitles.shares, sharesFact(stockAmount)],
      ],
    });

  const ask = (name: string, values?: GivenValues<StakeForm>) => figureForm<StakeForm>(name, rows, values);

  return approvedKind({
    title,
    pageId,
    canReject: true,
    ...financeRules,
    tabs: [
      inState('待提交', 'WAIT_SUBMIT'),
      inState('待审批', 'WAIT_AUDIT'),
      inState(tabTitles.waiting, approved.waiting),
      inState(tabTitles.done, approved.done),
      inState('已失效', 'ALREADY_FAIL'),
    ],
    stateName: 'verifyStatus',
    stateOf,
    states: { waiting: 'WAIT_AUDIT', passed: approved.waiting, failed: 'ALREADY_FAIL' },
    add: adding({ ask: () => ask('新增'), send: (values, { pageId }) => call(methods.add, { ...stakeEntry(values), pageId }) }),
    edit: editing({
      ask: ({ customerName, customerId, money, stockAmount }: Doc) =>
        ask('修改', { customerName: namedChoice(customerName, customerId), account: String(stockAmount ?? ''), money: plainMoney(money) }),
      send: (doc, values) => call(methods.edit, { ...stakeEntry(values), ...idOf(doc) }),
    }),
    submit: (doc, { pageId }) => call(methods.submit, { idList: [doc[id] as string], pageId }),
    cancel: (doc) => call(methods.cancel, idOf(doc)),
    approve: (doc, { result, remark }) =>
      call(methods.verify, { ...idOf(doc), verifyStatus: result.toUpperCase(), ...remarkOf(remark) } satisfies Verification),
    remove: (doc) => call(methods.remove, idOf(doc)),
    operations: ({ cancel }) => ({
      [approved.waiting]: [
        cancel,
        operation({ point: switchPoints, title: complete.title, ask: complete.ask, send: (doc: Doc) => call(complete.send, idOf(doc)) }),
      ],
    }),
  });
}

/** Companies in which this one can invest. */
export const investableCustomers = (): ChoiceLoader =>
  choices(account.dealingsUnitListSearch, 'unitName', 'unitId', { type: 'Foreign_Investment' });

export const cashInvestment = stakeKind<CashInvestment>({
  title: '现金投资',
  approvalType: 'InvestmentCash',
  pageId: 2929,
  approved: { waiting: 'WAIT_INVESTMENT', done: 'ALREADY_INVESTMENT' },
  tabTitles: { waiting: '待投资', done: '已投资' },
  query: (state) => (state.endsWith('_INVESTMENT') ? { investmentStatusEnum: state } : { verifyStatusEnum: state }),
  id: 'investmentCashId',
  stateOf: ({ verifyStatus, investmentStatus }) => (verifyStatus === 'ALREADY_RATIFY' ? investmentStatus : verifyStatus),
  rows: () => [
    { ...choiceField('受投资客户', 'customerName', 'selectStr', investableCustomers()), required: true },
    amountRow('股数', 'account', '股'),
    amountRow('投资金额', 'money'),
  ],
  amountTitles: { money: '投资金额', shares: '股数' },
  complete: { title: '投资', ask: '您确认已投资了吗?', send: vodidiFinance.cashInvest },
  methods: {
    list: vodidiFinance.getCashInvestmentList,
    customers: vodidiFinance.getCustomerList,
    add: vodidiFinance.cashAdd,
    edit: vodidiFinance.cashModify,
    submit: vodidiFinance.cashBatchSubmit,
    cancel: vodidiFinance.cashCancel,
    verify: vodidiFinance.cashVerify,
    remove: vodidiFinance.cashDelete,
  },
});

/** The rows for a reduction. They show how much is invested, once the customer is known. */
function reductionRows({ customerName: { validMoney, validNumber } = {} }: Partial<StakeForm>): FormField<StakeForm>[] {
  const customers = choices(vodidiFinance.getCustomerInvestmentList, 'customerName', 'customerId');
  return [
    { ...choiceField('投资客户名称', 'customerName', 'customerName', customers), required: true, empties: ['money', 'account'] },
    amountRow('减资金额', 'money', '元', isKnown(validMoney) ? `最多${shownMoney(validMoney)}` : undefined),
    amountRow('减资股数', 'account', '股', isKnown(validNumber) ? `最多${validNumber}` : undefined),
  ];
}

export const investmentReduction = stakeKind<InvestmentReduction>({
  title: '投资减资',
  approvalType: 'InvestmentReduction',
  pageId: 2931,
  approved: { waiting: 'WAIT_REDUCTION', done: 'ALREADY_REDUCTION' },
  tabTitles: { waiting: '待减资', done: '已减资' },
  query: (state) => (state.endsWith('_REDUCTION') ? { reductionStatus: state } : { verifyStatus: state }),
  id: 'investmentReductionId',
  stateOf: ({ verifyStatus, reductionStatus }) => (verifyStatus === 'ALREADY_RATIFY' ? reductionStatus : verifyStatus),
  rows: reductionRows,
  amountTitles: { money: '减资金额', shares: '减资股数' },
  complete: { title: '减资', ask: '您确认已减资了吗?', send: vodidiFinance.reductionReduce },
  methods: {
    list: vodidiFinance.getReductionList,
    customers: vodidiFinance.getReductionCustomerNameList,
    add: vodidiFinance.reductionAdd,
    edit: vodidiFinance.reductionModify,
    submit: vodidiFinance.reductionBatchSubmit,
    cancel: vodidiFinance.reductionCancel,
    verify: vodidiFinance.reductionVerify,
    remove: vodidiFinance.reductionDelete,
  },
});
