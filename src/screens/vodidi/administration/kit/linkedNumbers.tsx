import React from 'react';
import { StyleSheet, Text, type ViewStyle } from 'react-native';
import { call } from '@/api/endpoint';
import type { Linked } from '@/api/records/administration/expenses';
import { vodidiPersonal } from '@/api/vodidiPersonal';
import { namedBill } from '@/components/business/linkedBills';
import { TextTips } from '@/components/base/TextTips';
import { Touch } from '@/components/base/Touch';
import { grantedPage } from '@/components/page/granted';
import { role } from '@/components/theme';
import { Layer } from '@/core/overlay/Layer';
import type { Fact } from '@/documents/kind';
import type { Opener, Page } from '@/documents/operation';
import { open } from '@/documents/run';

const matterRoute = 'VodidiControlApprovalOther';

export const linkedNumbers = ({ otherNo }: Linked): string[] =>
  (otherNo ?? '')
    .split(',')
    .map((number) => number.trim())
    .filter(Boolean);

/** The first number, and how many there are, in one line. */
const countedNumbers = ([first, ...others]: string[]): string | undefined => (others.length ? `${first} 等${others.length + 1}个` : first);

const isMatter = ({ relationTypeEnum }: Linked): boolean => namedBill(relationTypeEnum)?.type === 'OTHERNO';

/** Opens a request under 其他事务 by its number. Throws why it cannot be opened. */
export const openMatter: Opener<string> = async (number, { read }) => {
  const authority = await grantedPage(matterRoute);
  const checkedTab = await read(call(vodidiPersonal.getStatusByBusinessNo, { businessNo: number })).catch(() => undefined);
  if (!checkedTab) throw '获取跳转位置失败';
  return [`${matterRoute}Detail`, { checkedTab, dispatchNo: number, ...authority }];
};

interface Props {
  numbers: string[];
  /** The type of the documents, before their numbers. */
  type?: string;
  /** Shows the document with a number. Without it, numbers cannot be pressed. */
  show?: (number: string) => void;
}

/** The first number. A press shows the others in a bubble. */
export function LinkedNumbers({ numbers, type, show }: Props): React.ReactNode {
  const text = [type, countedNumbers(numbers)].filter(Boolean).join(' ');
  const [first] = numbers;
  if (!first) return <Text style={styles.text}>{text || '-'}</Text>;
  const link = (label: string, press?: () => void, style?: ViewStyle): React.ReactElement => {
    if (!press) return <Text style={styles.text}>{label}</Text>;
    return (
      <Touch accessibilityRole="link" onPress={press} style={style}>
        <Text style={[styles.text, styles.link]}>{label}</Text>
      </Touch>
    );
  };
  if (numbers.length === 1) return link(text, show && (() => show(first)), styles.inRow);
  const showAlone = (number: string): void => {
    // The bubble would stay above the opened document.
    Layer.close();
    show?.(number);
  };
  return (
    <TextTips
      ValueComponent={() => <Text style={[styles.text, styles.link]}>{text}</Text>}
      TipsComponent={() =>
        numbers.map((number) => <React.Fragment key={number}>{link(number, show && (() => showAlone(number)))}</React.Fragment>)
      }
      style={styles.inRow}
    />
  );
}

/** The business documents to which an application is linked. On a card they are only text, since the whole card can be pressed. */
export function linkedFact(doc: Linked, page: Page): Fact {
  const label = '关联业务单号';
  const numbers = linkedNumbers(doc);
  const value = countedNumbers(numbers);
  if (!page.isDetail) return [label, value];
  // Documents of other types cannot be opened from here.
  const show = isMatter(doc) ? (number: string) => void open(openMatter, number, page) : undefined;
  // Forms about the application name them by their text.
  return { label, value, render: () => <LinkedNumbers numbers={numbers} show={show} /> };
}

const styles = StyleSheet.create({
  // The row of a detail must not become higher.
  inRow: { marginVertical: -7 },
  text: { fontSize: 14, lineHeight: 20, color: role.ink },
  link: { color: role.action },
});
