import React from 'react';
import type { InstallationProject } from '@/api/records/issuing/installationProjects';
import { plateStatusMap } from '@/vocabulary/orders';
import { LogisticsCard } from '@/stock/outbound/LogisticsCard';

/** Who sends goods to a site, who gets them, and in which vehicle. */
export function ProjectDelivery({ doc: { logisticsInfo, plateStatus } }: { doc: InstallationProject }): React.ReactNode {
  const delivery = logisticsInfo ?? {};
  const text = (value?: string): string => value ?? '';
  const party = (end: 'sender' | 'receiver') => ({
    name: text(delivery[`${end}Name`]),
    phone: text(delivery[`${end}Tel`]),
    address: text(delivery[`${end}Address`]),
  });
  const vehicle = {
    logisticsCompanyType: [delivery.logisticsCompanyName, plateStatusMap[text(plateStatus)]].filter(Boolean).join(' '),
    name: text(delivery.driverName),
    phone: text(delivery.driverTel),
    plateNumber: text(delivery.carSn),
  };
  return (
    <LogisticsCard
      title="物流信息"
      list={[
        { itemName: '发', car: party('sender') },
        { itemName: '收', car: party('receiver') },
        { itemName: '车', car: vehicle },
      ]}
    />
  );
}
