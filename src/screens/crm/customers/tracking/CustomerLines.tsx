import React from 'react';
import { StyleSheet, Text } from 'react-native';
import type { CrmCustomer, TrackedCustomer } from '@/api/records/crm/customers';
import { KtTextItemList } from '@/components/card/KtTextItemList';
import { role } from '@/components/theme';
import { toRow } from '@/documents/facts';
import type { Fact } from '@/documents/kind';
import { supervisorFact } from '../kit/saleManager';
import { TrackingList } from '../kit/TrackingList';

/** Who sells to a customer, and until when they have to track it, as a line of its card. */
export const supervisorLine = (customer: CrmCustomer): Fact => supervisorFact(customer, { hasDeadline: true });

/** The same below what opens the details, as it can be pressed by itself. */
export const Supervisors = ({ doc }: { doc: CrmCustomer }): React.ReactNode =>
  doc.saleSupervisorDTOS?.length ? (
    <KtTextItemList list={[toRow(supervisorLine(doc))]} style={styles.line} textStyle={styles.text} />
  ) : null;

/** How somebody was in touch with a customer or a lead. */
export const Trackings = ({ doc }: { doc: TrackedCustomer }): React.ReactNode => (
  <>
    {Boolean(doc.companyName) && <Text style={styles.name}>{doc.companyName}</Text>}
    <TrackingList trackings={doc.clueTrackDetailDTOS} />
  </>
);

const styles = StyleSheet.create({
  // It goes on below the other lines of the card, which end with as much room.
  line: { marginTop: -8, paddingHorizontal: 12, paddingBottom: 8 },
  text: { fontSize: 14, lineHeight: 20 },
  name: { paddingHorizontal: 12, paddingTop: 12, fontSize: 16, lineHeight: 22, fontWeight: 'bold', color: role.ink },
});
