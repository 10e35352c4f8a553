import React from 'react';
import { StyleSheet, View } from 'react-native';
import { Tick } from '@/components/base/Tick';
import { Touch } from '@/components/base/Touch';
import { KtButtonGroup } from '@/components/card/KtButtonGroup';
import { KtComCard } from '@/components/card/KtComCard';
import { KtProductList } from '@/components/card/KtProductList';
import { KtTextItemList } from '@/components/card/KtTextItemList';
import { CallButton, KtUserCard } from '@/components/card/KtUserCard';
import { role } from '@/components/theme';
import { toRow } from './facts';
import { firstLines, MoreLines } from './firstLines';
import { type CardProps, noDetail, operationsOf } from './kind';
import { buttonsOf } from './run';
import { SumLine } from './SumLine';

/** A document in its list: whose it is, its goods and facts, and what can be done with it. */
export const DocumentCard = React.memo(function DocumentCard<Doc>(props: CardProps<Doc>): React.ReactNode {
  const { doc, tab, page, onOpen, isFound, isChosen, onChoose, chosenLines = [], onChooseLine } = props;
  const { CardExtra } = tab;
  const owner = tab.owner?.(doc);
  const caption = tab.caption?.(doc);
  const all = tab.lines?.(doc, page) ?? [];
  const sum = tab.sum?.(doc, page);
  const headFacts = tab.headFacts?.(doc, page) ?? [];
  const facts = tab.facts?.(doc, page) ?? [];
  const buttons = buttonsOf(operationsOf(tab, doc), doc, page);
  // While lines are chosen, a press on one ticks it.
  const canOpen = (tab.opens || tab.detail !== noDetail) && !onChooseLine;
  const Body = canOpen ? Touch : View;
  // Where single lines can be ticked, all of them are always shown: the card would grow once ticking begins.
  const lines = canOpen && !tab.batch?.ofLines ? firstLines(all, isFound) : all;
  // A button within a button can't be reached by all. The telephone is drawn over the card, which keeps its place free.
  const tel = canOpen && owner && ('person' in owner ? owner.person : owner.company).tel;
  const free = tel ? <View style={styles.free} /> : undefined;
  const ownerName = owner && ('person' in owner ? owner.person.staffName : owner.company.name);
  const name = caption?.left ?? ownerName ?? facts.slice(0, 1).map((fact) => String(toRow(fact).value))[0] ?? '';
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
          <Tick isChosen={isChosen} />
        </Touch>
      )}
      <View style={styles.card}>
        <Body
          {...(canOpen && { accessibilityRole: 'button', accessibilityLabel: `查看${name}`, onPress: () => onOpen(doc) })}
          style={[styles.body, !owner && !caption && styles.bare]}
        >
          {owner &&
            ('person' in owner ? (
              <KtUserCard user={owner.person} right={free} style={styles.clear} />
            ) : (
              <KtComCard com={owner.company} right={free} style={styles.clear} />
            ))}
          {headFacts.length > 0 && <KtTextItemList list={headFacts.map(toRow)} style={styles.facts} textStyle={styles.fact} />}
          <KtProductList
            atOnce
            title={caption}
            list={onChooseLine ? lines.map((line, place) => ({ ...line, check: chosenLines.includes(place) })) : lines}
            showCheck={Boolean(onChooseLine)}
            onChange={(changed) => {
              const place = changed.findIndex(({ check }, index) => Boolean(check) !== chosenLines.includes(index));
              onChooseLine?.({ doc, place });
            }}
            ProRightComponent={(_line, index) => tab.lineRight?.(doc, index, page)}
            style={styles.clear}
          />
          <MoreLines count={all.length - lines.length} />
          {sum !== undefined && <SumLine text={sum} />}
          {facts.length > 0 && <KtTextItemList list={facts.map(toRow)} style={styles.facts} textStyle={styles.fact} />}
        </Body>
        {tel ? (
          <View style={styles.call}>
            <CallButton tel={tel} />
          </View>
        ) : null}
        {CardExtra && <CardExtra doc={doc} page={page} onOpen={onOpen} />}
        {buttons.length > 0 && <KtButtonGroup list={buttons} />}
      </View>
    </View>
  );
}) as <Doc>(props: CardProps<Doc>) => React.ReactNode;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginHorizontal: 8, marginTop: 8 },
  tick: { width: 44, marginLeft: -8, alignItems: 'center', justifyContent: 'center' },
  card: { flex: 1, borderRadius: 12, overflow: 'hidden', backgroundColor: role.surface },
  body: { paddingTop: 4 },
  free: { width: 44, height: 44 },
  call: { position: 'absolute', top: 12, right: 12 },
  /** If the card begins with neither owner nor caption, which have a space of their own. */
  bare: { paddingTop: 10 },
  /** The ground of a pressed card shines through. */
  // oxlint-disable-next-line react-native/no-color-literals -- no colour at all.
  clear: { backgroundColor: 'transparent' },
  facts: { paddingHorizontal: 12, paddingBottom: 8 },
  fact: { fontSize: 14, lineHeight: 20 },
});
