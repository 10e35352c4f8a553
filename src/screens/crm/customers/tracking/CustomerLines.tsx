import React from 'react';
import { StyleSheet, Text } from 'react-native';
import type { CrmCustomer, TrackedCustomer } from '@/api/records/crm/customers';
import { KtTextItemList } from '@/components/card/KtTextItemList';
import { role } from '@/components/theme';
import { toRow } from '@/documents/facts';
import type { Fact } from '@/documents/kind';
import { supervisorFact } from '../kit/saleManager';
import { TrackingList } from '../kit/TrackingList';

/** The supervisors of a customer and their deadlines for tracking, as a line of the card. */
export const supervisorLine = (customer: CrmCustomer): Fact => supervisorFact(customer, { hasDeadline: true });

/** The supervisors below the part of a card that opens the details, as a press on them does something else. */
export const Supervisors = ({ doc }: { doc: CrmCustomer }): React.ReactNode =>
  doc.saleSupervisorDTOS?.length ? (
    <KtTextItemList list={[toRow(supervisorLine(doc))]} style={styles.line} textStyle={styles.text} />
  ) : null;

/** The tracking records of a customer or a lead. */
export const Trackings = ({ doc }: { doc: TrackedCustomer }): React.ReactNode => (
  <>
    {Boolean(doc.companyName) && <Text style={styles.name}>{doc.companyName}</Text>}
    <TrackingList trackings={doc.clueTrackDetailDTOS} />
  </>
);

const styles = StyleSheet.create({
  // This line continues the other lines of the card, which have the same space below them.
  line: { marginTop: -8, paddingHorizontal: 12, paddingBottom: 8 },
  text: { fontSize: 14, lineHeight: 20 },
  name: { paddingHorizontal: 12, paddingTop: 12, fontSize: 16, lineHeight: 22, fontWeight: 'bold', color: role.ink },
});
