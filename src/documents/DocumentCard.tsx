import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { KtButtonGroup } from '@/components/card/KtButtonGroup';
import { KtComCard } from '@/components/card/KtComCard';
import { KtProductList } from '@/components/card/KtProductList';
import { KtTextItemList } from '@/components/card/KtTextItemList';
import { KtUserCard } from '@/components/card/KtUserCard';
import { role } from '@/components/theme';
import { toRow } from './facts';
import { type CardProps, operationsOf } from './kind';
import { buttonsOf } from './run';

/** A document in its list: whose it is, its goods and facts, and what can be done with it. */
export const DocumentCard = React.memo(function DocumentCard<Doc>(props: CardProps<Doc>): React.ReactNode {
  const { doc, tab, page, onOpen, isChosen, onChoose } = props;
  const owner = tab.owner?.(doc);
  const caption = tab.caption?.(doc);
  const lines = tab.lines?.(doc, page) ?? [];
  const sum = tab.sum?.(doc, page);
  const facts = tab.facts?.(doc, page) ?? [];
  const buttons = buttonsOf(operationsOf(tab, doc), doc, page);
  const name = caption?.left ?? (owner && ('person' in owner ? owner.person.staffName : owner.company.name)) ?? '';
  return (
    <View style={styles.row}>
      {onChoose && (
        <Touch
          accessibilityRole="checkbox"
          accessibilityState={{ checked: isChosen }}
          accessibilityLabel={`选择${name}`}
          onPress={() => onChoose(doc)}
          style={styles.tick}
        >
          <Icon name={isChosen ? 'choose' : 'unchoose'} style={[styles.check, isChosen && styles.checked]} />
        </Touch>
      )}
      <View style={styles.card}>
        <Touch accessibilityRole="button" accessibilityLabel={`查看${name}`} onPress={() => onOpen(doc)}>
          {owner && ('person' in owner ? <KtUserCard user={owner.person} /> : <KtComCard com={owner.company} />)}
          <KtProductList title={caption} list={lines} ProRightComponent={(_line, index) => tab.lineRight?.(doc, index, page)} />
          {sum !== undefined && <Text style={styles.sum}>{sum}</Text>}
          {facts.length > 0 && <KtTextItemList list={facts.map(toRow)} style={styles.facts} />}
        </Touch>
        {buttons.length > 0 && <KtButtonGroup list={buttons} />}
      </View>
    </View>
  );
}) as <Doc>(props: CardProps<Doc>) => React.ReactNode;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginHorizontal: 10, marginTop: 10 },
  card: { flex: 1, borderRadius: 12, overflow: 'hidden', backgroundColor: role.surface },
  tick: { width: 44, marginLeft: -10, alignItems: 'center', justifyContent: 'center' },
  check: { fontSize: 22, color: role.edge },
  checked: { color: role.action },
  sum: {
    paddingHorizontal: 16,
    paddingVertical: 10,
    fontSize: 14,
    textAlign: 'right',
    color: role.ink,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  facts: { paddingHorizontal: 16, paddingBottom: 12 },
});
