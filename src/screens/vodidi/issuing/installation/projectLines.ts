import type {
  InstallationProject,
  ProjectBatch,
  ProjectEntry,
  ProjectItem,
  ProjectNumber,
} from '@/api/records/issuing/installationProjects';
import type { StockedProduct } from '@/api/records/receiving/collarUse';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { getDistinctProductName } from '@/core/productTexts';
import { isCounted, isQuantity } from '@/vocabulary/quantities';

/** The project for which goods are asked. */
export interface EnteredProject {
  project?: Chosen<ProjectBatch>;
  projectNo?: Chosen<ProjectNumber>;
}

export interface EnteredGoods {
  product?: Chosen<StockedProduct>;
  number?: Choice;
}

/** Goods that are asked for, with the quantity as it was typed. */
export type ProjectLine = Omit<ProjectItem, 'planCount'> & { planCount: string };

/** What the entry dialog hands over. */
export interface Entry extends EnteredProject {
  lines: ProjectLine[];
}

export function quantityFault(text: string, unitType?: string): string | undefined {
  if (isQuantity(text, unitType)) return undefined;
  return isCounted(unitType) ? '允许输入大于零的整数' : '允许输入数字(可保留四位小数)';
}

/** The lines with one more, or the fault that keeps it out. */
export function addLine(lines: ProjectLine[], { product = {}, number }: EnteredGoods): ProjectLine[] {
  const planCount = String(Number(number?.value));
  const { value: sourceProductId, label: productName, ...goods } = product;
  const fault = quantityFault(planCount, goods.unitType);
  if (fault) throw fault;
  if (lines.some((line) => String(line.sourceProductId) === String(sourceProductId))) throw '请勿重复添加';
  return [...lines, { ...goods, productImg: goods.pic1, sourceProductId, productName, planCount }];
}

const joined = (...parts: (string | undefined)[]): string => parts.filter(Boolean).join(' ');

/** A requisition as the dialog holds it. */
export function toEntry(requisition: InstallationProject): Entry {
  const {
    projectName,
    batch: payBatch,
    projectId: projectApplyId,
    projectNo,
    customer: customerName,
    customerId,
    outItemList,
  } = requisition;
  const name = joined(projectName, payBatch);
  return {
    project: { label: name, value: name, projectApplyId, projectName, payBatch },
    projectNo: { label: projectNo ?? '', value: projectNo, customerName, customerId },
    lines: (outItemList ?? []).map((item) => ({
      ...item,
      productName: getDistinctProductName(item),
      planCount: String(item.planCount ?? ''),
    })),
  };
}

export function projectBody({ project = {}, projectNo = {}, lines }: Entry, moduleId: number): ProjectEntry {
  if (!lines.length) throw '请添加物料信息';
  const fault = lines.map(({ planCount, unitType }) => quantityFault(planCount, unitType)).find(Boolean);
  if (fault) throw fault;
  return {
    projectId: project.projectApplyId,
    projectName: project.projectName,
    batch: project.payBatch,
    projectNo: projectNo.value,
    customer: projectNo.customerName,
    customerId: projectNo.customerId,
    outItemList: lines.map(({ planCount, sourceProductId, productName }) => ({
      planCount: Number(planCount),
      sourceProductId,
      productName,
    })),
    moduleId,
  };
}
