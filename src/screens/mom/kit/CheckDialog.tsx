import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { CheckItem } from '@/api/records/mom/procedureReports';
import { LineInput } from '@/components/base/LineInput';
import { Tick } from '@/components/base/Tick';
import { Touch } from '@/components/base/Touch';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import { KtDialog } from '@/components/form/KtDialog';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { Leading, type Question } from '@/documents/ask';
import type { Page } from '@/documents/operation';
import { send } from '@/documents/run';
import { answersOf, type CheckedRow, checkReport, isPassed, stateOf, withFinding } from './preCheck';

interface ItemProps {
  item: CheckItem;
  onFind: (finding: string) => void;
}

/** The position of an item's answer: 0 or 1, and -1 without an answer. */
const found = (item: CheckItem): number => ['NORMAL', 'ABNORMAL'].indexOf(stateOf(item) ?? '');

function Item({ item, onFind }: ItemProps): React.ReactNode {
  const { inspectProject, inspectResult, stepName } = item;
  const answers = answersOf(item);
  const name = inspectProject || '-';
  return (
    <View style={styles.item}>
      <Text style={styles.name}>
        {name}
        {Boolean(stepName) && <Text style={styles.step}>{`\n${stepName}`}</Text>}
      </Text>
      {!answers ? (
        <LineInput
          accessibilityLabel={name}
          keyboardType="numeric"
          maxLength={11}
          placeholder="请输入"
          value={inspectResult ?? ''}
          onEnter={onFind}
          style={styles.value}
        />
      ) : (
        answers.map((answer, place) => (
          <Touch
            key={answer}
            accessibilityRole="radio"
            accessibilityLabel={`${name} ${answer}`}
            aria-checked={found(item) === place}
            onPress={() => onFind(answer)}
            style={styles.answer}
          >
            <Tick isChosen={found(item) === place} />
            <Text style={styles.text}>{answer}</Text>
          </Touch>
        ))
      )}
    </View>
  );
}

interface Settings {
  title?: string;
  /** Each answer is saved at once, and values may be missing. */
  savesEach?: boolean;
  /** Hears that everything was found to be normal. */
  onChecked?: () => void;
}

interface Props extends Pick<Settings, 'title' | 'savesEach'> {
  items: CheckItem[];
  onFind: (items: CheckItem[]) => void;
  onPassed: (items: CheckItem[]) => void;
  close: () => void;
}

/** The next dialog has its button in the same place: without this pause, a double press would submit that dialog. */
const secondPress = 300;

const withNormalValues = (items: CheckItem[]): CheckItem[] =>
  items.map((item) => (answersOf(item) ? item : { ...item, inspectState: 'NORMAL' }));

function CheckDialog({ title = '生产前检查', savesEach = false, items: asked, onFind, onPassed, close }: Props): React.ReactNode {
  const completed = savesEach ? withNormalValues : (items: CheckItem[]) => items;
  const [items, setItems] = React.useState(() => completed(asked));
  // A press on an answer also enters the value that was typed before: both changes must count.
  const latest = React.useRef(items);
  /** Items are found by their place: some have no id. */
  const find = (place: number, finding: string): void => {
    latest.current = completed(latest.current.map((item, index) => (index === place ? withFinding(item, finding) : item)));
    setItems(latest.current);
    onFind(latest.current);
  };
  const [isConfirmed, setConfirmed] = React.useState(false);
  React.useEffect(() => {
    if (!isConfirmed) return undefined;
    const timer = setTimeout(() => onPassed(latest.current), secondPress);
    return () => clearTimeout(timer);
  }, [isConfirmed, onPassed]);
  const confirm = (): void => {
    if (isPassed(latest.current)) setConfirmed(true);
    else unit.Toast.show('检查项目全部正常才可以进行确定');
  };
  const buttons = [
    { title: '取消', type: 'white', goesBack: true },
    { title: '确定', disabled: savesEach && !isPassed(items), isSending: isConfirmed, onPress: confirm },
  ] as const;
  return (
    <KtDialog title={title} holds={!savesEach && items !== asked} close={close} BottomComponent={<KtDetailButton list={[...buttons]} />}>
      <Text accessibilityRole="header" style={styles.head}>
        检查项目
      </Text>
      {items.map((item, place) => (
        <Item key={place} item={item} onFind={(finding) => find(place, finding)} />
      ))}
    </KtDialog>
  );
}

/** Asks a question once everything was found to be normal. The findings are sent in the background. */
export function onceChecked<Answer>(
  { row, page }: { row: CheckedRow; page: Page },
  items: CheckItem[],
  question: Question<Answer>,
  { onChecked, ...settings }: Settings = {},
): Question<Answer> {
  let sending: Promise<unknown> = Promise.resolve();
  /** The reports are sent one after the other, so that the latest findings stand. */
  const report = (findings: CheckItem[], submit: boolean): Promise<unknown> => {
    const next = () => send(checkReport(row, findings, submit), page.permissions.perAddRel);
    sending = sending.then(next, next);
    return sending;
  };
  const save = (findings: CheckItem[]): void => {
    if (settings.savesEach) report(findings, false).catch(unit.Toast.show);
  };
  return (asked) => (
    <Leading
      {...asked}
      first={(goOn) => (
        <CheckDialog
          {...settings}
          items={items}
          close={asked.close}
          onFind={save}
          onPassed={(findings) => {
            report(findings, true).then(() => unit.Toast.show('操作成功'), unit.Toast.show);
            onChecked?.();
            goOn(question);
          }}
        />
      )}
    />
  );
}

const styles = StyleSheet.create({
  head: { padding: 12, fontSize: 16, fontWeight: '600', color: role.ink },
  item: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 12,
    backgroundColor: role.surface,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  name: { flex: 1, paddingVertical: 8, fontSize: 16, lineHeight: 22, color: role.ink },
  step: { fontSize: 12, lineHeight: 16, color: role.quiet },
  answer: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 6 },
  text: { fontSize: 16, color: role.ink },
  value: { width: 120, textAlign: 'right' },
});
