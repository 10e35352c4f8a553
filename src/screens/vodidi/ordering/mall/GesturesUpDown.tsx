import React from 'react';
import { GesturesModal } from '@/components/overlay/GesturesModal';

/** The button that leads to the end of a long list, or back to the top. */
export const GesturesUpDown = ({ direction, onPress }: { direction: 'up' | 'down'; onPress: () => void }): React.ReactNode => (
  <GesturesModal
    icon={direction}
    accessibilityLabel={direction === 'up' ? '回到顶部' : '到达底部'}
    onPress={onPress}
    style={{ bottom: 150 }}
  />
);
