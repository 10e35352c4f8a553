import { account } from '@/api/account';
import type { InsurableAsset, Insurance, InsuranceEntry, InsuredAsset } from '@/api/records/administration/insurance';
import type { FeeUnit } from '@/api/records/trade/foreignTrade';
import { vodidiFixedAssets } from '@/api/vodidiFixedAssets';
import { namedChoice, textOf } from '@/components/form/entries';
import type { Chosen, DateRange, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices, type Named } from '@/components/form/lookup';
import { unit } from '@/core/unit';
import { money } from '../kit/money';

/** The terms that are agreed with the insurer. */
export interface InsuranceForm {
  insuranceName?: Choice;
  insuranceType?: Choice;
  unitName?: Chosen<FeeUnit>;
  insuranceTime?: DateRange;
  money?: Choice;
}

export interface AssetForm {
  assetsName?: Chosen<InsurableAsset>;
}

export const periodRow = { type: 'daterange', title: '保险期限', name: 'insuranceTime', required: true, showTime: true } as const;
export const moneyRow = <Name extends string>(name: Name, title = '保险费'): Named<Name> => ({
  type: 'input',
  title,
  name,
  number: money,
  attr: { suffix: '元' },
});

/** The fields for the terms. `isSettled`: they are locked, since the listed assets were entered for them. */
export const insuranceFields = (isSettled: boolean): FormField<InsuranceForm>[] =>
  [
    { type: 'input', title: '保险名称', name: 'insuranceName', required: true, attr: { maxLen: 50 } } as const,
    { type: 'input', title: '保险类别', name: 'insuranceType', attr: { maxLen: 50 } } as const,
    { ...choiceField('保险公司', 'unitName', 'unitName', choices(account.feeUnitListByCost, 'unitName', 'unitId')), required: true },
    periodRow,
    { ...moneyRow('money'), required: true, number: { ...money, fault: '非法金额' } },
  ].map((row) => ({ ...row, disabled: isSettled }) as FormField<InsuranceForm>);

export const assetFields = (): FormField<AssetForm>[] => [
  {
    ...choiceField(
      '资产信息',
      'assetsName',
      'assetsName',
      choices(
        vodidiFixedAssets.assets.findInsuranceEquipment,
        ({ assetsNo, assetsName }) => unit.getFormatShowName([assetsNo, assetsName], ' - '),
        // Some assets have no number.
        ({ assetsNo, assetsName }) => assetsNo || assetsName,
      ),
    ),
    required: true,
  },
];

/** The assets with one more. Nothing changes if the asset is listed already. */
export function addAsset(assets: InsuredAsset[], { assetsName: asset }: AssetForm): InsuredAsset[] {
  if (!asset) return assets;
  const { assetsName, assetsNo, departmentId, departmentName } = asset;
  const isSame = ({ assetsInfo, assetsCode }: InsuredAsset): boolean =>
    assetsNo || assetsCode ? assetsCode === assetsNo : assetsInfo === assetsName;
  if (assets.some(isSame)) return assets;
  return [...assets, { assetsInfo: assetsName, assetsCode: assetsNo, deptId: departmentId, deptName: departmentName }];
}

/** The entered insurance as it is sent. Throws what is wrong. */
export function insuranceOf(entered: InsuranceForm, assetsList: InsuredAsset[], moduleId: number): InsuranceEntry {
  const { insuranceName, insuranceType, unitName, insuranceTime } = entered;
  return {
    insuranceName: textOf(insuranceName),
    insuranceType: textOf(insuranceType),
    insuranceMoney: textOf(entered.money) || undefined,
    insuranceCompanyId: unitName?.value,
    insuranceCompanyName: unitName?.label,
    insuranceStartTime: insuranceTime?.startTime,
    insuranceEndTime: insuranceTime?.endTime,
    assetsList,
    moduleId,
  };
}

export function toForm(insurance: Insurance) {
  const { insuranceName, insuranceType, insuranceCompanyId, insuranceCompanyName, insuranceMoney } = insurance;
  const days = [insurance.insuranceStartTime, insurance.insuranceEndTime].map((time) => unit.formatDate(time));
  return {
    insuranceName,
    insuranceType: insuranceType ?? '',
    money: String(insuranceMoney ?? ''),
    unitName: namedChoice(insuranceCompanyName, insuranceCompanyId),
    insuranceTime: days.every(Boolean) ? days : undefined,
  };
}
