import React from 'react';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { Choice, FormField, FormValues } from '@/components/form/formField';
import { KtAddBtn } from '@/components/form/KtAddBtn';
import { KtDialog } from '@/components/form/KtDialog';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import { waitFor } from '@/components/overlay/waitFor';
import { withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { EnteredLine } from '../../kit/EnteredLine';
import { loadPlaces, stockCheckBody, stockLeft } from './automaticStock';
import { type Assignment, assignmentOf, countText, countToPick, inUse, type Material, namesOf, assignmentFault } from './materials';
import type { PickingPlaces } from './pickingPlaces';

interface Props extends PickingPlaces {
  onSubmit: (assignments: Assignment[]) => void;
}

interface State {
  material: Material;
  /** The automatic warehouses that have it. */
  places: Choice[];
  /** The one that is chosen in the form, or the location in it. */
  place?: Choice;
  assignments: Assignment[];
}

/** From where one material is taken, and how much from each place. */
export class AssignDialog extends React.Component<Props, State> {
  override state: State = { material: { selectedIndex: 0, dataList: [] }, places: [], assignments: [] };
  private dialog: KtDialog | null = null;
  private form: KtDialogPageList | null = null;

  show = (chosen: Material): Promise<boolean> =>
    waitFor('正在加载中...', async () => {
      const { rel, warehouseTopId } = this.props;
      const { places, only } = await loadPlaces(chosen, warehouseTopId, rel);
      const material = inUse(chosen);
      this.setState({ material, places, place: only[0], assignments: chosen.dataList }, () =>
        this.dialog?.show(() => this.form?.setValues({ number: countText(material), use: countToPick(material), warehouse: only })),
      );
    });

  private get stock(): number | undefined {
    const { material, place, assignments } = this.state;
    return place && stockLeft(material, place, assignments);
  }

  private fields(): FormField[] {
    const { stock } = this;
    return [
      { type: 'text', title: '领料量', name: 'number' },
      {
        type: 'cascader',
        title: '仓库',
        name: 'warehouse',
        required: true,
        attr: { placeholder: '请选择仓库', data: this.state.places },
      },
      {
        type: 'input',
        title: '使用量',
        name: 'use',
        required: true,
        attr: { type: 'number', ...(stock !== undefined && { suffix: `库存量:${stock}` }) },
      },
    ];
  }

  private onChange = ({ item }: FormChange): void => {
    if (item.name !== 'warehouse') return;
    this.setState({ place: item['warehouse']?.value?.at(-1) });
    this.form?.setRelationValues({ use: countToPick(this.state.material) });
  };

  private add = async ({ warehouse, use }: FormValues): Promise<void> => {
    const { material, assignments } = this.state;
    const fault = assignmentFault(String(use.value), this.stock ?? 0);
    if (fault) {
      unit.Toast.show(fault);
      return;
    }
    const added = assignmentOf(material, warehouse.value, Number(use.value));
    const keep = (): void => {
      this.setState({ assignments: [...assignments, added], place: undefined });
      this.form?.clearValues(['warehouse', 'use']);
    };
    await waitFor('正在加载中...', async () => {
      const body = withRel(stockCheckBody(added, assignments, this.props), this.props.rel);
      const answer = (await vodidiStorage.inventoryVerification(body)) as
        | { warehouseStockMessageEnum?: string; message?: string }
        | undefined;
      if (answer?.warehouseStockMessageEnum === 'SUCCESS') keep();
      else ktOperateBtn.confirm(answer?.message ?? '', [{ text: '取消' }, { text: '确认', onPress: keep }]);
    });
  };

  private submit = (): void => {
    this.props.onSubmit(this.state.assignments);
    this.dialog?.close();
  };

  private renderAssignment = (assignment: Assignment, index: number): React.ReactNode => {
    const { warehouseName, planCount, convertUnitName = '' } = assignment;
    const facts = [
      { label: '仓库', value: warehouseName },
      { label: '使用量', value: `${planCount}${convertUnitName}` },
    ];
    const remove = (): void => this.setState(({ assignments }) => ({ assignments: assignments.filter((other) => other !== assignment) }));
    return <EnteredLine key={index} title={`仓库指定${unit.serialNumber(index + 1, { bits: 2 })}`} facts={facts} onDelete={remove} />;
  };

  override render(): React.ReactNode {
    const { material, assignments } = this.state;
    return (
      <KtDialog ref={(dialog) => void (this.dialog = dialog)} title={namesOf(material).join(' ')} onSubmit={this.submit}>
        <KtDialogPageList ref={(form) => void (this.form = form)} list={this.fields()} onChange={this.onChange} />
        <KtAddBtn onPress={() => this.form?.onSubmit((values) => void this.add(values))} />
        {assignments.map(this.renderAssignment)}
      </KtDialog>
    );
  }
}
