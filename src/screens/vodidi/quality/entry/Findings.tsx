import React from 'react';
import type { TestedItem } from '@/api/records/quality/inspectionItems';
import { KtTextList } from '@/components/card/KtTextList';
import { toRow } from '@/documents/facts';
import type { Fact } from '@/documents/kind';
import { TestedItems } from './ResultTables';

/** What was inspected, and below it what was found. */
export const Findings = ({ facts, items }: { facts: Fact[]; items?: TestedItem[] }): React.ReactNode => (
  <>
    <KtTextList title="业务信息" list={facts.map(toRow)} />
    <TestedItems items={items} />
  </>
);
