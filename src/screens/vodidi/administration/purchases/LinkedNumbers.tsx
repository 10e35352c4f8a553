import React from 'react';
import { StyleSheet, Text } from 'react-native';
import type { NonContractPurchase } from '@/api/records/administration/purchases';
import { Touch } from '@/components/base/Touch';
import { RenderTextTips } from '@/components/extras/RenderTextTips';
import { role } from '@/components/theme';
import { Layer } from '@/core/overlay/Layer';
import { ask, dialog } from '@/documents/ask';
import type { Page } from '@/documents/operation';
import { LinkedDocument } from './LinkedDocument';
import { numbersIn } from './linkedTypes';

interface Props {
  purchase: Pick<NonContractPurchase, 'relationTypeEnum' | 'otherNo'>;
  page: Page;
}

/** To what a purchase is tied. A press shows that; of several documents it first lists them. */
export function LinkedNumbers({ purchase: { relationTypeEnum: type, otherNo }, page }: Props): React.ReactNode {
  const numbers = numbersIn(otherNo);
  const text = [type, numbers[0]].filter(Boolean).join(' ');
  if (!numbers.length) return <Text style={styles.text}>{text || '--'}</Text>;
  const show = (number: string): void => void ask(dialog(LinkedDocument, { type: type ?? '', number, page }), async () => true);
  const link = (label: string, number: string, press = show): React.ReactElement => (
    <Touch accessibilityRole="button" accessibilityLabel={`查看${number}`} onPress={() => press(number)}>
      <Text style={styles.link}>{label}</Text>
    </Touch>
  );
  if (numbers.length === 1) return link(text, numbers[0]!);
  const showAlone = (number: string): void => {
    // The bubble would stay above it.
    Layer.close();
    show(number);
  };
  return RenderTextTips(
    text,
    numbers.map((number) => ({ text: number, render: () => link(number, number, showAlone) })),
    { placement: 'top-end', renderTextComponent: () => <Text style={styles.link}>{`${text} 等${numbers.length}个`}</Text> },
  );
}

const styles = StyleSheet.create({
  text: { fontSize: 14, lineHeight: 20, color: role.ink },
  link: { fontSize: 14, lineHeight: 20, color: role.action },
});
