import React from 'react';
import type { ScannedMaterial } from '@/api/records/mom/loadings';
import { textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { Choice } from '@/components/picker/choice';
import { math } from '@/core/unit/money';
import type { Asked } from '@/documents/ask';
import { isNumber, withUnitName } from '@/vocabulary/quantities';
import { FactsCard } from '@/screens/mom/kit/FactsCard';
import type { ScanMode } from '@/screens/mom/kit/useCodes';
import { numberField } from '../steps/fields';
import { materialName } from './Loading';

/** The values that were entered about a material. */
export interface QuantityEntry {
  quantity: string;
  size: string;
}

interface Values {
  material?: Choice;
  scanCodeLoadingInput?: Choice;
  sizeInput?: Choice;
}

interface Props extends Asked<QuantityEntry> {
  material: ScannedMaterial;
  mode: ScanMode;
  /** The quantity that is left of the code. */
  left: number;
  /** The trait that was typed for this code before. */
  size?: string;
}

/** An entered quantity in the material's own unit, and the quantity that is left of its code. */
export function converted({ convertRatio, originalUnit, baseUnitName }: ScannedMaterial, left: number, entered: number) {
  const hasRatio = Boolean(Number(convertRatio));
  const quantity = hasRatio ? Number(math.divide(entered, convertRatio).toFixed(6)) : entered;
  return { quantity: withUnitName(quantity, hasRatio ? originalUnit : baseUnitName), left: withUnitName(left, baseUnitName) };
}

/** Asks how much of a scanned material goes in, or comes out again. */
export function QuantityDialog({ material, mode, left, size, onSubmit, close }: Props): React.ReactNode {
  const { baseUnitName, customAttribute, customValve } = material;
  const isFed = mode === 'scan';
  const quantity = numberField(isFed ? '投料量' : '反冲量', 'scanCodeLoadingInput', baseUnitName);
  const rows: FormField<Values>[] = [
    { ...quantity, isMarked: true, attr: { ...quantity.attr, isFollowed: true } },
    { type: 'text', title: '原料名称', name: 'material' },
    ...(customAttribute ? [{ type: 'input', title: customAttribute, name: 'sizeInput' } as const] : []),
  ];
  const figures = ({ scanCodeLoadingInput }: Partial<Values>): React.ReactNode => {
    const text = textOf(scanCodeLoadingInput);
    const entered = isNumber(text, { decimals: 6 }) ? Number(text) : 0;
    const figure = converted(material, isFed ? math.subtract(left, entered) : math.add(left, entered), entered);
    return (
      <FactsCard
        facts={[
          ['折合', figure.quantity],
          ['余料量', figure.left],
        ]}
      />
    );
  };
  return (
    <KtDialog<Values>
      title="扫码上料"
      list={() => rows}
      values={{ material: materialName(material), sizeInput: size ?? customValve ?? '' }}
      below={figures}
      onSubmit={({ scanCodeLoadingInput, sizeInput }) => onSubmit({ quantity: textOf(scanCodeLoadingInput), size: textOf(sizeInput) })}
      close={close}
    />
  );
}
