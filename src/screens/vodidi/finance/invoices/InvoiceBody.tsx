/*
 * Lists the facts of an invoice as rows, two of which can be pressed: one opens the goods in a
 * dialog, the other the PDF file. `facts` builds the rows and ties them to `showGoods` and
 * `showFile`; `render` turns them into a list and mounts the PDF modal beside it, which `showFile`
 * opens through the `file` ref.
 */
import React from 'react';
import type { Invoice } from '@/api/records/finance/invoices';
import { Icon } from '@/components/base/Icon';
import { KtTextList } from '@/components/card/KtTextList';
import { KtListEmptyView } from '@/components/list/KtListEmptyView';
import { role } from '@/components/theme';
import { PdfModal } from '@/components/viewer/PdfModal';
import { getFileType } from '@/core/fileKinds';
import { fileDownload } from '@/core/services/fileDownload';
import { unit } from '@/core/unit';
import { unlessBusy } from '@/core/unlessBusy';
import { toRow } from '@/documents/facts';
import { askFor, dialog } from '@/documents/ask';
import type { BodyProps, Fact } from '@/documents/kind';
import { moneyFact } from '../kit/amountForms';
import { GoodsDialog } from './GoodsDialog';

const sign = { fontSize: 16, color: role.action };
/**
 * The negative scale mirrors the "back" icon, so that it points onward in the goods row.
 */
const forward = { ...sign, transform: [{ scaleX: -1 }] };

/** An invoice. Its goods and its file are looked up when they are asked for. */
export class InvoiceBody extends React.Component<BodyProps<Invoice>> {
  private file = React.createRef<PdfModal>();

  private showGoods = (): void => {
    const { doc: invoice, page } = this.props;
    // The dialog only displays goods and answers with nothing, hence the empty callback. It gets
    // `page` because it reads through it.
    void askFor(dialog(GoodsDialog, { invoice, page }), () => {});
  };

  /**
   * The checks run from missing file to wrong type, because `getFileType` needs an address to look
   * at. The modal opens only if both pass.
   */
  private showFile = (): void => {
    const { localUrl } = this.props.doc;
    if (!localUrl) unit.Toast.show('暂无发票');
    else if (getFileType(localUrl) !== 'pdf') unit.Toast.show('发票非pdf，暂不支持下载');
    else this.file.current?.show();
  };

  private facts(): Fact[] {
    const { doc } = this.props;
    return [
      ['发票类型', doc.invoiceTypeStr],
      ['纳税人识别号', doc.sellerNumber],
      ['销售方', doc.sellerName],
      ['销售方地址', doc.sellerAddress],
      {
        label: '商品信息',
        value: '查看',
        color: role.action,
        onPress: this.showGoods,
        renderRightComponent: () => <Icon name="back" style={forward} />,
      },
      ['购买方', doc.buyerName],
      ['购买方识别号', doc.buyerNumber],
      ['购买方性质', doc.taxPersonTypeStr],
      ['发票代码', doc.invoiceNumber],
      {
        label: '发票号码',
        value: doc.invoiceNo,
        color: role.action,
        onPress: this.showFile,
        // The icon tells that there is a file. Without one the row can still be pressed, and
        // `showFile` then answers with a toast.
        renderRightComponent: () => doc.localUrl && <Icon name="invoice" style={sign} />,
      },
      ['合计金额', moneyFact(doc.money)],
      ['合计税额', moneyFact(doc.taxMoney)],
    ];
  }

  override render(): React.ReactNode {
    const { doc } = this.props;
    // Compares with undefined and null instead of testing for falsy, so an invoice over 0 is still
    // shown.
    if (doc.money === undefined || doc.money === null) return <KtListEmptyView />;
    // Worked out even if `localUrl` is missing. `showFile` checks the address before it opens the
    // modal that uses this.
    const url = unit.getUploadUrl(doc.localUrl);
    // oxlint-disable-next-line local/unknown-is-not-none -- the download itself tells the user of a failure.
    const save = (): void => void unlessBusy(doc, () => fileDownload.downloadFile(url).catch(() => undefined));
    return (
      <>
        <KtTextList list={this.facts().map(toRow)} />
        <PdfModal
          ref={this.file}
          url={url}
          list={[
            { name: '取消', type: 'white', onPress: () => this.file.current?.close() },
            { name: '下载', onPress: save },
          ]}
        />
      </>
    );
  }
}
