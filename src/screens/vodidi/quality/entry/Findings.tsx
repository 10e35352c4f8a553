import React from 'react';
import type { TestedItem } from '@/api/records/quality/inspectionItems';
import { KtTextList } from '@/components/card/KtTextList';
import { toRow } from '@/documents/facts';
import type { Fact } from '@/documents/kind';
import { TestedItems } from './ResultTables';

/** The facts of an inspection, and below them its results. */
export const Findings = ({ facts, items }: { facts: Fact[]; items?: TestedItem[] }): React.ReactNode => (
  <>
    <KtTextList title="业务信息" list={facts.map(toRow)} />
    <TestedItems items={items} />
  </>
);
