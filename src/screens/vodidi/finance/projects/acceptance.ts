import type { EquipmentSettlement, ImplementWay, ProjectPart, ProjectSettlement } from '@/api/records/finance/constructionProjects';
import type { Department } from '@/api/records/people/departments';
import type { StaffRecord } from '@/api/records/people/staff';
import { lastLevel, textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { isNumber } from '@/vocabulary/quantities';
import { plain, toRatio } from '../kit/figures';

/** To whom the asset goes that has come of a project, and how it loses its value there. */
interface AssetValues {
  /** What is left of its value in the end, in percent. */
  salvageRate?: Choice;
  /** After so many months. */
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

/** A part of a project with what is paid for it in the end. */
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

/** Throws what is wrong. */
export const equipmentSettlement = (
  values: EquipmentValues,
  way?: ImplementWay | null,
): Omit<EquipmentSettlement, 'projectId' | 'projectType' | 'pageId'> => ({
  ...assetTerms(values),
  ...(way === 'OTHER_WAYS' && { closeAmount: checkedAmount('决算金额', textOf(values.sumCloseAmount)) }),
});

export const toSettle = (part: ProjectPart): SettledPart => ({ ...part, settlementMoney: plain(0) });

/** Nothing is paid to an own department. */
export const isSettled = ({ implementWays }: ProjectPart): boolean => implementWays !== 'INSIDE_WAYS';

/** Only digits and the point of what was typed. */
export const withAmount = (part: SettledPart, text: string): SettledPart => ({ ...part, settlementMoney: text.replace(/[^\d.]/g, '') });

/** Throws what is wrong. */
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
