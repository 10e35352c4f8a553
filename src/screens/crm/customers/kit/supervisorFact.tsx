import { StyleSheet, View } from 'react-native';
import type { CrmCustomer } from '@/api/records/crm/customers';
import type { Fact } from '@/documents/kind';
import { getSaleManager } from './saleManager';

/** Who sells to a customer, on a card that opens nothing itself. `flag`: also those who have left. */
export const supervisorFact = ({ saleSupervisorDTOS: list }: Pick<CrmCustomer, 'saleSupervisorDTOS'>, flag = false): Fact =>
  list?.some(({ saleSupervisor }) => saleSupervisor)
    ? { label: '销售主管', render: () => <View style={styles.control}>{getSaleManager({ list, flag })}</View> }
    : ['销售主管', ''];

/** It is higher than its text, which stands beside the label. */
const styles = StyleSheet.create({ control: { flexShrink: 1, marginVertical: -12 } });
