import React from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { LoadingView } from '../base/LoadingView';
import { mainStyle } from '../theme';
import { KtListEmptyView } from './KtListEmptyView';
import { KtListFailedView } from './KtListFailedView';
import type { ListPhase } from './ListLoader';

interface Props {
  phase: ListPhase;
  /** The text if the server has no data. */
  emptyText?: string;
  /** The message of the server or the network after a failure. */
  reason?: string;
  /** For a part of a page, not a whole one. */
  isSmall?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Replaces data while they load, if there are none, or after a failure. Each looks different. */
export const PhaseView = ({ phase, emptyText, reason, isSmall, style }: Props): React.ReactNode => (
  <View style={[mainStyle.center, !isSmall && { flexGrow: 1 }, style]}>
    {phase === 'before' && <LoadingView />}
    {phase === 'after' && <KtListEmptyView desc={emptyText} isSmall={isSmall} />}
    {phase === 'error' && <KtListFailedView reason={reason} isSmall={isSmall} />}
  </View>
);
