/*
 * Draws an editable list of goods for both shipping and packing, which differ in the check they
 * pass in and in whether weights show or lines can go. It keeps no state: an edit is checked, put
 * into a line by withQuantity, and reported to the owner of the lines.
 */
import React from 'react';
import { QuantityLines } from '@/components/business/QuantityLines';
import { baseUnitOf } from '../entry/tradeLines';
import { withUnitName } from '@/vocabulary/quantities';
import { withQuantity } from '../kit/typedQuantity';
import { formatItem } from './exportStates';
import type { WeighedLine } from './weighing';

interface Props {
  lines: WeighedLine[];
  /**
   * Gets the trimmed new text separately, because the line still holds the old one. Undefined
   * means there is no fault.
   */
  faultOf: (line: WeighedLine, text: string) => string | undefined;
  /** Shows the weight of each line. */
  showsWeight?: boolean;
  canRemove?: boolean;
  onChange: (lines: WeighedLine[]) => void;
}

/** Goods that are shipped or packed, with their quantities. */
export const WeighedLines = ({ lines, faultOf, showsWeight = false, canRemove = false, onChange }: Props): React.ReactNode => (
  <QuantityLines
    lines={lines}
    noun="发货量"
    canRemove={canRemove}
    show={({ product, weight, volume }) => ({
      ...formatItem(product, {}),
      price: undefined,
      quantity: undefined,
      productExtendList: showsWeight
        ? [`体积 ${withUnitName(volume, 'm³') ?? '--'}  重量 ${withUnitName(weight, 'kg') ?? '--'}`]
        : undefined,
    })}
    unitOf={({ product }) => baseUnitOf(product)}
    textOf={({ inputCount }) => inputCount}
    enter={(line, text) => withQuantity(line, text.trim(), faultOf(line, text.trim()))}
    onChange={onChange}
  />
);
