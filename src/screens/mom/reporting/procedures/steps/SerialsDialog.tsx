import React from 'react';
import { FlatList, StyleSheet, Text } from 'react-native';
import { Tick } from '@/components/base/Tick';
import { Touch } from '@/components/base/Touch';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import { InputDialogWrapper } from '@/components/form/InputDialogWrapper';
import { PhaseView } from '@/components/list/PhaseView';
import { color, role } from '@/components/theme';
import { Layer } from '@/core/overlay/Layer';
import { unit } from '@/core/unit';
import { ScanPageDialog } from '@/screens/mom/kit/ScanPageDialog';
import { chosenSerials, isNumber, offerSerials, type Serial, withPressed, withTyped } from '../serials';

interface Props {
  title: string;
  load: () => Promise<string[]>;
  chosen: string[];
  onSubmit: (chosen: string[]) => void;
  close: () => void;
}

/** Asks for several serial numbers. Numbers that the server doesn't know yet can be typed. */
export function SerialsDialog({ title, load, chosen, onSubmit, close }: Props): React.ReactNode {
  const [serials, setSerials] = React.useState<Serial[]>();
  const [fault, setFault] = React.useState<string>();
  React.useEffect(() => {
    load().then((numbers) => setSerials(offerSerials(numbers, chosen)), setFault);
    // oxlint-disable-next-line react/exhaustive-deps -- only once: after that, this dialog holds the ticks.
  }, []);
  const add = (): void => {
    const enter = (text: string): void => {
      try {
        setSerials(withTyped(serials ?? [], text));
        sheet.close();
      } catch (reason) {
        unit.Toast.show(reason);
      }
    };
    const sheet = Layer.show(
      () => (
        <InputDialogWrapper
          placeholder="请填写"
          btnText="添加"
          btnBgColor={color.main}
          maxLen={20}
          onSubmit={enter}
          onClose={() => sheet.close()}
        />
      ),
      { single: true },
    );
  };
  const renderItem = ({ item }: { item: Serial }): React.ReactElement => (
    <Touch
      accessibilityRole="checkbox"
      aria-checked={item.isChosen}
      accessibilityLabel={item.value}
      onPress={() => setSerials((all) => withPressed(all ?? [], item.value))}
      style={[styles.row, item.isChosen && isNumber(item) && styles.chosen]}
    >
      <Text style={styles.text}>{item.value}</Text>
      <Tick isChosen={item.isChosen} />
    </Touch>
  );
  const buttons = [
    { title: '取消', type: 'white', goesBack: true },
    { title: '确定', onPress: () => onSubmit(chosenSerials(serials ?? [])) },
  ] as const;
  return (
    <ScanPageDialog
      title={title}
      holds={() => serials !== undefined && !unit.isEqual(chosenSerials(serials), chosen)}
      isPaged
      iconList={['add']}
      onPress={add}
      close={close}
      BottomComponent={() => <KtDetailButton list={[...buttons]} />}
    >
      <FlatList
        keyboardShouldPersistTaps="handled"
        data={serials}
        keyExtractor={({ value }) => value}
        renderItem={renderItem}
        ListEmptyComponent={<PhaseView phase={fault ? 'error' : serials ? 'after' : 'before'} reason={fault} />}
      />
    </ScanPageDialog>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 16,
    backgroundColor: role.surface,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  chosen: { backgroundColor: role.chosen },
  text: { flex: 1, paddingVertical: 10, fontSize: 16, color: role.ink },
});
