import { momScan } from '@/api/momScan';
import { call } from '@/api/endpoint';
import type { LoadingRecord } from '@/api/records/mom/stationLoading';
import { unit } from '@/core/unit';
import { dialog } from '@/documents/ask';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { listOf } from '@/documents/screens';
import { adding } from '@/documents/usual';
import { withUnitName } from '@/vocabulary/quantities';
import { startPage, startTab } from '../../kit/startPage';
import { lineSearch, timeNames, timeSearch } from '../../kit/search';
import { StationEntryDialog } from './StationEntryDialog';
import type { Direction } from './stationEntry';

const kindOf = ({ title, scanCodeType, states }: Direction): Kind<LoadingRecord> => ({
  title: `扫码${title}`,
  paging: { pageSize: 10 },
  tabs: [
    startTab(title, '0'),
    tab<LoadingRecord>({
      title: `${title}记录`,
      value: '1',
      detail: noDetail,
      list: call(momScan.selectAlreadyLoading, { scanCodeType }),
      search: () => [...lineSearch(), timeSearch],
      searchNames: timeNames,
      total: (count) => `共有${count}条信息`,
      caption: ({ productName }) => ({ left: productName || '-' }),
      facts: (row) => [
        ['生产线名称', row.prodLineName],
        ['制令单号', row.manufactureSn],
        ['来源单号', row.orderSn],
        ['工位', row.prodLineNodeName],
        ['产量', withUnitName(row.productionQuantity, row.unitName)],
        ['类型', states[row.state ?? '']],
        ['序列号', row.sortNo],
        ['批次', row.batchNo],
        [`${title}人`, row.staffName],
        [`${title}时间`, unit.formatDate(row.operateDate, 'YYYY.MM.DD HH:mm')],
      ],
    }),
  ],
});

/** The screen for loading or unloading: a page for new entries, beside the list of the former ones. */
export const stationLoading = (direction: Direction) =>
  listOf(
    kindOf(direction),
    startPage(
      adding({ needed: 'never', title: direction.title, ask: (page) => dialog(StationEntryDialog, { page, direction }) }),
      direction.icon,
    ),
  );
