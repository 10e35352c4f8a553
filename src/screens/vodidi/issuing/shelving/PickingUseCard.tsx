import React from 'react';
import { StyleSheet, View } from 'react-native';
import type { PickingUse } from '@/api/shelving';
import { Touch } from '@/components/base/Touch';
import { role } from '@/components/theme';
import type { BodyProps, CardProps } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { isGranted, run } from '@/documents/run';
import { handOut } from './handOut';
import { ItemInfo } from './ItemInfo';
import { ItemTop } from './ItemTop';

/** The goods of a document. Those that wait are handed out by scanning them. */
function Goods({ doc, page }: { doc: PickingUse; page: Page }): React.ReactNode {
  const items = doc.items ?? [];
  return items.map((item, index) => {
    const isHandedOut = item.shelfStatus === 'AlreadyListed';
    return (
      <ItemInfo
        key={index}
        data={item}
        showBorder={index < items.length - 1}
        showButton={doc.shelfStatus === 'PendingListing' && isGranted(handOut, page)}
        disabledIcon={isHandedOut}
        customDesc={isHandedOut && doc.shelfStatus === 'PendingListing' ? '已领取' : undefined}
        onPress={(goods) => void run(handOut, goods, page)}
      />
    );
  });
}

export const PickingUseCard = ({ doc, page, onOpen }: CardProps<PickingUse>): React.ReactNode => (
  <View style={styles.card}>
    <Touch accessibilityRole="button" accessibilityLabel={`查看${doc.sourceFromNumber ?? ''}`} onPress={() => onOpen(doc)}>
      <ItemTop data={doc} />
    </Touch>
    <Goods doc={doc} page={page} />
  </View>
);

export const PickingUseBody = ({ doc, page }: BodyProps<PickingUse>): React.ReactNode => (
  <View style={styles.body}>
    <ItemTop data={doc} />
    <Goods doc={doc} page={page} />
  </View>
);

const styles = StyleSheet.create({
  card: { marginHorizontal: 8, marginTop: 8, borderRadius: 12, overflow: 'hidden', backgroundColor: role.surface },
  body: { backgroundColor: role.surface },
});
