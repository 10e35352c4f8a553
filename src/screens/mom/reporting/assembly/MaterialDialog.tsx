import React from 'react';
import type { AssemblyMaterial } from '@/api/records/mom/assembly';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import { textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { Choice } from '@/components/picker/choice';
import type { Asked } from '@/documents/ask';
import { FactsCard } from '../../kit/FactsCard';
import type { ScanMode } from '../../kit/useCodes';
import { figuresOf, type MaterialEntry } from './assemblyRules';

interface Props extends Asked<MaterialEntry> {
  row: LineProcedureRow;
  material: AssemblyMaterial;
  mode: ScanMode;
}

interface Values {
  material?: Choice;
  code?: Choice;
  addNumberInput?: Choice;
  sizeInput?: Choice;
}

/** "2箱/包", after the trait that tells this code from others. */
function codeText({ customValve, originalQuantity, quantity, originalUnit, baseUnitName, unitName }: AssemblyMaterial): string {
  const count = `${(customValve ? originalQuantity : quantity) || 0}${originalUnit || baseUnitName || ''}${unitName ? `/${unitName}` : ''}`;
  return [customValve, count].filter(Boolean).join(' ');
}

/** How much of a scanned material goes in, or comes out again. */
export function MaterialDialog({ row, material, mode, onSubmit, close }: Props): React.ReactNode {
  const hasChanged = React.useRef(false);
  const { productName, productAssemblyQuantity, baseUnitName, customAttribute, customValve } = material;
  const fields: FormField<Values>[] = [
    { type: 'text', title: '装配材料名称', name: 'material' },
    ...(row.loadingReportType ? [{ type: 'text', title: '条码数量', name: 'code' } as const] : []),
    {
      type: 'input',
      title: mode === 'scan' ? '装配量' : '反冲量',
      name: 'addNumberInput',
      isMarked: true,
      number: 'byScreen',
      attr: { suffix: baseUnitName ?? '', isFollowed: true },
      onChange: () => void (hasChanged.current = true),
    },
    ...(customValve ? [{ type: 'input', title: customAttribute ?? '', name: 'sizeInput', isMarked: true } as const] : []),
  ];
  const figures = ({ addNumberInput }: Partial<Values>): React.ReactNode => {
    const { converted, remaining } = figuresOf(material, hasChanged.current ? textOf(addNumberInput) : undefined);
    return (
      <FactsCard
        facts={[
          ['折合', converted],
          ['余料量', remaining],
        ]}
      />
    );
  };
  return (
    <KtDialog<Values>
      title="扫码装配"
      list={() => fields}
      values={{
        material: productName || '--',
        code: codeText(material),
        addNumberInput: productAssemblyQuantity ?? '',
        sizeInput: customValve ?? '',
      }}
      below={figures}
      onSubmit={({ addNumberInput, sizeInput }) => onSubmit({ quantity: textOf(addNumberInput), attribute: textOf(sizeInput) })}
      close={close}
    />
  );
}
