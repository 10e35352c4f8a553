import type { WrittenDate } from '@/core/unit/dates';
import React from 'react';
import { KtApprovalLine } from '@/components/card/KtApprovalLine';
import { KtTextList } from '@/components/card/KtTextList';
import { toRow } from '@/documents/facts';
import type { BodyProps, Fact } from '@/documents/kind';
import type { Page } from '@/documents/operation';

export interface Block {
  title: string;
  facts: Fact[];
}

/** Details with their facts in several blocks, each with a title. */
export const inBlocks = <Doc extends { createDate?: WrittenDate }>(
  blocksOf: (doc: Doc, page: Page) => Block[],
  Below?: React.ComponentType<{ doc: Doc }>,
) =>
  function Blocks({ doc, page, steps }: BodyProps<Doc>): React.ReactNode {
    const blocks = blocksOf(doc, page).filter(({ facts }) => facts.length > 0);
    return (
      <>
        {blocks.map(({ title, facts }) => (
          <KtTextList key={title} title={title} list={facts.map(toRow)} />
        ))}
        {Below && <Below doc={doc} />}
        <KtApprovalLine list={steps} row={{ createDate: doc.createDate }} />
      </>
    );
  };
