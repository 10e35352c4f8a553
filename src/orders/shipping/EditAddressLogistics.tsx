import React from 'react';
import { call, type Change, pagedAs, type PageQuery, type Params } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import { type AddressKind, AddressSection, type AddressSettings } from '@/components/business/AddressSection';
import type { Address } from '@/components/business/KtAddressList';
import { KtLogistics, type KtLogisticsProps, type LogisticsValues } from '@/components/business/KtLogistics';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import type { Choice } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import type { GivenValues } from '@/components/form/formField';
import { type PermissionRecords, ungranted, withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { type Entered, sendChange } from '@/documents/sendOnce';
import { getLogisticsOptions, type LogisticsCategory } from '@/vocabulary/orders';
import { type AddressBook, type Partners, supplierSenders, warehouseReceivers } from './addressBooks';
import { addressFault } from './addressForms';
import { enterVehicle, vehicles } from './vehicles';

/** What a shipment travels with. */
export interface ShippingValues {
  delivery?: Address;
  ship?: Address;
  logistics?: string;
  vehicle?: Choice;
  /** The terms of the platform's own logistics. */
  terms?: GivenValues<Pick<LogisticsValues, 'shipType' | 'shipCount' | 'shipUnit' | 'shipPrice'>>;
  time?: Choice;
}

export interface ShippingDialogProps<Body = any> extends Asked<Body> {
  title?: string;
  /** The opener's permissions. */
  rel?: Partial<PermissionRecords>;
  /** What is known already. */
  values?: ShippingValues;
}

/** What a list of addresses hands over with a change. */
export type Sent = [done: () => void, entered: Entered];

/**
 * The dialog in which a shipment gets its sender, its receiver and its vehicle. All shipping, consignee and driver
 * dialogs are made from it: they drop sections by setting them to null before the first drawing, say where the addresses
 * are kept, put their own content below, and decide in `onSubmit` what the choices become.
 */
export class EditAddressLogistics<Props extends ShippingDialogProps = ShippingDialogProps, State = object> extends React.Component<
  Props,
  State
> {
  vehicleRef: KtLogistics | null = null;

  /** The user has chosen an address, or changed what a subclass draws below. */
  protected isChanged = false;
  /** What is entered, apart from the vehicle and its terms. */
  selected: ShippingValues = this.given;

  protected senders = supplierSenders;
  protected receivers = warehouseReceivers;

  delivery: AddressSettings | null = {
    listMethod: (params) => this.getDeilveryList(params),
    addMethod: (...change) => this.addDeilvery(...change),
    editMethod: (...change) => this.editDeilvery(...change),
  };
  ship: AddressSettings | null = {
    listMethod: (params) => this.getShipList(params),
    addMethod: (...change) => this.addShip(...change),
    editMethod: (...change) => this.editShip(...change),
    deleteMethod: (...change) => this.deleteShip(...change),
  };
  /** Kinds of logistics that are not offered. */
  protected hiddenLogistics?: LogisticsCategory[];
  vehicle: KtLogisticsProps | null = {
    listMethod: pagedAs(vehicles, (params: Params) => vehicles(this.withRel(params, 'perSearchRel'))),
    addMethod: () => enterVehicle((record) => call(vodidiStorage.vehicleAdd, this.withRel(record, 'perAddRel'))),
    editMethod: (vehicle) => enterVehicle((record) => call(vodidiStorage.vehicleUpdate, this.withRel(record, 'perEditRel')), vehicle),
  };

  protected withRel<Body extends object>(body: Body, permission: keyof PermissionRecords): Body {
    return withRel(body, this.props.rel?.[permission] ?? ungranted);
  }

  /** Whose addresses are meant. */
  protected get partners(): Partners {
    return {};
  }

  /** With what the dialog begins. */
  protected get given(): ShippingValues {
    return this.props.values ?? {};
  }

  /** Subclasses submit. */
  onSubmit(): void {}

  // Addresses

  getDeilveryList(extra: PageQuery & Params = {}) {
    return this.senders.list(this.withRel({ ...this.delivery?.params, ...extra }, 'perSearchRel'), this.partners);
  }

  getShipList(extra: PageQuery = {}) {
    return this.receivers.list(this.withRel({ ...extra, ...this.ship?.params }, 'perSearchRel'), this.partners);
  }

  /** The body of an entered sending address; false after a failed check. */
  getDeilveryParams(address: Address): object | false {
    return this.validateAddressAddEditFun(address) && this.senders.toRecord(address, this.partners);
  }

  getShipParams(address: Address): object | false {
    return this.validateAddressAddEditFun(address) && this.receivers.toRecord(address, this.partners);
  }

  validateAddressAddEditFun(address: Address): boolean {
    const fault = addressFault(address);
    if (fault) unit.Toast.show(fault);
    return !fault;
  }

  private contactsOf({ contacts }: AddressBook): AddressSettings['contacts'] {
    return contacts && pagedAs(contacts, (params: Params) => contacts(this.withRel(params, 'perSearchRel')));
  }

  private async save(
    method: Change<any> | undefined,
    body: object | false,
    permission: keyof PermissionRecords,
    success: string,
    ...[done, entered]: Sent
  ): Promise<void | false> {
    if (!body || !method) return false;
    if (await sendChange(entered, call(method, this.withRel(body, permission)), { done: success })) done();
    return undefined;
  }

  addDeilvery(address: Address, ...sent: Sent): Promise<void | false> {
    return this.save(this.senders.add, this.getDeilveryParams(address), 'perAddRel', '新增成功', ...sent);
  }

  editDeilvery(address: Address, ...sent: Sent): Promise<void | false> {
    const body = this.getDeilveryParams(address);
    return this.save(this.senders.change, body && { ...body, ...this.senders.idOf(address) }, 'perEditRel', '修改成功', ...sent);
  }

  addShip(address: Address, ...sent: Sent): Promise<void | false> {
    return this.save(this.receivers.add, this.getShipParams(address), 'perAddRel', '新增成功', ...sent);
  }

  editShip(address: Address, ...sent: Sent): Promise<void | false> {
    const body = this.getShipParams(address);
    return this.save(this.receivers.change, body && { ...body, ...this.receivers.idOf(address) }, 'perEditRel', '修改成功', ...sent);
  }

  deleteShip(address: Address, ...sent: Sent): Promise<void | false> {
    return this.save(this.receivers.remove, this.receivers.idOf(address), 'perDelRel', '删除成功', ...sent);
  }

  // Drawing

  protected onAddressChange = ({ name, value }: { name: AddressKind; value?: Address }): void => {
    this.isChanged = true;
    this.select({ [name]: value });
  };

  protected select(chosen: ShippingValues): void {
    this.selected = { ...this.selected, ...chosen };
    this.forceUpdate();
  }

  /** What a subclass draws below. */
  renderContent(): React.ReactNode {
    return null;
  }

  renderFooter = (): React.ReactNode => (
    <KtDetailButton
      list={[
        { title: '取消', type: 'white', goesBack: true },
        { title: '提交', onPress: () => this.onSubmit() },
      ]}
    />
  );

  override render(): React.ReactNode {
    const { title, close } = this.props;
    const { delivery, ship, logistics, vehicle, terms } = this.selected;
    return (
      <KtDialog title={title} holds={() => this.isChanged} close={close} BottomComponent={this.renderFooter}>
        {(this.delivery || this.ship) && (
          <AddressSection
            delivery={this.delivery && { ...this.delivery, contacts: this.contactsOf(this.senders) }}
            ship={
              this.ship && {
                ...this.ship,
                contacts: this.contactsOf(this.receivers),
                deleteMethod: this.receivers.remove && this.ship.deleteMethod,
              }
            }
            chosen={{ delivery, ship }}
            onChange={this.onAddressChange}
          />
        )}
        {this.vehicle && (
          <KtLogistics
            ref={(form) => void (this.vehicleRef = form)}
            logisticsOptions={this.hiddenLogistics && getLogisticsOptions({ filter: this.hiddenLogistics })}
            values={{ ...terms, logistics, vehicle }}
            {...this.vehicle}
          />
        )}
        {this.renderContent()}
      </KtDialog>
    );
  }
}
