import React from 'react';
import { getFileName } from '@/core/fileKinds';
import type { Fact } from '@/documents/kind';
import { AccessoryPreview } from '@/components/viewer/AccessoryPreview';

/** A stored file that a press opens. Without a name of its own it has that of its path. */
export const fileFact = (label: string, path?: string, name?: string): Fact =>
  path ? { label, render: () => <AccessoryPreview files={[path]} name={name || getFileName(path)} /> } : { label, value: name || '-' };
