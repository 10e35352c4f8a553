import React from 'react';
import { StyleSheet, Text } from 'react-native';
import type { Requisition } from '@/api/installation';
import { vodidiStorage } from '@/api/vodidiStorage';
import { KtPolicyTable } from '@/components/card/KtPolicyTable';
import type { TableColumn } from '@/components/card/KtTable';
import type { FormField } from '@/components/form/formField';
import { KtAddBtn } from '@/components/form/KtAddBtn';
import { KtDialog } from '@/components/form/KtDialog';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { choices, select } from '@/components/form/lookup';
import { surface } from '@/components/theme';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { productLabel } from './installSearch';
import { addRequisitionLine, type Entry, type RequisitionLine, type Selected, toEntry } from './requisitionLines';

interface Props extends Asked<Entry> {
  title: '新增' | '修改';
  requisition?: Requisition;
}

/** Enters a requisition: whose project, and how much of which material. */
export class RequisitionDialog extends React.Component<Props, Entry> {
  override state = toEntry(this.props.requisition);
  private project: KtDialogPageList | null = null;
  private material: KtDialogPageList | null = null;

  /** All lines belong to one customer and one project, which are settled by the first. */
  private projectFields(): FormField[] {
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

  private materialFields(): FormField[] {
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

  private changeSelect = ({ item }: FormChange): void => {
    const { name } = item;
    const value = item[name];
    if (name === 'number') {
      this.setState(({ selected }) => ({ selected: { ...selected, number: value } }));
      return;
    }
    if (name === 'materialName') {
      const number = value?.value ? { label: String(value.stockQuantity ?? 0), value: String(value.stockQuantity ?? 0) } : undefined;
      this.setState(
        ({ selected }) => ({ selected: { ...selected, materialName: value, number } }),
        () => this.material?.setRelationValues({ number }),
      );
      return;
    }
    const { customerName } = this.state.selected;
    const selected: Selected = name === 'customerName' ? { customerName: value } : { customerName, projectName: value };
    this.setState({ selected, lines: [] }, () => {
      if (name === 'customerName') this.project?.clearValues(['projectName']);
      this.material?.setValues();
    });
  };

  private addBtn = (): void => {
    const { lines, selected } = this.state;
    const { customerName, projectName } = selected;
    try {
      this.setState({ lines: addRequisitionLine(lines, selected), selected: { customerName, projectName } }, () =>
        this.material?.setValues(),
      );
    } catch (fault) {
      unit.Toast.show(fault);
    }
  };

  private remove = (removed: RequisitionLine): void => this.setState(({ lines }) => ({ lines: lines.filter((line) => line !== removed) }));

  private columns: TableColumn<RequisitionLine>[] = [
    { name: '物料名称', key: 'productInfo', align: 'left' },
    { name: '数量', width: 96, render: ({ row }) => `${row.productInfoNum}${row.unitName}` },
    {
      name: '操作',
      width: 64,
      render: ({ row }) => (
        <Text accessibilityRole="button" onPress={() => this.remove(row)} style={styles.delete}>
          删除
        </Text>
      ),
    },
  ];

  override render(): React.ReactNode {
    const { title, onSubmit, close } = this.props;
    const { lines, selected } = this.state;
    return (
      <KtDialog opened title={title} close={close} onSubmit={() => onSubmit(this.state)}>
        <KtDialogPageList
          ref={(list) => void (this.project = list)}
          list={this.projectFields()}
          itemValue={{ ...selected }}
          onChange={this.changeSelect}
        />
        <KtDialogPageList ref={(list) => void (this.material = list)} list={this.materialFields()} onChange={this.changeSelect} />
        <KtAddBtn onPress={this.addBtn} />
        {lines.length > 0 && <KtPolicyTable columns={this.columns} data={lines} />}
      </KtDialog>
    );
  }
}

const styles = StyleSheet.create({ delete: { paddingVertical: 8, fontSize: 13, color: surface.danger } });
