import React from 'react';
import type { Choice } from './choice';
import { Layer } from '@/core/overlay/Layer';
import { PickerSheet } from './PickerSheet';

interface Options<Item extends Choice> {
  items: Item[];
  value?: unknown;
  /** Title of the sheet. */
  placeholder?: string;
  onSubmit: (item: Item) => void;
  /** Removes the choice. */
  onClear?: () => void;
}

/** Lets the user choose one of a few things from a sheet at the bottom. */
export function showPicker<Item extends Choice>({ onSubmit, ...sheet }: Options<Item>): void {
  const layer = Layer.show(() => <PickerSheet {...sheet} onSubmit={(item) => onSubmit(item as Item)} onClose={() => layer.close()} />, {
    single: true,
  });
}
