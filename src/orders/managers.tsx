import React from 'react';
import { Text } from 'react-native';
import type { ManagedOrder } from '@/api/records/ordering/orders';
import { TextTips } from '@/components/base/TextTips';

/** Who looks after the partner. */
export function managersOf({ staffDTOS, staffName }: ManagedOrder): string[] {
  const names = staffDTOS?.length ? staffDTOS.map((each) => each.staffName ?? each.businessManagerName) : [staffName];
  return names.flatMap((name) => name ?? []);
}

/** The first manager. A press names all. */
export function managersCell(order: ManagedOrder): React.ReactNode {
  const names = managersOf(order);
  if (!names.length) return null;
  const text = `主管：${names[0]}`;
  if (names.length === 1) return text;
  return <TextTips value={text} placement="bottom-end" TipsComponent={() => names.map((name) => <Text key={name}>{name}</Text>)} />;
}
