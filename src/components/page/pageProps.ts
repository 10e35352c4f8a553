import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import type { TabSearch } from '../list/TabSearch';
import type { PageAuthority } from './permissions';

/** The parameters of any screen. A list also hands its row to the detail, which defines the row's fields itself. */
export type RouteParams = PageAuthority & {
  /** The list to which a detail returns. */
  path?: string;
  /** Set by a child screen that changed something. */
  refresh?: boolean;
  tabValue?: any;
  /** Which kind is shown, if several share the screen. */
  subject?: string;
  approvalType?: string;
  /** The tab that a list begins with: its place, value or title. */
  tabIndex?: number | string;
  /** Approvals, work tasks and notices name a document by its number, and say how far its approval is. */
  _sourceType?: string;
  dispatchNo?: string;
  businessNo?: string;
  sourceFromId?: string;
  auditState?: string;
  _status?: string;
};

/** A screen with further parameters names them: `PageProps<{ address?: string }>`. */
export interface PageProps<Given = object> {
  navigation: NativeStackNavigationProp<Record<string, object | undefined>>;
  route: { key?: string; name: string; params?: RouteParams & Given };
}

/** Properties of a screen that is one tab of a list screen. */
export interface TabPageProps extends PageProps {
  tabValue?: any;
  isActive?: boolean;
  /** The search that goes along to the next tab. */
  tabSearch?: TabSearch;
}
