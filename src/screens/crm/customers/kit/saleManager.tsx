import React from 'react';
import { StyleSheet, Text } from 'react-native';
import type { CrmCustomer, SaleSupervisor } from '@/api/records/crm/customers';
import { TextTips } from '@/components/base/TextTips';
import { role } from '@/components/theme';
import type { Fact } from '@/documents/kind';

interface SupervisorOptions {
  /** Also those who have left. */
  hasFormer?: boolean;
  /** Says until when they have to track a lead. */
  hasDeadline?: boolean;
}

interface Options extends SupervisorOptions {
  list?: SaleSupervisor[];
}

const isInPost = ({ staffStatusEnum }: SaleSupervisor): boolean => staffStatusEnum === 'INCUMBENCY';

const nameOf = ({ saleSupervisor, trackDeadline }: SaleSupervisor, hasDeadline: boolean): string => {
  const name = saleSupervisor ?? '';
  if (!hasDeadline || !trackDeadline) return name;
  return `${name}跟踪${trackDeadline === 'null' ? '不限' : `${trackDeadline}天`}`;
};

/** Who sells to a customer: the one to be shown, and all who can be asked for. */
export function saleManagers({ list, hasFormer = false, hasDeadline = false }: Options): { shown: string; names: string[] } {
  const all = list ?? [];
  const listed = hasFormer ? all : all.filter(isInPost);
  const names = listed.map((supervisor) => nameOf(supervisor, hasDeadline));
  const haveLeft = !hasFormer && all.length > 0 && all.every(({ staffStatusEnum }) => staffStatusEnum === 'DIMISSION');
  return { shown: haveLeft ? '__' : (names[0] ?? ''), names };
}

/** The cell 销售主管 of a customer: one name, and all of them in a bubble. */
function getSaleManager(options: Options): React.ReactNode {
  const { shown, names } = saleManagers(options);
  if (!options.list?.length) return null;
  if (!names.length) return <Text style={styles.name}>{shown}</Text>;
  return (
    <TextTips
      value={shown}
      numberOfLines={1}
      textStyle={styles.name}
      style={styles.control}
      placement="bottom-start"
      TipsComponent={() =>
        names.map((name, index) => (
          <Text key={index} style={styles.name}>
            {name}
          </Text>
        ))
      }
    />
  );
}

/** The same as a row. All of them can be asked for: it must not stand in what can be pressed itself. */
export const supervisorFact = (
  { saleSupervisorDTOS: list }: Pick<CrmCustomer, 'saleSupervisorDTOS'>,
  options: SupervisorOptions = {},
): Fact =>
  list?.some(({ saleSupervisor }) => saleSupervisor)
    ? { label: '销售主管', render: () => getSaleManager({ list, ...options }) }
    : ['销售主管', ''];

const styles = StyleSheet.create({
  name: { fontSize: 14, lineHeight: 20, color: role.ink },
  /** It is higher than its text, which stands beside the label. */
  control: { flexShrink: 1, marginVertical: -12 },
});
