import { product } from '@/api/product';
import type { ApplicationQuery, DecodeNode, DecodeQuery, ProjectKind, ProjectProduct } from '@/api/records/saleProjects/saleProjects';
import { vodidiSale } from '@/api/vodidiSale';
import type { FieldSettings } from '@/components/form/formField';
import type { Choice, ChoiceLoader } from '@/components/picker/choice';
import { choices } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import { pagedAs, type Params } from '@/api/endpoint';
import { companies } from './choiceFields';
import { type ApplicationValues, type Attribute, attributes, nodeName } from './applicationEntry';
import type { ProjectSide } from './sides';

/** Projects of the pool, with their numbers there. */
export const poolProjects = (side: ProjectSide): ChoiceLoader =>
  choices(side.poolNames, ({ projectName, approveNo }) => unit.getFormatShowName([projectName, approveNo]), 'projectName');

/** The names of applications in one state. A project with several batches is listed once. */
export const appliedNames = (asked: ProjectKind & ApplicationQuery): ChoiceLoader =>
  pagedAs({ pageNames: vodidiSale.getProjectApplyPage.pageNames, asked }, async (params: Params) => {
    const { rows, page, pages, total } = readPage(await vodidiSale.getProjectApplyPage({ ...params, ...asked }));
    const named = unit.objectArrayReduce(rows, 'projectName');
    return {
      itemList: named.map(({ projectName }) => ({ label: projectName ?? '', value: projectName })),
      currentPage: page,
      totalPage: pages,
      totalNum: total,
    };
  });

/** The customers to choose from. A project of the pool has its customer already. */
export const customersFor = ({ project }: ApplicationValues): ChoiceLoader =>
  project?.approveNo
    ? async () => ({ itemList: [{ label: project.customerName ?? '', value: project.customerId }], totalPage: 1 })
    : companies();

/** The products that a project of the pool needs. For any other project, those of its customer. */
export const productsFor = (side: ProjectSide, { project, customer }: ApplicationValues): FieldSettings & { list: ChoiceLoader } => {
  const named = (row: ProjectProduct): string => row.productName ?? '';
  const approveNo = project?.approveNo;
  return approveNo
    ? { list: choices(side.neededProducts, named, 'productId', { approveNo }) }
    : { list: choices(side.products, named, 'productId', { customerId: customer?.value }) };
};

/** The possible values of an attribute in a class of products. */
export async function attributeChoices(attribute: Attribute, classId: DecodeQuery['classId'], rel: PermissionRecord): Promise<Choice[]> {
  const [names, values] = await Promise.all([
    product.getAttributeInfo(withRel({}, rel)),
    product.getClassBasicAttr(withRel({ classId, status: 'Enable' }, rel)),
  ]);
  const named = names?.find(({ name }) => name === attributes[attribute]);
  const found = named && values?.find(({ attrId }) => isSame(attrId, named.value));
  return (found?.attrs ?? []).map(({ attrName, attrValueId }) => ({ label: attrName ?? '', value: attrValueId }));
}

/** The nodes on the way to the type of an existing or a new product. Empty if the server knows no type. */
export async function matchGoodType(query: DecodeQuery, rel: PermissionRecord): Promise<DecodeNode[]> {
  const { decodeGroupAttr } = (await product.matchProductQueryDecodeAttr(withRel({ type: 'TECHNOLOGY', ...query }, rel))) ?? {};
  return decodeGroupAttr ? [decodeGroupAttr, ...(decodeGroupAttr.ruleList ?? [])].filter(Boolean) : [];
}

const toChoice = ({ ruleList, ...node }: DecodeNode): Choice => ({
  ...node,
  label: nodeName(node),
  value: node.id,
  ...(ruleList?.length && { children: ruleList.map(toChoice) }),
});

/** All types of goods. */
export const goodTypes = async (rel: PermissionRecord): Promise<Choice[]> => {
  const query = { approvalStatus: 'Already_Ratify', productType: 'TECHNOLOGY', needDigitFlag: true } as const;
  return ((await product.queryDecodeGroupAttr(withRel(query, rel))) ?? []).map(toChoice);
};
