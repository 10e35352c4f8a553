import React from 'react';
import type { Fact } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { AccessoryPreview } from '../../ordering/entry/AccessoryPreview';

/** A record's file, if it has one. It can be opened on the details only: a card is a button by itself. */
export const fileFact = (label: string, path: string | null | undefined, { isDetail }: Page): Fact[] =>
  path && isDetail ? [{ label, render: () => <AccessoryPreview files={[path]} /> }] : [];
