import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { call, type Change } from '@/api/endpoint';
import type { EquipmentService, ServiceItem, ServiceVersion } from '@/api/records/specialSales/maintenance';
import { vodidiOrder } from '@/api/vodidiOrder';
import { staffField } from '@/components/business/staffFields';
import { KtTable, type TableColumn } from '@/components/card/KtTable';
import type { Chosen } from '@/components/form/formField';
import { switchPoints } from '@/components/page/permissions';
import { role } from '@/components/theme';
import { form } from '@/documents/ask';
import { type Kind, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import { type Operation, operation } from '@/documents/operation';
import { equipmentFacts, People, serviceNamed, versionOf, workersFact } from './serviceFacts';
import { endQuestion, searchFor, startQuestion } from './serviceSearch';

interface Dispatching {
  people?: { value?: Chosen<{ staffId?: string; staffName?: string }>[] };
}

const dispatch = operation({
  needed: 'never',
  point: switchPoints,
  title: '派工',
  stays: true,
  // A colleague may have changed the service, and so its version.
  ofWhole: true,
  ask: () => form<Dispatching>('派工', [staffField('作业人员', 'people', { multiple: true })]),
  send: (service: EquipmentService, { people }) =>
    call(vodidiOrder.maintenanceserviceDispatch, {
      ...versionOf(service),
      employeeList: (people?.value ?? []).map(({ staffId, staffName }) => ({ staffId, employeeName: staffName })),
    }),
});

const moving = (title: string, question: string, method: Change<ServiceVersion>) =>
  operation({
    needed: 'never',
    point: switchPoints,
    title,
    ask: question,
    stays: true,
    send: (service: EquipmentService) => call(method, versionOf(service)),
  });

const equipmentStates = { 待派工: 2, 待作业: 3, 作业中: 4, 已结束: 5, 已失效: -2 } as const;

const handlingOrder: TableColumn<ServiceItem>[] = [
  {
    name: '办理顺序',
    width: 100,
    render: ({ index }) => (
      <View style={styles.circle}>
        <Text style={styles.place}>{index + 1}</Text>
      </View>
    ),
  },
  { name: '项目名称', key: 'project' },
];

const Projects = ({ doc: { itemDtoList } }: { doc: EquipmentService }): React.ReactNode => (
  <KtTable columns={handlingOrder} data={itemDtoList ?? []} />
);

function equipmentIn(title: keyof typeof equipmentStates, operations: Operation<EquipmentService>[] = []) {
  const query = { billType: 1, billStatus: equipmentStates[title] } as const;
  return tab({
    title,
    holds: [String(equipmentStates[title])],
    list: call(vodidiOrder.maintenanceserviceList, query),
    complete: withMakers,
    detail: ({ id, dispatchNo, _sourceType }) =>
      _sourceType === 'workTasks' ? serviceNamed(dispatchNo) : call(vodidiOrder.maintenanceserviceSelectById, { id }),
    search: searchFor(query),
    owner: makerOf,
    facts: equipmentFacts,
    CardExtra: People,
    operations,
    onDetail: { headFacts: (service) => [...equipmentFacts(service), workersFact(service)], facts: () => [], Extra: Projects },
  });
}

const equipmentTabs = [
  equipmentIn('待派工', [dispatch]),
  equipmentIn('待作业', [moving('开始', startQuestion, vodidiOrder.projectserviceStart)]),
  equipmentIn('作业中', [moving('结束', endQuestion, vodidiOrder.projectserviceEnd)]),
  equipmentIn('已结束'),
  equipmentIn('已失效'),
];

/** The service of customers' equipment, from sending people to the end of the work. */
export const equipmentServices: Kind<EquipmentService> = {
  title: '设备运维',
  subject: { value: '1', approvalType: 'SERVICE_ORDER_EQUIPMENT_OPERATION_AND_MAINTENANCE' },
  stateName: 'satus',
  tabs: equipmentTabs,
};

const styles = StyleSheet.create({
  circle: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    borderWidth: 1,
    borderColor: role.action,
  },
  place: { fontSize: 14, lineHeight: 20, color: role.action },
});
