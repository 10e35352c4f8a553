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
import { send } from '@/documents/run';
import { checkReport, isPassed, offered, withFinding } from '../preCheck';
import type { ProcedureReport } from '../ProcedureReport';

interface ItemProps {
  item: CheckItem;
  onFind: (finding: string) => void;
}

/** Which of the two answers an item has by now. */
const found = ({ inspectState }: CheckItem): number => ['NORMAL', 'ABNORMAL'].indexOf(inspectState ?? '');

function Item({ item, onFind }: ItemProps): React.ReactNode {
  const { inspectProject, inspectType, inspectResult, stepName } = item;
  const name = inspectProject || '-';
  return (
    <View style={styles.item}>
      <Text style={styles.name}>
        {name}
        {Boolean(stepName) && <Text style={styles.step}>{`\n${stepName}`}</Text>}
      </Text>
      {inspectType === 'value' ? (
        <LineInput accessibilityLabel={name} placeholder="请输入" value={inspectResult ?? ''} onEnter={onFind} style={styles.value} />
      ) : (
        offered[inspectType ?? 'NorMal'].map((answer, place) => (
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

interface Props {
  items: CheckItem[];
  onPassed: (items: CheckItem[]) => void;
  close: () => void;
}

function CheckDialog({ items: asked, onPassed, close }: Props): React.ReactNode {
  const [items, setItems] = React.useState(asked);
  const find = (item: CheckItem, finding: string): void =>
    setItems((all) => all.map((other) => (other.id === item.id ? withFinding(other, finding) : other)));
  const confirm = (): void => {
    if (isPassed(items)) onPassed(items);
    else unit.Toast.show('检查项目全部正常才可以进行确定');
  };
  const buttons = [
    { title: '取消', type: 'white', onPress: close },
    { title: '确定', onPress: confirm },
  ] as const;
  return (
    <KtDialog opened title="生产前检查" close={close} BottomComponent={<KtDetailButton list={[...buttons]} />}>
      <Text accessibilityRole="header" style={styles.head}>
        检查项目
      </Text>
      {items.map((item) => (
        <Item key={item.id} item={item} onFind={(finding) => find(item, finding)} />
      ))}
    </KtDialog>
  );
}

/** A report that begins once everything was found to be normal. The findings are sent beside it: nobody waits for that. */
export const onceChecked =
  <Answer,>({ row, page }: ProcedureReport, items: CheckItem[], question: Question<Answer>, onChecked?: () => void): Question<Answer> =>
  (asked) => (
    <Leading
      {...asked}
      first={(goOn) => (
        <CheckDialog
          items={items}
          close={asked.close}
          onPassed={(findings) => {
            send(checkReport(row, findings), page.permissions.perAddRel).then(() => unit.Toast.show('操作成功'), unit.Toast.show);
            onChecked?.();
            goOn(question);
          }}
        />
      )}
    />
  );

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
