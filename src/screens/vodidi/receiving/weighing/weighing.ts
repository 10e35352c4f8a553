import { call } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { Weighing, WeighStage, WeighType } from '@/api/records/receiving/weighing';
import { choices, select } from '@/components/form/lookup';
import { switchPoints } from '@/components/page/permissions';
import { dialog } from '@/documents/ask';
import { type Kind, tab } from '@/documents/kind';
import { type Operation, operation, type Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { DeliveryDialog } from './DeliveryDialog';
import { deliveryBody, DeliveryForm } from './deliveryForm';
import { loadFacts, WeighBody, WeighCard } from './WeighCard';
import { WeighbridgeListener } from './weighbridge';
import { WeightDialog } from './WeightDialog';
import { firstFault, weighingFault } from './weights';

/** Vehicles on the weighbridge. Those that bring goods are weighed loaded, then empty; those that fetch some the other way round. */
function weighing(title: string, type: WeighType): Kind<Weighing> {
  const shared = { needed: 'never', type: 'white' } as const;

  const enter = async (name: '新增' | '修改', { read }: Page, load?: Weighing) => {
    const form = new DeliveryForm(type, read);
    return dialog(DeliveryDialog, { title: name, form, values: await form.start(load) });
  };

  const add = adding({
    ...shared,
    ask: (page) => enter('新增', page),
    send: (values) => call(vodidiStorage.weightAdd, deliveryBody(type, values)),
  });

  const edit = editing({
    ...shared,
    ask: (load: Weighing, page) => enter('修改', page, load),
    send: ({ id }, values) => call(vodidiStorage.weightUpdate, { ...deliveryBody(type, values), id }),
  });

  const weighFirst = operation({
    ...shared,
    point: switchPoints,
    title: '过磅',
    ask: (load: Weighing, { permissions }) => {
      refuseUninspected(load);
      return dialog(WeightDialog, { title: '过磅', weighing: load, type, isFirst: true, rel: permissions.perSearchRel });
    },
    send: ({ id }, { grossWeight, tare }) => {
      const weights = type === 'INPUT' ? { grossWeight } : { tare };
      const fault = firstFault(grossWeight ?? tare);
      if (fault) throw fault;
      return call(vodidiStorage.weighed, { id, status: 'WAIT_WEIGHT', type, ...weights });
    },
  });

  const weighAgain = (name: '过磅' | '修改') =>
    operation({
      ...shared,
      point: switchPoints,
      title: name,
      ask: (load: Weighing, { permissions }) => {
        if (name === '过磅') refuseUninspected(load);
        return dialog(WeightDialog, { title: name, weighing: load, type, rel: permissions.perSearchRel });
      },
      send: ({ id }, weights) => {
        const fault = weighingFault(weights);
        if (fault) throw fault;
        return call(vodidiStorage.weighed, { id, status: 'WEIGHING', type, ...weights });
      },
      overwrites: true,
      stays: true,
    });

  const confirm = operation({
    ...shared,
    point: switchPoints,
    title: '确认',
    ask: '您确认已经过磅了吗？',
    send: ({ id, productInfoDTO, inspectionItemId, inspectionId }: Weighing) =>
      call(vodidiStorage.weightConfirm, {
        id,
        type,
        sourceId: productInfoDTO?.sourceId,
        planId: productInfoDTO?.planId,
        ...(type === 'OUT' && { inspectionItemId, inspectionId }),
      }),
  });

  const isWeighed = ({ grossWeight, tare, netWeight }: Weighing): boolean => Boolean((type === 'INPUT' ? tare : grossWeight) || netWeight);

  /** Goods that leave may have to be inspected before they are weighed. */
  const refuseUninspected = ({ inspectionId, inspectionItemId }: Weighing): void => {
    if (type === 'OUT' && Boolean(inspectionId) !== Boolean(inspectionItemId)) throw '请确认该商品是否已完成检验！';
  };

  const stage = (name: string, status: WeighStage, operations?: Operation<Weighing>[]) =>
    tab({
      title: name,
      value: status,
      list: call(vodidiStorage.weightList, { type, status }),
      detail: ({ id }) => call(vodidiStorage.weightDetail, { id, type }),
      search: () => {
        const query = () => ({ status, type });
        return [select('车牌号', 'carNo', 'carNo', choices(vodidiStorage.getCarNoPut, String, String, query))];
      },
      facts: loadFacts,
      Card: WeighCard,
      Body: WeighBody,
      operations,
    });

  return {
    title,
    add,
    Companion: WeighbridgeListener,
    tabs: [
      stage('待过磅', 'WAIT_WEIGHT', [edit, weighFirst]),
      stage('过磅中', 'WEIGHING', [{ ...weighAgain('修改'), allows: isWeighed }, weighAgain('过磅'), { ...confirm, allows: isWeighed }]),
      stage('已过磅', 'WEIGHED'),
    ],
  };
}

export const inboundWeighing = weighing('入库过磅', 'INPUT');
export const outboundWeighing = weighing('出库过磅', 'OUT');
