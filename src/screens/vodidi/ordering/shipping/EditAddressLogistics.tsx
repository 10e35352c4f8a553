/*
 * Draws a dialog of up to two address sections, a vehicle form and free content, and sends the
 * address changes made in it to the server. Opening runs from `show` through the dialog's callback
 * to `fill`, which hands the starting values to the child forms by ref. Chosen addresses come back
 * through `onAddressChange` into `selected`, while the vehicle stays in its own form until
 * `vehicleRef.onSubmit` reads it. Subclasses steer the dialog by replacing fields and methods.
 */
import React from 'react';
import { account } from '@/api/account';
import type { Params } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import { type AddressKind, AddressSection, type AddressSettings } from '@/components/business/AddressSection';
import type { Address } from '@/components/business/KtAddressList';
import { KtLogistics, type KtLogisticsProps } from '@/components/business/KtLogistics';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import type { FormValues } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { type PermissionRecords, ungranted, withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { addressFault, purchaseAddress, storageAddress, vehicleFault } from './addressForms';
import { receivingAddresses, supplierAddresses, vehicles } from './addressLists';

export interface ShippingDialogProps {
  title?: string;
  /** The opener's permissions. */
  rel?: Partial<PermissionRecords>;
  /**
   * Drawn by the base `renderContent`; a subclass that overrides the method without calling super,
   * as ShipmentModal does, leaves this prop out.
   */
  renderContent?: () => React.ReactNode;
  /**
   * The subclass decides the body's shape: EditDriverName sends consignment and driver fields,
   * ShipmentModal the result of `shipmentBody` plus `moreFields`.
   */
  onSubmit?: (body: any) => void;
  close?: () => void;
}

export interface ShippingState {
  /**
   * Blocks the submit button; ShipmentModal sets it while the figures for a changed quantity are
   * awaited.
   */
  submitDisabled: boolean;
  editTitle: string;
}

/** What a shipment travels with. */
export interface ShippingValues {
  delivery?: Address;
  ship?: Address;
  logistics?: string;
  vehicle?: FormValues;
  [name: string]: any;
}

/**
 * The dialog in which a shipment gets its sender, its receiver and its vehicle. All shipping, consignee and driver
 * dialogs are made from it: they drop sections by setting them to null before the first drawing, put their own content
 * below, and decide in `onSubmit` what the choices become.
 */
export class EditAddressLogistics<Props extends ShippingDialogProps = ShippingDialogProps, State = object> extends React.Component<
  Props,
  ShippingState & State
> {
  /**
   * The cast hides that a subclass's own State fields are not set here, so a subclass that adds
   * some must initialise `state` itself, as ShipmentModal does with `orders`.
   */
  override state = { submitDisabled: false, editTitle: '' } as ShippingState & State;
  dialogRef: KtDialog | null = null;
  addressRef: AddressSection | null = null;
  vehicleRef: KtLogistics | null = null;

  /** The order or shipment that is being sent. */
  rowItem: any = {};
  /**
   * `fill` and `onAddressChange` put only addresses here; logistics and vehicle have to be read
   * through `vehicleRef` at submit.
   */
  selected: ShippingValues = {};

  /**
   * The arrows look the methods up on `this` when called, so an override such as SaleSendModal's
   * `getDeilveryParams` takes effect without rebuilding these settings.
   */
  delivery: AddressSettings | null = {
    params: {},
    currentPageName: 'currentPage',
    listMethod: (params) => this.getDeilveryList(params),
    editMethod: (form, done) => this.editDeilvery(form, done),
  };
  ship: AddressSettings | null = {
    params: {},
    currentPageName: 'currentPage',
    listMethod: (params) => this.getShipList(params),
    addMethod: (form, done) => this.addShip(form, done),
    editMethod: (form, done) => this.editShip(form, done),
    deleteMethod: (address, done) => this.deleteShip(address, done),
  };
  vehicle: KtLogisticsProps | null = { listMethod: (params) => vehicles(this.withRel(params, 'perSearchRel')) };

  /**
   * A permission that the opener did not pass counts as `ungranted`, so a missing `rel` never
   * reads as a granted one.
   */
  protected withRel<Body extends Params>(body: Body, permission: keyof PermissionRecords): Body {
    return withRel(body, this.props.rel?.[permission] ?? ungranted);
  }

  /**
   * Filling waits for the dialog's callback because it works through refs, which are null until
   * the sections are mounted.
   */
  show(values: ShippingValues = {}): void {
    this.dialogRef?.show(() => this.fill(values));
  }

  close(): void {
    this.dialogRef?.close();
  }

  /**
   * Both addresses are overwritten even when undefined, so one left from an earlier opening does
   * not survive; other keys of `selected` do. The optional calls cover sections that a subclass
   * has dropped.
   */
  protected fill({ delivery, ship, logistics, vehicle }: ShippingValues): void {
    this.selected = { ...this.selected, delivery, ship };
    this.addressRef?.setValues({ delivery, ship });
    this.vehicleRef?.setValues({ logistics, vehicle });
  }

  /** Subclasses submit. */
  onSubmit(): void {}

  // Addresses

  getDeilveryList(extra: Params = {}) {
    // `supplierId` is spread last, so neither the stored params nor the list's own can ask for
    // another supplier's addresses. `rowItem` must therefore be set before the list loads.
    const { supplierId } = this.rowItem;
    return supplierAddresses(this.withRel({ ...this.delivery?.params, ...extra, supplierId }, 'perSearchRel'));
  }

  getShipList(extra: Params = {}) {
    // Here the fixed params win over those of the list, the reverse of the order in
    // `getDeilveryList`.
    return receivingAddresses(this.withRel({ ...extra, ...this.ship?.params }, 'perSearchRel'));
  }

  /** The body of a changed sending address; false after a failed check. */
  getDeilveryParams(form: FormValues): Params | false {
    // A failed check has already told the user why, so callers only stop on false and show nothing
    // more.
    return this.validateAddressAddEditFun(form) && purchaseAddress(form, this.rowItem.supplierId);
  }

  getShipParams(form: FormValues): Params | false {
    return this.validateAddressAddEditFun(form) && storageAddress(form);
  }

  validateAddressAddEditFun(form: FormValues): boolean {
    const fault = addressFault(form);
    if (fault) unit.Toast.show(fault);
    return !fault;
  }

  validateVechicleAddEditFun(form: FormValues): boolean {
    const fault = vehicleFault(form);
    if (fault) unit.Toast.show(fault);
    return !fault;
  }

  /**
   * Never rejects on a failed request: the message is shown and `done` is skipped, so the calling
   * form learns only of success. `done` runs inside the try, so an error it throws is shown as
   * well.
   */
  private async save(send: () => Promise<unknown>, success: string, done: () => void): Promise<void> {
    try {
      await send();
      unit.Toast.show(success);
      done();
    } catch (message) {
      unit.Toast.show(message);
    }
  }

  async editDeilvery(form: FormValues, done: () => void): Promise<void> {
    const body = this.getDeilveryParams(form);
    if (!body) return;
    // The address service expects the id as `deliveryAddressId`, whereas the form carries it as
    // `addressId`.
    const sent = this.withRel({ ...body, deliveryAddressId: form['addressId'] }, 'perEditRel');
    await this.save(() => account.updateCustomerShipAddress(sent), '修改成功', done);
  }

  async addShip(form: FormValues, done: () => void): Promise<void> {
    const body = this.getShipParams(form);
    if (body) await this.save(() => vodidiStorage.addressAdd(this.withRel(body, 'perAddRel')), '新增成功', done);
  }

  async editShip(form: FormValues, done: () => void): Promise<void> {
    const body = this.getShipParams(form);
    if (!body) return;
    const { addressId, addressSourceType, addressType } = form;
    // The form's `addressType` comes after the body and so replaces the "OBTAIN" that
    // `storageAddress` fills in by default.
    const sent = this.withRel({ ...body, addressId, addressSourceType, addressType }, 'perEditRel');
    await this.save(() => vodidiStorage.addressUpdate(sent), '修改成功', done);
  }

  async deleteShip({ addressId, addressSourceType, addressType }: Address, done: () => void): Promise<void> {
    const sent = this.withRel({ addressId, addressSourceType, addressType }, 'perDelRel');
    await this.save(() => vodidiStorage.addressDeleteOverLoad(sent), '删除成功', done);
  }

  // Drawing

  protected onAddressChange = ({ name, value }: { name: AddressKind; value: Address }): void => {
    // Only the changed kind is replaced: a new `ship` leaves the chosen `delivery` as it was.
    this.selected = { ...this.selected, [name]: value };
  };

  renderContent(): React.ReactNode {
    return this.props.renderContent?.();
  }

  /**
   * An arrow property, because it is handed to KtDialog as a bare function and still needs this
   * dialog as `this`.
   */
  renderFooter = (): React.ReactNode => (
    <KtDetailButton
      list={[
        { title: '取消', type: 'white', onPress: () => this.close() },
        { title: '提交', disabled: this.state.submitDisabled, onPress: () => this.onSubmit() },
      ]}
    />
  );

  override render(): React.ReactNode {
    const { title, close } = this.props;
    return (
      <KtDialog
        ref={(dialog) => void (this.dialogRef = dialog)}
        title={title}
        autoClose={false}
        close={close}
        BottomComponent={this.renderFooter}
      >
        {(this.delivery || this.ship) && (
          <AddressSection
            ref={(section) => void (this.addressRef = section)}
            delivery={this.delivery}
            ship={this.ship}
            onChange={this.onAddressChange}
            onOpen={(kind) => this.setState({ editTitle: kind === 'delivery' ? '请选择发货人' : '请选择收货人' } as ShippingState & State)}
          />
        )}
        {this.vehicle && <KtLogistics ref={(form) => void (this.vehicleRef = form)} {...this.vehicle} />}
        {this.renderContent()}
      </KtDialog>
    );
  }
}
