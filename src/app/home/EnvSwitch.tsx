import React from 'react';
import { GesturesModal } from '@/components/overlay/GesturesModal';
import { showPicker } from '@/components/picker/showPicker';
import { color, role } from '@/components/theme';
import { config } from '@/core/config/config';
import type { Environment } from '@/core/config/settings';

const environments: { label: string; value: Environment }[] = [
  { label: '开发环境', value: 'dev' },
  { label: '测试环境', value: 'test' },
  { label: '预生产环境', value: 'uat' },
  { label: '生产环境', value: 'prod' },
];

/** A floating switch of the environment, for development only. */
export function EnvSwitch({ onPress }: { onPress: (environment: string) => void }): React.ReactNode {
  if (config.environment !== 'dev') return null;
  const choose = (): void =>
    showPicker({ items: environments, value: config.environment, placeholder: '切换环境', onSubmit: ({ value }) => onPress(`[${value}]`) });
  return (
    <GesturesModal
      accessibilityLabel="切换环境"
      style={{ bottom: 80, right: 90 }}
      mainBgColor={role.action}
      iconStyle={{ color: color.white }}
      iconFont={24}
      onPress={choose}
    />
  );
}
