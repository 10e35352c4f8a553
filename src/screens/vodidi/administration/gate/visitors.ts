import type { WrittenDate } from '@/core/unit/dates';
import { call } from '@/api/endpoint';
import type { Visitor } from '@/api/records/administration/gate';
import { tarvixSafe } from '@/api/tarvixSafe';
import { periodField } from '@/components/form/periodField';
import { unit } from '@/core/unit';
import type { Fact, Kind, Owner } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { withUnitName } from '@/vocabulary/quantities';
import { recordTabs } from '../../people/kit/staffRecords';
import { inItsState } from './inItsState';

const named = ({ visitorId }: Visitor) => ({ visitorId });
const time = (date?: WrittenDate): string => unit.formatDate(date, 'YYYY-MM-DD HH:mm');

const receive = operation({
  needed: 'never',
  point: '修改',
  title: '接待',
  ask: '您确认访客已到达并接待了吗?',
  send: (visitor: Visitor) => call(tarvixSafe.getVisitorReception, named(visitor)),
});

const seeOff = operation({
  needed: 'never',
  point: '修改',
  title: '离开',
  ask: '您确认访客已离开了吗?',
  send: (visitor: Visitor) => call(tarvixSafe.getVisitorLeft, named(visitor)),
});

const guest = ({ visitorName, visitorCompany, createDate }: Visitor): Owner => ({
  person: { staffName: visitorName || '-', departmentName: visitorCompany, date: time(createDate) },
});

/** Visitors of the staff, as the gate receives them. */
export const visitors: Kind<Visitor> = {
  title: '访客接待',
  tabs: inItsState(
    recordTabs({
      list: tarvixSafe.safeVisitorList,
      id: 'visitorId',
      owner: guest,
      tabs: { 待接待: 'NO_RECEPTION', 已接待: 'HAS_RECEPTION', 已离开: 'ALREADY_LEFT' },
      search: () => () => [{ type: 'input', title: '访客姓名', name: 'visitorName' }, periodField],
      facts: ({ visitorPhone, visitorNum, carSn, reason, staffName, departmentName, ...visit }: Visitor) => [
        ['手机号', visitorPhone],
        ['来访人数', withUnitName(visitorNum, '人')],
        ['车牌号', carSn],
        ['来访事由', reason],
        ['被访人', [departmentName, staffName].filter(Boolean).join(' ')],
        ['预计到达', time(visit.visitDate)],
        ...(visit.receptionDate ? [['接待时间', time(visit.receptionDate)] satisfies Fact] : []),
        ...(visit.leaveDate ? [['离开时间', time(visit.leaveDate)] satisfies Fact] : []),
      ],
    }),
    { NO_RECEPTION: [receive], HAS_RECEPTION: [seeOff] },
  ),
  stateName: 'status',
};
