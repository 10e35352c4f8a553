import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { vodidiStorage } from '@/api/vodidiStorage';
import { KtPolicyTable } from '@/components/card/KtPolicyTable';
import type { FormField } from '@/components/form/formField';
import { KtAddBtn } from '@/components/form/KtAddBtn';
import { KtDialog } from '@/components/form/KtDialog';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { choices, select } from '@/components/form/lookup';
import { waitFor } from '@/components/overlay/waitFor';
import { type PageAuthority, type PermissionRecord, withRel } from '@/components/page/permissions';
import { surface } from '@/components/theme';
import { unit } from '@/core/unit';
import type { InstallRecord } from './installRecords';
import { productLabel } from './installSearch';
import { addRequisitionLine, type RequisitionLine, type Selected, toEntry } from './requisitionLines';

interface Props {
  page: PageAuthority;
  relOf: (point: string) => PermissionRecord;
  onDone: () => void;
}

interface State {
  editTitle: '新增' | '修改';
  addList: RequisitionLine[];
  selected: Selected;
}

/** Enters a requisition: whose project, and how much of which material. */
export class RequisitionDialog extends React.Component<Props, State> {
  override state: State = { editTitle: '新增', addList: [], selected: {} };
  private dialog: KtDialog | null = null;
  private project: KtDialogPageList | null = null;
  private material: KtDialogPageList | null = null;
  private rowItem: InstallRecord = {};

  showAddModal = (): void => this.open('新增', {}, { selected: {}, lines: [] });
  showEdit = (record: InstallRecord): void => this.open('修改', record, toEntry(record));

  private open(editTitle: State['editTitle'], record: InstallRecord, { selected, lines }: ReturnType<typeof toEntry>): void {
    this.rowItem = record;
    this.setState({ editTitle, selected, addList: lines }, () => this.dialog?.show(() => this.project?.setValues(selected)));
  }

  /** All lines belong to one customer and one project, which are settled by the first. */
  private projectFields(): FormField[] {
    const disabled = this.state.addList.length > 0;
    const { customerName } = this.state.selected;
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
        choices(vodidiStorage.listInstallStockQueryProject, 'projectName', 'projectName', () => ({ customerId: customerName?.value })),
      ),
    ];
    return rows.map((row) => ({ ...row, required: true, attr: { ...row.attr, disabled } }));
  }

  private materialFields(): FormField[] {
    const { customerName, projectName, materialName } = this.state.selected;
    const query = () => ({ customerId: customerName?.value, sourceId: projectName?.['sourceId'], projectName: projectName?.value });
    const placeholder = materialName?.value ? String(materialName['stockQuantity'] ?? 0) : '请填写';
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
        attr: { type: 'number', placeholder, suffix: materialName?.['unitName'] ?? '' },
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
    this.setState({ selected, addList: [] }, () => {
      if (name === 'customerName') this.project?.clearValues(['projectName']);
      this.material?.setValues();
    });
  };

  private addBtn = (): void => {
    const { addList, selected } = this.state;
    try {
      const { customerName, projectName } = selected;
      this.setState({ addList: addRequisitionLine(addList, selected), selected: { customerName, projectName } }, () =>
        this.material?.setValues(),
      );
    } catch (fault) {
      unit.Toast.show(fault);
    }
  };

  private onAddSubmit = async (): Promise<void> => {
    const { addList, selected, editTitle } = this.state;
    const { page, relOf, onDone } = this.props;
    if (!addList.length) {
      unit.Toast.show('请添加物料名称');
      return;
    }
    const { customerName = {}, projectName = {} } = selected;
    const body = {
      moduleId: page.authorityId ?? '',
      customerId: customerName.value ?? '',
      customerName: customerName.label ?? '',
      projectName: projectName.value ?? '',
      projectNo: projectName['projectNo'] ?? '',
      sourceId: projectName['sourceId'] ?? '',
      requisitionItem: addList.map(({ productInfo, productId, productInfoNum }) => ({
        productName: productInfo,
        productId,
        planQuantity: productInfoNum || '0',
      })),
    };
    const { storageOutPlanId } = this.rowItem;
    const isDone = await waitFor('正在加载中...', () =>
      editTitle === '新增'
        ? vodidiStorage.saveSceneInstallRequisition(withRel(body, relOf('新增')))
        : vodidiStorage.updateSceneInstallRequisition(withRel({ ...body, storageOutPlanId }, relOf('修改'))),
    );
    if (!isDone) return;
    this.dialog?.close();
    unit.Toast.show('操作成功');
    onDone();
  };

  override render(): React.ReactNode {
    const { editTitle, addList } = this.state;
    const columns = [
      { name: '物料名称', key: 'productInfo', align: 'left' as const },
      { name: '数量', width: 96, render: ({ row }: { row: RequisitionLine }) => `${row.productInfoNum}${row.unitName}` },
      {
        name: '操作',
        width: 64,
        render: ({ row }: { row: RequisitionLine }) => (
          <Text
            accessibilityRole="button"
            onPress={() => this.setState({ addList: addList.filter((line) => line !== row) })}
            style={styles.delete}
          >
            删除
          </Text>
        ),
      },
    ];
    return (
      <KtDialog ref={(dialog) => void (this.dialog = dialog)} title={editTitle} autoClose={false} onSubmit={() => void this.onAddSubmit()}>
        <KtDialogPageList ref={(list) => void (this.project = list)} list={this.projectFields()} onChange={this.changeSelect} />
        <KtDialogPageList ref={(list) => void (this.material = list)} list={this.materialFields()} onChange={this.changeSelect} />
        <KtAddBtn onPress={this.addBtn} />
        {addList.length > 0 && <KtPolicyTable columns={columns} data={addList} />}
      </KtDialog>
    );
  }
}

const styles = StyleSheet.create({ delete: { paddingVertical: 8, fontSize: 13, color: surface.danger } });
