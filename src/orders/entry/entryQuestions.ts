import { pagedAs, type Params } from '@/api/endpoint';
import type { TyingProduct } from '@/api/records/ordering/trade';
import { vodidiOrder } from '@/api/vodidiOrder';
import { KtPaymentTerms } from '@/components/business/KtPaymentTerms';
import { uploadFields } from '@/components/form/uploadFields';
import { filePaths } from '@/components/form/uploads';
import { waitFor } from '@/components/overlay/waitFor';
import { type PermissionRecords, withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { ask, askedUnder, askFor, confirmation, dialog, form } from '@/documents/ask';
import { TyingDialog } from '../goods/dialogs/TyingDialog';
import { VoucherDialog } from '../goods/dialogs/VoucherDialog';
import { tyingFault, tyingLine } from '../goods/tying';
import { couponQuery } from '../goods/vouchers';
import { depositFault, depositFields, depositOf, orNothing, projectFields, remarksFields } from '../terms/entryRows';
import type { OrderDetails, VoucherKind } from './draftRecords';
import type { OrderDraft } from './OrderDraft';
import type { InfoActions } from './OrderInfo';
import { paymentValues, presetPayments } from './paymentPlan';

interface Entry {
  draft: OrderDraft;
  /** The opener's permissions. */
  rel: PermissionRecords;
  /** What coupons are called here. */
  couponName: string;
  maxPayCount: number;
  /** Has the order priced after a change; true when it was accepted. */
  change: (step: () => Promise<void>) => Promise<boolean>;
  /** Has the order priced with a quantity that was typed last; false when that was refused. */
  settle: () => Promise<boolean>;
  /** Something that has no price was changed. */
  onUpdate: () => void;
}

interface EntryQuestions extends InfoActions {
  /** Asks what is tied to the main line at that place. */
  onTying: (place: number) => void;
  onVouchers: (kind: VoucherKind) => void;
}

/** What is asked about an order that is being entered, and what becomes of the answers. */
export function entryQuestions({ draft, rel, couponName, maxPayCount, change, settle, onUpdate }: Entry): EntryQuestions {
  const search = rel.perSearchRel;
  const keep = (details: Partial<OrderDetails>): void => {
    draft.details = { ...draft.details, ...details };
    onUpdate();
  };

  /** A question about amounts or quantities opens once those that the user reads are priced. */
  const oncePriced =
    <Asked extends unknown[]>(open: (...asked: Asked) => void) =>
    (...asked: Asked): void =>
      void settle().then((isPriced) => isPriced && open(...asked));

  return {
    onRemarks: () =>
      void askFor(
        form('备注', orNothing(remarksFields, draft.details.orderRemarks), { remarks: draft.details.orderRemarks }),
        ({ remarks }) => keep({ orderRemarks: String(remarks?.value ?? '') }),
      ),

    onAccessory: () => {
      const { orderAccessory: file, orderAccessoryName: title } = draft.details;
      void askFor(form('上传附件', uploadFields, { file, orderAccessoryName: title }), ({ file: uploaded, orderAccessoryName }) => {
        const orderAccessory = filePaths(uploaded);
        if (!orderAccessory.length) throw '请上传附件后提交';
        keep({ orderAccessory, orderAccessoryName: String(orderAccessoryName?.value ?? '') });
      });
    },

    onDeposit: () => {
      const { earnestMoney: before } = draft.details;
      void askFor(form('订金', orNothing(depositFields, Number(before)), { deposit: before || undefined }), (values) => {
        const earnestMoney = depositOf(values);
        const fault = earnestMoney && depositFault(earnestMoney);
        if (fault) throw fault;
        keep({ earnestMoney });
      });
    },

    onProjectNo: () => {
      const { projectNo: value } = draft.details;
      const chosen = value ? { label: value, value } : undefined;
      const question = form('关联项目单号', orNothing(projectFields(), value), { projectNo: chosen });
      void askFor(askedUnder(search, question), ({ projectNo }) => keep({ projectNo: projectNo?.value ?? '' }));
    },

    onCutBill: (uses) => void change(() => draft.useCutBill(uses)),

    onInstalments: oncePriced(() => {
      const { partner, side, total, instalments, answer } = draft;
      void waitFor('数据加载中...', async () => {
        const first = await side.firstPayment(partner, total);
        const terms = {
          values: paymentValues(instalments, first, total),
          payConditon: 'PERIODPAYMONEY' as const,
          payConditonDisabled: true,
          maxPayCount,
          item: { discountPrice: total, createDate: answer.createDate },
          paymentsFor: (count: number) => presetPayments(first, total, count),
        };
        return () =>
          void askFor(dialog(KtPaymentTerms, terms), (entered) => {
            draft.instalments = entered.instalments;
            onUpdate();
          });
      });
    }),

    onTying: oncePriced((place: number) => {
      const { rows, partner: customer, side } = draft;
      const main = draft.mainRows[place];
      if (!main) return;
      const index = rows.indexOf(main);
      const packingsOf = (product: TyingProduct) => side.packings(customer, { ...product, productId: product.materialId });
      void ask(dialog(TyingDialog, { rows, main, customer, rel: search, packingsOf }), async (values) => {
        const fault = tyingFault(values.quantity);
        if (fault) {
          unit.Toast.show(fault);
          return false;
        }
        const add = (): Promise<boolean> => change(() => draft.tyingAdd(index, tyingLine(values)));
        return draft.losesGifts(index) ? ask(confirmation('搭售政策和买赠政策不能同时使用,是否确认使用搭售政策?'), add) : add();
      });
    }),

    onVouchers: oncePriced((kind: VoucherKind) => {
      const { answer, partner, redEnvelopes } = draft;
      const enterpriseId = partner.companyId;
      const coupons = pagedAs(vodidiOrder.getOrderCouponForPage, (params: Params) =>
        vodidiOrder.getOrderCouponForPage(
          withRel({ ...params, ...couponQuery({ ...answer, supplierEnterpriseId: enterpriseId }) }, search),
        ),
      );
      const packets = pagedAs(vodidiOrder.getPolicyRedPackPage, (params: Params) =>
        vodidiOrder.getPolicyRedPackPage(withRel({ ...params, enterpriseId, promoPolicyGetDTOS: redEnvelopes.chosen }, search)),
      );
      const offered = kind === 'coupons' ? { title: couponName, load: coupons } : { title: '红包', load: packets };
      void ask(dialog(VoucherDialog, { ...offered, chosen: draft[kind].chosen }), (chosen) =>
        change(() => draft.chooseVouchers(kind, chosen)),
      );
    }),
  };
}
