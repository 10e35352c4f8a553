import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { call, type Call } from '@/api/endpoint';
import type { TaskClass } from '@/api/records/people/tasks';
import { vodidiPersonal } from '@/api/vodidiPersonal';
import { Button } from '@/components/base/Button';
import { DeleteIcon } from '@/components/base/DeleteIcon';
import { Input } from '@/components/base/Input';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import { waitFor } from '@/components/overlay/waitFor';
import { permissionFor } from '@/components/page/granted';
import { Sheet } from '@/components/picker/Sheet';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import type { Page } from '@/documents/operation';
import { type Entered, sendChange } from '@/documents/sendOnce';

const mostClasses = 6;
const longestName = 4;

/** Why no class with this name can be added. `count` is the number of existing classes. */
export function classFault(name: string, count: number): string | undefined {
  if (count >= mostClasses) return '请删除一个之后再进行添加';
  if (!name) return '分类名称不能为空';
  return name.length > longestName ? `分类名称不能超过${longestName}个字` : undefined;
}

export const readClasses = async (page: Page): Promise<TaskClass[]> =>
  (await page.read(call(vodidiPersonal.listTaskClassification, {}))) ?? [];

interface Props {
  page: Page;
  first: TaskClass[];
  onChange: (left: TaskClass[]) => void;
  onClose: () => void;
}

/** Adds and deletes classes of tasks. */
export function TaskClassEditor({ page, first, onChange, onClose }: Props): React.ReactNode {
  const [classes, setClasses] = React.useState(first);
  const [typed, setTyped] = React.useState('');

  const [added] = React.useState<Entered>({});

  const change = async (request: Call, point: '新增' | '删除', entered: Entered = {}): Promise<boolean> => {
    const isDone = await sendChange(entered, request, { permission: permissionFor(page.routeParams, point), done: '操作成功' });
    await waitFor('数据加载中...', async () => {
      const left = await readClasses(page);
      setClasses(left);
      onChange(left);
    });
    return Boolean(isDone);
  };

  const add = async (): Promise<void> => {
    const classificationName = typed.trim();
    const fault = classFault(classificationName, classes.length);
    if (fault) unit.Toast.show(fault);
    else if (await change(call(vodidiPersonal.saveTaskClassification, { classificationName }), '新增', added)) setTyped('');
  };

  const remove = ({ classificationId }: TaskClass): void =>
    ktOperateBtn.delete(() => void change(call(vodidiPersonal.removeTaskClassification, { classificationId }), '删除'));

  return (
    <Sheet title="编辑分类" onClose={onClose}>
      <View style={styles.row}>
        {/* `maxLength` isn't used, since phones count the letters that are typed for a Chinese character. */}
        <Input
          accessibilityLabel="分类名称"
          placeholder={`请填写(${longestName})`}
          value={typed}
          onChangeText={setTyped}
          style={styles.input}
        />
        <Button title="创建" isSmall onPress={() => void add()} />
      </View>
      {classes.map((entry) => (
        <View key={entry.classificationId} style={styles.row}>
          <Text style={styles.name}>{entry.classificationName}</Text>
          <DeleteIcon name={entry.classificationName} onPress={() => remove(entry)} />
        </View>
      ))}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 52,
    paddingLeft: 16,
    paddingRight: 12,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  input: { flex: 1, minHeight: 44 },
  name: { flex: 1, fontSize: 16, color: role.ink },
});
