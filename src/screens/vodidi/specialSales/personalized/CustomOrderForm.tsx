import { yuan } from '@/core/unit/money';
import React from 'react';
import { StyleSheet, Text } from 'react-native';
import type { CustomOrder } from '@/api/records/specialSales/customOrders';
import { type Call, call } from '@/api/endpoint';
import { vodidiOrder } from '@/api/vodidiOrder';
import { Icon } from '@/components/base/Icon';
import { ListItem } from '@/components/base/ListItem';
import type { TextRow } from '@/components/card/KtTextItem';
import { KtTextList } from '@/components/card/KtTextList';
import { plainValue } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { offeredFirst } from '@/components/form/lookup';
import { waitFor } from '@/components/overlay/waitFor';
import { companySizeUnit, unitPriceDecimal } from '@/components/page/companySettings';
import { ungranted, withRel } from '@/components/page/permissions';
import { role } from '@/components/theme';
import { type Asked, askFor, dialog, form, type Question } from '@/documents/ask';
import { documentsChanged } from '@/documents/changes';
import type { Page } from '@/documents/operation';
import { withRow } from '@/documents/withRow';
import { depositFault, depositFields, depositOf, orNothing } from '@/orders/terms/entryRows';
import type { Partner } from '@/orders/goods/orderRecords';
import { Submission } from '@/orders/goods/Submission';
import { PaymentTermsDialog } from '@/orders/terms/PaymentTermsDialog';
import { CustomDraft, type CustomValues, type Figures } from './CustomDraft';
import { customersOf, priceFields, productFields } from './customFields';
import { sizeNames } from './sizes';

interface Props extends Asked<void> {
  page: Page;
  /** The order that is changed. */
  order?: CustomOrder;
}

/** Fields that depend on the type of the product. */
const ofType = ['customMateriaName', 'colorName', ...sizeNames] as const;

/** The dialog for an order of a custom-made product. It sends by itself, so that it can warn the user if no answer comes. */
export class CustomOrderForm extends React.Component<Props> {
  private draft = new CustomDraft(this.props.page);
  private submission = new Submission(
    () => {
      this.props.close();
      documentsChanged();
    },
    {},
    this.props.checkAsRead,
  );
  private product: KtDialogPageList<CustomValues> | null = null;
  private prices: KtDialogPageList<CustomValues> | null = null;
  /** The unit of sizes. Empty until it is known. */
  private sizeUnit = '';
  /** Whether something was entered in a further dialog. */
  private isChanged = false;
  /** Price and quantity of the products that were chosen before. */
  private figures = new Map<string, Figures>();

  override componentDidMount(): void {
    void this.start();
  }

  private async start(): Promise<void> {
    const { page, order, close } = this.props;
    const { perSearchRel } = page.permissions;
    const isReady = await this.wait(async () => {
      const [decimals, sizeUnit] = await Promise.all([unitPriceDecimal(perSearchRel), companySizeUnit(perSearchRel)]);
      this.sizeUnit = sizeUnit;
      if (order) {
        const { orderNo, orderId } = order;
        const found = (await page.read(call(vodidiOrder.queryConfineCustomOrderDetail, { orderNo, orderId }))) ?? {};
        // The answer may only hold the product, so the other fields come from the list.
        this.draft = new CustomDraft(page, withRow(found, order));
        await this.draft.takeUp();
      } else await this.chooseOnlyCustomer();
      this.draft.priceDecimals = decimals;
    });
    // Without its product, an existing order would be emptied. Without their unit, sizes would be wrong.
    if (!isReady && (order || !this.sizeUnit)) {
      close();
      return;
    }
    const { price, orderNum, demandDeliveryTime, ...described } = this.draft.values;
    this.product?.replace(described);
    this.prices?.replace({ price, orderNum, demandDeliveryTime });
  }

  /** Chooses the customer if there is only one. */
  private async chooseOnlyCustomer(): Promise<void> {
    const rows: Partner[] = await offeredFirst(customersOf(this.props.page), ungranted);
    if (rows.length !== 1) return;
    await this.draft.changeCustomer(rows[0]!);
    if (this.draft.warehouses.length > 1) this.draft.values = { ...this.draft.values, warehouse: undefined };
  }

  private wait = async (step: () => Promise<unknown>): Promise<boolean> => {
    const isDone = await waitFor('正在加载中...', step);
    this.forceUpdate();
    return isDone;
  };

  // Entries

  /** What happens after a choice of the customer or the product. */
  private followed: Partial<Record<keyof CustomValues, Partial<FormField<CustomValues>>>> = {
    customer: {
      follow: async ({ customer }) => {
        await this.draft.changeCustomer(customer ?? {});
        this.forceUpdate();
        return { warehouse: this.draft.values.warehouse };
      },
    },
    className: {
      // Entries and prices for other goods don't hold for these.
      empties: ['customTypeName', 'stardName', 'modelName'],
      onChange: (chosen) => {
        const { className, price, orderNum } = this.draft.values;
        if (!className) return;
        this.figures.set(String(className.value), { price, orderNum });
        const figures = this.figures.get(String(plainValue(chosen))) ?? { price: undefined, orderNum: undefined };
        this.prices?.set(figures);
        this.draft.changeFigures(figures);
      },
    },
    customTypeName: {
      empties: [...ofType],
      follow: async ({ customTypeName }) => {
        await this.draft.changeType(customTypeName);
        this.forceUpdate();
      },
    },
  };

  private enterProduct = (values: CustomValues): void => {
    this.draft.enter(values);
    this.forceUpdate();
  };

  /** Takes over the product, and asks for its tax. */
  private changeProduct = async ({ itemValues }: FormChange<CustomValues>): Promise<void> => {
    this.enterProduct(itemValues);
    if (this.draft.amount) await this.findTax();
  };

  private changePrice = async ({ item, itemValues }: FormChange<CustomValues>): Promise<void> => {
    this.enterProduct(itemValues);
    if (item.name !== 'demandDeliveryTime') await this.findTax();
  };

  private async findTax(): Promise<void> {
    await this.draft.findTax();
    this.forceUpdate();
  }

  /** Opens a question, and gives its answer to the draft. */
  private askFor = <Answer,>(question: Question<Answer>, take: (answer: Answer) => void): void =>
    void askFor(question, (answer) => {
      take(answer);
      this.isChanged = true;
      this.forceUpdate();
    });

  private askTerms = (): void =>
    this.askFor(dialog(PaymentTermsDialog, { order: this.draft.priced, maxPayCount: 3 }), (entered) => this.draft.defineTerms(entered));

  private askDeposit = (): void =>
    this.askFor(form('定金', orNothing(depositFields, this.draft.deposit), { deposit: this.draft.deposit || undefined }), (values) => {
      const deposit = depositOf(values);
      const fault = deposit && depositFault(deposit);
      if (fault) throw fault;
      this.draft.deposit = deposit;
    });

  private askMaterials = (): void => {
    const { materials } = this.draft;
    const fields = materials.map(({ productName, options }, index): FormField<Record<string, Choice | undefined>> => ({
      type: 'picker',
      title: productName ?? '',
      name: String(index),
      required: options.length > 0,
      disabled: !options.length,
      attr: { items: options, ...(!options.length && { placeholder: '无' }) },
    }));
    const chosen = materials.map(({ options, attrValueId }, index) => [index, options.find(({ value }) => value === attrValueId)]);
    this.askFor(form('关键原料信息', fields, Object.fromEntries(chosen)), (values) =>
      this.draft.chooseMaterials(materials.map((_material, index) => values[index])),
    );
  };

  private submit = (): void => this.product?.onSubmit(() => this.prices?.onSubmit(this.save));

  private save = (): void => {
    const { draft, props } = this;
    const { pageId, permissions } = props.page;
    const send = (): Call => {
      const body = { ...draft.body(), salePageId: pageId };
      return draft.before
        ? call(vodidiOrder.updateConfineCustomOrder, withRel(body, permissions.perEditRel))
        : call(vodidiOrder.addConfineCustomOrder, withRel(body, permissions.perAddRel));
    };
    void this.submission.send(send, () => props.onSubmit());
  };

  // Drawing

  private get infoRows(): TextRow[] {
    const { termsLabel, deposit, amount, tax } = this.draft;
    return [
      { label: '付款条件', value: termsLabel || '定义', edit: true, onPress: this.askTerms },
      { label: '支付状态', value: '未付款' },
      { label: '定金', value: deposit ? yuan(deposit) : '添加', edit: true, onPress: this.askDeposit },
      { label: '金额', value: yuan(amount) },
      { label: '优惠金额', value: yuan(amount) },
      { label: '销项税额', value: yuan(tax) },
    ];
  }

  override render(): React.ReactNode {
    const { draft, props, sizeUnit } = this;
    return (
      <KtDialog title={props.order ? '修改' : '新增'} holds={() => this.isChanged} onSubmit={this.submit} close={props.close}>
        <KtDialogPageList<CustomValues>
          ref={(list) => void (this.product = list)}
          list={productFields(draft, props.page, sizeUnit).map((row) => ({ ...row, ...this.followed[row.name] }))}
          onChange={(change) => void this.changeProduct(change)}
          onFill={this.enterProduct}
        />
        {draft.materials.length > 0 && (
          <ListItem
            accessibilityLabel={`关键原料信息 ${draft.hasMaterials ? '去修改' : '去设置'}`}
            onPress={this.askMaterials}
            style={styles.materials}
            center={
              <>
                {draft.materials.some(({ options }) => options.length > 0) && <Text style={styles.required}>*</Text>}
                <Text style={styles.title}>关键原料信息：</Text>
              </>
            }
            right={
              <>
                <Text style={styles.link}>{draft.hasMaterials ? '去修改' : '去设置'}</Text>
                <Icon name="back" style={styles.forward} />
              </>
            }
          />
        )}
        <KtDialogPageList<CustomValues>
          ref={(list) => void (this.prices = list)}
          list={priceFields()}
          onChange={(change) => void this.changePrice(change)}
        />
        <KtTextList title="订单信息" list={this.infoRows} style={styles.info} />
      </KtDialog>
    );
  }
}

const styles = StyleSheet.create({
  // The same distance from the edge as the rows around it.
  materials: { paddingHorizontal: 12 },
  title: { fontSize: 14, lineHeight: 30, color: role.quiet },
  required: { position: 'absolute', left: -8, fontSize: 14, lineHeight: 30, color: role.danger },
  link: { fontSize: 14, color: role.action },
  forward: { marginLeft: 8, fontSize: 16, color: role.edge, transform: [{ rotate: '180deg' }] },
  info: { marginTop: 8 },
});
