import React from 'react';
import { UploadPicker } from '@/components/form/UploadPicker';
import type { Fact } from '@/documents/kind';

/** Stored paths with ";" between them. */
export const photoPaths = (paths: string | null | undefined): string[] => (paths ?? '').split(';').filter(Boolean);

/** Photos of what is wrong. A press shows them large. Nothing where there are none. */
export function photosFact(paths: string | null | undefined): Fact[] {
  const list = photoPaths(paths);
  return list.length ? [{ label: '图片', render: () => <UploadPicker disabled list={list} /> }] : [];
}
