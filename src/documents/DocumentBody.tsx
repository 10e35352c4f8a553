import type { WrittenDate } from '@/core/unit/dates';
import React from 'react';
import { StyleSheet, View } from 'react-native';
import { KtApprovalLine } from '@/components/card/KtApprovalLine';
import { KtDetailHeader } from '@/components/card/KtDetailHeader';
import { KtProductList } from '@/components/card/KtProductList';
import { KtTextList } from '@/components/card/KtTextList';
import { role } from '@/components/theme';
import { toRow } from './facts';
import { type BodyProps, operationsOf } from './kind';
import { SumLine } from './SumLine';

/** The details of a document between header and buttons. */
export function DocumentBody<Doc extends { createDate?: WrittenDate }>(props: BodyProps<Doc>): React.ReactNode {
  const { doc, tab, page, steps, ticks, onTick } = props;
  const { Extra, headFacts, ...drawing } = { ...tab, ...tab.onDetail };
  const owner = drawing.owner?.(doc);
  const lines = drawing.lines?.(doc, page) ?? [];
  // Also a document without goods has its number there.
  const caption = drawing.lines && drawing.caption?.(doc);
  const sum = drawing.sum?.(doc, page);
  const facts = drawing.facts?.(doc, page) ?? [];
  const { lineRight } = drawing;
  return (
    <>
      {owner && (
        <KtDetailHeader
          type={'company' in owner ? 'company' : 'user'}
          staff={'company' in owner ? { com: owner.company } : { user: owner.person }}
          textList={headFacts?.(doc, page).map(toRow)}
        />
      )}
      {Extra && <Extra doc={doc} page={page} />}
      <View style={styles.goods}>
        {(lines.length > 0 || caption) && (
          <KtProductList
            title={caption}
            list={lines.map((line, index) => ({ ...line, check: ticks[index] }))}
            showCheck={Boolean(tab.picksLines) && operationsOf(tab, doc).length > 0}
            onChange={(changed) => onTick(changed.map(({ check }) => Boolean(check)))}
            ProRightComponent={(_line, index) => lineRight?.(doc, index, page)}
          />
        )}
        {sum !== undefined && <SumLine text={sum} />}
      </View>
      {facts.length > 0 && <KtTextList title="业务信息" list={facts.map(toRow)} />}
      <KtApprovalLine list={steps} row={{ createDate: doc.createDate }} />
    </>
  );
}

const styles = StyleSheet.create({ goods: { marginBottom: 8, backgroundColor: role.surface } });
