import type { Order } from '@/api/records/ordering/orders';
import type { FormField } from '@/components/form/formField';
import type { Choice, ChoiceLoader } from '@/components/picker/choice';
import { offeredFirst } from '@/components/form/lookup';
import { onlyRow } from '@/components/list/readPage';
import { ungranted, withRel } from '@/components/page/permissions';
import { isSame } from '@/core/trees';
import type { LineValues } from '@/orders/entry/draftRecords';
import { partnerFields, type StartValues } from '@/orders/entry/entryFields';
import { OrderEntryForm, type PageIds } from '@/orders/entry/OrderEntryForm';
import type { OrderSide } from '@/orders/entry/orderSide';
import { partnerOfOrder } from '@/orders/entry/partnerOfOrder';
import type { ProductOffer } from '@/orders/entry/productOffer';
import type { Partner } from '@/orders/goods/orderRecords';
import { AgentDraft } from './AgentDraft';
import { agentSide, principals } from './agentSide';

/** The dialog in which an agent orders for a customer, or changes an order that still waits. */
export class AgentOrderForm extends OrderEntryForm {
  protected override maxPayCount = 3;

  private searching<Body extends object>(body: Body): Body {
    return withRel(body, this.props.rel.perSearchRel);
  }

  protected override get side(): OrderSide {
    return agentSide((body) => this.searching(body));
  }

  protected override createDraft(): AgentDraft {
    return new AgentDraft(this.side);
  }

  /** The buyer and the seller find the order on the same page as the agent. */
  protected override getPageIds(): PageIds {
    return { purchasePageId: 224, salePageId: 224 };
  }

  // The supplier and the customer

  private principals: ChoiceLoader = principals((body) => this.searching(body));

  protected override editListOne(): [FormField<StartValues>, ...FormField<StartValues>[]] {
    const [customer, warehouse] = partnerFields(this.draft);
    const isSettled = customer.disabled;
    return [
      {
        type: 'select',
        title: '授权客户',
        name: 'authCustomer',
        required: true,
        disabled: isSettled,
        attr: { placeholder: '请选择授权客户', list: this.principals, showSearchBar: true, searchName: 'resourceName' },
      },
      { ...customer, within: { row: 'authCustomer', as: 'customerId' }, waitsFor: !this.draft.partner.principal && '授权客户' },
      warehouse,
    ];
  }

  protected override partnerIn({ customer, authCustomer }: StartValues): Partner {
    return { ...customer, principal: authCustomer };
  }

  protected override async onlyPartner(): Promise<Partner | undefined> {
    const principal = onlyRow<Choice & { value?: unknown }>(await offeredFirst(this.principals, ungranted));
    return principal && { ...onlyRow(await this.customersOf(principal.value)), principal };
  }

  private customersOf(customerId: unknown, shortname?: string): Promise<Partner[]> {
    return offeredFirst(this.draft.side.partners, ungranted, { customerId, shortname });
  }

  /** The customer and the supplier of an order, from the look-ups. If they aren't found there, the order's own data are used. */
  protected override async partnerOf(order: Order): Promise<Partner> {
    const { supplierEnterpriseId: id, purchaseEnterpriseId, customerName } = order;
    const resourceName = order.supplierEnterpriseShortName || order.supplierName;
    const [found, customers] = await Promise.all([
      offeredFirst(this.principals, ungranted, { resourceName }),
      this.customersOf(id, customerName),
    ]);
    const customer = customers.find(({ companyId }) => isSame(companyId, purchaseEnterpriseId));
    const principal = found.find(({ resourceId, enterpriseId }) => isSame(enterpriseId, id) || isSame(resourceId, id));
    return {
      ...(customer ?? partnerOfOrder(order, 'Sale')),
      principal: principal ?? { label: resourceName, value: id, resourceId: id, enterpriseId: id },
    };
  }

  // Lines

  protected override editListTwo(offer: ProductOffer): FormField<LineValues>[] {
    return super.editListTwo(offer).filter(({ name }) => name !== 'demandDeliveryTime');
  }

  protected override expandLine(): { label: string; value: string }[] {
    return [];
  }
}
