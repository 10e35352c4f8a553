import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import type { PageAuthority } from './permissions';

/** Any route may be opened with any record: a list hands its row on to the detail. */
export type RouteParams = PageAuthority & {
  /** The list to which a detail returns. */
  path?: string;
  /** Set by a child screen that changed something. */
  refresh?: boolean;
  tabValue?: any;
  /** What opened the screen, where that was no list: "workTasks" for example. */
  _sourceType?: string;
  /** The document's number and its plan, as a task or a notice names them. */
  dispatchNo?: string;
  sourceFromId?: string | number;
  [field: string]: any;
};

export interface PageProps {
  navigation: NativeStackNavigationProp<Record<string, object | undefined>>;
  route: { key?: string; name: string; params?: RouteParams };
}

/** What a screen gets that stands as one tab of a list screen. */
export interface TabPageProps extends PageProps {
  tabValue?: any;
  tabLabel?: string;
  isActive?: boolean;
  shouldUpdated?: boolean;
  setTabIndex?: (tab: number | string) => void;
}
