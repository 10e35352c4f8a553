import React from 'react';
import { StyleSheet, Text } from 'react-native';
import type { Params } from '@/api/endpoint';
import { vodidiHuman } from '@/api/vodidiHuman';
import { vodidiStorage } from '@/api/vodidiStorage';
import { KtPolicyTable } from '@/components/card/KtPolicyTable';
import type { Choice, FormField, FormValues } from '@/components/form/formField';
import { KtAddBtn } from '@/components/form/KtAddBtn';
import { KtDialog } from '@/components/form/KtDialog';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { choices, select } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import { waitFor } from '@/components/overlay/waitFor';
import { type PermissionRecords, withRel } from '@/components/page/permissions';
import { surface } from '@/components/theme';
import { getProductLabel } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { addCollarUseLine, type CollarUse, type CollarUseLine, collarUseTypes } from './collarUse';

interface Props {
  rel: PermissionRecords;
  pageId: number;
  onDone: () => void;
}

interface State {
  editTitle: '新增' | '修改';
  data: CollarUseLine[];
  selected: { department?: Choice; staffName?: Choice; sourceNum?: Choice };
}

const productChoices = choices(vodidiStorage.getProductSelect, (row) => getProductLabel(row) || row.productName, 'productId');

const productFields: FormField[] = [
  { ...select('货品信息', 'product', 'productName', productChoices), required: true },
  { type: 'picker', title: '领用类型', name: 'type', required: true, attr: { placeholder: '请选择领用类型', items: collarUseTypes } },
  { type: 'input', title: '领用数量', name: 'planNum', required: true, attr: { type: 'number', placeholder: '请填写' } },
];

/** Asks for goods that are handed to a member of staff. */
export class CollarUseDialog extends React.Component<Props, State> {
  override state: State = { editTitle: '新增', data: [], selected: {} };
  private dialog: KtDialog | null = null;
  private person: KtDialogPageList | null = null;
  private product: KtDialogPageList | null = null;
  private rowItem: CollarUse = {};

  showAdd = (): void => this.open('新增', {}, [], {});

  showEdit = async (record: CollarUse): Promise<void> => {
    const { items = [], departmentName, departmentId, staffName, staffId, sourceNum, sourceNumId, sourceType } = record;
    await waitFor('正在加载中...', async () => {
      const query = { current: 1, size: items.length || 20, sourceProductIds: items.map(({ productId }) => productId) };
      const { rows } = readPage<Choice>(await productChoices(query));
      const onHand = (id: unknown): number => Number(rows.find(({ value }) => value === id)?.['quantity']) || 0;
      this.open(
        '修改',
        record,
        items.map((line) => ({ ...line, inventoryPlanQuantity: onHand(line.productId) })),
        {
          department: { label: departmentName, value: departmentId },
          staffName: { label: staffName, value: staffId, staffName, departmentId, departmentName },
          ...(sourceNumId && { sourceNum: { label: sourceNum, value: sourceNumId, sourceType } }),
        },
      );
    });
  };

  private open(editTitle: State['editTitle'], record: CollarUse, data: CollarUseLine[], selected: State['selected']): void {
    this.rowItem = record;
    this.setState({ editTitle, data, selected }, () => this.dialog?.show(() => this.person?.setValues(selected)));
  }

  private personFields(): FormField[] {
    const ofDepartment = (): Params => ({ departmentId: this.state.selected.department?.value ?? '' });
    return [
      {
        type: 'select',
        title: '部门',
        name: 'department',
        attr: {
          placeholder: '请选择部门',
          list: choices(vodidiHuman.selectDepartmentNameListByOrganizationStructure, 'departmentName', 'departmentId'),
          currentPageName: 'current',
          params: { current: 1, size: 20 },
        },
      },
      {
        ...select(
          '领用人',
          'staffName',
          'staffName',
          choices(vodidiHuman.specialCompanyStaffNameSearch, 'staffName', 'staffId', ofDepartment),
        ),
        required: true,
      },
      select('来源单号', 'sourceNum', 'sourceNum', choices(vodidiStorage.collarUseSourceList, 'sourceNum', 'sourceNumId')),
    ];
  }

  private pageDialogChange = ({ item }: FormChange): void => {
    const { name } = item;
    // Another department has other people.
    const reset = name === 'department' && { staffName: undefined };
    this.setState(({ selected }) => ({ selected: { ...selected, [name]: item[name], ...reset } }));
    if (reset) this.person?.clearValues(['staffName']);
  };

  private modalListAdd = ({ product, type, planNum }: FormValues): void => {
    try {
      this.setState({ data: addCollarUseLine(this.state.data, product, type?.value, String(planNum?.value ?? '')) }, () =>
        this.product?.setValues(),
      );
    } catch (fault) {
      unit.Toast.show(fault);
    }
  };

  private onSubmit = async (): Promise<void> => {
    const { data, selected, editTitle } = this.state;
    const { rel, pageId, onDone } = this.props;
    const { staffName: person, sourceNum } = selected;
    const fault = !data.length ? '请添加货品信息' : !person?.value ? '请选择领用人' : undefined;
    if (fault) {
      unit.Toast.show(fault);
      return;
    }
    const body = {
      departmentId: person?.['departmentId'] ?? '',
      departmentName: person?.['departmentName'] ?? '',
      staffId: person?.value,
      staffName: person?.['staffName'] ?? person?.label,
      item: data,
      ...(sourceNum?.value && { sourceNum: sourceNum.label, sourceNumId: sourceNum.value, sourceType: sourceNum['sourceType'] }),
    };
    const isDone = await waitFor('正在提交中...', () =>
      editTitle === '修改'
        ? vodidiStorage.collarUseUpdate(withRel({ ...body, collarUseId: this.rowItem.collarUseId }, rel.perEditRel))
        : vodidiStorage.collarUseAdd(withRel({ ...body, moduleId: pageId }, rel.perAddRel)),
    );
    if (!isDone) return;
    this.dialog?.close();
    onDone();
    unit.Toast.show('操作成功');
  };

  override render(): React.ReactNode {
    const { editTitle, data } = this.state;
    const columns = [
      { name: '货品信息', align: 'left' as const, render: ({ row }: { row: CollarUseLine }) => getProductLabel(row) || row.productName },
      { name: '数量', width: 90, render: ({ row }: { row: CollarUseLine }) => `${row.planQuantity}${row.unitName}` },
      { name: '库存', width: 70, render: ({ row }: { row: CollarUseLine }) => String(row.inventoryPlanQuantity) },
      {
        name: '操作',
        width: 60,
        render: ({ row }: { row: CollarUseLine }) => (
          <Text
            accessibilityRole="button"
            onPress={() => this.setState({ data: data.filter((line) => line !== row) })}
            style={styles.delete}
          >
            删除
          </Text>
        ),
      },
    ];
    return (
      <KtDialog ref={(dialog) => void (this.dialog = dialog)} title={editTitle} autoClose={false} onSubmit={() => void this.onSubmit()}>
        <KtDialogPageList ref={(list) => void (this.person = list)} list={this.personFields()} onChange={this.pageDialogChange} />
        <KtDialogPageList ref={(list) => void (this.product = list)} list={productFields} />
        <KtAddBtn onPress={() => this.product?.onSubmit(this.modalListAdd)} />
        {data.length > 0 && <KtPolicyTable columns={columns} data={data} />}
      </KtDialog>
    );
  }
}

const styles = StyleSheet.create({ delete: { paddingVertical: 8, fontSize: 13, color: surface.danger } });
