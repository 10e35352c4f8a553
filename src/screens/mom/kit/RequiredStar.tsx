import React from 'react';
import { Icon } from '@/components/base/Icon';
import { role } from '@/components/theme';

/** Marks what is required or urgent. It looks the same wherever it stands. */
export const RequiredStar = (): React.ReactNode => <Icon name="star" style={{ fontSize: 11, color: role.danger }} />;
