import type { StaffRecord } from '@/api/records/people/staff';
import type {
  AppliedProduct,
  DecodeNode,
  PoolProject,
  ProductScheme,
  ProjectApplication,
  ProjectApplicationEntry,
  ProjectCompany,
  ProjectProduct,
} from '@/api/records/saleProjects/saleProjects';
import type { ProductClass } from '@/api/records/ordering/trade';
import { namedChoice, knownText, textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { getUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { isQuantity } from '@/vocabulary/quantities';
import { staffLabel } from '@/vocabulary/staff';
import type { ProjectSide } from './sides';

export const schemes: { label: string; value: ProductScheme }[] = [
  { label: '使用现有产品方案', value: 'EXISTING_SCHEME' },
  { label: '修改现有产品方案', value: 'UPDATE_SCHEME' },
  { label: '设计新方案', value: 'DESIGN_NEW_SCHEME' },
];

/** The attributes of a new product, with the names of their rows. */
export const attributes = { stardName: '规格', modelName: '型号', dimension: '尺寸', colorName: '颜色', material: '材质' } as const;
export type Attribute = keyof typeof attributes;
export const attributeRows = Object.keys(attributes) as Attribute[];

/** The values of the application form. */
export interface ApplicationValues extends Partial<Record<Attribute, Choice>> {
  project?: Chosen<PoolProject>;
  department?: Choice;
  projectLeader?: Chosen<StaffRecord>;
  customer?: Chosen<ProjectCompany>;
  projectScheme?: Choice;
  product?: Chosen<ProjectProduct>;
  className?: Chosen<ProductClass>;
  budgetUnitPrice?: Choice;
  orderQuantity?: Choice;
  payBatch?: Choice;
  /** The nodes on the way to the type. `isMatched`: the server has found the type of the product. */
  goodType?: { label?: string; value?: DecodeNode[]; isMatched?: boolean };
}

export const isNewDesign = ({ projectScheme }: ApplicationValues): boolean => projectScheme?.value === 'DESIGN_NEW_SCHEME';

const without = (...names: (keyof ApplicationValues)[]): ApplicationValues => Object.fromEntries(names.map((name) => [name, undefined]));

const noProduct = without('product', 'className', ...attributeRows, 'goodType');

/** Empties the product. Price and quantity were typed for it, and are emptied, too. If there was no product, they hold for the next one. */
const withoutProduct = ({ product, className }: ApplicationValues): ApplicationValues => ({
  ...noProduct,
  ...((product || className) && without('budgetUnitPrice', 'orderQuantity')),
});

/** The rows that a choice fills in or empties. */
export function followUp(changed: keyof ApplicationValues, values: ApplicationValues): ApplicationValues {
  switch (changed) {
    case 'project': {
      const { approveNo, customerId, customerName } = values.project ?? {};
      const customer = approveNo ? { label: customerName ?? '', value: customerId } : undefined;
      return { ...noProduct, ...without('budgetUnitPrice', 'projectScheme', 'orderQuantity'), customer };
    }
    case 'customer':
      return withoutProduct(values);
    case 'projectScheme':
      // Used as it is or changed, the product stays. Only a new design takes its place.
      return (isNewDesign(values) ? values.product : values.className) ? withoutProduct(values) : {};
    default:
      return changed === 'product' || changed === 'className' || changed in attributes ? without('goodType') : {};
  }
}

export const nodeName = ({ attrName, groupName }: DecodeNode): string => attrName || groupName || '';

/** A way to a type of goods, as its row holds it. */
export const goodTypeOf = (nodes: DecodeNode[]): ApplicationValues['goodType'] => ({
  label: nodes.map(nodeName).join(' / '),
  value: nodes.map(({ ruleList: _rules, ...node }) => ({ ...node, label: nodeName(node), value: node.id })),
});

/** The nodes that a record keeps as JSON. Empty if the JSON cannot be read. */
export function readGoodType(productType?: string): DecodeNode[] {
  try {
    const nodes: unknown = JSON.parse(productType || '[]');
    return Array.isArray(nodes) ? (nodes as DecodeNode[]) : [];
  } catch {
    return [];
  }
}

/** The application that is changed, as the form holds it. */
export function applicationValuesOf(application: ProjectApplication): ApplicationValues {
  const { projectName, projectPoolNo, customerId, customerName, managerId, managerName, managerCode, managerNo } = application;
  const { departmentId, departmentName, productId, productName, projectType } = application;
  const staff = { staffName: managerName ?? '', staffNo: managerCode ?? managerNo ?? '' };
  const leader = { ...staff, staffId: String(managerId), departmentId, departmentName: departmentName ?? '' };
  const nodes = readGoodType(application.productType);
  return {
    project: {
      projectName,
      approveNo: projectPoolNo,
      customerId,
      customerName,
      ...namedChoice(unit.getFormatShowName([projectName, projectPoolNo]), projectName),
    },
    department: namedChoice(departmentName, departmentId),
    projectLeader: managerId ? { ...leader, ...namedChoice(staffLabel(staff), managerId) } : undefined,
    customer: namedChoice(customerName, customerId),
    projectScheme: schemes.find(({ value }) => value === projectType),
    ...(projectType === 'DESIGN_NEW_SCHEME'
      ? {
          className: namedChoice(application.className, application.classId),
          stardName: namedChoice(application.stardName, application.stardId),
          modelName: namedChoice(application.modelName, application.modelId),
          dimension: namedChoice(application.dimension, application.dimensionId),
          colorName: namedChoice(application.colorName, application.colorId),
          material: namedChoice(application.material, application.materialId),
        }
      : { product: productId ? { ...application, ...namedChoice(productName, productId) } : undefined }),
    budgetUnitPrice: knownText(application.unitPrice),
    orderQuantity: knownText(application.orderQuantity),
    payBatch: knownText(application.payBatch),
    goodType: nodes.length ? goodTypeOf(nodes) : undefined,
  };
}

const productFacts = [
  ...(['productId', 'productName', 'classId', 'className', 'brandId', 'brandName', 'stardId', 'stardName'] as const),
  ...(['modelId', 'modelName', 'gradeId', 'gradeName', 'colorId', 'colorName'] as const),
];
/** Further fields of products that may be designed for a project. */
const designFacts = ['dimensionId', 'dimension', 'materialId', 'material'] as const;

/** The attributes of a new product. */
function designedProduct({ className, stardName, modelName, dimension, colorName, material }: ApplicationValues): AppliedProduct {
  return {
    classId: className?.value,
    className: className?.label,
    stardId: stardName?.value,
    stardName: stardName?.label,
    modelId: modelName?.value,
    modelName: modelName?.label,
    dimensionId: dimension?.value,
    dimension: dimension?.label,
    colorId: colorName?.value,
    colorName: colorName?.label,
    materialId: material?.value,
    material: material?.label,
  };
}

/** The product as the application names it. Missing fields are sent empty, so that nothing of an earlier product stays. */
function productOf({ isDesigned }: ProjectSide, values: ApplicationValues): AppliedProduct {
  const product: AppliedProduct = isNewDesign(values) ? designedProduct(values) : { ...values.product };
  const facts = [...productFacts, ...(isDesigned ? designFacts : [])];
  return { ...Object.fromEntries(facts.map((fact) => [fact, product[fact] ?? ''])), unitName: getUnitName(product) };
}

/** The fields that only product projects have, such as quantity, batch and type. Throws what is wrong. */
function designOf(values: ApplicationValues): Partial<ProjectApplicationEntry> {
  const { orderQuantity, payBatch, projectScheme, goodType, product } = values;
  const quantity = String(orderQuantity?.value ?? '');
  if (!isQuantity(quantity, product?.unitType ?? 'Quantity_Unit')) throw '数量请输入大于0的数（计件商品为整数，其他最多4位小数）';
  return {
    projectType: projectScheme?.value,
    orderQuantity: quantity,
    // The quantity is checked by this unit type again when the application is changed.
    unitType: product?.unitType,
    payBatch: textOf(payBatch),
    productType: goodType?.value?.length ? JSON.stringify(goodType.value) : '',
  };
}

/** The application as it is sent. Throws what is wrong with it. */
export function applicationEntry(side: ProjectSide, values: ApplicationValues, pageId: number): ProjectApplicationEntry {
  const unitPrice = textOf(values.budgetUnitPrice);
  const { project, department, projectLeader, customer } = values;
  // Some look-ups for staff don't name the department. The people that they offer belong to the chosen one.
  const { staffId, staffName, staffNo, departmentId = department?.value, departmentName = department?.label } = projectLeader ?? {};
  return {
    projectName: project?.projectName,
    managerId: staffId,
    managerName: staffName,
    managerCode: staffNo,
    departmentId,
    departmentName,
    customerId: customer?.value,
    customerName: customer?.label,
    ...productOf(side, values),
    unitPrice,
    ...(side.isDesigned ? designOf(values) : { orderQuantity: 1 }),
    moduleId: pageId,
    ...(project?.approveNo && { projectPoolNo: project.approveNo }),
  };
}
