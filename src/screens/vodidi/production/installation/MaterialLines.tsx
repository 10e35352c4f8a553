import React from 'react';
import { QuantityLines } from '@/components/business/QuantityLines';
import type { FormField } from '@/components/form/formField';
import { getUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { productLabel } from '@/stock/productLabel';
import { faultOf, type MaterialLine, type MaterialValues } from './materials';

/** How much of the material, in its unit. */
export const quantityField = (title: string, { material }: MaterialValues): FormField<MaterialValues> => ({
  type: 'input',
  title,
  name: 'planNum',
  isMarked: true,
  number: 'byScreen',
  attr: { placeholder: '请填写', suffix: getUnitName(material) || '单位' },
});

interface Props {
  noun: string;
  lines: MaterialLine[];
  onChange: (lines: MaterialLine[]) => void;
}

/** Materials that were entered; their quantities can still be changed. */
export const MaterialLines = ({ noun, lines, onChange }: Props): React.ReactNode => (
  <QuantityLines<MaterialLine>
    lines={lines}
    show={(line) => ({ productName: productLabel(line), picture: unit.getUploadUrl(line.picturePath || line.pic1) })}
    noun={noun}
    unitOf={getUnitName}
    faultOf={faultOf}
    onChange={onChange}
  />
);
