import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { TaskClass } from '@/api/records/people/tasks';
import { TextButton } from '@/components/base/TextButton';
import { Touch } from '@/components/base/Touch';
import type { ControlProps } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { waitFor } from '@/components/overlay/waitFor';
import { role } from '@/components/theme';
import { Layer } from '@/core/overlay/Layer';
import { unit } from '@/core/unit';
import type { Page } from '@/documents/operation';
import { readClasses, TaskClassEditor } from './TaskClassEditor';

interface Props extends ControlProps<Choice> {
  page: Page;
}

/** The field for the class of a new task. It shows all classes, since there are few, and leads to their editor. */
export function TaskClassField({ page, entry, onAnswer }: Props): React.ReactNode {
  const [classes, setClasses] = React.useState<TaskClass[]>([]);
  const [hasFailed, setFailed] = React.useState(false);
  const { value: chosen } = entry ?? {};

  React.useEffect(() => {
    const fail = (reason: unknown): void => {
      setFailed(true);
      unit.Toast.show(reason);
    };
    readClasses(page).then(setClasses, fail);
  }, [page]);

  const readAgain = (): void =>
    void waitFor('正在加载中...', async () => {
      setClasses(await readClasses(page));
      setFailed(false);
    });

  const edit = (): void => {
    const changed = (left: TaskClass[]): void => {
      setClasses(left);
      if (chosen !== undefined && !left.some(({ classificationId }) => classificationId === chosen)) onAnswer(undefined);
    };
    const layer = Layer.show(() => <TaskClassEditor page={page} first={classes} onChange={changed} onClose={() => layer.close()} />);
  };

  return (
    <View style={styles.classes}>
      {classes.map(({ classificationId: value, classificationName: label }) => {
        const isChosen = value === chosen;
        return (
          <Touch
            key={value}
            accessibilityRole="radio"
            aria-checked={isChosen}
            onPress={() => onAnswer(isChosen ? undefined : { label, value })}
            style={[styles.class, isChosen && styles.chosen]}
          >
            <Text style={[styles.name, isChosen && styles.chosenName]}>{label}</Text>
          </Touch>
        );
      })}
      {hasFailed ? <TextButton title="加载失败，点击重试" onPress={readAgain} /> : <TextButton title="编辑分类" onPress={edit} />}
    </View>
  );
}

const styles = StyleSheet.create({
  classes: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  class: { paddingHorizontal: 12, alignItems: 'center', borderRadius: 6, borderWidth: 1, borderColor: role.edge },
  chosen: { borderColor: role.action, backgroundColor: role.action },
  name: { fontSize: 16, color: role.ink },
  chosenName: { fontWeight: '600', color: role.surface },
});
