import type { EquipmentSettlement, ImplementWay, ProjectPart, ProjectSettlement } from '@/api/records/finance/constructionProjects';
import type { Department } from '@/api/records/people/departments';
import type { StaffRecord } from '@/api/records/people/staff';
import { lastLevel, textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { isNumber } from '@/vocabulary/quantities';
import { plain, toRatio } from '../kit/figures';

/** The department that gets the asset of a project, and the asset's depreciation. */
interface AssetValues {
  /** The residual value, in percent. */
  salvageRate?: Choice;
  /** The number of months until only the residual value is left. */
  useYear?: Choice;
  department?: Chosen<Department>;
  staffName?: Chosen<StaffRecord>;
}

export interface EquipmentValues extends AssetValues {
  sumCloseAmount?: Choice;
}

export interface BuildingValues extends AssetValues {
  assetsType?: Choice;
  assetName?: Choice;
  unitName?: Choice;
}

/** A part of a project with its final price. */
export interface SettledPart extends ProjectPart {
  settlementMoney: string;
}

function assetTerms({ salvageRate, useYear, department, staffName: person }: AssetValues) {
  const [rate, useTime] = [textOf(salvageRate), textOf(useYear)];
  return {
    useTime,
    residualsRate: toRatio(rate),
    departmentId: department?.value ?? '',
    departmentName: department?.label ?? '',
    departmentType: department?.departmentProperty ?? '',
    staffId: person?.value,
    staffName: person?.staffName,
  };
}

function checkedAmount(name: '决算金额' | '结算金额', text: string): string {
  if (!isNumber(text, { decimals: 2, length: 11 })) throw `${name}为1-11位的数字(最多两位小数)`;
  return plain(text);
}

/** The acceptance of equipment as it is sent. Throws what is wrong. */
export const equipmentSettlement = (
  values: EquipmentValues,
  way?: ImplementWay | null,
): Omit<EquipmentSettlement, 'projectId' | 'projectType' | 'pageId'> => ({
  ...assetTerms(values),
  ...(way === 'OTHER_WAYS' && { closeAmount: checkedAmount('决算金额', textOf(values.sumCloseAmount)) }),
});

export const toSettle = (part: ProjectPart): SettledPart => ({ ...part, settlementMoney: plain(0) });

/** Whether a part has a final price. An own department isn't paid. */
export const isSettled = ({ implementWays }: ProjectPart): boolean => implementWays !== 'INSIDE_WAYS';

/** The part with the typed amount, without any characters but digits and the point. */
export const withAmount = (part: SettledPart, text: string): SettledPart => ({ ...part, settlementMoney: text.replace(/[^\d.]/g, '') });

/** The acceptance of a building or an installation as it is sent. Throws what is wrong. */
export function projectSettlement(
  values: BuildingValues,
  parts: SettledPart[],
): Omit<ProjectSettlement, 'projectId' | 'projectType' | 'pageId'> {
  const { assetsType, assetName, unitName } = values;
  return {
    ...assetTerms(values),
    assetsCategory: lastLevel(assetsType)?.value,
    classId: assetName?.value,
    className: assetName?.label,
    unitId: unitName?.value,
    unitName: unitName?.label,
    implementSettlements: parts.map((part) => ({
      implementId: part.implementId,
      settlementMoney: isSettled(part) ? checkedAmount('结算金额', part.settlementMoney) : part.settlementMoney,
    })),
  };
}
