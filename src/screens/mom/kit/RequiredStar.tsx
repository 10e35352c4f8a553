import React from 'react';
import { Icon } from '@/components/base/Icon';
import { role } from '@/components/theme';

/** Marks what is required or urgent. It looks the same wherever it stands, so callers' sizes and colours change nothing. */
export const RequiredStar = (_asked: { size?: number; color?: string }): React.ReactNode => (
  <Icon name="star" style={{ fontSize: 11, color: role.danger }} />
);
