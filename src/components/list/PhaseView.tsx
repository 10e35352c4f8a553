import React from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { LoadingView } from '../base/LoadingView';
import { mainStyle } from '../theme';
import { KtListEmptyView } from './KtListEmptyView';
import { KtListFailedView } from './KtListFailedView';
import type { ListPhase } from './ListLoader';

interface Props {
  phase: ListPhase;
  /** What is said once there is known to be nothing. */
  emptyText?: string;
  /** What the server or the network said when it failed. */
  reason?: string;
  /** Among other things, not on a page of its own. */
  isSmall?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Stands in the place of data: while they load, when there are none, after a failure. Each looks different. */
export const PhaseView = ({ phase, emptyText, reason, isSmall, style }: Props): React.ReactNode => (
  <View style={[mainStyle.center, !isSmall && { flexGrow: 1 }, style]}>
    {phase === 'before' && <LoadingView />}
    {phase === 'after' && <KtListEmptyView desc={emptyText} isSmall={isSmall} />}
    {phase === 'error' && <KtListFailedView reason={reason} isSmall={isSmall} />}
  </View>
);
