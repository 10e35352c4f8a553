import { waitFor } from '@/components/overlay/waitFor';
import type { Choice } from '@/components/picker/choice';
import { askFor, dialog } from '@/documents/ask';
import { allLocations } from '@/stock/placing/warehouseLookups';
import { PlaceDialog } from '../work/PlaceDialog';
import { sentPlace } from '../work/place';
import type { Step } from '../work/scanJob';
import type { OrderedGoods } from './goodsToMove';
import type { TransferWork } from './localTransfer';

/** The step that chooses the place for the goods in the order's other warehouse. */
export const destinationStep: Step<OrderedGoods, TransferWork> = {
  title: '选择仓库',
  chosen: ({ place }) => (place ? sentPlace(place).warehouseName : ''),
  open: async (session) => {
    const { work, page } = session;
    const { warehouseInputId: value, warehouseInputName } = work.document?.transfer ?? {};
    const warehouse: Choice = { label: warehouseInputName ?? '', value };
    const isFound = await waitFor('数据加载中...', async () => {
      warehouse.children = await allLocations({ value }, [], page.permissions.perSearchRel);
    });
    if (!isFound) return;
    const props = { title: '请选择移入仓库', warehouses: [warehouse], place: work.place, unkept: '是否要保存移入仓库信息' };
    await askFor(dialog(PlaceDialog, props), (place) => session.change({ place }));
  },
};
