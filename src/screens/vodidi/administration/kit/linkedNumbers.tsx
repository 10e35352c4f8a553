import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { call } from '@/api/endpoint';
import type { Linked } from '@/api/records/administration/expenses';
import { vodidiPersonal } from '@/api/vodidiPersonal';
import { TextTips } from '@/components/base/TextTips';
import { Touch } from '@/components/base/Touch';
import { role } from '@/components/theme';
import { Layer } from '@/core/overlay/Layer';
import { user } from '@/core/user';
import type { Fact } from '@/documents/kind';
import type { Opener, Page } from '@/documents/operation';
import { open } from '@/documents/run';

const matterRoute = 'VodidiControlApprovalOther';

export const linkedNumbers = ({ otherNo }: Linked): string[] =>
  (otherNo ?? '')
    .split(',')
    .map((number) => number.trim())
    .filter(Boolean);

/** One line for all of them. */
const countedNumbers = ([first, ...others]: string[]): string | undefined => (others.length ? `${first} 等${others.length + 1}个` : first);

/** Of the documents that can be linked, only other matters can be looked at from here. */
const canOpen = ({ relationTypeEnum }: Linked): boolean => relationTypeEnum === '其他事务单号';

const openMatter: Opener<string> = async (number, { read }) => {
  const authority = user.getPointRelPath(matterRoute);
  if (!authority.authorityId) throw '账号暂无访问权限，请到电脑端授权！';
  const checkedTab = await read(call(vodidiPersonal.getStatusByBusinessNo, { businessNo: number })).catch(() => undefined);
  if (!checkedTab) throw '获取跳转位置失败';
  return [`${matterRoute}Detail`, { checkedTab, dispatchNo: number, ...authority }];
};

interface Props {
  doc: Linked;
  page: Page;
}

interface NumberProps extends Props {
  number: string;
  /** In the row of a detail, whose height it must not change. */
  isInRow?: boolean;
}

function LinkedNumber({ number, doc, page, isInRow = false }: NumberProps): React.ReactNode {
  if (!canOpen(doc)) return <Text style={styles.text}>{number}</Text>;
  const press = (): void => {
    // The bubble would stay above the other screen.
    if (!isInRow) Layer.close();
    void open(openMatter, number, page);
  };
  return (
    <Touch accessibilityRole="link" onPress={press} style={isInRow && styles.inRow}>
      <Text style={[styles.text, styles.link]}>{number}</Text>
    </Touch>
  );
}

/** The first number. The others stand behind it, in a bubble. */
function LinkedNumbers({ doc, page }: Props): React.ReactNode {
  const numbers = linkedNumbers(doc);
  const [first] = numbers;
  if (!first) return <Text style={styles.text}>-</Text>;
  if (numbers.length === 1) return <LinkedNumber isInRow number={first} doc={doc} page={page} />;
  return (
    <TextTips
      ValueComponent={() => <Text style={[styles.text, styles.link]}>{countedNumbers(numbers)}</Text>}
      TipsComponent={() => numbers.map((number) => <LinkedNumber key={number} number={number} doc={doc} page={page} />)}
      style={styles.inRow}
    />
  );
}

/** The business documents to which an application is tied. A card is pressed as a whole, so there they are text. */
export function linkedFact(doc: Linked, page: Page, label = '关联业务单号'): Fact {
  if (page.isDetail) return { label, render: () => <LinkedNumbers doc={doc} page={page} /> };
  return [label, countedNumbers(linkedNumbers(doc))];
}

const styles = StyleSheet.create({
  inRow: { marginVertical: -7 },
  text: { fontSize: 14, lineHeight: 20, color: role.ink },
  link: { color: role.action },
});
