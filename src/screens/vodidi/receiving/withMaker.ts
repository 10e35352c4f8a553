import { accountHelpers } from '@/api/accountHelpers';
import type { StockInPlan } from './stockInRecords';
import type { Call } from './stockInTabs';

/** Loads one record with who made it. It is shown without the name rather than not at all. */
export const withMaker =
  (load: Call): Call =>
  async (params) => {
    const record = (await load(params)) as StockInPlan;
    const [named] = await accountHelpers.account.getUserInfoList([record]).catch(() => [record]);
    return named;
  };
