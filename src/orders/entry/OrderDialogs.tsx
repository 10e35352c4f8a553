import React from 'react';
import type { Voucher } from '@/api/records/ordering/orders';
import { KtPaymentTerms } from '@/components/business/KtPaymentTerms';
import type { PermissionRecords } from '@/components/page/permissions';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import { unit } from '@/core/unit';
import { CouponModal } from '../goods/dialogs/CouponModal';
import { OrderTyingModal } from '../goods/dialogs/OrderTyingModal';
import { ProjectNoModal, type ProjectValues } from '../goods/dialogs/ProjectNoModal';
import { RedEnvelope } from '../goods/dialogs/RedEnvelope';
import { tyingFault, tyingLine, type TyingValues } from '../goods/tying';
import type { OrderDetails, VoucherKind } from './draftRecords';
import { OrderDetailDialogs } from './OrderDetailDialogs';
import type { OrderDraft } from './OrderDraft';
import type { InfoActions } from './OrderInfo';
import { paymentValues, presetPayments } from './paymentPlan';

interface Props {
  draft: OrderDraft;
  /** The opener's permissions. */
  rel: PermissionRecords;
  /** What coupons are called here. */
  couponName: string;
  maxPayCount: number;
  /** Has the order priced after a change; true when it was accepted. */
  change: (step: () => Promise<void>) => Promise<boolean>;
  /** Something that has no price was changed. */
  onUpdate: () => void;
}

/** The dialogs that open from an order being entered, and what becomes of their values. */
export class OrderDialogs extends React.Component<Props> implements InfoActions {
  private details: OrderDetailDialogs | null = null;
  private projectNo: ProjectNoModal | null = null;
  private payment: KtPaymentTerms | null = null;
  private tying: OrderTyingModal | null = null;
  private vouchers: Record<VoucherKind, CouponModal | RedEnvelope | null> = { coupons: null, redEnvelopes: null };
  private firstPayment = 0;
  private tiedTo = 0;

  private setDetails = (details: Partial<OrderDetails>): void => {
    const { draft, onUpdate } = this.props;
    draft.details = { ...draft.details, ...details };
    onUpdate();
  };

  onRemarks = (): void => this.details?.showRemarks();
  onAccessory = (): void => this.details?.showUploadFile();
  onDeposit = (): void => this.details?.showDeposit();
  onCutBill = (uses: boolean): void => void this.props.change(() => this.props.draft.useCutBill(uses));

  onProjectNo = (): void => {
    const { projectNo } = this.props.draft.details;
    this.projectNo?.show({ projectNo: projectNo ? { label: projectNo, value: projectNo } : undefined });
  };

  private projectNoModalSure = ({ projectNo }: ProjectValues): void => {
    this.setDetails({ projectNo: projectNo?.value ?? '' });
    this.projectNo?.close();
  };

  onInstalments = async (): Promise<void> => {
    const { partner, side, total, instalments } = this.props.draft;
    try {
      this.firstPayment = await side.firstPayment(partner, total);
      this.payment?.show(paymentValues(instalments, this.firstPayment, total));
    } catch (message) {
      unit.Toast.show(message);
    }
  };

  /** The rows of the new count stand a moment later. */
  private onPayNumberChange = (count: number): void => {
    const { total } = this.props.draft;
    if (this.firstPayment) setTimeout(() => this.payment?.setRelationValues(presetPayments(this.firstPayment, total, count)));
  };

  private payMethodSure: React.ComponentProps<typeof KtPaymentTerms>['onSubmit'] = (_values, { list = [] }) => {
    this.props.draft.instalments = list;
    this.payment?.close();
    this.props.onUpdate();
  };

  /** Opens the choice of what to tie to a row of the order. */
  showTying(index: number): void {
    const { rows, partner } = this.props.draft;
    const rowItem = rows[index];
    if (!rowItem) return;
    this.tiedTo = index;
    this.tying?.show({ rowItem, customer: partner });
  }

  private tyingSure = (values: TyingValues): void => {
    const { draft, change } = this.props;
    const add = async (): Promise<void> => {
      if (await change(() => draft.tyingAdd(this.tiedTo, tyingLine(values)))) this.tying?.close();
    };
    const fault = tyingFault(values.quantity);
    if (fault) unit.Toast.show(fault);
    else if (!draft.losesGifts(this.tiedTo)) void add();
    else
      ktOperateBtn.confirm('搭售政策和买赠政策不能同时使用,是否确认使用搭售政策?', [
        { text: '取消' },
        { text: '确认', onPress: () => void add() },
      ]);
  };

  showVouchers(kind: VoucherKind): void {
    const { answer, partner, redEnvelopes } = this.props.draft;
    const order = { ...answer, supplierEnterpriseId: partner.companyId, promoPolicyGetDTOS: redEnvelopes.chosen };
    this.vouchers[kind]?.show(order, this.props.draft[kind].chosen);
  }

  private vouchersSure = async (kind: VoucherKind, chosen: Voucher[]): Promise<void> => {
    if (await this.props.change(() => this.props.draft.chooseVouchers(kind, chosen))) this.vouchers[kind]?.close();
  };

  override render(): React.ReactNode {
    const { draft, rel, couponName, maxPayCount } = this.props;
    const search = rel.perSearchRel.rel || undefined;
    return (
      <>
        <OrderDetailDialogs ref={(dialogs) => void (this.details = dialogs)} details={draft.details} onEnter={this.setDetails} />
        <ProjectNoModal ref={(dialog) => void (this.projectNo = dialog)} rel={search} onSubmit={this.projectNoModalSure} />
        <KtPaymentTerms
          ref={(dialog) => void (this.payment = dialog)}
          title="请定义付款条件"
          payConditon="PERIODPAYMONEY"
          payConditonDisabled
          maxPayCount={maxPayCount}
          item={{ discountPrice: draft.total, createDate: draft.answer.createDate }}
          onPayNumberChange={this.onPayNumberChange}
          onSubmit={this.payMethodSure}
        />
        <OrderTyingModal
          ref={(dialog) => void (this.tying = dialog)}
          data={draft.rows}
          rel={search}
          getPackings={(product) => draft.side.packings(draft.partner, { ...product, productId: product.materialId })}
          onSubmit={this.tyingSure}
        />
        <CouponModal
          ref={(dialog) => void (this.vouchers.coupons = dialog)}
          title={couponName}
          data={{ rel: search }}
          onSubmit={(chosen) => void this.vouchersSure('coupons', chosen)}
        />
        <RedEnvelope
          ref={(dialog) => void (this.vouchers.redEnvelopes = dialog)}
          data={{ rel: search }}
          onSubmit={(chosen) => void this.vouchersSure('redEnvelopes', chosen)}
        />
      </>
    );
  }
}
