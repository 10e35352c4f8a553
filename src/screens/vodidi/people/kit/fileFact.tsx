import React from 'react';
import { getFileName } from '@/core/fileKinds';
import type { Fact } from '@/documents/kind';
import { AccessoryPreview } from '@/components/viewer/AccessoryPreview';

/** A stored file, which is opened by a press. If it has no name, its path names it. */
export const fileFact = (label: string, path?: string, name?: string): Fact =>
  path ? { label, render: () => <AccessoryPreview files={[path]} name={name || getFileName(path)} /> } : { label, value: name || '-' };
