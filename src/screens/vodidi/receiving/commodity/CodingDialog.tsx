import React from 'react';
import { vodidiBarcode } from '@/api/vodidiBarcode';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { Choice, FormField, FormValues } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { matching } from '@/components/form/lookup';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import { waitFor } from '@/components/overlay/waitFor';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import type { StockInItem } from '../stockInRecords';

interface Printer {
  printerName?: string;
  printerNo?: string;
}

interface Props {
  rel: PermissionRecord;
  onDone: () => void;
}

/** "打码": prints the label of a received product. Where several printers are online the user chooses one. */
export class CodingDialog extends React.Component<Props> {
  private dialog: KtDialog | null = null;
  private item: StockInItem = {};
  private printers: Choice[] = [];

  private field: FormField = {
    type: 'select',
    title: '打印机',
    name: 'printer',
    required: true,
    attr: { placeholder: '请选择打印机', searchName: 'condition', list: async ({ condition }) => matching(this.printers, condition) },
  };

  show = async (item: StockInItem): Promise<void> => {
    this.printers = [];
    await waitFor('正在加载中...', async () => {
      const printers = (await vodidiBarcode.getOnLinePrinter(withRel({}, this.props.rel))) as Printer[] | undefined;
      this.printers = (printers ?? []).map((printer) => {
        const { printerName = '', printerNo = '' } = printer;
        return { ...printer, label: `${printerName} ${printerNo}`, value: printerNo };
      });
    });
    this.item = item;
    if (!this.printers.length) unit.Toast.show('请设置打印机');
    else if (this.printers.length === 1) this.confirm({ printer: this.printers[0] });
    else this.dialog?.show(() => this.dialog?.setValues());
  };

  private confirm = ({ printer }: FormValues): void =>
    ktOperateBtn.confirm('是否确认打码', [{ text: '取消' }, { text: '确认', onPress: () => void this.print(printer as Choice) }]);

  private async print({ label: _label, value: _value, ...linePrinterConnectionDto }: Choice): Promise<void> {
    const body = { storageInputItemId: this.item.storageInputItemId, linePrinterConnectionDto };
    if (!(await waitFor('正在提交中...', () => vodidiStorage.warehousingPlanCoding(body)))) return;
    this.dialog?.close();
    unit.Toast.show('操作成功');
    this.props.onDone();
  }

  override render(): React.ReactNode {
    return <KtDialog ref={(dialog) => void (this.dialog = dialog)} title="请选择打印机" list={[this.field]} onSubmit={this.confirm} />;
  }
}
