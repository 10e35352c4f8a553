import type { Cargo, CargoScope } from '@/api/records/zezeva/cargoFlow';
import { call } from '@/api/endpoint';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { customerOwner } from '@/documents/owners';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { vehicleStates } from '@/vocabulary/vehicleStates';
import { cargoFacts, reachedAt } from './cargoFacts';

type Direction = Pick<CargoScope, 'type' | 'isLogis'>;

const searchBy = (query: CargoScope, more: FormField[]) => (): FormField[] => {
  const asked = () => query;
  return [
    ...more,
    choiceField('车牌号', 'numberPlate', 'numberPlate', choices(vodidiOrder.logisticsNumberPlate, 'numberPlate', 'numberPlate', asked)),
    choiceField(
      '客户名称',
      'customerId',
      'customerEnterpriseName',
      choices(vodidiOrder.logisticsCustomer, 'customerName', 'customerId', asked),
    ),
    periodField,
  ];
};

/** Cargo in one direction, grouped by the states of its vehicles. */
function flow(title: string, direction: Direction, search: FormField[] = []): Kind<Cargo> {
  const inState = (label: string, logisticsStatus: string) => {
    const query = { ...direction, logisticsStatus };
    return tab({
      title: label,
      value: logisticsStatus,
      list: call(vodidiOrder.logisticsList, { ...query, cargoType: 'order' }),
      detail: noDetail,
      search: searchBy(query, search),
      searchNames: { date: ['startDate', 'endDate'] },
      owner: (cargo) => customerOwner(cargo.customerName, reachedAt(cargo)),
      facts: cargoFacts,
    });
  };
  return {
    title,
    stateName: 'logisticsStatus',
    tabs: [inState('全部', ''), ...Object.entries(vehicleStates).map(([state, { label }]) => inState(label, state))],
  };
}

export const outgoing = flow('去货物流', { type: 'go' }, [{ type: 'input', title: '托运单号', name: 'deliveryApplyNo' }]);
export const incoming = flow('来货物流', { type: 'come', isLogis: true });
