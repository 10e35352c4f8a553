import React from 'react';
import { StyleSheet, View } from 'react-native';
import type { Params } from '@/api/endpoint';
import { type ApprovalStep, vodidiControl } from '@/api/vodidiControl';
import { unit } from '@/core/unit';
import { user } from '@/core/user';
import { appStore } from '@/core/store/appStore';
import type { StaffInfo } from '@/core/store/records';
import { Touch } from '../base/Touch';
import type { FormField, FormValues } from '../form/formField';
import { KtDialog } from '../form/KtDialog';
import type { FormChange } from '../form/KtDialogPageList';
import { KtSearchDialog } from '../form/KtSearchDialog';
import { rootSiblingsManagerWrapper, type OverlayHandle } from '@/core/overlay/OverlayHost';

import { allowSwipe } from './beforeLeaving';
import { createApprovalRows, withoutRejection } from './approvalRows';
import { companySizeUnit, unitPriceDecimal } from './companySettings';
import type { PageProps, RouteParams, TabPageProps } from './pageProps';
import {
  type BusinessFlags,
  getBtnBusAuth,
  pagePermissions,
  permissionFor,
  type PermissionRecord,
  type PermissionRecords,
  type Point,
  pointRel,
} from './permissions';
import { role } from '../theme';

export interface BaseState {
  /** Title of the edit dialog; screens tell "新增" from "修改" by it. */
  editTitle: string;
  showEditDialog: boolean;
  auditList: ApprovalStep[];
}

/** What every page's state starts with: `override state = { ...baseState, rows: [] }`. */
export const baseState: BaseState = { editTitle: '', showEditDialog: false, auditList: [] };

/**
 * The base of list and detail screens: permissions, the search sheet, the edit and approval dialogs, the way back.
 *
 * A screen fills `searchList` and `editList`, draws itself in `renderContent`, and provides `getList`, `getSearch`,
 * `onSubmit`, `onBmApprovalSubmit` and `pageDialogChange` as far as it needs them.
 */
export abstract class BasePage<Props = object, State = object> extends React.Component<
  Props & PageProps & TabPageProps,
  State & BaseState
> {
  searchList: FormField[] = [];
  editList: FormField[] = [];
  editColumnsList: FormField[] = [];
  editAutoClose?: boolean;
  emptyText = '';

  bmApprovalReject = false;
  bmApprovalList: FormField[] = createApprovalRows();
  bmApprovalData?: any;

  dialogRef: KtDialog | null = null;
  searchDialogRef: KtSearchDialog | null = null;
  bmApprovalDialogRef: KtDialog | null = null;
  layerSiblings?: OverlayHandle;

  pageId = 0;
  perSearchRel!: PermissionRecord;
  perAddRel!: PermissionRecord;
  perDelRel!: PermissionRecord;
  perEditRel!: PermissionRecord;
  perSwitchRel!: PermissionRecord;

  constructor(props: Props & PageProps & TabPageProps) {
    super(props);
    this.state = baseState as State & BaseState;
    this.initPagePermission();
  }

  override componentWillUnmount(): void {
    this.closeDialogBg();
  }

  get routeParams(): RouteParams {
    return this.props.route.params ?? {};
  }

  get staffInfo(): StaffInfo {
    return appStore.getState().account.staffInfo;
  }

  // Permissions

  initPagePermission(): void {
    this.pageId = this.routeParams.authorityId ?? 0;
    Object.assign(this, pagePermissions(this.routeParams));
  }

  /** All of them, for a dialog that sends requests of its own. */
  get permissions(): PermissionRecords {
    const { perSearchRel, perAddRel, perDelRel, perEditRel, perSwitchRel } = this;
    return { perSearchRel, perAddRel, perDelRel, perEditRel, perSwitchRel };
  }

  getPageRel(names: Point | readonly Point[]): string {
    return pointRel(this.routeParams, names);
  }

  /** The same parameters, with the point's `rel` when the page grants it. */
  getParamsRel<Body extends Params>(params: Body, name: Point): Body {
    const rel = this.getPageRel(name);
    return rel ? Object.assign(params, { rel }) : params;
  }

  /** True when the user may not do it: the value of a button's `disabled`. */
  getBtnPageAuth(name: Point): boolean {
    return !permissionFor(this.routeParams, name).check;
  }

  /** The same as a question before an action, with a message when it is refused. */
  getBtnRelTips(name: Point = '新增'): boolean {
    const granted = !this.getBtnPageAuth(name);
    if (!granted) unit.Toast.show(`您没有${name}权限，请联系管理员`);
    return granted;
  }

  getBtnBusAuth(record?: BusinessFlags, status?: string): ReturnType<typeof getBtnBusAuth> {
    return getBtnBusAuth(record, status);
  }

  // The company's settings

  _unitPriceDecimal(callback: (decimals: number) => void): void {
    void unitPriceDecimal(this.perSearchRel).then(callback);
  }

  _companySizeUnit(callback: (unitName: string) => void): void {
    void companySizeUnit(this.perSearchRel).then(callback);
  }

  // Moving between screens

  /** Switches the navigator's swipe-back gesture of this screen. */
  gestureEnabled(enabled: boolean): void {
    allowSwipe(this.props, enabled);
  }

  openRoute = (route: string, params?: object): void => this.props.navigation.navigate(route, params);

  /** Opens the details of a record under this page's authority. */
  protected openDetail(row: object, tabValue: unknown, route = `${this.props.route.name}Detail`): void {
    const { authorityId, pointList } = this.routeParams;
    this.props.navigation.navigate(route, { ...row, authorityId, pointList, tabValue, path: this.props.route.name });
  }

  /**
   * Returns to the list, which then reloads. Behind a detail that a notice opened there is none yet: `listParams` are for that one.
   * Without a route the screen stays.
   */
  detailGoback(path: string | undefined = this.routeParams.path, listParams: RouteParams = {}): void {
    if (!path) return;
    const { navigation } = this.props;
    const isOpen = navigation.getState().routes.some(({ name }) => name === path);
    navigation.popTo(path, isOpen ? { refresh: true } : { ...user.getPointRelPath(path), ...listParams }, { merge: true });
  }

  goBack(path?: string): void {
    this.detailGoback(path);
  }

  getList(): unknown {
    return undefined;
  }

  /** What follows a change: a list reloads, a detail returns to its list. */
  getListFun(): void {
    if (this.isTab) this.getList();
    else this.detailGoback();
  }

  /** For `FocusRefresh`: reloads after a child screen has changed something. */
  _onUpdate = (): void => {
    if (this.routeParams.refresh) this.getList();
  };

  protected get isTab(): boolean {
    return this.props.tabValue !== undefined;
  }

  getTabState(): any {
    return this.isTab ? this.props.tabValue : this.routeParams.tabValue;
  }

  getStatus(): any {
    return this.getTabState();
  }

  /** The number of the bill that the route names. */
  getPropsBillNo(): string | undefined {
    const { _sourceType, dispatchNo, businessNo } = this.routeParams;
    return _sourceType === 'approval' ? dispatchNo : businessNo;
  }

  // Search

  getSearch(_values: FormValues): void {}

  showSearch(): void {
    if (!this.searchList.length) return;
    this.gestureEnabled(false);
    this.searchDialogRef?.show();
  }

  showSearchModal(): void {
    this.showSearch();
  }

  renderSearchDialog(): React.ReactNode {
    if (!this.searchList.length) return null;
    return (
      <KtSearchDialog
        ref={(dialog) => void (this.searchDialogRef = dialog)}
        list={this.searchList}
        ok={(values) => this.getSearch(values)}
        close={() => this.gestureEnabled(true)}
      />
    );
  }

  // Adding and editing

  pageDialogChange(_change: FormChange): void {}

  onSubmit(_values: FormValues): unknown {
    return undefined;
  }

  showAdd(): void {
    this.openEditDialog('新增');
  }

  showEdit(values?: FormValues, _kind?: string): void {
    this.openEditDialog('修改', values);
  }

  protected openEditDialog(editTitle: string, values?: FormValues): void {
    this.gestureEnabled(false);
    this.setState({ editTitle } as State & BaseState, () => this.dialogRef?.show(() => this.dialogRef?.setValues(values)));
  }

  setDisabled(names: string[], disabled = true): void {
    const rows = this.editList.filter((field) => names.includes(field.name));
    rows.forEach((field) => void (field.attr = { ...field.attr, disabled }));
    this.forceUpdate();
  }

  /** The edit dialog. Screens whose dialog holds more than one form replace this. */
  renderDialog(): React.ReactNode {
    if (!this.editList.length) return null;
    return (
      <KtDialog
        ref={(dialog) => void (this.dialogRef = dialog)}
        list={this.editList}
        columns={this.editColumnsList}
        title={this.state.editTitle}
        autoClose={this.editAutoClose}
        close={() => this.onDialogClosed()}
        onChange={(change) => this.pageDialogChange(change)}
        onSubmit={(values) => this.onSubmit(values)}
      />
    );
  }

  protected onDialogClosed(): void {
    this.gestureEnabled(true);
    this.closeDialogBg();
  }

  /** Dims the screen under a drawing that does not fill it. A tap closes that drawing and the screen's dialogs. */
  showDialogBg(layer?: { close?: () => void }): void {
    const close = (): void => {
      layer?.close?.();
      this.dialogRef?.close();
      this.searchDialogRef?.close();
      this.closeDialogBg();
    };
    this.closeDialogBg();
    this.layerSiblings = rootSiblingsManagerWrapper(<Touch accessibilityLabel="关闭" style={styles.shade} onPress={close} />);
  }

  closeDialogBg(): void {
    this.layerSiblings?.destroy();
    this.layerSiblings = undefined;
  }

  // Approval

  onBmApprovalSubmit(_values: FormValues): void {}

  showBmApproval(record: unknown): void {
    this.bmApprovalData = record;
    this.gestureEnabled(false);
    this.bmApprovalDialogRef?.show();
  }

  renderBmApprovalDialog(): React.ReactNode {
    return (
      <KtDialog
        ref={(dialog) => void (this.bmApprovalDialogRef = dialog)}
        title="审批"
        list={this.bmApprovalReject ? this.bmApprovalList : withoutRejection(this.bmApprovalList)}
        close={() => this.gestureEnabled(true)}
        onSubmit={(values) => this.onBmApprovalSubmit(values)}
      />
    );
  }

  /** Loads the approval course of a bill. A detail is complete without it, so a failure says nothing. */
  async auditStaffSearch(params: { billNo?: string; approvalType?: string; rel?: string }): Promise<void> {
    const auditList = await vodidiControl.auditStaffSearch(params).catch(() => undefined);
    if (Array.isArray(auditList)) this.setState({ auditList } as unknown as State & BaseState);
  }

  // Drawing

  renderContent(): React.ReactNode {
    return null;
  }

  override render(): React.ReactNode {
    return (
      <View style={styles.page}>
        {this.renderContent()}
        {this.renderSearchDialog()}
        {this.renderDialog()}
        {this.renderBmApprovalDialog()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  shade: { flex: 1, backgroundColor: role.shade },
});
