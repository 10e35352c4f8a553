import { isYes } from '@/core/flags';
import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { call } from '@/api/endpoint';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import type { GroupedBy, Visit, VisitGroup } from '@/api/records/crm/visits';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import type { RouteParams } from '@/components/page/pageProps';
import { CalendarPicker } from '@/components/picker/CalendarPicker';
import { role } from '@/components/theme';
import { Layer } from '@/core/overlay/Layer';
import { unit } from '@/core/unit';
import { type HeadProps, type Kind, noDetail, tab } from '@/documents/kind';
import { type Operation, type Page } from '@/documents/operation';
import { writeRecord } from './recording';
import { addressFact, visitor, withStaff } from './visits';

/** The field for the period of the visits. */
function RangeHead({ narrowed, onNarrow }: HeadProps): React.ReactNode {
  const days = [narrowed.startTime, narrowed.endTime].flatMap((time) => (time ? String(time).slice(0, 10) : []));
  const choose = (): void => {
    const narrow = ([first, last]: string[]): void => {
      layer.close();
      if (first && last) onNarrow({ startTime: `${first} 00:00:00`, endTime: `${last} 23:59:59` });
      else if (days.length) onNarrow({});
    };
    const layer = Layer.show(() => <CalendarPicker value={days} onPress={narrow} onClose={() => narrow([])} />);
  };
  return (
    <Touch accessibilityRole="button" accessibilityLabel="选择起始时间" onPress={choose} style={styles.bar}>
      <Icon name="search" style={styles.icon} />
      <Text style={[styles.text, days.length > 0 && styles.chosen]}>{days.join(' 至 ') || '请选择起始时间'}</Text>
    </Touch>
  );
}

/** Opens a record of a visit. From there, the user returns to the list of all visits. */
const reading = (title: string): Operation<Visit> => ({
  point: '查询',
  needed: 'never',
  title,
  type: 'white',
  opens: (visit, { routeParams: { authorityId, pointList } }) => [
    'CrmBusinessTripTaskApplyVisitDetail',
    { ...visit, tabValue: 'FINISH', name: title, path: 'CrmBusinessTripTaskApplyVisit', authorityId, pointList },
  ],
});

export const signRecord = '签到记录';

type Opened = RouteParams & VisitGroup & { responsibleType?: GroupedBy };

/** Visits only have their customer's name. If the list was opened for one customer, the id is taken from there. */
const theirCustomer = ({ responsibleType, customerId }: Opened): Pick<Visit, 'customerId'> =>
  responsibleType === 'CUSTOMER' ? { customerId } : {};

/** The finished visits of one customer, or of one colleague. */
export const finishedVisits: Kind = {
  title: '已完成拜访',
  tabs: [
    tab({
      title: '已完成',
      value: 'FINISH',
      list: ({ routeParams }: Page) => {
        const { responsibleType, customerId, staffId, _sourceType }: Opened = routeParams;
        const method = _sourceType === 'home' ? crmCustomerVisit.getVisitResultById : crmCustomerVisit.getVisitTaskCloseById;
        return call(method, responsibleType === 'CUSTOMER' ? { customerId } : { staffId });
      },
      complete: (visits: Visit[], { routeParams }) => withStaff(visits.map((visit) => ({ ...theirCustomer(routeParams), ...visit }))),
      Head: RangeHead,
      keptByPull: [],
      total: (count) => `共有${count}条业务信息`,
      detail: noDetail,
      owner: (visit: Visit) => visitor(visit, unit.formatDate(visit.time, 'YYYY.MM.DD')),
      headFacts: ({ visitNo }) => [['出差单号', visitNo]],
      facts: (visit) => [
        ['客户名称', visit.customerName],
        ['受访人姓名', visit.intervieweeList?.join(' ')],
        addressFact(visit),
        ['拜访目的', visit.purpose],
      ],
      operations: [reading(signRecord), { ...reading('查看拜访记录'), isFor: ({ isVisitResult }) => isYes(isVisitResult) }, writeRecord],
    }),
  ],
};

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 48, paddingHorizontal: 12, backgroundColor: role.surface },
  icon: { fontSize: 18, color: role.action },
  text: { fontSize: 14, color: role.quiet },
  chosen: { color: role.ink },
});
