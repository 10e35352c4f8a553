import React from 'react';
import type { CustomPrice, CustomProduct } from '@/api/records/specialSales/customPurchases';
import { product as productApi } from '@/api/product';
import type { TextRow } from '@/components/card/KtTextItem';
import { KtTextList } from '@/components/card/KtTextList';
import type { FormField } from '@/components/form/formField';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { companySizeUnit } from '@/components/page/companySettings';
import { withRel } from '@/components/page/permissions';
import { getSize, getSizeEnum } from '@/core/productTexts';
import { numberField, partnerFields, priceField, productField, type StartValues } from '@/orders/entry/entryFields';
import { NewLineForm } from '@/orders/entry/NewLineForm';
import { OrderEntryForm } from '@/orders/entry/OrderEntryForm';
import { balanceRows, bonusRows, depositRow, type InfoActions, paymentRow } from '@/orders/entry/OrderInfo';
import type { OrderSide, Product } from '@/orders/entry/orderSide';
import { unitOfOffer } from '@/orders/entry/productOffer';
import type { OrderRow } from '@/orders/goods/orderLines';
import { packingChoices } from '@/orders/goods/packing';
import { sizesOf } from '../personalized/sizes';
import { CustomPurchaseDraft } from './CustomPurchaseDraft';
import { type CustomLineOffer, type CustomLineValues, type CustomNewLine, toCustomLine } from './customPurchaseLine';
import { customPurchaseSide } from './customPurchaseSide';
import { installFields, installOf, type InstallValues, installValues } from './installFields';
import { sizeDialog } from './sizeDialog';

const priceOf = ({ policy }: Pick<CustomLineOffer, 'policy'>) => ({ price: String(policy?.unitPrice ?? '') });

/** The dialog in which custom-made products are ordered from a supplier, or such an order is changed. */
export class CustomPurchaseForm extends OrderEntryForm {
  private lineForm: NewLineForm<CustomNewLine, CustomLineValues, CustomLineOffer> | null = null;

  protected override maxPayCount = 3;

  protected override get side(): OrderSide {
    return customPurchaseSide((params) => withRel(params, this.props.rel.perSearchRel));
  }

  protected override createDraft(): CustomPurchaseDraft {
    return new CustomPurchaseDraft(this.side);
  }

  protected override editListOne(): FormField<StartValues>[] {
    return partnerFields(this.draft, '仓库选择');
  }

  protected override getOrderInfoList(actions: InfoActions): TextRow[] {
    const { draft } = this;
    return [
      paymentRow(draft, actions.onInstalments),
      { label: '项目单号', value: draft.details.projectNo || '添加', edit: true, onPress: actions.onProjectNo },
      { label: '支付状态', value: '未付款' },
      ...bonusRows(draft),
      depositRow(draft, actions.onDeposit),
      ...balanceRows(draft, actions.onCutBill),
    ];
  }

  protected override expandLine(row: OrderRow & CustomProduct & { customDriftSizeTwo?: string }) {
    const size = getSize(getSizeEnum(row.sizeType), row.customDriftSizeTwo);
    return [{ label: '材质', value: row.customMateriaName || '-' }, ...(size ? [{ label: '尺寸', value: size }] : [])];
  }

  // The next line

  private load = async (product: Product): Promise<CustomLineOffer> => {
    const { perSearchRel } = this.props.rel;
    const { companyId: supplierId } = this.draft.partner;
    const [offers, sizeUnit] = await Promise.all([
      productApi.getMateriaAndSize(withRel({ supplierId, productId: product.productId }, perSearchRel)),
      companySizeUnit(perSearchRel),
    ]);
    const materials = (offers ?? []).map((offer) => ({ ...offer, label: offer.materialName ?? '', value: offer.materialId }));
    const chain = packingChoices(product.packingUnitDTO && [product.packingUnitDTO]);
    const policy = materials.length || sizesOf(product as CustomProduct).length ? undefined : await this.askPrice({ product });
    return { product, packings: [], chain, policies: [], materials, sizeUnit, policy };
  };

  /** Proposes the price once material and size are chosen, if the product has them. */
  private findPrice = async (values: CustomLineValues) => {
    this.lineForm?.changeOffer({ policy: undefined });
    const { product, material, size } = values;
    const { materials } = this.lineForm?.offer ?? {};
    if (!materials || (materials.length && !material) || (sizesOf(product as CustomProduct).length && !size)) return undefined;
    const policy = await this.askPrice(values);
    this.lineForm?.changeOffer({ policy });
    return priceOf({ policy });
  };

  private askPrice = ({ product = {}, material, size }: CustomLineValues): Promise<CustomPrice | undefined> => {
    const { sizeType, productId } = product;
    const asked = {
      supplierId: this.draft.partner.companyId,
      orderType: 'Purchase' as const,
      sizeType,
      productId,
      materialId: material?.value ?? '',
      materialName: material?.label ?? '',
      ...size?.value,
    };
    return productApi.getCustomPricePolicy(withRel(asked, this.props.rel.perSearchRel));
  };

  private lineRows = (offer: CustomLineOffer): FormField<CustomLineValues>[] => {
    const { product, materials = [], sizeUnit = '' } = offer;
    const hasSizes = sizesOf(product as CustomProduct | undefined).length > 0;
    const price = priceField(offer);
    return [
      productField(this.draft),
      {
        type: 'picker',
        title: '材质',
        name: 'material',
        required: !product || materials.length > 0,
        empties: ['price'],
        follow: this.findPrice,
        waitsFor: !product && '商品信息',
        disabled: !materials.length,
        attr: { placeholder: !product || materials.length ? '请选择材质' : '无', items: materials },
      },
      {
        type: 'dialog',
        title: '可选尺寸：',
        name: 'size',
        required: !product || hasSizes,
        waitsFor: !product && '商品信息',
        empties: ['price'],
        follow: this.findPrice,
        disabled: !hasSizes,
        attr: {
          placeholder: hasSizes ? '请选择' : '无',
          refusal: () => (!materials.length || this.lineForm?.values.material ? undefined : '请先选择材质'),
          dialog: (asked) => sizeDialog(product as CustomProduct, sizeUnit, this.lineForm?.values.size)(asked),
        },
      },
      { ...price, disabled: true, attr: { ...price.attr, placeholder: '由材质和尺寸确定' } },
      numberField('业务量', 'orderNum', unitOfOffer(offer)),
    ];
  };

  /** Enters where the goods are installed. This holds for the whole order, and stays when all lines are removed. */
  private enterPlace = ({ itemValues }: FormChange<InstallValues>): void => {
    const draft = this.draft as CustomPurchaseDraft;
    draft.install = installOf(itemValues, draft.install);
  };

  protected override renderEntry(): React.ReactNode {
    return (
      <>
        {this.renderPartner()}
        <NewLineForm<CustomNewLine, CustomLineValues, CustomLineOffer>
          ref={(form) => {
            this.lineForm = form;
            this.dialogListTwoRefs = form;
          }}
          load={this.load}
          fields={this.lineRows}
          given={priceOf}
          toLine={toCustomLine}
          onAdd={this.addLine}
        />
      </>
    );
  }

  protected override renderLines(): React.ReactNode {
    const { rows, install } = this.draft as CustomPurchaseDraft;
    return (
      <>
        {super.renderLines()}
        {rows.length > 0 && (
          <KtTextList title="安装信息" style={{ marginTop: 8, marginBottom: 0 }}>
            <KtDialogPageList<InstallValues> list={installFields} itemValue={installValues(install)} onChange={this.enterPlace} />
          </KtTextList>
        )}
      </>
    );
  }
}
