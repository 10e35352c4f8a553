import React from 'react';
import type { DispatchType } from '@/api/records/receiving/dispatch';
import type { StockOutDocument } from '@/api/records/issuing/stockOut';
import { Layer } from '@/core/overlay/Layer';
import type { Page } from '@/documents/operation';
import { logisticsCompanyMap, plateStatusMap } from '@/vocabulary/orders';
import { staffLabel } from '@/vocabulary/staff';
import { travelsWithoutVehicle } from '../receiving/commodity/commodityLines';
import { DispatchInfo } from '@/stock/dispatch/DispatchInfo';
import { LogisticsCard } from '@/stock/outbound/LogisticsCard';
import { VehicleTrackModal } from '@/stock/outbound/VehicleTrackModal';

interface Props {
  doc: StockOutDocument;
  page: Page;
}

/** Where the plan's vehicle is. The server has the receiver's latitude and longitude exchanged. */
const showVehicleTrackModal = ({ doc, page }: Props): void => {
  const row = { ...doc, receiverLatitude: doc.receiverLongitude, receiverLongitude: doc.receiverLatitude };
  Layer.show(() => <VehicleTrackModal title="查看地图" row={row} rel={page.permissions.perSearchRel} />);
};

const people = ({ sendStaffList }: StockOutDocument, role: DispatchType): string =>
  (sendStaffList ?? [])
    .filter(({ dispatchType }) => dispatchType === role)
    .map(staffLabel)
    .join(' ');

/** Who moves the goods of a document, in which vehicle, and to whom. */
export function Movement({ doc, page }: Props): React.ReactNode {
  const { logisticsCompanyType: category, plateStatus, receiverName } = doc;
  const text = (value?: string): string => value ?? '';
  const vehicle = {
    logisticsCompanyType: [logisticsCompanyMap[text(category)], !travelsWithoutVehicle(doc) && plateStatusMap[text(plateStatus)]]
      .filter(Boolean)
      .join(' '),
    name: text(doc.driverName),
    phone: text(doc.driverTel),
    plateNumber: text(doc.plateNumber),
    ...(doc.plateNumber && { iconText: '查看地图' }),
  };
  const parties = [
    { itemName: '发', car: { name: text(doc.senderName), phone: text(doc.senderTel), address: text(doc.senderAddress) } },
    { itemName: '收', car: { name: text(receiverName), phone: text(doc.receiverTel), address: text(doc.receiverAddress) } },
  ].filter(({ car }) => car.name || car.address);
  return (
    <>
      {category && (
        <LogisticsCard
          title="物流信息"
          list={[...parties, { itemName: '车', car: vehicle }]}
          onSearch={doc.plateNumber ? () => showVehicleTrackModal({ doc, page }) : undefined}
        />
      )}
      {Boolean(doc.sendStaffList?.length) && (
        <DispatchInfo
          title="其他"
          list={[
            { label: '装', value: people(doc, 'LOADER') },
            { label: '叉', value: people(doc, 'FORKLIFT') },
            { label: '保', value: people(doc, 'STORAGE') },
          ]}
        />
      )}
    </>
  );
}
