/*
 * Follows customers through the stages of their cooperation and keeps what is recorded on the way:
 * definitions, targets, expectations, chances, interactions and problems. The stage itself lives
 * in the customer's record and is read by `stageOf` on each call; the other records are lists in
 * this module, linked by `crmCompanyId`. The `add` functions put a new record in front and give it
 * an id from one shared counter. The loops between them fill the lists through the same functions
 * when the module loads, and their order matters, as targets refer to definitions that must exist
 * by then.
 */
import type { LifeStage } from '@/api/records/crm/customers';
import type {
  Definition,
  DefinitionQuery,
  ExpectationGroup,
  Interaction,
  LifeCustomer,
  OfferedProduct,
  ProblemCustomer,
  SuccessChance,
  TargetChange,
} from '@/api/records/crm/lifeCycle';
import { crmCustomers, type CrmRecord } from './customers';
import { daysAgo, inDays } from '../dates';
import { findGoods, type Goods, goods } from '../goods';
import { at, idsAfter } from '../record';
import { staff } from '../staff';

/** A record about a customer, with the customer's id in customer relations. */
type Of<Record> = Record & { crmCompanyId: string };

interface Targets {
  /**
   * The id of the definition that the targets are based on.
   */
  customerAnalysisDetailId?: string;
  purchaseIntention: string;
  estimatedOrderTime: string;
  targetProductList: OfferedProduct[];
}

/**
 * One counter serves all lists here, so a definition, a chance and a problem don't share an id.
 */
const nextId = idsAfter(9100);

/** The data of a product that is offered to customers. */
export const offeredGoods = ({
  productId,
  productCode,
  productName,
  classId,
  className,
  brandName,
  baseUnitName,
}: Goods): OfferedProduct => ({
  productId,
  productCode,
  productName,
  classId,
  className,
  brandName,
  unitId: `u${baseUnitName}`,
  unitName: baseUnitName,
});

/** A product by its id, with the data that clients don't send. */
export const namedGoods = (productId: unknown): OfferedProduct => offeredGoods(findGoods(productId) ?? goods[0]!);

/** The stage of a customer. New ones begin as seed customers. */
export const stageOf = ({ customerLifeStatus = 'SEED_CUSTOMER' }: CrmRecord): LifeStage => customerLifeStatus;

/**
 * Seed and target customers are missing here, because they haven't ordered yet. A stage that isn't
 * listed is left out by `cooperating`.
 */
const cooperation: LifeStage[] = [
  'EARLY_DEVELOPMENT_CUSTOMER',
  'STABLE_COOPERATIVE_CUSTOMER',
  'STRATEGIC_COOPERATION_CUSTOMER',
  'DECLINING_CUSTOMER',
];

/** Customers between the first order and the end of the cooperation. */
export const cooperating = (): CrmRecord[] => crmCustomers().filter((customer) => cooperation.includes(stageOf(customer)));

/**
 * Filters anew on each call, so a customer whose stage has changed moves to the other list at
 * once.
 */
const inStage = (stage: LifeStage): CrmRecord[] => crmCustomers().filter((customer) => stageOf(customer) === stage);

// The customers' contacts

export interface CustomerPerson {
  staffId: string;
  staffName: string;
  positionName: string;
  phone: string | undefined;
  birthday: string | undefined;
}

/**
 * The order matters: `peopleOf` treats index 1, the purchasing manager, as the contact in the
 * customer's own record, and leaves index 3 without a birthday.
 */
const positions = ['总经理', '采购经理', '财务经理', '仓库主管'];
const names = ['姚静怡', '段海峰', '欧阳明月', '汤伟', '鲁国华', '邵小军', '孟雅琴'];

/** The contacts of a customer. Some have no known birthday. */
export const peopleOf = ({ companyId, concatName, phone }: CrmRecord): CustomerPerson[] =>
  positions.map((positionName, index) => {
    // Everything invented about a person follows from this number, so repeated calls give the same
    // names and ids, and records can refer to a contact without storing it.
    const serial = Number(companyId) + index * 3;
    // Cuts the year off a date up to 364 days ahead. With serial 100, 3700 % 365 = 50, so the
    // birthday is 50 days from today, on whatever day this runs. Some birthdays are thus near at
    // any time.
    const born = inDays((serial * 37) % 365).slice(4);
    // In the birthday, the two numbers are added before the text is joined: serial 100 gives 1968
    // + 10 = 1978, followed by the month and day.
    return {
      staffId: `${companyId}${index}`,
      staffName: (index === 1 && concatName) || at(names, serial),
      positionName,
      phone: index === 1 ? phone : `1381234${String(serial).padStart(4, '0')}`,
      birthday: index === 3 ? undefined : 1968 + (serial % 30) + born,
    };
  });

// Customer definitions

export const definitions: Of<Definition & { analysisType: DefinitionQuery['analysisType'] }>[] = [];
/**
 * Keyed by `crmCompanyId`, not by `companyId`. It holds only the current targets.
 */
export const targets = new Map<string, Targets>();
export const targetChanges: Of<TargetChange>[] = [];

/**
 * Callers may pass a date to enter something from the past. The list is in the order of entry,
 * which need not be the order of the dates.
 */
export function addDefinition(
  { crmCompanyId }: Pick<CrmRecord, 'crmCompanyId'>,
  analysisType: DefinitionQuery['analysisType'],
  addPeople: string,
  found: Definition,
  date = new Date(),
): void {
  // `found` comes after the new id, so an id that it brings along wins. The fields after it can't
  // be overridden.
  definitions.unshift({ customerAnalysisDetailId: nextId(), ...found, crmCompanyId, analysisType, addPeople, createDate: date.getTime() });
}

const person = (index: number): string => at(staff, index).staffName;

/** The customers that are already defined. Every third seed customer isn't. */
const defined = [...inStage('SEED_CUSTOMER').filter((_customer, index) => index % 3), ...inStage('TARGET_CUSTOMER')];
// Each of these customers gets two definitions, an analysis of competitors and a survey of demand,
// both about the same product.
defined.forEach((customer, index) => {
  const product = at(goods, index * 5);
  addDefinition(
    customer,
    'Vie_Product_Analysis',
    person(index),
    {
      customerSizeType: at(['Large_Size', 'Middle_Size', 'Middle_Small_Size'], index),
      vieProductList: [
        {
          customerSupplierName: '宏达瓷业',
          className: product.className,
          classId: product.classId,
          sales: '58.5',
          unitName: product.baseUnitName,
        },
        // The price of this competitor is unknown.
        {
          customerSupplierName: '远东建材集团华东销售有限公司',
          className: product.className,
          classId: product.classId,
          sales: undefined,
          unitName: undefined,
        },
      ],
    },
    daysAgo(30 + index),
  );
  // Entered after the analysis, so it stands in front of it in `definitions`. The search for a
  // target customer's definition below therefore finds the survey.
  addDefinition(
    customer,
    'Demand_Survey',
    person(index + 1),
    {
      demandDocument: index % 2 ? undefined : 'docs/survey.docx',
      demandProductList: [
        {
          ...offeredGoods(product),
          purchaseIntention: '强烈',
          estimatedOrderTime: inDays(20),
          minPrice: '45',
          maxPrice: '60',
        } as NonNullable<Definition['demandProductList']>[number],
      ],
    },
    daysAgo(25 + index),
  );
});

inStage('TARGET_CUSTOMER').forEach(({ crmCompanyId }, index) => {
  const products = [at(goods, index * 5), at(goods, index * 5 + 1)].map(offeredGoods);
  // Can't be missing, because the loop above has defined all target customers.
  const { customerAnalysisDetailId } = definitions.find((each) => each.crmCompanyId === crmCompanyId)!;
  targets.set(crmCompanyId, {
    customerAnalysisDetailId,
    purchaseIntention: '强烈',
    estimatedOrderTime: inDays(15 + index),
    targetProductList: products,
  });
  // The first customer still has its original targets.
  if (!index) return;
  // The change differs from the current targets: it has only the first of the two products, a
  // weaker intention and a later date of order.
  targetChanges.push({
    crmCompanyId,
    updateDate: daysAgo(6).getTime(),
    operateStaffName: person(index),
    purchaseIntention: '一般',
    estimatedOrderTime: inDays(30),
    targetProductList: products.slice(0, 1),
  });
});

/** A customer as the lists of the stages show it. */
export function lifeCustomer(customer: CrmRecord): LifeCustomer & { departmentId?: string } {
  // The trackings are left out of the rows for the lists.
  const { trackings: _trackings, ...shown } = customer;
  // The department is that of the supervisor, and undefined if the customer has none.
  const { departmentId, departmentName } = staff.find(({ staffId }) => staffId === customer.saleSupervisorId) ?? {};
  // The targets are spread last. For a customer without targets this spreads undefined, which adds
  // no fields.
  return { ...shown, customerLifeStatus: stageOf(customer), departmentId, departmentName, ...targets.get(customer.crmCompanyId) };
}

export const customersIn = (stage: LifeStage) => inStage(stage).map(lifeCustomer);

// Records of customers in cooperation

export const expectationGroups: Of<ExpectationGroup & { operateFlag: string }>[] = [];
export const chances: Of<SuccessChance & { id: string; customerLifeStatus: LifeStage }>[] = [];
export const interactions: Of<Interaction & { id: string }>[] = [];

/**
 * The id belongs to the whole group, so all expectations entered together share one `operateFlag`.
 */
export const addExpectations = (crmCompanyId: string, group: ExpectationGroup, date = new Date()): void =>
  void expectationGroups.unshift({ ...group, crmCompanyId, operateFlag: nextId(), createDate: date.getTime() });

/**
 * The stage is stored as it was when the chance was found. It doesn't follow the customer into
 * later stages.
 */
export const addChance = (crmCompanyId: string, customerLifeStatus: LifeStage, chance: SuccessChance, date = new Date()): void =>
  void chances.unshift({ ...chance, crmCompanyId, customerLifeStatus, id: nextId(), createDate: date.getTime() });

export function addInteraction(customer: CrmRecord, interaction: Interaction, date = new Date()): void {
  // Looked up when the interaction is entered, so a later change of supervisor leaves the
  // department of old interactions alone.
  const { departmentId: departId } = staff.find(({ staffId }) => staffId === customer.saleSupervisorId) ?? {};
  interactions.unshift({ ...interaction, crmCompanyId: customer.crmCompanyId, departId, id: nextId(), createDate: date.getTime() });
}

// Two groups for each customer, the older first, so that the recent one ends up in front. Only the
// older one has a method of improvement.
for (const { crmCompanyId, companyName } of inStage('EARLY_DEVELOPMENT_CUSTOMER')) {
  const customer = { customerId: crmCompanyId, companyName };
  const price = { expectationEnum: 'PRODUCT_PRICE', expectationType: '产品价格', expectationInfo: '年度采购量达标后返利' };
  const delivery = { expectationEnum: 'DELIVERY_TIME', expectationType: '交货期限', expectationInfo: '急单三天内送到工地' };
  const unknown = { expectationEnum: 'UNKNOWN', expectationType: '未知', expectationInfo: '首次合作，尚未沟通' };
  addExpectations(crmCompanyId, { customerExpectationDTOS: [{ ...unknown, ...customer }], improveMethod: '安排一次上门回访' }, daysAgo(40));
  addExpectations(crmCompanyId, { customerExpectationDTOS: [price, delivery].map((each) => ({ ...each, ...customer })) }, daysAgo(8));
}

// Declining customers get no chances. Of the two for each other customer, the older one has been
// used and the recent one is still open.
for (const stage of ['EARLY_DEVELOPMENT_CUSTOMER', 'STABLE_COOPERATIVE_CUSTOMER', 'STRATEGIC_COOPERATION_CUSTOMER'] as const) {
  for (const { crmCompanyId } of inStage(stage)) {
    const used = { utilizationType: 'PROMOTE_ORDER', utilizationMethod: '赠送样板间用砖，签下二期订单' };
    addChance(crmCompanyId, stage, { chanceName: '样板间装修', explanation: '客户新开样板间，需要整套方案', ...used }, daysAgo(50));
    addChance(crmCompanyId, stage, { chanceName: '新厂区扩建', explanation: '明年三月动工' }, daysAgo(4));
  }
}

for (const customer of inStage('STABLE_COOPERATIVE_CUSTOMER')) {
  // `peopleOf` returns one person per position, four in all, so the first two exist.
  const [first, second] = peopleOf(customer) as [CustomerPerson, CustomerPerson];
  const held = { contactStartTime: inDays(-20), contactPerson: person(2), contactResult: '约定每季度召开一次供需会' };
  addInteraction(customer, { leaderId: second.staffId, leaderName: second.staffName, activityPlan: '年中答谢会', ...held }, daysAgo(60));
  // This recent activity is only planned: it lacks the contact's time, person and result that the
  // older one has.
  addInteraction(customer, { leaderId: first.staffId, leaderName: first.staffName, activityPlan: '邀请参观新生产线' }, daysAgo(3));
}

// Customers with problems

const problems = [
  ['长期未下单', '已有四个月没有订单，电话中表示在比较其他厂家'],
  ['货款逾期', '三月份货款逾期45天，多次催收未果'],
  ['投诉频繁', '本季度第三次投诉瓷砖色差，要求整批退换并赔偿误工损失'],
];

/**
 * Takes the customers at places 1, 5, 9 and so on. The second index counts only those, so place 9
 * has index 2 and is the first one that is handled.
 */
export const problemCustomers: (ProblemCustomer & { id: string })[] = crmCustomers()
  .filter((_customer, index) => index % 4 === 1)
  .map(({ companyName, logoUrl, phone, saleSupervisorDTOS }, index) => {
    const [problemType, problemInfo] = at(problems, index);
    const isHandled = index % 3 === 2;
    // The first problem has no description. Handled ones were entered at least three days ago, so
    // the handling yesterday comes after the entry.
    return {
      id: nextId(),
      companyName,
      logoUrl,
      phone,
      saleSupervisorDTOS,
      problemType,
      problemInfo: index ? problemInfo : undefined,
      createDate: daysAgo(index + 1, '10:20').getTime(),
      status: isHandled ? 'ASSIGNED' : 'TO_BE_ALLOCATED',
      ...(isHandled && { handlerName: person(index), handlingResult: '已上门沟通，换货处理', handleDate: daysAgo(1).getTime() }),
    };
  });
