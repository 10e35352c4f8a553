import type { DispatchRecord, DispatchType } from './kit/dispatchApi';
import type { StockInPlan } from './stockInRecords';

/** Where a document's goods go, and who works on them, by the letters of warehouse and roles. */
export function entranceRows({ inputWarehouseName, dispatchs }: StockInPlan, isExpired: boolean): { label: string; value: string }[] {
  const people = (type: DispatchType): string =>
    ((dispatchs ?? []) as DispatchRecord[])
      .filter(({ dispatchType, staffName }) => dispatchType === type && (staffName || type === 'FORKLIFT' || type === 'LOADER'))
      .map(({ staffName = '', staffNo = '' }) => `${staffName} ${staffNo}`)
      .join(' ');
  const movers = [
    { label: '叉', value: people('FORKLIFT') },
    { label: '装', value: people('LOADER') },
  ];
  return [
    { label: '仓', value: inputWarehouseName ?? '' },
    ...(isExpired ? [] : movers),
    { label: '品', value: people('QUALITY_CONTROL') },
    { label: '保', value: people('STORAGE') },
  ];
}
