import React from 'react';
import { StyleSheet, Text } from 'react-native';
import type { LineAlarm } from '@/api/records/production/lines';
import { KtTextList } from '@/components/card/KtTextList';
import { PhaseView } from '@/components/list/PhaseView';
import { DetailView } from '@/components/page/DetailView';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { failureText } from '@/core/unit/texts';
import type { Asked } from '@/documents/ask';

interface Props extends Asked<void> {
  load: () => Promise<LineAlarm[] | undefined>;
}

/** The alarms of devices. The list opens at once, and then loads them. */
export function AlarmList({ load, close }: Props): React.ReactNode {
  const [alarms, setAlarms] = React.useState<LineAlarm[]>();
  const [fault, setFault] = React.useState<string>();
  const read = React.useCallback(
    () =>
      load().then(
        (found) => {
          setAlarms(found ?? []);
          setFault(undefined);
        },
        (reason: unknown) => {
          setFault(failureText(reason));
          unit.Toast.show(reason);
        },
      ),
    [load],
  );
  React.useEffect(() => void read(), [read]);
  return (
    <DetailView title="报警信息" onBack={close} onRefresh={read}>
      {alarms ? (
        <>
          <Text style={styles.count}>共有{alarms.length}条报警信息</Text>
          {alarms.map(({ alarmType, alarmMessage, alarmDate }, index) => (
            <KtTextList
              key={index}
              list={[
                { label: '报警类型', value: alarmType },
                { label: '报警信息', value: alarmMessage },
                { label: '报警时间', value: unit.formatDate(alarmDate, 'YYYY.MM.DD') },
              ]}
            />
          ))}
        </>
      ) : (
        <PhaseView phase={fault ? 'error' : 'before'} reason={fault} />
      )}
    </DetailView>
  );
}

const styles = StyleSheet.create({ count: { padding: 12, fontSize: 14, color: role.quiet } });
