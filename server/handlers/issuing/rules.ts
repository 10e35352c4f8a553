import { askFor, decide, requireAsked, tellAsked, withhold } from '../../world/approvals';
import { billNumber, daysAgo } from '../../world/dates';
import { goods } from '../../world/goods';
import { idsAfter } from '../../world/record';
import { findStaff, staff } from '../../world/staff';
import { findPlace } from '../../world/stock';
import { warehouses } from '../../world/warehouses';
import { collection, search } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

// Secret data

const exempt = (userName: string, secrecy: string): Body => {
  const { staffId, staffNo, staffName } = staff.find((person) => person.userName === userName)!;
  return { secrecy, staffId, staffNo, staffName };
};

const secrecyRules: Body[] = [
  {
    id: '1',
    dataType: 'SUPPLIER_SHIPPING_INFORMATION',
    itemDTOList: [
      ...['zhoujianguo', 'wuxiaomei'].map((name) => exempt(name, 'COMMODITY_STORAGE')),
      // A new colleague without a number
      { ...exempt('zhenghai', 'COMMODITY_STORAGE'), staffNo: undefined },
    ],
  },
  // A rule without exempt people
  {
    id: '2',
    dataType: 'CUSTOMER_RECEIVING_INFORMATION',
    itemDTOList: [{ secrecy: 'SALES_ORDER', staffId: undefined, staffNo: undefined, staffName: undefined }],
  },
];
const secrecyRulesBy = collection(secrecyRules, 'id');

/** Whether data of this type is kept from a user. Without a rule, nobody is kept from it. */
export const isKeptFrom = (userName: string, dataType: string): boolean =>
  search(secrecyRules, { dataType }).some(
    ({ itemDTOList }) => !itemDTOList.some(({ staffId }: Body) => staffId && staffId === findStaff(userName)?.staffId),
  );

// Which goods belong on which shelf

const categories = [...new Map(goods.map(({ classId, className }) => [classId, { classId, className }])).values()];
const nextId = idsAfter(0);

/** The levels of a shelf, each with two locations. */
function standArea(storageAreaId: unknown): Body {
  const areas = warehouses.flatMap(({ childrenWarehouse }) => childrenWarehouse);
  const area = areas.find(({ warehouseId }) => warehouseId === String(storageAreaId));
  const places = area?.childrenWarehouse[0]?.childrenWarehouse ?? [];
  const levels = places.filter((_place, index) => index % 2 === 0).map((_place, level) => places.slice(2 * level, 2 * level + 2));
  return {
    levelList: levels.map((locations, index) => ({
      levelName: String(index + 1),
      locationList: locations.map(({ warehouseName }) => ({ locationName: warehouseName })),
    })),
  };
}

function shelfRuleOf(entry: Body, status = 'WAIT_SUBMIT', days = 0): Body {
  const id = nextId();
  return {
    ...entry,
    id,
    billNo: billNumber('HJ', id, daysAgo(days)),
    applyNo: undefined,
    status,
    standArea: standArea(entry['storageAreaId']),
  };
}

const [first, second] = warehouses;
const shelf = (shelfName: string, count: number, warehouse = first!): Body => {
  const [area] = warehouse.childrenWarehouse;
  return {
    warehouseId: warehouse.warehouseId,
    warehouseName: warehouse.warehouseName,
    shelfName,
    storageAreaId: area?.warehouseId,
    storageAreaName: area?.warehouseName,
    storShelAttGoodEntityList: categories.slice(0, count).map(({ classId, className }) => ({ goodsId: classId, goodsName: className })),
  };
};

export const shelfRules: Body[] = [
  shelfRuleOf(shelf('HJ8001-01', 2), 'WAIT_SUBMIT', 1),
  shelfRuleOf(shelf('HJ8001-02', 1), 'ALREADY_REJECT', 4),
  shelfRuleOf(shelf('HJ8002-01', 3, second), 'PENDING', 2),
  // Another user has to approve this rule.
  { ...shelfRuleOf(shelf('HJ8002-02', 1, second), 'PENDING', 2), isStart: false, isAudit: false },
  { ...shelfRuleOf(shelf('HJ8001-03', 2), 'APPROVED', 20), applyNo: billNumber('PZ', 1, daysAgo(19)) },
  shelfRuleOf(shelf('HJ8001-04', 1), 'EXPIRED', 30),
  { ...shelfRuleOf(shelf('HJ8001-05', 1), 'EXPIRED', 30), deleteSign: false },
  {
    ...shelfRuleOf(shelf('HJ8001-06', 0), 'WAIT_SUBMIT', 6),
    storageAreaName: undefined,
    standArea: undefined,
    storShelAttGoodEntityList: undefined,
  },
];
for (const rule of shelfRules) tellAsked(rule, rule['billNo']);
const shelfRulesBy = collection(shelfRules, 'id');

/** The states in which the author can change a rule. */
const entered = ['WAIT_SUBMIT', 'ALREADY_REJECT'];

const states: Record<string, string | undefined> = { Agree: 'APPROVED', Refuse: 'EXPIRED' };
const results: Record<string, string | undefined> = { Agree: 'Already_Ratify', Refuse: 'Already_Fail' };

function approve({ ids, approvalOperate, approvalRemark }: Body, userName: string): void {
  const rules = (ids as unknown[]).map(shelfRulesBy.find).map(requireAsked);
  if (rules.some(({ status }) => status !== 'PENDING')) throw '该申请已被处理';
  for (const rule of rules) {
    decide(rule['billNo'], userName, results[approvalOperate] ?? approvalOperate, new Date(), approvalRemark);
    const applyNo = approvalOperate === 'Agree' ? billNumber('PZ', rule['id']) : undefined;
    Object.assign(rule, { status: states[approvalOperate] ?? 'ALREADY_REJECT', applyNo });
  }
}

/** Rules for secret data in the warehouses, and for the goods on each shelf. */
export const storageRules = {
  vodidiStorage: {
    ruleListSearch: secrecyRulesBy.list(),
    addRule: ({ dataType, storageSecrecyItems }: Body) => {
      if (secrecyRules.some((rule) => rule['dataType'] === dataType)) throw '该保密信息已有规则，请修改';
      secrecyRules.unshift({ id: String(secrecyRules.length + 1), dataType, itemDTOList: storageSecrecyItems });
    },
    updateRule: ({ idList, dataType, storageSecrecyItems }: Body) =>
      secrecyRulesBy.change({ id: idList[0], dataType, itemDTOList: storageSecrecyItems }),

    pageStorShelAttEntity: shelfRulesBy.list(),
    getStorShelAttEntity: ({ id, billNo }: Body) => shelfRules.find((rule) => (id ? rule['id'] === String(id) : rule['billNo'] === billNo)),
    findWarehouseCode: ({ warehouseId }: Body) =>
      `HJ${warehouseId}-${String(search(shelfRules, { warehouseId }).length + 1).padStart(2, '0')}`,
    addStorShelAttEntity: (body: Body) => {
      const rule = shelfRuleOf(body);
      withhold(rule['billNo']);
      shelfRules.unshift(tellAsked(rule, rule['billNo']));
    },
    // A changed rule needs a new approval, even if the old one was approved.
    updateStorShelAttEntity: ({ moduleId: _page, ...body }: Body) =>
      shelfRulesBy.change({ ...body, status: 'WAIT_SUBMIT', standArea: standArea(body['storageAreaId']) }),
    submitStorShelAttEntity: (body: Body) => {
      shelfRulesBy.move('ids', { status: 'PENDING' }, { status: entered })(body);
      for (const id of body['ids']) askFor(shelfRulesBy.find(id)['billNo']);
    },
    approvalStorShelAttEntity: approve,
    cancelStorShelAttEntity: shelfRulesBy.move('ids', { status: 'EXPIRED' }, { status: [...entered, 'PENDING'] }),
    delStorShelAttEntity: shelfRulesBy.remove('ids', { status: 'EXPIRED', deleteSign: true }),

    getChildrenWarehouseByParentId: ({ warehouseParentId, warehouseName }: Body) =>
      search(findPlace(warehouseParentId)?.childrenWarehouse ?? [], { warehouseName }),
  },
  product: { pageQueryClassSubject: ({ className, ...body }: Body) => page(search(categories, { className }), body) },
} satisfies Handlers;
