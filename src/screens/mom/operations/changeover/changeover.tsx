import React from 'react';
import { call } from '@/api/endpoint';
import { momProduction } from '@/api/momProduction';
import type { Changeover, SwitchProduct, SwitchStation } from '@/api/records/mom/changeovers';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import { OneTick, useTicked } from '@/components/list/oneTick';
import { switchPoints } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { askedAbout, confirmation } from '@/documents/ask';
import { type Kind, noDetail, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { buttonsOf } from '@/documents/run';
import { lineSearch } from '../../kit/search';
import { ChangeoverCard } from './ChangeoverCard';
import { StationCard } from './StationCard';

const ticks = new OneTick<SwitchProduct>();

const change = operation({
  point: switchPoints,
  needed: 'never',
  title: '换型',
  ask: ({ id, productName }: SwitchProduct) => {
    if (!id) throw '请选择可换型的产品';
    // Several stations may offer the same product.
    const { deviceName, prodLineName, groupName } = ticks.row as SwitchStation;
    const station = unit.getFormatShowName([deviceName, prodLineName, groupName]);
    return askedAbout({ document: station, goods: productName }, confirmation('您确认要换型吗'));
  },
  wait: '生产换型中',
  done: '换型成功',
  // A new list may have removed the ticked product without the user noticing.
  allows: ({ id }) => Boolean(id) || ticks.isGone,
  send: ({ id: switchId, initDate }) => call(momProduction.switchProduct, { switchId, initDate }),
});

/** Changes a station over to another product that waits on its line. */
export const changeover: Kind = {
  title: '产品换型',
  // An outdated list must not change a station over.
  paging: { pageSize: 5, dropsRows: true },
  tabs: [
    tab<SwitchStation>({
      title: '可换型',
      value: '0',
      detail: noDetail,
      search: lineSearch,
      list: call(momProduction.differentProductSortList, { switchStatus: 'PRODUCTION' }),
      Card: ({ doc }) => <StationCard station={doc} ticks={ticks} />,
      Footer: ({ page }) => <KtDetailButton list={buttonsOf([change], useTicked(ticks) ?? {}, page)} />,
    }),
    tab<Changeover>({
      title: '已换型',
      value: '1',
      detail: noDetail,
      search: lineSearch,
      list: call(momProduction.alreadySwitchList, {}),
      Card: ({ doc }) => <ChangeoverCard done={doc} />,
    }),
  ],
};
