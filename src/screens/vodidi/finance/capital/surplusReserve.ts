import { call } from '@/api/endpoint';
import type { EnlargedCapital, OffsetLoss, ReserveFigures, ReserveUse } from '@/api/records/finance/capital';
import { vodidiFinance } from '@/api/vodidiFinance';
import { textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { firstOf, type Kind } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { amountRow, formWith, knownRow, moneyFact, moneyOf, numberIn, plainMoney, shownMoney } from '../kit/amountForms';
import { reserveKind } from './reserveKind';
import { ShareholderParts, withShareholders } from './ShareholderParts';

/** Reads the present reserves, without which nothing can be entered. */
async function figuresFor(state: ReserveUse, { read }: Page): Promise<ReserveFigures> {
  const figures = await read(call(vodidiFinance.getSurplusReservesInfo, { state }));
  if (!figures) throw '暂无盈余公积数据';
  return figures;
}

interface LossForm {
  loss?: Choice;
  money?: Choice;
}

export function lossEntry({ money: entered, moneySum, moneyLoss, moneyLegal, moneyArbitrarily }: LossForm & ReserveFigures) {
  if (!textOf(entered)) throw '使用金额不能为空';
  const money = moneyOf(entered);
  if (money > Number(moneySum)) throw '使用金额不能大于可弥补总金额';
  if (money > Number(moneyLoss)) throw '使用金额不能大于亏损金额';
  return { moneySum, moneyLoss, moneyLegal, moneyArbitrarily, money };
}

async function askForLoss(title: string, page: Page, money = '') {
  const figures = await figuresFor('Remedy_Loss', page);
  const rows: FormField<LossForm>[] = [
    { ...amountRow('使用金额', 'money', '元', `可用${shownMoney(figures.moneySum)}`), required: false, isMarked: true },
    knownRow('亏损额', 'loss', shownMoney(figures.moneyLoss)),
  ];
  return formWith<LossForm, ReserveFigures>(title, rows, figures, { money });
}

const lossOffset = reserveKind<OffsetLoss>({
  title: '弥补亏损',
  pageId: 1003,
  subject: { value: '1', approvalType: 'OffsetLoss' },
  list: (state) => call(vodidiFinance.getOffsetLossList, { state }),
  numbers: vodidiFinance.offsetLossBillNoSelect,
  detail: ({ billNo, dispatchNo = billNo }) => firstOf(call(vodidiFinance.getOffsetLossList, { billNo: dispatchNo })),
  facts: ({ money, moneyLoss }) => [
    ['使用金额', moneyFact(money)],
    ['亏损额', moneyFact(moneyLoss)],
  ],
  add: adding({
    ask: (page) => askForLoss('新增', page),
    send: (entered, { pageId }) => call(vodidiFinance.offsetLossAdd, { ...lossEntry(entered), pageId }),
  }),
  edit: editing({
    ask: ({ money }: OffsetLoss, page) => askForLoss('修改', page, plainMoney(money)),
    send: ({ offsetLossId }, entered) => call(vodidiFinance.offsetLossUpdate, { ...lossEntry(entered), offsetLossId }),
  }),
  submit: ({ offsetLossId }, { pageId }) => call(vodidiFinance.batchSubmitOne, { idList: [offsetLossId], pageId }),
  cancel: ({ offsetLossId }) => call(vodidiFinance.offsetLossCancel, { offsetLossId }),
  approve: ({ offsetLossId }, verdict) => call(vodidiFinance.offsetLossAudit, { offsetLossIds: [offsetLossId], ...verdict }),
  remove: ({ offsetLossId }) => call(vodidiFinance.offsetLossDel, { offsetLossId }),
  complete: {
    title: '弥补冲账',
    ask: '您确定已完成冲账弥补吗?',
    send: ({ offsetLossId }) => call(vodidiFinance.offsetLossCount, { offsetLossId }),
  },
});

interface CapitalForm {
  amountUsed: Choice;
  univalent?: Choice;
}

/** The entered capital increase. Each share costs one yuan, so only whole yuan can be used. */
export function capitalEntry({ amountUsed, moneySum, moneyCan, moneyLegal, moneyArbitrarily }: CapitalForm & ReserveFigures) {
  const moneyPay = numberIn(amountUsed, { decimals: 0 }, '金额请输入正整数');
  if (moneyPay > Number(moneyCan)) throw '使用金额不能大于可用金额';
  return { moneyOne: 1, moneySum, moneyCan, moneyPay, moneyArbitrarily, moneyLegal };
}

async function askForCapital(title: string, page: Page, amountUsed = '') {
  const figures = await figuresFor('Enlarge_Scale', page);
  const rows: FormField<CapitalForm>[] = [
    amountRow('使用金额', 'amountUsed', '元', `可用${shownMoney(figures.moneyCan)}`),
    knownRow('每股单价', 'univalent', '1'),
  ];
  return formWith<CapitalForm, ReserveFigures>(title, rows, figures, { amountUsed });
}

const capitalIncrease = reserveKind<EnlargedCapital>({
  title: '转增资本',
  pageId: 1003,
  subject: { value: '2', approvalType: 'EnlargeCapital' },
  list: (state) => call(vodidiFinance.getEnlargeCapitalList, { state }),
  numbers: vodidiFinance.enlargeCapitalBillNoSelect,
  detail: ({ billNo, dispatchNo = billNo }) => firstOf(call(vodidiFinance.getEnlargeCapitalList, { billNo: dispatchNo })),
  facts: ({ moneyPay, moneyOne }) => [
    ['使用金额', moneyFact(moneyPay)],
    ['每股单价', moneyFact(moneyOne ?? 1)],
  ],
  onDetail: { complete: withShareholders, Extra: ShareholderParts },
  add: adding({
    ask: (page) => askForCapital('新增', page),
    send: (entered, { pageId }) => call(vodidiFinance.enlargeCapitalAdd, { ...capitalEntry(entered), pageId }),
  }),
  edit: editing({
    ask: ({ moneyPay }: EnlargedCapital, page) => askForCapital('修改', page, String(moneyPay ?? '')),
    send: ({ enlargeCapitalId }, entered) => call(vodidiFinance.enlargeCapitalUpdate, { ...capitalEntry(entered), enlargeCapitalId }),
  }),
  submit: ({ enlargeCapitalId }, { pageId }) => call(vodidiFinance.batchSubmitTwo, { idList: [enlargeCapitalId], pageId }),
  cancel: ({ enlargeCapitalId }) => call(vodidiFinance.enlargeCapitalCancel, { enlargeCapitalId }),
  approve: ({ enlargeCapitalId }, verdict) =>
    call(vodidiFinance.enlargeCapitalAudit, { enlargeCapitalIds: [enlargeCapitalId], ...verdict }),
  remove: ({ enlargeCapitalId }) => call(vodidiFinance.enlargeCapitalDel, { enlargeCapitalId }),
  complete: {
    title: '转增',
    ask: '您确定要已完成转增资本吗?',
    send: ({ enlargeCapitalId }) => call(vodidiFinance.enlargeCapitalTurn, { enlargeCapitalId }),
  },
});

/** The ways in which the surplus reserves are used. */
export const surplusReserve: readonly Kind[] = [lossOffset, capitalIncrease];
