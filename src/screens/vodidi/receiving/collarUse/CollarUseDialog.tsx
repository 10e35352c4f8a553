import React from 'react';
import { StyleSheet } from 'react-native';
import { call } from '@/api/endpoint';
import type { CollarUseLine } from '@/api/records/receiving/collarUse';
import { vodidiHuman } from '@/api/vodidiHuman';
import { vodidiStorage } from '@/api/vodidiStorage';
import { TextButton } from '@/components/base/TextButton';
import { departmentField, staffField } from '@/components/business/staffFields';
import { KtPolicyTable } from '@/components/card/KtPolicyTable';
import type { TableColumn } from '@/components/card/KtTable';
import type { FormField } from '@/components/form/formField';
import { KtAddBtn } from '@/components/form/KtAddBtn';
import { KtDialog } from '@/components/form/KtDialog';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { choices, select } from '@/components/form/lookup';
import { ungranted } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { addCollarUseLine, collarUseTypes, type EnteredProduct, type Entry, productLabel, type Selected } from './collarUseLines';
import { role } from '@/components/theme';

interface Props extends Asked<Entry> {
  title: '新增' | '修改';
  /** What is there already. */
  entry?: Entry;
}

const productFields: FormField<EnteredProduct>[] = [
  { ...select('货品信息', 'product', 'productName', choices(vodidiStorage.getProductSelect, productLabel, 'productId')), required: true },
  { type: 'picker', title: '领用类型', name: 'type', required: true, attr: { placeholder: '请选择领用类型', items: collarUseTypes } },
  { type: 'input', title: '领用数量', name: 'planNum', required: true, attr: { type: 'number', placeholder: '请填写' } },
];

/** Asks for goods that are handed to a member of staff. */
export class CollarUseDialog extends React.Component<Props, Entry> {
  override state: Entry = this.props.entry ?? { selected: {}, lines: [] };
  private product: KtDialogPageList<EnteredProduct> | null = null;

  private personFields: FormField<Selected>[] = [
    { ...departmentField('部门', 'department', ungranted), required: false },
    {
      ...staffField('领用人', 'staffName', ungranted, { from: call(vodidiHuman.specialCompanyStaffNameSearch, {}) }),
      within: { row: 'department', as: 'departmentId' },
    },
    select('来源单号', 'sourceNum', 'sourceNum', choices(vodidiStorage.collarUseSourceList, 'sourceNum', 'sourceNumId')),
  ];

  private add = (entered: EnteredProduct, done?: () => void): void => {
    try {
      this.setState({ lines: addCollarUseLine(this.state.lines, entered) }, () => {
        this.product?.setValues();
        done?.();
      });
    } catch (fault) {
      unit.Toast.show(fault);
    }
  };

  /** What was entered and not added yet counts, too. */
  private submit = (): void => {
    const hand = (): void => this.props.onSubmit(this.state);
    if (this.product?.isEmpty()) hand();
    else this.product?.onSubmit((entered) => this.add(entered, hand));
  };

  private remove = (removed: CollarUseLine): void => this.setState(({ lines }) => ({ lines: lines.filter((line) => line !== removed) }));

  private columns: TableColumn<CollarUseLine>[] = [
    { name: '货品信息', align: 'left', render: ({ row }) => productLabel(row) },
    { name: '数量', width: 90, render: ({ row }) => `${row.planQuantity}${row.unitName ?? ''}` },
    { name: '库存', width: 70, render: ({ row }) => String(row.inventoryPlanQuantity) },
    {
      name: '操作',
      width: 64,
      render: ({ row }) => <TextButton title="删除" onPress={() => this.remove(row)} style={styles.delete} />,
    },
  ];

  override render(): React.ReactNode {
    const { title, close } = this.props;
    const { selected, lines } = this.state;
    return (
      <KtDialog opened title={title} close={close} onSubmit={this.submit}>
        <KtDialogPageList<Selected>
          list={this.personFields}
          itemValue={selected}
          onChange={({ itemValues }) => this.setState({ selected: itemValues })}
        />
        <KtDialogPageList<EnteredProduct> ref={(list) => void (this.product = list)} list={productFields} />
        <KtAddBtn onPress={() => this.product?.onSubmit((entered) => this.add(entered))} />
        {lines.length > 0 && <KtPolicyTable columns={this.columns} data={lines} />}
      </KtDialog>
    );
  }
}

const styles = StyleSheet.create({ delete: { fontSize: 14, color: role.danger } });
