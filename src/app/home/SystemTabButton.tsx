import type { BottomTabBarButtonProps } from '@react-navigation/bottom-tabs';
import React from 'react';
import { Touch } from '@/components/base/Touch';
import { homeSystem, switchSystem } from '@/core/switchSystem';

const systems = { vodidi: homeSystem, yavel: () => 7, ai: undefined };

interface Props extends BottomTabBarButtonProps {
  /** Where the button leads: to another system, or to its own tab ("ai", and without a type). */
  type?: keyof typeof systems;
}

/** A tab's button that may stand for the whole tab: it leaves for another system, and the screen behind it draws nothing. */
export function SystemTabButton({ type = 'ai', onPress, children, style, ...tab }: Props): React.ReactNode {
  const system = systems[type];
  return (
    <Touch role="tab" aria-selected={tab['aria-selected']} style={style} onPress={system ? () => switchSystem(system()) : onPress}>
      {children}
    </Touch>
  );
}

/** For the tables of tabs. */
export const systemTabButton = (type: Props['type']) => (props: BottomTabBarButtonProps) => <SystemTabButton {...props} type={type} />;
