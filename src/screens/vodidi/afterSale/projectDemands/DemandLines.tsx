import React from 'react';
import { StyleSheet, View } from 'react-native';
import type { ProjectDemand, ProjectDemandLine } from '@/api/records/afterSale/projectDemands';
import { Touch } from '@/components/base/Touch';
import { KtTextItemList } from '@/components/card/KtTextItemList';
import { type OneTick, useTick } from '@/components/list/oneTick';
import { role } from '@/components/theme';
import { toRow } from '@/documents/facts';
import type { Fact } from '@/documents/kind';

interface Props {
  doc: ProjectDemand;
}

/** The need, with the opinions and results so far. */
const factsOf = ({ demandName, demandDesc, staffName, dealView, handleResult, handleDesc }: ProjectDemandLine): Fact[] => [
  ['项目需求名称', demandName],
  ['需求说明', demandDesc],
  ...(dealView
    ? ([
        ['办理人', staffName],
        ['处理意见', dealView],
      ] satisfies Fact[])
    : []),
  ...(handleResult
    ? ([
        ['办理意见', handleResult],
        ['办理说明', handleDesc],
      ] satisfies Fact[])
    : []),
];

/** The lines of a demand, each on a card of its own. */
export const DemandLines = ({ doc, isChosen }: Props & { isChosen?: boolean }): React.ReactNode =>
  Boolean(doc.itemDTOS?.length) && (
    <View style={styles.lines}>
      {(doc.itemDTOS ?? []).map((line, index) => (
        <KtTextItemList
          key={index}
          list={factsOf(line).map(toRow)}
          style={[styles.line, isChosen && styles.chosen]}
          textStyle={styles.text}
        />
      ))}
    </View>
  );

/** The lines of a demand. A press on them chooses the demand for the button at the bottom. */
export function ChoosableLines({ doc, ticks }: Props & { ticks: OneTick<ProjectDemand> }): React.ReactNode {
  const [isChosen, choose] = useTick(ticks, doc);
  if (!doc.itemDTOS?.length) return null;
  return (
    <Touch
      accessibilityRole="radio"
      accessibilityState={{ checked: isChosen }}
      accessibilityLabel={`选择${doc.customerName ?? ''}的项目需求`}
      onPress={choose}
    >
      <DemandLines doc={doc} isChosen={isChosen} />
    </Touch>
  );
}

const styles = StyleSheet.create({
  lines: { gap: 8, padding: 12 },
  line: { padding: 8, borderRadius: 6, borderWidth: 1, borderColor: role.line, backgroundColor: role.surface },
  chosen: { borderColor: role.action, backgroundColor: role.chosen },
  text: { fontSize: 14, lineHeight: 22 },
});
