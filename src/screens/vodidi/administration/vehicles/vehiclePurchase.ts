import { account } from '@/api/account';
import { pagedAs } from '@/api/endpoint';
import type { OwnVehicle, VehiclePayment, VehiclePurchase } from '@/api/records/administration/vehicles';
import type { SampleCustomer } from '@/api/records/saleProjects/samples';
import { knownText, textChoice, textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice, ChoiceLoader } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { type PaymentItem, paymentItems, typeNamed, vehicleTypes } from '@/vocabulary/ownVehicles';
import { money } from '../kit/money';
import { vehicleTypeField } from './vehicleFields';

/** The vehicle that is bought. */
export interface BoughtVehicle {
  carInfo?: Choice;
  carType?: Choice;
}

/** A payment for the vehicle, with its payee. */
export interface PaymentForm {
  project?: Choice;
  unitName?: Chosen<SampleCustomer>;
  unitNameFee?: Choice;
}

export const boughtFields: FormField<BoughtVehicle>[] = [
  { type: 'input', title: '车辆名称', name: 'carInfo', required: true, attr: { maxLen: 50 } },
  vehicleTypeField,
];

const taxOffices = (taxName: string) => (unitName: string) =>
  choices(account.unitNameGetByTaxPage, 'unitName', 'unitId', { taxName, unitName });

/** The possible payees of each item. */
const payeesOf: Record<PaymentItem, (typed: string) => ChoiceLoader> = {
  车款: (companyName) => choices(account.getChildCompanyPage, 'companyName', 'companyId', { accountType: 'supplier', companyName }),
  车辆购置税: taxOffices('车辆购置税'),
  车船税: taxOffices('应交车船使用税'),
  交强险: (unitName) => choices(account.feeUnitListByCostPage, 'unitName', 'unitId', { cost: '保险费', unitName }),
  上牌费: (selectStr) => choices(account.unitNameListAllGetPage, 'unitName', 'unitId', { type: 'Government_Sector', selectStr }),
};

/** The payees of the chosen item. All these look-ups count their pages in the same way. */
const payees: ChoiceLoader = pagedAs(account.getChildCompanyPage, ({ project, typed = '', ...paging }) =>
  payeesOf[project as PaymentItem](String(typed))(paging),
);

const amountField: FormField<PaymentForm> = {
  type: 'input',
  title: '金额',
  name: 'unitNameFee',
  required: true,
  number: { ...money, fault: '非法金额' },
  attr: { suffix: '元' },
};

/** The rows for a payment. Each item has payees of its own. `isSettled`: the item cannot be changed. */
export const paymentFields = (isSettled = false): FormField<PaymentForm>[] => [
  {
    type: 'picker',
    title: '付款项目',
    name: 'project',
    required: true,
    disabled: isSettled,
    attr: { items: paymentItems.map(textChoice) },
    // The amount is emptied: the price of a car is no fee for a plate.
    empties: ['unitNameFee'],
  },
  { ...choiceField('收款单位', 'unitName', 'typed', payees), required: true, within: { row: 'project', as: 'project', isNeeded: true } },
  amountField,
];

/** The payment as it is sent. */
export const paymentOf = ({ project, unitName, unitNameFee }: PaymentForm) => ({
  clientId: unitName?.value,
  clientName: unitName?.label,
  paymentItem: project?.value as PaymentItem,
  money: textOf(unitNameFee) || undefined,
});

/** The payments with one more. Nothing changes if the item is listed already. */
export function addPayment(payments: VehiclePayment[], entered: PaymentForm): VehiclePayment[] {
  const payment = paymentOf(entered);
  return payments.some(({ paymentItem }) => paymentItem === payment.paymentItem) ? payments : [...payments, payment];
}

/** The purchase as it is sent. The vehicle's supplier is the payee of its price. Throws what is missing. */
export function purchaseOf({ carInfo, carType }: BoughtVehicle, payments: VehiclePayment[], moduleId: number): VehiclePurchase {
  const price = payments.find(({ paymentItem }) => paymentItem === '车款');
  if (!price) throw '车款为必选付款项目';
  return {
    vehicleName: textOf(carInfo),
    vehicleType: carType?.value,
    clientId: price.clientId,
    clientName: price.clientName,
    vehiclePurchaseList: payments.map(({ clientId, clientName, paymentItem, money }) => ({ clientId, clientName, paymentItem, money })),
    moduleId,
  };
}

export const toBought = ({ vehicleName, vehicleType }: OwnVehicle): BoughtVehicle => ({
  carInfo: knownText(vehicleName),
  carType: typeNamed(vehicleTypes, vehicleType),
});
