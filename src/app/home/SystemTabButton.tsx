import type { BottomTabBarButtonProps } from '@react-navigation/bottom-tabs';
import React from 'react';
import { Touch } from '@/components/base/Touch';
import { homeSystem, switchSystem } from '@/core/switchSystem';

const systems = { vodidi: homeSystem, yavel: () => 7, ai: undefined };

interface Props extends BottomTabBarButtonProps {
  /** The system that the button opens. With "ai" or without a type, the button opens its own tab. */
  type?: keyof typeof systems;
}

/** A tab's button that may lead to another system. Then the tab's own screen is empty. */
export function SystemTabButton({ type = 'ai', onPress, children, style, ...tab }: Props): React.ReactNode {
  const system = systems[type];
  return (
    <Touch role="tab" aria-selected={tab['aria-selected']} style={style} onPress={system ? () => switchSystem(system()) : onPress}>
      {children}
    </Touch>
  );
}

/** Makes the `tabBarButton` of a tab. */
export const systemTabButton = (type: Props['type']) => (props: BottomTabBarButtonProps) => <SystemTabButton {...props} type={type} />;
