import React from 'react';
import { QuantityLines } from '@/components/business/QuantityLines';
import type { FormField } from '@/components/form/formField';
import { getUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { productLabel } from '@/stock/productLabel';
import { faultOf, type MaterialLine, type MaterialValues } from './materials';

/** The field for the quantity of a material, with its unit. */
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

/** The entered materials, whose quantities can still be changed. */
export const MaterialLines = ({ noun, lines, onChange }: Props): React.ReactNode => (
  <QuantityLines<MaterialLine>
    lines={lines}
    show={(line) => ({ productName: productLabel(line), picture: unit.getUploadUrl(line.picturePath || line.pic1) })}
    noun={noun}
    unitOf={getUnitName}
    faultOf={(line) => faultOf(line, noun)}
    onChange={onChange}
  />
);
