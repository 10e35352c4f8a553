import React from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { Booking } from '@/api/records/administration/rooms';
import { Button } from '@/components/base/Button';
import { Header } from '@/components/base/Header';
import { SafeBottom } from '@/components/base/SafeBottom';
import { Touch } from '@/components/base/Touch';
import { waitFor } from '@/components/overlay/waitFor';
import { color, role } from '@/components/theme';
import { Layer } from '@/core/overlay/Layer';
import { unit } from '@/core/unit';
import { BookingDetail } from './BookingDetail';
import { choose, hasBegun, isOwnBooking, type Run, type Slot, slotsOf, timesOf } from './slots';

interface Props {
  title: string;
  load: () => Promise<Booking[]>;
  /** Set if free slots can be chosen. Today, these are only the ones that have not begun. Without it, the day is only shown. */
  choosing?: { isToday: boolean; onSubmit: (times: [start: string, end: string]) => void };
  /** Cancels a booking, if that is possible. */
  cancel?: (booking: Booking) => Promise<unknown>;
  close: () => void;
}

const grounds = { free: role.surface, chosen: role.action, own: role.chosen, taken: role.line, past: role.page };
type SlotState = keyof typeof grounds;

interface RowProps {
  slot: Slot;
  state: SlotState;
  canPress: boolean;
  /** The slot belongs to the same booking as the one above, or to the same choice. */
  isJoined: boolean;
  onPress: () => void;
}

function SlotRow({ slot: { time, booking }, state, canPress, isJoined, onPress }: RowProps): React.ReactNode {
  const text = booking ? `${booking.operatorStaffName ?? ''} 已预订`.trim() : state === 'chosen' ? '已选择' : '';
  return (
    <View style={styles.row}>
      <Text style={styles.time}>{time}</Text>
      <Touch
        accessibilityRole="button"
        accessibilityLabel={`${time} ${text || (state === 'past' ? '已过时' : '空闲')}`}
        accessibilityState={{ disabled: !canPress, selected: state === 'chosen' }}
        disabled={!canPress}
        onPress={onPress}
        style={[styles.slot, { backgroundColor: grounds[state] }, isJoined && styles.joined]}
      >
        <Text numberOfLines={1} style={[styles.text, state === 'chosen' && styles.chosenText]}>
          {text}
        </Text>
      </Touch>
    </View>
  );
}

/** A meeting room's day in half hours: the bookings, and the free slots. */
export function SlotPicker({ title, load, choosing, cancel, close }: Props): React.ReactNode {
  const scroll = React.useRef<ScrollView>(null);
  const [slots, setSlots] = React.useState<Slot[]>([]);
  const [chosen, setChosen] = React.useState<Run>();
  /** The time when the day was read. */
  const [now, setNow] = React.useState('');

  const read = (): Promise<boolean> =>
    waitFor('数据加载中...', async () => {
      setSlots(slotsOf(await load()));
      setChosen(undefined);
      setNow(unit.formatDate(Date.now(), 'HH:mm'));
    });
  // The picker closes if the bookings cannot be read: the whole day would look free.
  React.useEffect(() => void read().then((isRead) => isRead || close()), []); // oxlint-disable-line react/exhaustive-deps -- once.

  const showDetail = (booking: Booking): void => {
    const giveBack = async (): Promise<void> => {
      if (await cancel?.(booking)) detail.close();
      await read();
    };
    const detail = Layer.show(() => <BookingDetail booking={booking} onCancel={() => void giveBack()} close={() => detail.close()} />);
  };

  const press = ({ booking }: Slot, place: number): void => {
    if (booking && !choosing) showDetail(booking);
    else if (booking) unit.Toast.show('该时间段已预定，请选择其他时间');
    else {
      try {
        setChosen(choose(slots, chosen, place));
      } catch (refusal) {
        unit.Toast.show(refusal);
      }
    }
  };

  const isChosen = (place: number): boolean => Boolean(chosen && chosen[0] <= place && place <= chosen[1]);
  const stateOf = ({ booking }: Slot, place: number): SlotState => {
    if (booking) return isOwnBooking(booking) ? 'own' : 'taken';
    if (isChosen(place)) return 'chosen';
    return choosing?.isToday && hasBegun(place, now) ? 'past' : 'free';
  };
  /** Whether a slot can be pressed. The user's own booking can, to see its details. */
  const canPress = ({ booking }: Slot, place: number): boolean => {
    if (!choosing) return isOwnBooking(booking);
    return (!booking || isOwnBooking(booking)) && !(choosing.isToday && hasBegun(place, now));
  };
  const isJoined = ({ booking }: Slot, place: number): boolean =>
    booking ? slots[place - 1]?.booking === booking : isChosen(place) && isChosen(place - 1);

  return (
    <View style={styles.page}>
      <Header title={title} onBack={close} />
      <ScrollView
        keyboardShouldPersistTaps="handled"
        ref={scroll}
        style={styles.scroll}
        // The day is shown from 8:00 on.
        onContentSizeChange={() => scroll.current?.scrollTo({ y: 16 * rowHeight, animated: false })}
      >
        {slots.map((slot, place) => (
          <SlotRow
            key={slot.time}
            slot={slot}
            state={stateOf(slot, place)}
            canPress={canPress(slot, place)}
            isJoined={isJoined(slot, place)}
            onPress={() => press(slot, place)}
          />
        ))}
        {slots.length > 0 && <Text style={styles.time}>24:00</Text>}
        {!choosing && <SafeBottom />}
      </ScrollView>
      {choosing && (
        <View style={styles.bar}>
          <View style={styles.buttons}>
            <Text style={styles.sum}>{chosen ? timesOf(chosen).join('~') : '请选择时间段'}</Text>
            <Button title="取消" type="white" onPress={close} />
            <Button title="提交" disabled={!chosen} onPress={() => chosen && choosing.onSubmit(timesOf(chosen))} />
          </View>
          <SafeBottom />
        </View>
      )}
    </View>
  );
}

const rowHeight = 44;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  scroll: { flex: 1 },
  row: { flexDirection: 'row', height: rowHeight },
  time: { width: 60, paddingLeft: 12, fontSize: 14, color: role.quiet },
  slot: { flex: 1, marginRight: 12, paddingHorizontal: 12, borderTopWidth: StyleSheet.hairlineWidth, borderColor: role.line },
  joined: { borderTopWidth: 0 },
  text: { fontSize: 14, color: role.ink },
  chosenText: { color: color.white },
  bar: { paddingHorizontal: 12, paddingVertical: 10, backgroundColor: role.surface },
  buttons: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  sum: { flex: 1, fontSize: 16, fontWeight: '600', color: role.ink },
});
