import React from 'react';
import { type ConnectedProps, connect } from 'react-redux';
import { account } from '@/api/account';
import { vodidiControl } from '@/api/vodidiControl';
import { KtMenuCard } from '@/components/card/KtMenuCard';
import type { ListPhase } from '@/components/list/ListLoader';
import { PhaseView } from '@/components/list/PhaseView';
import { waitFor } from '@/components/overlay/waitFor';
import { FocusRefresh } from '@/components/page/FocusRefresh';
import { openGranted } from '@/components/page/granted';
import type { PageProps } from '@/components/page/pageProps';
import { config } from '@/core/config/config';
import { tellUnread } from '@/core/overlay/unread';
import { rightsAsked } from '@/core/requests/rights';
import { user } from '@/core/user';
import { extraMenus, purchaseRequestMenu } from '@/core/menus/extraMenus';
import type { MenuEntry } from '@/core/menus/menu';
import type { RootState } from '@/core/store/appStore';
import { HomeCards } from './HomeCards';
import { isBuilt } from './isBuilt';
import { HomeFrame, HomePull } from './HomeFrame';
import { startMessaging } from '@/chat/messagingStart';
import { chooseBills, type KeptBills } from './chooseBills';
import { inTurnOfLogin } from './inTurnOfLogin';
import { ManageButton } from './ManageButton';
import { NoticeBar } from './NoticeBar';
import { QuickMenu } from './QuickMenu';
import { cardMenu, enabledGroups, entryParams, myPages, quickMenu } from './workMenus';

const connector = connect(({ account: { userInfo, authorities } }: RootState) => ({ userInfo, authorities }));

interface State {
  cardList: MenuEntry[];
  quickMenu: MenuEntry[];
  myMenu: MenuEntry[];
  /** The phase of loading the pages in `myMenu`. */
  phase: ListPhase;
}

const match = user.getSameLevelAuthMenuList;

/** Waits for the user's rights. False if they can't be loaded. */
const areRightsKnown = async (): Promise<boolean> => {
  try {
    await rightsAsked();
    return true;
  } catch {
    return false;
  }
};

/** Adds the account's rights to an entry that was pressed before they were known, or granted. */
function withRights(pressed: MenuEntry): MenuEntry {
  // Without its right, an entry has lost its route.
  const isMeant = ({ mPath }: MenuEntry): boolean => !pressed.path && mPath !== undefined && mPath === pressed.mPath;
  const entry = [...extraMenus.menuDaily, ...extraMenus.menuCard].find(isMeant) ?? pressed;
  return (extraMenus.menuDaily.includes(entry) ? cardMenu([entry], match) : quickMenu([entry], purchaseRequestMenu, match))[0] ?? entry;
}

const ownPages: KeptBills = { load: () => account.getActionBills({}), add: (actionBills) => account.addActionBills({ actionBills }) };

/** If the user leaves the tab and returns quickly, the first choice of pages must not be sent twice. */
const inOrder = inTurnOfLogin();

/** The work tab: everybody's daily tasks, requests and approvals, and the user's chosen pages. */
class WorkTab extends React.Component<PageProps & ConnectedProps<typeof connector>, State> {
  override state: State = {
    cardList: extraMenus.menuDaily,
    quickMenu: extraMenus.menuCard,
    myMenu: [{ name: '我的业务', path: '', children: [] }],
    phase: config.isWebView ? 'after' : 'before',
  };
  private userName = this.props.userInfo.uname;
  private isReviewed = config.APPREVIEW && this.userName === config.AUDIT_ACCOUNT;
  private endMessaging?: () => void;

  /** Only users of this type work with the menus. */
  private get isOp(): boolean {
    return user.getUserType() === 'op';
  }

  override componentDidMount(): void {
    this.endMessaging = startMessaging();
  }

  override componentDidUpdate({ authorities: before }: ConnectedProps<typeof connector>): void {
    const { authorities, userInfo } = this.props;
    // The rights could not be loaded at first, or have changed since. Those of another company are for its own home.
    const areNew = authorities !== before && userInfo.uname === this.userName;
    if (areNew && this.state.phase !== 'before') void this.getMenuList();
  }

  override componentWillUnmount(): void {
    this.endMessaging?.();
  }

  private pageFocusSubscribe = (): void => {
    if (this.isOp) void this.getMenuList();
    else this.setState({ myMenu: [] });
  };

  private getMenuList = async (): Promise<void> => {
    if (config.isWebView) return;
    if (!(await areRightsKnown())) {
      this.setState({ phase: 'error' });
      return;
    }
    this.setState({ cardList: cardMenu(extraMenus.menuDaily, match) });
    await Promise.all([this.getQuickMenuList(), this.getMyMenuList()]);
  };

  private async getQuickMenuList(): Promise<void> {
    const settings = await vodidiControl.getByCompany({}).catch(() => undefined);
    const entries = enabledGroups(extraMenus.menuCard, Array.isArray(settings) ? settings : []);
    this.setState({ quickMenu: quickMenu(entries, purchaseRequestMenu, match) });
  }

  private async getMyMenuList(): Promise<void> {
    const granted = match(user.getVodidiMenu().menuList);
    try {
      const bills = await inOrder(() => chooseBills(ownPages, granted));
      if (bills) this.setState({ phase: 'after', myMenu: [{ name: '我的业务', path: '', children: myPages(granted, bills) }] });
      else this.setState({ phase: 'error' });
    } catch (message) {
      this.setState({ phase: 'error' });
      tellUnread(message);
    }
  }

  private onMenuPress = (entry: MenuEntry): void => {
    const rights = rightsAsked();
    if (rights) void waitFor('正在加载中...', () => rights).then((isKnown) => isKnown && this.openEntry(withRights(entry)));
    else this.openEntry(entry);
  };

  private openEntry(pressed: MenuEntry): void {
    openGranted(
      () => [pressed, withRights(pressed)].find(({ path }) => path),
      (entry) => this.props.navigation.navigate(entry.path!, entryParams(entry)),
    );
  }

  private renderManage = (): React.ReactNode => (
    <ManageButton
      disabled={config.isWebView || !this.isOp || !this.props.authorities.length}
      onPress={() => this.props.navigation.navigate('VodidiMenuList')}
    />
  );

  override render(): React.ReactNode {
    const { cardList, quickMenu: quick, myMenu, phase } = this.state;
    return (
      <HomeFrame refreshControl={<HomePull onRefresh={this.getMenuList} />}>
        <HomeCards cards={cardList} onPress={this.onMenuPress} />
        <NoticeBar height={38} onPress={() => this.props.navigation.navigate('VodidiMessage')} />
        <QuickMenu entries={quick} canOpen={this.isOp} groupsDisabled={this.isReviewed} onPress={this.onMenuPress} />
        <KtMenuCard
          data={myMenu}
          isBuilt={isBuilt}
          emptyShowTitle={this.isOp}
          empty={<PhaseView isSmall phase={phase} />}
          titleRightComponent={this.renderManage}
          onPress={(entry) => this.isOp && this.onMenuPress(entry)}
        />
        <FocusRefresh onUpdate={this.pageFocusSubscribe} />
      </HomeFrame>
    );
  }
}

export const VodidiHome = connector(WorkTab);
