import React from 'react';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { unit } from '@/core/unit';
import type { LineFact } from '@/components/form/EnteredLine';
import { LinesForm } from '@/components/form/LinesForm';
import { movedUnit } from '../movedUnit';
import { onceStockAllows } from '../stockCheck';
import { type MaterialPlaces, stockCheckBody, stockLeft } from './automaticStock';
import {
  type Assignment,
  assignmentFault,
  assignmentOf,
  countText,
  countToPick,
  inUse,
  type Material,
  namesOf,
  variantOf,
} from './materials';
import type { PickingPlaces } from './pickingPlaces';

interface Props {
  material: Material;
  /** The automatic warehouses that have the material. */
  found: MaterialPlaces;
  places: PickingPlaces;
  onSubmit: (assignments: Assignment[]) => void;
  close: () => void;
}

interface AssignValues {
  /** How much is to be picked. */
  number?: Choice;
  /** The way to the place, from its warehouse. */
  warehouse?: Choice;
  use?: Choice;
}

const describe = ({ warehouseName, planCount, convertUnitName }: Assignment): LineFact[] => [
  { label: '仓库', value: warehouseName },
  { label: '使用量', value: `${planCount}${convertUnitName ?? ''}` },
];

/** The chosen warehouse, or the location in it. */
const placeOf = ({ warehouse }: AssignValues): Choice | undefined => warehouse?.value?.at(-1);

/** From where one material is taken, and how much from each place. */
export class AssignDialog extends React.Component<Props> {
  private material = inUse(this.props.material);
  private lines: LinesForm<Assignment, AssignValues> | null = null;

  private fields = (assignments: Assignment[], held: AssignValues): FormField<AssignValues>[] => {
    const place = placeOf(held);
    const { unitName } = movedUnit(this.material);
    return [
      { type: 'text', title: '领料量', name: 'number' },
      {
        type: 'cascader',
        title: '仓库',
        name: 'warehouse',
        required: true,
        attr: { placeholder: '请选择仓库', data: this.props.found.places },
        propose: () => ({ use: countToPick(this.material, assignments) }),
      },
      {
        type: 'input',
        title: '使用量',
        name: 'use',
        required: true,
        number: 'byScreen',
        attr: { suffix: place ? `库存量:${stockLeft(this.material, place, assignments)}${unitName}` : unitName },
      },
    ];
  };

  private valuesFor = (assignments: Assignment[]) => ({
    number: countText(this.material),
    warehouse: this.props.found.only,
    use: countToPick(this.material, assignments),
  });

  private add = (values: AssignValues, assignments: Assignment[], take: (lines: Assignment[]) => void): void => {
    const { warehouse, use } = values;
    const { places } = this.props;
    const place = placeOf(values);
    const left = place ? stockLeft(this.material, place, assignments) : 0;
    const stock = place ? stockLeft(this.material, place, []) : 0;
    const fault = assignmentFault(String(use?.value), countToPick(this.material, assignments), left, places.texts?.excess(stock));
    if (fault) throw fault;
    const added = assignmentOf(this.material, warehouse?.value ?? [], Number(use?.value));
    void onceStockAllows(stockCheckBody(added, assignments, places), places.rel, () => take([...assignments, added]));
  };

  private submit = (): void =>
    this.lines?.submit((assignments) => {
      const { places, onSubmit } = this.props;
      if (!assignments.length && places.texts) throw places.texts.nothing;
      onSubmit(assignments);
    });

  override render(): React.ReactNode {
    const { material, close } = this.props;
    return (
      <KtDialog title={namesOf(variantOf(material)).join(' ')} holds={false} onSubmit={this.submit} close={close}>
        <LinesForm<Assignment, AssignValues>
          ref={(lines) => void (this.lines = lines)}
          fields={this.fields}
          valuesFor={this.valuesFor}
          selected={material.dataList}
          add={this.add}
          titleOf={(index) => `仓库指定${unit.serialNumber(index + 1, { bits: 2 })}`}
          describe={describe}
        />
      </KtDialog>
    );
  }
}
