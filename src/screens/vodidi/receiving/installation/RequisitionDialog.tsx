import React from 'react';
import { StyleSheet } from 'react-native';
import type { Requisition } from '@/api/records/receiving/installation';
import { vodidiStorage } from '@/api/vodidiStorage';
import { TextButton } from '@/components/base/TextButton';
import { KtPolicyTable } from '@/components/card/KtPolicyTable';
import type { TableColumn } from '@/components/card/KtTable';
import type { FormField } from '@/components/form/formField';
import { KtAddBtn } from '@/components/form/KtAddBtn';
import { KtDialog } from '@/components/form/KtDialog';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { choices, select } from '@/components/form/lookup';

import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { productLabel } from './installSearch';
import { addRequisitionLine, type Entry, openStock, type RequisitionLine, type Selected, toEntry } from './requisitionLines';
import { role } from '@/components/theme';

interface Props extends Asked<Entry> {
  title: '新增' | '修改';
  requisition?: Requisition;
}

/** Enters a requisition: whose project, and how much of which material. */
export class RequisitionDialog extends React.Component<Props, Entry> {
  override state = toEntry(this.props.requisition);
  private project: KtDialogPageList<Selected> | null = null;
  private material: KtDialogPageList<Selected> | null = null;

  /** All lines belong to one customer and one project, which are settled by the first. */
  private projectFields(): FormField<Selected>[] {
    const { selected, lines } = this.state;
    const customerId = selected.customerName?.value;
    const rows = [
      select(
        '客户名称',
        'customerName',
        'customerName',
        choices(vodidiStorage.listInstallStockQueryCustomer, 'customerName', 'customerId'),
      ),
      select(
        '项目名称',
        'projectName',
        'projectName',
        choices(vodidiStorage.listInstallStockQueryProject, 'projectName', 'projectName', () => ({ customerId })),
      ),
    ];
    return rows.map((row) => ({ ...row, required: true, attr: { ...row.attr, disabled: lines.length > 0 } }));
  }

  private materialFields(): FormField<Selected>[] {
    const { customerName, projectName, materialName } = this.state.selected;
    const query = () => ({ customerId: customerName?.value, sourceId: projectName?.sourceId, projectName: projectName?.value });
    const placeholder = materialName?.value ? String(materialName.stockQuantity ?? 0) : '请填写';
    return [
      {
        ...select(
          '物料名称',
          'materialName',
          'productName',
          choices(vodidiStorage.listInstallStockByProduct, productLabel, 'sourceProductId', query),
        ),
        required: true,
      },
      {
        type: 'input',
        title: '数量',
        name: 'number',
        required: true,
        attr: { type: 'number', placeholder, suffix: materialName?.unitName ?? '' },
      },
    ];
  }

  private changeProject = ({ item, itemValues }: FormChange<Selected>): void => {
    const { customerName, projectName } = itemValues;
    // Another customer has other projects, and another project other materials.
    const isOther = item.name === 'customerName';
    if (isOther) this.project?.clearValues(['projectName']);
    this.material?.setValues();
    this.setState({ selected: isOther ? { customerName } : { customerName, projectName }, lines: [] });
  };

  /** All that is left of a material is proposed. */
  private changeMaterial = ({ item, itemValues: { materialName } }: FormChange<Selected>): void => {
    if (item.name !== 'materialName') return;
    this.material?.setRelationValues({ number: materialName?.value && String(openStock(this.state.lines, materialName)) });
    this.setState(({ selected }) => ({ selected: { ...selected, materialName } }));
  };

  private add = (done?: () => void): void => {
    const { lines, selected } = this.state;
    const { customerName, projectName } = selected;
    try {
      const added = addRequisitionLine(lines, { ...selected, ...this.material?.getValues() });
      this.setState({ lines: added, selected: { customerName, projectName } }, () => {
        this.material?.setValues();
        done?.();
      });
    } catch (fault) {
      unit.Toast.show(fault);
    }
  };

  /** What was entered and not added yet counts, too. */
  private submit = (): void => {
    const hand = (): void => this.props.onSubmit(this.state);
    if (this.material?.isEmpty()) hand();
    else this.add(hand);
  };

  private remove = (removed: RequisitionLine): void => this.setState(({ lines }) => ({ lines: lines.filter((line) => line !== removed) }));

  private columns: TableColumn<RequisitionLine>[] = [
    { name: '物料名称', key: 'productInfo', align: 'left' },
    { name: '数量', width: 96, render: ({ row }) => `${row.productInfoNum}${row.unitName}` },
    {
      name: '操作',
      width: 64,
      render: ({ row }) => <TextButton title="删除" onPress={() => this.remove(row)} style={styles.delete} />,
    },
  ];

  override render(): React.ReactNode {
    const { title, close } = this.props;
    const { lines, selected } = this.state;
    return (
      <KtDialog opened title={title} close={close} onSubmit={this.submit}>
        <KtDialogPageList<Selected>
          ref={(list) => void (this.project = list)}
          list={this.projectFields()}
          itemValue={selected}
          onChange={this.changeProject}
        />
        <KtDialogPageList<Selected>
          ref={(list) => void (this.material = list)}
          list={this.materialFields()}
          onChange={this.changeMaterial}
        />
        <KtAddBtn onPress={() => this.add()} />
        {lines.length > 0 && <KtPolicyTable columns={this.columns} data={lines} />}
      </KtDialog>
    );
  }
}

const styles = StyleSheet.create({ delete: { fontSize: 14, color: role.danger } });
