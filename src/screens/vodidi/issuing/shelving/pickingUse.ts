import { call } from '@/api/endpoint';
import type { PickingUse, ShelfStatus } from '@/api/records/issuing/shelving';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { FormField } from '@/components/form/formField';
import { periodField } from '@/components/form/periodField';
import { type Kind, tab } from '@/documents/kind';
import { PickingUseBody, PickingUseCard } from './PickingUseCard';

const search: FormField[] = [{ type: 'input', title: '单号', name: 'sourceFromNumber' }, periodField];

const inState = (title: string, shelfStatus: ShelfStatus) =>
  tab({
    title,
    value: shelfStatus,
    list: call(vodidiStorage.listPickingUsePage, { shelfStatus }),
    detail: ({ pickingUseId }: PickingUse) => call(vodidiStorage.selectPickingUseItem, { pickingUseId }),
    search: () => search,
    showsRow: true,
    Card: PickingUseCard,
    Body: PickingUseBody,
  });

/** Goods that are handed out to production groups and departments. */
export const pickingUse: Kind<PickingUse> = {
  title: '领用/料管理',
  detailTitle: '领用/料详情',
  stateName: 'shelfStatus',
  tabs: [inState('待领用/料', 'PendingListing'), inState('已领用/料', 'AlreadyListed')],
};
