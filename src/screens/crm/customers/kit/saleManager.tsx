import React from 'react';
import { StyleSheet, Text } from 'react-native';
import type { CrmCustomer, SaleSupervisor } from '@/api/records/crm/customers';
import { TextTips } from '@/components/base/TextTips';
import { role } from '@/components/theme';
import type { Fact } from '@/documents/kind';

interface SupervisorOptions {
  /** Also lists supervisors who have left the company. */
  hasFormer?: boolean;
  /** Adds the days that a supervisor has to track a lead. */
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

/** The sales supervisors of a customer: `shown` is the text in the row, and `names` are all of them. */
export function saleManagers({ list, hasFormer = false, hasDeadline = false }: Options): { shown: string; names: string[] } {
  const all = list ?? [];
  const listed = hasFormer ? all : all.filter(isInPost);
  const names = listed.map((supervisor) => nameOf(supervisor, hasDeadline));
  const haveLeft = !hasFormer && all.length > 0 && all.every(({ staffStatusEnum }) => staffStatusEnum === 'DIMISSION');
  return { shown: haveLeft ? '__' : (names[0] ?? ''), names };
}

/** The cell 销售主管 of a customer: one name, and all names after a press. */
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

/** The sales supervisors as a row of a card. A press shows all names, so the row must not stand inside something else to press. */
export const supervisorFact = (
  { saleSupervisorDTOS: list }: Pick<CrmCustomer, 'saleSupervisorDTOS'>,
  options: SupervisorOptions = {},
): Fact =>
  list?.some(({ saleSupervisor }) => saleSupervisor)
    ? { label: '销售主管', render: () => getSaleManager({ list, ...options }) }
    : ['销售主管', ''];

const styles = StyleSheet.create({
  name: { fontSize: 14, lineHeight: 20, color: role.ink },
  /** The area to press is higher than its text, which stands beside the label. */
  control: { flexShrink: 1, marginVertical: -12 },
});
