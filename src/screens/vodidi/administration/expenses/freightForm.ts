import { account } from '@/api/account';
import type { Driver, FreightCost, FreightEntry, TransportDocument, TransportType } from '@/api/records/administration/expenses';
import type { FeeUnit } from '@/api/records/trade/foreignTrade';
import { vodidiControl } from '@/api/vodidiControl';
import { labelOf, namedChoice, knownText, textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { appStore } from '@/core/store/appStore';
import type { Page } from '@/documents/operation';
import { payment } from '../kit/money';

export interface FreightForm {
  unitName: Chosen<FeeUnit>;
  transportType: Chosen<{ value: TransportType }>;
  deliveryApplyNo: Chosen<TransportDocument>;
  /** The driver and the vehicle. */
  numberPlate?: Chosen<Driver>;
  money: Choice;
}

const transportTypes: Chosen<{ value: TransportType }>[] = [
  { label: '异地移库', value: 'REMOTETRANSFER' },
  { label: '采购运输', value: 'PURCHASETRANSPORT' },
  { label: '销售运输', value: 'SALETRANSPORT' },
];

export const transportName = (type?: TransportType): string => labelOf(transportTypes, type);

export function freightFields(
  driverOf: (document: FreightForm['deliveryApplyNo']) => Promise<Driver | null | undefined>,
): FormField<FreightForm>[] {
  const carriers = choices(account.getFeeUnitList, 'unitName', 'unitId', { cost: '运费' });
  const documents = choices(vodidiControl.costTransportNoSearch, 'deliveryApplyNo', 'deliveryApplyNo');
  return [
    { ...choiceField('承运单位', 'unitName', 'unitName', carriers), required: true },
    { type: 'picker', title: '运输类型', name: 'transportType', required: true, attr: { items: transportTypes } },
    {
      ...choiceField('运输单号', 'deliveryApplyNo', 'deliveryApplyNo', documents),
      required: true,
      within: { row: 'transportType', as: 'transportType', isNeeded: true },
      empties: ['money'],
      follow: async ({ deliveryApplyNo: document }) => {
        const driver = document?.value && (await driverOf(document));
        return driver && Object.keys(driver).length ? { numberPlate: driverChoice(driver) } : undefined;
      },
    },
    { type: 'text', title: '司机车牌', name: 'numberPlate', within: { row: 'deliveryApplyNo', as: 'deliveryApplyNo' } },
    { type: 'input', title: '运费', name: 'money', required: true, number: payment('运费'), attr: { suffix: '元' } },
  ];
}

export function driverChoice({ driverName, plateNumber }: Driver): Chosen<Driver> {
  const label = `${driverName ?? ''} ${plateNumber ?? ''}`;
  return { label, value: label, driverName: driverName ?? '', plateNumber: plateNumber ?? '' };
}

/** The customer or supplier of the goods. Between the company's own warehouses, it is the company itself. */
function partyOf(type: TransportType, document: FreightForm['deliveryApplyNo']): Pick<FreightEntry, 'customerId' | 'customerName'> {
  const { cid, cname } = appStore.getState().account.userInfo;
  if (type === 'REMOTETRANSFER') return { customerId: cid, customerName: cname };
  return type === 'PURCHASETRANSPORT'
    ? { customerId: document.supplierEnterpriseId, customerName: document.supplierEnterpriseName }
    : { customerId: document.customerEnterpriseId, customerName: document.customerEnterpriseName };
}

export function freightEntry(values: FreightForm, page: Page): FreightEntry {
  const { unitName: carrier, transportType, deliveryApplyNo: document, numberPlate: driver } = values;
  const type = transportType.value;
  const { driverName, driverPhone, numberPlate, numberPlateId } = document;
  return {
    unitId: carrier.value,
    unitName: carrier.label,
    invoiceType: carrier.invoiceType,
    taxRate: carrier.rate,
    transportType: type,
    money: textOf(values.money),
    deliveryApplyNo: document.value,
    moduleId: page.pageId,
    ...partyOf(type, document),
    ...(type === 'REMOTETRANSFER'
      ? { driverName: driver?.driverName, numberPlate: driver?.plateNumber }
      : { driverName, driverPhone, numberPlate, numberPlateId }),
  };
}

/** The values of the form for an application that is changed. */
export function givenFreight(cost: FreightCost): Partial<FreightForm> {
  const { unitName, unitId, taxRate: rate, invoiceType, transportType, deliveryApplyNo, customerId, customerName, money } = cost;
  const { driverName, driverPhone, numberPlate, numberPlateId } = cost;
  const carrier = namedChoice(unitName, unitId);
  const document = knownText(deliveryApplyNo);
  const party = {
    supplierEnterpriseId: customerId,
    supplierEnterpriseName: customerName,
    customerEnterpriseId: customerId,
    customerEnterpriseName: customerName,
  };
  return {
    unitName: carrier && { ...carrier, rate, invoiceType },
    transportType: transportTypes.find(({ value }) => value === transportType),
    deliveryApplyNo: document && { ...document, driverName, driverPhone, numberPlate, numberPlateId, ...party },
    numberPlate: driverChoice({ driverName, plateNumber: numberPlate }),
    money: knownText(money),
  };
}
