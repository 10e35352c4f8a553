import { call } from '@/api/endpoint';
import type { BonusType, CashBonus, ProvisionType, ReserveProvision } from '@/api/records/finance/capital';
import { vodidiFinance } from '@/api/vodidiFinance';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { isKnown } from '@/core/unit/money';
import { isOnlyNamed } from '@/documents/standing';
import type { Kind } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { amountRow, formWith, knownRow, moneyFact, moneyOf, plainMoney, shownMoney } from '../kit/amountForms';
import { reserveKind } from './reserveKind';
import { ShareholderParts, type WithShareholders, withShareholders } from './ShareholderParts';

type Distributed = WithShareholders<CashBonus>;

interface BonusForm {
  allocation?: Choice;
  money: Choice;
}

interface Distributable {
  canAllotMoney: number;
}

export function bonusAmounts({ money, canAllotMoney }: BonusForm & Distributable) {
  const thisAllotMoney = moneyOf(money);
  if (thisAllotMoney > canAllotMoney) throw '不能大于可分配利润额度';
  return { canAllotMoney, thisAllotMoney };
}

/** Documents by which shareholders get a part of the profit. */
function bonusKind(value: string, title: string, type: BonusType, amountTitle: string, completion: '分配' | '转股'): Kind {
  const ask = async (name: string, { read }: Page, money = '') => {
    const known = (await read(call(vodidiFinance.getDistributableProfit, {})))?.canAllotMoney;
    if (!isKnown(known)) throw '暂无可分配利润数据';
    const canAllotMoney = Number(known);
    const rows: FormField<BonusForm>[] = [knownRow('可分配利润', 'allocation', shownMoney(canAllotMoney)), amountRow(amountTitle, 'money')];
    return formWith<BonusForm, Distributable>(name, rows, { canAllotMoney }, { money });
  };
  const idOf = ({ cashBonusId }: CashBonus) => ({ cashBonusId });
  return reserveKind<Distributed>({
    title,
    pageId: 1002,
    subject: { value, approvalType: type },
    list: (state) => call(vodidiFinance.getCashBonusList, { state, type }),
    numbers: vodidiFinance.getBillNoByCashBonus,
    numbersOf: { type },
    detail: (named) =>
      isOnlyNamed(named)
        ? call(vodidiFinance.getCashBonusByBillNo, { billNo: named.dispatchNo })
        : call(vodidiFinance.getCashBonusById, { id: named.id }),
    facts: ({ canAllotMoney, thisAllotMoney }) => [
      ['可分配利润', moneyFact(canAllotMoney)],
      [amountTitle, moneyFact(thisAllotMoney)],
    ],
    onDetail: { complete: withShareholders, Extra: ShareholderParts },
    add: adding({
      ask: (page) => ask('新增', page),
      send: (entered, { pageId }) => call(vodidiFinance.cashBonusAdd, { ...bonusAmounts(entered), pageId, type }),
    }),
    edit: editing({
      ask: ({ thisAllotMoney }: Distributed, page) => ask('修改', page, plainMoney(thisAllotMoney)),
      send: ({ propertyId, cashBonusId }, entered, { pageId }) =>
        call(vodidiFinance.cashBonusUpdate, {
          ...bonusAmounts(entered),
          propertyId,
          cashBonusId,
          ...(type === 'ProfitToShares' && { pageId }),
        }),
    }),
    submit: ({ cashBonusId }, { pageId }) => call(vodidiFinance.porBatchSubmitOne, { idList: [cashBonusId], pageId }),
    cancel: (doc) => call(vodidiFinance.cashBonusCancel, idOf(doc)),
    approve: ({ cashBonusId }, verdict) => call(vodidiFinance.cashBonusAudit, { cashBonusIds: [cashBonusId], ...verdict }),
    remove: (doc) => call(vodidiFinance.cashBonusDel, idOf(doc)),
    complete: {
      title: completion,
      ask: `您确定要完成${completion}吗?`,
      send: (doc) => call(completion === '分配' ? vodidiFinance.cashBonusAllot : vodidiFinance.cashBonusTurn, idOf(doc)),
    },
  });
}

interface ProvisionForm {
  ratio?: Choice;
  profitMoney: Choice;
}

interface Ratio {
  provisionRatio: number;
}

/** Documents by which a part of the profit is kept as a reserve. */
function provisionKind(value: string, title: string, type: ProvisionType): Kind {
  const ask = async (name: string, { read }: Page, profitMoney = '') => {
    const known = (await read(call(vodidiFinance.getProvisionRatio, { surplusReservesType: type })))?.provisionRatio;
    if (!isKnown(known)) throw '暂无计提比例数据';
    const provisionRatio = Number(known);
    const rows: FormField<ProvisionForm>[] = [
      knownRow('计提比例', 'ratio', unit.percent(provisionRatio), ''),
      amountRow('未分配利润', 'profitMoney'),
    ];
    return formWith<ProvisionForm, Ratio>(name, rows, { provisionRatio }, { profitMoney });
  };
  const bodyOf = ({ provisionRatio, profitMoney }: ProvisionForm & Ratio) => ({ provisionRatio, noAllotMoney: moneyOf(profitMoney) });
  const idOf = ({ surplusReservesId }: ReserveProvision) => ({ surplusReservesId });
  return reserveKind<ReserveProvision>({
    title,
    pageId: 1002,
    subject: { value, approvalType: type },
    list: (state) => call(vodidiFinance.getProvisionSurplusReservesList, { state, surplusReservesType: type }),
    numbers: vodidiFinance.getProvisionSurplusReservesBillNo,
    numbersOf: { surplusReservesType: type },
    detail: (named) =>
      call(vodidiFinance.getProvisionSurplusReservesByBillNo, { billNo: isOnlyNamed(named) ? named.dispatchNo : named.billNo }),
    facts: ({ noAllotMoney, provisionRatio }) => [
      ['未分配利润', moneyFact(noAllotMoney)],
      ['计提比例', unit.percent(provisionRatio)],
      ['计提金额', noAllotMoney && unit.currency(unit.math.multiply(noAllotMoney, provisionRatio), { format: true, fixed: 2 })],
    ],
    add: adding({
      ask: (page) => ask('新增', page),
      send: (entered, { pageId }) =>
        call(vodidiFinance.provisionSurplusReservesAdd, { ...bodyOf(entered), pageId, surplusReservesType: type }),
    }),
    edit: editing({
      ask: ({ noAllotMoney }: ReserveProvision, page) => ask('修改', page, plainMoney(noAllotMoney)),
      send: ({ propertyId, surplusReservesId }, entered) =>
        call(vodidiFinance.provisionSurplusReservesUpdate, { ...bodyOf(entered), propertyId, surplusReservesId }),
    }),
    submit: ({ surplusReservesId }, { pageId }) => call(vodidiFinance.profitBatchSubmitTwo, { idList: [surplusReservesId], pageId }),
    cancel: (doc) => call(vodidiFinance.provisionSurplusReservesCancel, idOf(doc)),
    approve: ({ surplusReservesId }, verdict) =>
      call(vodidiFinance.provisionSurplusReservesAudit, { surplusReservesIds: [surplusReservesId], ...verdict }),
    remove: (doc) => call(vodidiFinance.provisionSurplusReservesDel, idOf(doc)),
    complete: { title: '计提', ask: '您确定要完成计提吗?', send: (doc) => call(vodidiFinance.provisionSurplusReservesCount, idOf(doc)) },
  });
}

/** The ways in which the company uses its profit. */
export const profitDistribution: readonly Kind[] = [
  bonusKind('1', '现金分红', 'CashBonus', '分红金额', '分配'),
  bonusKind('2', '利润转股/资本', 'ProfitToShares', '转股金额', '转股'),
  provisionKind('3', '计提法定盈余公积', 'Legal'),
  provisionKind('4', '计提任意盈余公积', 'Arbitrarily'),
];
