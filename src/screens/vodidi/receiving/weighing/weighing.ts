import { call } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { Weighing, WeighStage, WeighType } from '@/api/weighing';
import { choices, select } from '@/components/form/lookup';
import { switchPoints, withRel } from '@/components/page/permissions';
import { dialog } from '@/documents/ask';
import { type Kind, tab } from '@/documents/kind';
import { type Operation, operation, type Page } from '@/documents/operation';
import { DeliveryDialog } from './DeliveryDialog';
import { deliveryBody, DeliveryForm } from './deliveryForm';
import { WeighBody, WeighCard } from './WeighCard';
import { WeighbridgeListener } from './weighbridge';
import { WeightDialog } from './WeightDialog';
import { grossFault, weighingFault } from './weights';

/** Vehicles on the weighbridge: weighed loaded, then empty. */
function weighing(title: string, type: WeighType): Kind<Weighing> {
  const shared = { needed: 'listed', type: 'white' } as const;

  const enter = async (name: '新增' | '修改', { read }: Page, load?: Weighing) => {
    const form = new DeliveryForm(type, read);
    return dialog(DeliveryDialog, { title: name, form, values: await form.start(load) });
  };

  const add = operation({
    ...shared,
    point: '新增',
    ask: (_nothing: undefined, page) => enter('新增', page),
    send: (_nothing, values) => call(vodidiStorage.weightAdd, deliveryBody(type, values)),
  });

  const edit = operation({
    ...shared,
    point: '修改',
    ask: (load: Weighing, page) => enter('修改', page, load),
    send: ({ id }, values) => call(vodidiStorage.weightUpdate, { ...deliveryBody(type, values), id }),
    stays: true,
  });

  const weighLoaded = operation({
    ...shared,
    point: switchPoints,
    title: '过磅',
    ask: (load: Weighing, { permissions }) =>
      dialog(WeightDialog, { title: '过磅', weighing: load, isFirst: true, rel: permissions.perSearchRel }),
    send: ({ id }, { grossWeight }) => {
      const fault = grossFault({ grossWeight });
      if (fault) throw fault;
      return call(vodidiStorage.weighed, { id, status: 'WAIT_WEIGHT', type, grossWeight });
    },
  });

  const weighEmpty = (name: '过磅' | '修改') =>
    operation({
      ...shared,
      point: switchPoints,
      title: name,
      ask: (load: Weighing, { permissions }) => dialog(WeightDialog, { title: name, weighing: load, rel: permissions.perSearchRel }),
      send: ({ id }, weights) => {
        const fault = weighingFault(weights);
        if (fault) throw fault;
        return call(vodidiStorage.weighed, { id, status: 'WEIGHING', type, ...weights });
      },
      stays: true,
    });

  const confirm = operation({
    ...shared,
    point: switchPoints,
    title: '确认',
    ask: '您确认已经过磅了吗？',
    send: ({ id, productInfoDTO }: Weighing) =>
      call(vodidiStorage.weightConfirm, { id, type, sourceId: productInfoDTO?.sourceId, planId: productInfoDTO?.planId }),
  });

  const isWeighed = ({ tare, netWeight }: Weighing): boolean => Boolean(tare || netWeight);

  const stage = (name: string, status: WeighStage, operations?: Operation<Weighing>[]) =>
    tab({
      title: name,
      value: status,
      list: call(vodidiStorage.weightList, { type, status }),
      detail: ({ id }) => call(vodidiStorage.weightDetail, { id, type }),
      search: ({ permissions }) => {
        const query = () => withRel({ status, type }, permissions.perSearchRel);
        return [select('车牌号', 'carNo', 'carNo', choices(vodidiStorage.getCarNoPut, String, String, query))];
      },
      Card: WeighCard,
      Body: WeighBody,
      operations,
    });

  return {
    title,
    add,
    Companion: WeighbridgeListener,
    tabs: [
      stage('待过磅', 'WAIT_WEIGHT', [edit, weighLoaded]),
      stage('过磅中', 'WEIGHING', [{ ...weighEmpty('修改'), allows: isWeighed }, weighEmpty('过磅'), { ...confirm, allows: isWeighed }]),
      stage('已过磅', 'WEIGHED'),
    ],
  };
}

export const inboundWeighing = weighing('入库过磅', 'INPUT');
