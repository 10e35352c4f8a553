import { call } from '@/api/endpoint';
import type { RepairCostState, ToolingRepair } from '@/api/records/equipment/tooling';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { FormField } from '@/components/form/formField';
import { choices, select } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { costFacts, repairFacts } from './repairs';

const search = (status: RepairCostState) => (): FormField[] => {
  const inTab = () => ({ status });
  const types = choices(vodidiStorage.findFrockRepairManagerCostProductType, 'frockAttributeTypeName', 'frockAttributeTypeName', inTab);
  const toolings = choices(vodidiStorage.findFrockRepairManagerCostProductList, 'productName', 'frockProductId', inTab);
  return [
    select('工装类型', 'frockAttributeTypeName', 'frockAttributeTypeName', types),
    {
      ...select('工装名称', 'productName', 'productName', toolings),
      within: { row: 'frockAttributeTypeName', as: 'frockAttributeTypeName' },
    },
    { ...periodField, title: '时间' },
  ];
};

const costsIn = (title: string, status: RepairCostState) =>
  tab<ToolingRepair>({
    title,
    value: status,
    list: call(vodidiStorage.findFrockRepairManagerCostPage, { status }),
    detail: noDetail,
    search: search(status),
    searchNames: { productName: 'frockProductId' },
    facts: (repair) => [['维修单号', repair.billNo], ...repairFacts(repair), ...costFacts(repair)],
  });

/** The costs of finished repairs of tooling. */
export const repairCosts: Kind<ToolingRepair> = { title: '工装维修费', tabs: [costsIn('待付款', 'UnPaid'), costsIn('已付款', 'Paid')] };
