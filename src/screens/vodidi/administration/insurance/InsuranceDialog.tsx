import React from 'react';
import type { Insurance, InsuredAsset } from '@/api/records/administration/insurance';
import { type Entered, LinesDialog } from '@/components/form/LinesDialog';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { addAsset, assetFields, type AssetForm, insuranceFields, type InsuranceForm, toForm } from './insuranceEntry';

interface Props extends Asked<Entered<InsuranceForm, InsuredAsset>> {
  /** The insurance that is changed. All of its fields can be corrected. */
  insurance?: Insurance;
}

/** Asks for an insurance, and for the assets that it covers. */
export const InsuranceDialog = ({ insurance, onSubmit, close }: Props): React.ReactNode => (
  <LinesDialog<InsuranceForm, InsuredAsset, AssetForm>
    title={insurance ? '修改' : '新增'}
    head={({ lines }) => insuranceFields(!insurance && lines.length > 0)}
    fields={() => assetFields()}
    given={insurance && { head: toForm(insurance), lines: insurance.assetsList ?? [] }}
    add={addAsset}
    repeated="不能重复添加"
    refusal="请先添加资产信息"
    titleOf={(index) => `资产信息${unit.serialNumber(index + 1, { bits: 2 })}`}
    describe={({ assetsInfo, assetsCode }) => [{ label: '资产信息', value: unit.getFormatShowName([assetsInfo, assetsCode]) }]}
    onSubmit={onSubmit}
    close={close}
  />
);
