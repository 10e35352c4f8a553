import React from 'react';
import { StyleSheet, View } from 'react-native';
import type { Call } from '@/api/endpoint';
import { user } from '@/core/user';
import type { FormField, FormValues } from '../form/formField';
import { KtSearchDialog } from '../form/KtSearchDialog';
import { allowSwipe } from './beforeLeaving';
import type { PageProps, RouteParams, TabPageProps } from './pageProps';
import { pagePermissions } from './granted';
import { withRel } from './permissions';
import { SearchPermission } from './SearchPermission';
import { role } from '../theme';

/**
 * The base of list and detail screens: permissions, the search sheet, the way back.
 *
 * A screen fills `searchList`, draws itself in `renderContent`, and provides `getList` and `getSearch` as far as it needs them.
 */
export abstract class BasePage<Props = object, State = object> extends React.Component<Props & PageProps & TabPageProps, State> {
  searchList: FormField[] = [];
  searchDialogRef: KtSearchDialog | null = null;
  /** The conditions with which the search sheet begins. */
  protected firstSearch?: FormValues;

  /** All permissions, for a dialog that sends its own requests. */
  readonly permissions = pagePermissions(this.routeParams);
  readonly perSearchRel = this.permissions.perSearchRel;

  get routeParams(): RouteParams {
    return this.props.route.params ?? {};
  }

  get pageId(): number {
    return this.routeParams.authorityId ?? 0;
  }

  /** Asks the server under the permission to search. */
  read = <Answer,>({ method, body }: Call<Answer>): Promise<Answer> => method(withRel(body, this.perSearchRel));

  /** The lines of a document that an operation is about. A page on which lines are ticked leaves out the others. */
  chosen = <Line,>(lines: Line[]): Line[] => lines;

  /** What the user has entered on the page itself, outside of dialogs. */
  entered: object = {};

  enter = (values: object): void => {
    this.entered = { ...this.entered, ...values };
    // The buttons, and what stands above them, may depend on these values.
    this.forceUpdate();
  };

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
   * Returns to the list, which then reloads. If a notice opened the detail, there is no list yet: it opens with `listParams`.
   * Without a `path` the screen stays.
   */
  detailGoback(path: string | undefined = this.routeParams.path, listParams: RouteParams = {}): void {
    const { navigation } = this.props;
    if (!path) return;
    const isOpen = navigation.getState().routes.some(({ name }) => name === path);
    navigation.popTo(path, isOpen ? { refresh: true } : { ...user.getPointRelPath(path), ...listParams }, { merge: true });
  }

  getList(): unknown {
    return undefined;
  }

  /** For `FocusRefresh`: reloads after a child screen has changed something. */
  _onUpdate = (): void => {
    if (this.routeParams.refresh) this.getList();
  };

  // Search

  getSearch(_values: FormValues): void {}

  showSearch(): void {
    if (!this.searchList.length) return;
    this.gestureEnabled(false);
    this.searchDialogRef?.show();
  }

  /** The same function each time: with another one there is no sheet for a moment, just when the next tab asks for its conditions. */
  private keepSheet = (dialog: KtSearchDialog | null): void => void (this.searchDialogRef = dialog);

  renderSearchDialog(): React.ReactNode {
    if (!this.searchList.length) return null;
    return (
      <KtSearchDialog
        ref={this.keepSheet}
        list={this.searchList}
        first={this.firstSearch}
        ok={(values) => this.getSearch(values)}
        close={() => this.gestureEnabled(true)}
      />
    );
  }

  // Drawing

  renderContent(): React.ReactNode {
    return null;
  }

  override render(): React.ReactNode {
    return (
      <SearchPermission value={this.perSearchRel}>
        <View style={styles.page}>
          {this.renderContent()}
          {this.renderSearchDialog()}
        </View>
      </SearchPermission>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: role.page } });
