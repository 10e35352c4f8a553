import React from 'react';
import { GesturesModal } from '@/components/overlay/GesturesModal';
import { showPicker } from '@/components/picker/showPicker';
import { color, role } from '@/components/theme';
import { App } from '@/core/App';
import { config } from '@/core/config/config';
import type { Environment } from '@/core/config/settings';

const environments: { label: string; value: Environment }[] = [
  { label: '开发环境', value: 'dev' },
  { label: '测试环境', value: 'test' },
  { label: '预生产环境', value: 'uat' },
  { label: '生产环境', value: 'prod' },
];

const listen = (changed: () => void): (() => void) => App.navigator?.addListener('state', changed) ?? (() => undefined);

function isAtStart(): boolean {
  const [first, ...others] = App.navigator?.getRootState()?.routes ?? [];
  // Only the login and the homes: from the console, developers open other screens alone, too.
  const starts = ['Login', 'VodidiMainTab', 'VodidiCommercialMainTab', ...config.domainList.map(({ path }) => path)];
  return !others.length && (!first || starts.includes(first.name));
}

/** A floating button that changes the environment, for development only. It is shown on the login and the homes, not on other screens. */
export function EnvSwitch({ onPress }: { onPress: (environment: Environment) => void }): React.ReactNode {
  const isShown = React.useSyncExternalStore(listen, isAtStart);
  if (!isShown) return null;
  const choose = (): void =>
    showPicker({ items: environments, value: config.environment, placeholder: '切换环境', onSubmit: ({ value }) => onPress(value) });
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
