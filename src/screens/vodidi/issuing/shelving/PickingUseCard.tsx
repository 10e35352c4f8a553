import React from 'react';
import { StyleSheet, View } from 'react-native';
import type { HandedGoods, PickingUse } from '@/api/records/issuing/shelving';
import { Touch } from '@/components/base/Touch';
import { role } from '@/components/theme';
import type { BodyProps, CardProps } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { run } from '@/documents/run';
import { handOut } from './handOut';
import { ItemInfo } from './ItemInfo';
import { ItemTop } from './ItemTop';

/** The goods of a document. Those that wait are handed out by scanning them. */
function Goods({ doc, page }: { doc: PickingUse; page: Page }): React.ReactNode {
  const items = doc.items ?? [];
  const press = (goods: HandedGoods): void => void run(handOut, goods, page);
  return items.map((item, index) => {
    const isHandedOut = item.shelfStatus === 'AlreadyListed';
    return (
      <ItemInfo
        key={index}
        data={item}
        showBorder={index < items.length - 1}
        showButton={doc.shelfStatus === 'PendingListing'}
        disabledIcon={isHandedOut}
        customDesc={isHandedOut && doc.shelfStatus === 'PendingListing' ? '已领取' : undefined}
        onPress={press}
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
