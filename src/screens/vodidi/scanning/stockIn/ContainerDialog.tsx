import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Container, ContainerItem } from '@/api/records/scanning/scanning';
import { LineInput } from '@/components/base/LineInput';
import { Tick } from '@/components/base/Tick';
import { Touch } from '@/components/base/Touch';
import { KtDialog } from '@/components/form/KtDialog';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { isNumber, shownQuantity } from '@/vocabulary/quantities';
import { isKnown } from '@/core/unit/money';

/** Why this quantity of the collected goods cannot be reported. */
export function reportFault({ quantity, collectQuantity }: ContainerItem, text: string): string | undefined {
  if (!text) return undefined;
  if (!isNumber(text, { decimals: 4, from0: true, wholes: [quantity, collectQuantity] })) return '报产数量输入格式不正确';
  return isKnown(collectQuantity) && Number(text) > Number(collectQuantity) ? `报产数量不能大于${collectQuantity}` : undefined;
}

interface RowProps {
  item: ContainerItem;
  /** The reported quantity, as it was typed. */
  text: string;
  isEdited: boolean;
  onPress: () => void;
  onEnter: (text: string) => void;
  onLeave: () => void;
}

function ItemRow({ item, text, isEdited, onPress, onEnter, onLeave }: RowProps): React.ReactNode {
  const { productName, orderSn, manufactureSn, collectQuantity, unitName } = item;
  const isFaulty = Boolean(reportFault(item, text));
  const collected = shownQuantity(collectQuantity, unitName);
  return (
    <View style={styles.row}>
      <Touch
        accessibilityRole="checkbox"
        accessibilityState={{ checked: isEdited }}
        accessibilityLabel={`选择${productName ?? ''}`}
        onPress={onPress}
        style={styles.goods}
      >
        <Tick isChosen={isEdited} style={styles.tick} />
        <View style={styles.texts}>
          <Text numberOfLines={2} style={styles.name}>
            {productName}
          </Text>
          <Text style={styles.detail}>{orderSn}</Text>
          <Text style={styles.detail}>{manufactureSn}</Text>
        </View>
      </Touch>
      <View style={styles.right}>
        <Text style={styles.name}>{isEdited ? `原有：${collected}` : collected}</Text>
        {isEdited ? (
          <LineInput
            autoFocus
            accessibilityLabel={`${productName ?? ''}报产数量`}
            placeholder="请填写"
            keyboardType="numeric"
            maxLength={12}
            value={text}
            onEnter={onEnter}
            onBlur={onLeave}
            isBoxed
          />
        ) : (
          Boolean(text) && <Text style={[styles.reported, isFaulty && styles.faulty]}>{`报产：${text}${unitName ?? ''}`}</Text>
        )}
      </View>
    </View>
  );
}

interface Props extends Asked<ContainerItem[]> {
  container: Container;
}

/** How much of the goods in a container is reported. */
export function ContainerDialog({ container, onSubmit, close }: Props): React.ReactNode {
  const { containerProductName, collectSn, containerBarcodeItemBoList } = container;
  const items = containerBarcodeItemBoList ?? [];
  const [given] = React.useState(() => items.map(({ quantity }) => String(quantity || '')));
  const [texts, setTexts] = React.useState(given);
  const [edited, edit] = React.useState<number>();
  const enter = (place: number, text: string): void => {
    const fault = reportFault(items[place]!, text.trim());
    if (fault) unit.Toast.show(fault);
    setTexts((all) => all.map((other, index) => (index === place ? text.trim() : other)));
  };
  const submit = (): void => {
    const fault = items.map((item, index) => reportFault(item, texts[index]!)).find(Boolean);
    const reported = items.map((item, index) => ({ ...item, quantity: Number(texts[index]) })).filter(({ quantity }) => quantity > 0);
    if (fault || !reported.length) unit.Toast.show(fault ?? '请至少填写一项报产数量');
    else onSubmit(reported);
  };
  return (
    <KtDialog title="周转箱信息" holds={() => !unit.isEqual(texts, given)} onSubmit={submit} close={close}>
      <View style={styles.head}>
        <Text style={styles.heading}>周转箱名称：</Text>
        <Text style={styles.name}>{containerProductName}</Text>
        <Text style={styles.detail}>{collectSn}</Text>
      </View>
      <Text style={[styles.heading, styles.listHeading]}>货品信息：</Text>
      {items.map((item, place) => (
        <ItemRow
          key={place}
          item={item}
          text={texts[place]!}
          isEdited={place === edited}
          onPress={() => edit(place === edited ? undefined : place)}
          onEnter={(text) => enter(place, text)}
          onLeave={() => edit((now) => (now === place ? undefined : now))}
        />
      ))}
    </KtDialog>
  );
}

const styles = StyleSheet.create({
  head: { paddingHorizontal: 12, paddingVertical: 12, backgroundColor: role.surface },
  heading: { fontSize: 14, lineHeight: 20, color: role.quiet },
  listHeading: { padding: 12 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingRight: 12,
    paddingVertical: 8,
    backgroundColor: role.surface,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  goods: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  tick: { width: 44, paddingLeft: 12 },
  texts: { flex: 1 },
  name: { fontSize: 14, lineHeight: 20, fontWeight: '600', color: role.ink },
  detail: { fontSize: 12, lineHeight: 18, color: role.quiet },
  right: { alignItems: 'flex-end', gap: 4 },
  reported: { fontSize: 14, lineHeight: 20, color: role.action },
  faulty: { color: role.danger },
});
