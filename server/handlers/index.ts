/**
 * How a subsystem joins the stand-in platform: its records are plain lists in `world/`, in the folder of its subject, and use the
 * people, partners, goods and warehouses that are there already. A file of the same name here holds a table
 * `{ group: { method: answer } } satisfies Handlers`, typed by the client's API groups, and is added to `tables` below. An answer is
 * what the screen reads, mostly made by `collection` or `page`; it changes the records in place, and refuses by throwing the text
 * that the user is to see. Tests get
 * fresh records by evaluating these modules anew, so none may keep an interval or a connection; `POST /stand-in/reset` does the same
 * for a developer, and brings what was edited since the start.
 */
import { connectSessions } from '../chat/state';
import { seedChat } from '../chat/seed';
import { checkPages, eachMethod } from '../groups';
import { serve } from '../world/approvals';
import { serveIn } from '../world/homeBills';
import { followPurchases } from '../world/ordering/consignments';
import { findSession } from '../world/account/sessions';
import { paymentRequests } from '../world/people/spendings';
import { findStaff, staff } from '../world/staff';
import { ai, aiPieces } from './ai';
import { frame } from './frame';
import type { Handler, Handlers } from './handler';
import { linkedBills } from './linkedBills';
import { messaging } from './messaging';
import { organization } from './organization';
import { sharedMethods } from './sharedMethods';
import { stock } from './stock';
import { signIn } from './account/signIn';
import { signUp } from './account/signUp';
import { officeApprovals } from './administration/approvals';
import { managedDocuments } from './administration/documents';
import { donations } from './administration/donations';
import { expenseApprovals, expenseLookups } from './administration/expenses';
import { feeUnitHandlers } from './administration/feeUnits';
import { gate } from './administration/gate';
import { insurances } from './administration/insurance';
import { intangibles } from './administration/intangibles';
import { land } from './administration/land';
import { leases } from './administration/leaseIn';
import { officeRecords } from './administration/office';
import { officialDocuments } from './administration/official';
import { otherMatters } from './administration/otherMatters';
import { departmentPlans } from './administration/plans';
import { administrativePurchases } from './administration/purchases';
import { departmentRequisitions } from './administration/requisitions';
import { meetingRooms } from './administration/rooms';
import { seals } from './administration/seals';
import { travelClaims } from './administration/travelClaims';
import { upkeep } from './administration/upkeep';
import { ownVehicles } from './administration/vehicles';
import { afterSale } from './afterSale/afterSale';
import { complaints } from './afterSale/complaints';
import { installServices } from './afterSale/installation';
import { orderSettings } from './afterSale/orderSettings';
import { projectDemands } from './afterSale/projectDemands';
import { returnInvestigations } from './afterSale/quality';
import { repairs } from './afterSale/repairs';
import { returnable } from './afterSale/returnable';
import { returns } from './afterSale/returns';
import { crmMarketFigures } from './crm/behaviour';
import { crmMarketCharts } from './crm/charts';
import { crmContracts } from './crm/contracts';
import { crmCustomers } from './crm/customers';
import { crmTaskEntries } from './crm/entries';
import { crmHome } from './crm/home';
import { crmLeads } from './crm/leads';
import { crmLifeCycle } from './crm/lifeCycle';
import { crmLoyalty } from './crm/loyalty';
import { crmMarketRecords } from './crm/market';
import { crmRecords } from './crm/records';
import { crmMarketLists } from './crm/statistics';
import { crmTasks } from './crm/tasks';
import { crmVisits } from './crm/visits';
import { craftEquipment } from './equipment/craftPurchases';
import { development } from './equipment/development';
import { drawingSync } from './equipment/drawingSync';
import { handTools } from './equipment/handTools';
import { deviceUpkeep } from './equipment/maintenance';
import { materialBoms } from './equipment/materialBoms';
import { research } from './equipment/research';
import { partsRequisitions } from './equipment/spareParts';
import { toolingBills } from './equipment/tooling';
import { unitConversions } from './equipment/unitConversions';
import { assetLeases } from './finance/assetLeases';
import { assetPurchases } from './finance/assetPurchases';
import { fixedAssets } from './finance/assets';
import { assetSales } from './finance/assetSales';
import { capital } from './finance/capital';
import { financeDocuments } from './finance/documents';
import { equipmentOrders } from './finance/equipmentOrders';
import { invoices } from './finance/invoices';
import { loans } from './finance/loans';
import { financeFigures } from './finance/overview';
import { constructionProjects } from './finance/projects';
import { groupDistributions } from './group/distribution';
import { groupManagement } from './group/management';
import { dayInventory } from './issuing/dayInventory';
import { exchanges } from './issuing/exchange';
import { forklifts } from './issuing/forklift';
import { installationProjects } from './issuing/installation';
import { offSiteOrders } from './issuing/offSite';
import { material } from './issuing/picking';
import { storageRules } from './issuing/rules';
import { shelving } from './issuing/shelving';
import { stockOut } from './issuing/stockOut';
import { localTransfers } from './issuing/transferLocal';
import { remoteTransfers } from './issuing/transferRemote';
import { vehicleSales } from './issuing/vehicleSale';
import { circulation } from './les/circulation';
import { drawings } from './les/drawings';
import { lesMaterial } from './les/material';
import { toolingHandlers } from './les/tooling';
import { salePolicies } from './marketing/policies';
import { subsidies } from './marketing/records';
import { stores } from './marketing/stores';
import { momCollections } from './mom/collection';
import { momDeliveries } from './mom/delivery';
import { momEquipmentHandlers } from './mom/equipment';
import { momFeedingPlans } from './mom/feeding';
import { momHome } from './mom/home';
import { momInspections } from './mom/inspection';
import { momLineOperations } from './mom/lineOperations';
import { momStationLoadings } from './mom/loading';
import { momMonitors } from './mom/monitors';
import { momFeeding } from './mom/procedureLoading';
import { momProcedureReports } from './mom/procedures';
import { momProcessInspections } from './mom/processes';
import { momProductionLists } from './mom/production';
import { momReporting } from './mom/reporting';
import { momReviews } from './mom/review';
import { momRework } from './mom/rework';
import { momSelfInspections } from './mom/selfInspections';
import { momShelves } from './mom/shelves';
import { momToolingChanges } from './mom/tooling';
import { momTraces } from './mom/trace';
import { commercial } from './ordering/commercial';
import { ordering } from './ordering/entry';
import { mall } from './ordering/mall';
import { orderOperations } from './ordering/orders';
import { approvals, tellOfApprovals } from './people/approvals';
import { attendance } from './people/attendance';
import { employment } from './people/employment';
import { workFiles } from './people/files';
import { leave } from './people/leave';
import { conferences } from './people/meetings';
import { overtime } from './people/overtime';
import { overtimePay } from './people/overtimePay';
import { own } from './people/own';
import { pay } from './people/pay';
import { plans } from './people/plans';
import { reports } from './people/reports';
import { schedules } from './people/schedule';
import { spendings } from './people/spendings';
import { staffReviews } from './people/staffReviews';
import { study } from './people/study';
import { studyMaterials } from './people/studyMaterials';
import { tasks } from './people/tasks';
import { training } from './people/training';
import { businessTrips } from './people/trips';
import { forecasts } from './production/forecast';
import { installManagement } from './production/installation';
import { productionLineHandlers } from './production/lines';
import { productReforms } from './production/reform';
import { rework } from './production/rework';
import { sorting } from './production/sorting';
import { productionTasks } from './production/tasks';
import { teams } from './production/teams';
import { purchaseNeeds } from './purchasing/needs';
import { purchasing } from './purchasing/purchasing';
import { inspectionDocuments } from './quality/documents';
import { inspections } from './quality/goods';
import { inspectionStandards } from './quality/inspectionStandards';
import { executionStandards } from './quality/standards';
import { stockTests } from './quality/stock';
import { samplesHandedIn } from './quality/submissions';
import { collarUse } from './receiving/collarUse';
import { installation } from './receiving/installation';
import { receivingProduction } from './receiving/production';
import { receiving } from './receiving/stockIn';
import { orderChanges } from './saleProjects/change';
import { contracts } from './saleProjects/contract';
import { saleCustomers } from './saleProjects/customers';
import { saleDemands } from './saleProjects/demand';
import { improvements } from './saleProjects/improvement';
import { independentOrders } from './saleProjects/independent';
import { markups } from './saleProjects/markup';
import { saleProjects } from './saleProjects/project';
import { samples } from './saleProjects/samples';
import { labelling } from './scanning/labelling';
import { productDefinitions } from './scanning/nonStandard';
import { scanningSerialOut } from './scanning/serialOut';
import { scanningIn } from './scanning/stockIn';
import { scanning } from './scanning/stockOut';
import { traceScans } from './scanning/trace';
import { scanningTransfers } from './scanning/transfer';
import { billOrders } from './specialSales/bills';
import { specialOrders } from './specialSales/configured';
import { fiduciaryOrders } from './specialSales/fiduciary';
import { madeGoods } from './specialSales/madeGoods';
import { maintenance } from './specialSales/maintenance';
import { openCustomOrders } from './specialSales/openCustom';
import { orderStatus } from './specialSales/orderStatus';
import { customOrders } from './specialSales/personalized';
import { customPurchases } from './specialSales/personalizedPurchase';
import { processingFees } from './specialSales/processingFees';
import { restocks } from './specialSales/restock';
import { serviceOrders } from './specialSales/service';
import { tradeCosts } from './trade/costs';
import { exportOrders } from './trade/exports';
import { inquiries } from './trade/inquiries';
import { importOrders } from './trade/orders';
import { foreignTrade } from './trade/parties';
import { agentOrders } from './zezeva/agentOrders';
import { supplierAccounts } from './zezeva/balances';
import { cargoFlow } from './zezeva/cargo';
import { tradingFiles } from './zezeva/files';
import { tradedOrders } from './zezeva/orders';
import { agentPreOrders } from './zezeva/preOrders';

/**
 * A subsystem answers calls only once its table stands here; an import without an entry registers
 * nothing. The order gives no priority, because the loop below throws on a second handler for a
 * path instead of letting the later table win. Tables may share a group, as `groupDistributions`
 * and `groupManagement` both fill `groupGm` and `vodidiOrder`, provided that their methods have
 * different paths. The type `Handlers[]` is wider than what `satisfies` checked in each table's
 * own file, which is why the wrapper below has to cast the handler.
 */
const tables: Handlers[] = [
  ai,
  frame,
  linkedBills,
  messaging,
  organization,
  sharedMethods,
  stock,
  signIn,
  signUp,
  officeApprovals,
  managedDocuments,
  donations,
  expenseApprovals,
  expenseLookups,
  feeUnitHandlers,
  gate,
  insurances,
  intangibles,
  land,
  leases,
  officeRecords,
  officialDocuments,
  otherMatters,
  departmentPlans,
  administrativePurchases,
  departmentRequisitions,
  meetingRooms,
  seals,
  travelClaims,
  upkeep,
  ownVehicles,
  afterSale,
  complaints,
  installServices,
  orderSettings,
  projectDemands,
  returnInvestigations,
  repairs,
  returnable,
  returns,
  crmMarketFigures,
  crmMarketCharts,
  crmContracts,
  crmCustomers,
  crmTaskEntries,
  crmHome,
  crmLeads,
  crmLifeCycle,
  crmLoyalty,
  crmMarketRecords,
  crmRecords,
  crmMarketLists,
  crmTasks,
  crmVisits,
  craftEquipment,
  development,
  drawingSync,
  handTools,
  deviceUpkeep,
  materialBoms,
  research,
  partsRequisitions,
  toolingBills,
  unitConversions,
  assetLeases,
  assetPurchases,
  fixedAssets,
  assetSales,
  capital,
  financeDocuments,
  equipmentOrders,
  invoices,
  loans,
  financeFigures,
  constructionProjects,
  groupDistributions,
  groupManagement,
  dayInventory,
  exchanges,
  forklifts,
  installationProjects,
  offSiteOrders,
  material,
  storageRules,
  shelving,
  stockOut,
  localTransfers,
  remoteTransfers,
  vehicleSales,
  circulation,
  drawings,
  lesMaterial,
  toolingHandlers,
  salePolicies,
  subsidies,
  stores,
  momCollections,
  momDeliveries,
  momEquipmentHandlers,
  momFeedingPlans,
  momHome,
  momInspections,
  momLineOperations,
  momStationLoadings,
  momMonitors,
  momFeeding,
  momProcedureReports,
  momProcessInspections,
  momProductionLists,
  momReporting,
  momReviews,
  momRework,
  momSelfInspections,
  momShelves,
  momToolingChanges,
  momTraces,
  commercial,
  ordering,
  mall,
  orderOperations,
  approvals,
  attendance,
  employment,
  workFiles,
  leave,
  conferences,
  overtime,
  overtimePay,
  own,
  pay,
  plans,
  reports,
  schedules,
  spendings,
  staffReviews,
  study,
  studyMaterials,
  tasks,
  training,
  businessTrips,
  forecasts,
  installManagement,
  productionLineHandlers,
  productReforms,
  rework,
  sorting,
  productionTasks,
  teams,
  purchaseNeeds,
  purchasing,
  inspectionDocuments,
  inspections,
  inspectionStandards,
  executionStandards,
  stockTests,
  samplesHandedIn,
  collarUse,
  installation,
  receivingProduction,
  receiving,
  orderChanges,
  contracts,
  saleCustomers,
  saleDemands,
  improvements,
  independentOrders,
  markups,
  saleProjects,
  samples,
  labelling,
  productDefinitions,
  scanningSerialOut,
  scanningIn,
  scanning,
  traceScans,
  scanningTransfers,
  billOrders,
  specialOrders,
  fiduciaryOrders,
  madeGoods,
  maintenance,
  openCustomOrders,
  orderStatus,
  customOrders,
  customPurchases,
  processingFees,
  restocks,
  serviceOrders,
  tradeCosts,
  exportOrders,
  inquiries,
  importOrders,
  foreignTrade,
  agentOrders,
  supplierAccounts,
  cargoFlow,
  tradingFiles,
  tradedOrders,
  agentPreOrders,
];

/**
 * Finds the function that answers a method by the method's path. The loop below fills the map
 * while this module loads, so it is complete before an importer can use it. For an unknown path,
 * `get` returns undefined, which the caller has to deal with. The result is `unknown` because a
 * handler may return a value, a promise or bytes. Nothing here catches what a handler throws, so a
 * refusal reaches the caller as the thrown text.
 */
const handlers = new Map<string, (body: unknown, userName: string, sysId: number) => unknown>();
// Runs on import and not on the first request, so a mistake in the tables shows when the server or
// a test loads this module, even if nobody calls the method concerned.
for (const table of tables) {
  // `path` is the key under which a call is looked up, while `name` serves only for the error
  // message. The callback runs once for each method found in the table and registers a wrapper
  // instead of the handler itself, so that the steps around a call are the same for all
  // subsystems.
  eachMethod(table, (path, name, handler) => {
    // `Map.set` would silently replace the earlier entry, and the answer would then depend on the
    // order of `tables`. Throwing makes the clash visible at once. It compares paths, so two
    // methods in different tables also clash if they lead to the same path.
    if (handlers.has(path)) throw new Error(`Two handlers for ${name}`);
    // The steps before the handler prepare what it works with: the user, the system, the checked
    // body and the current purchases. The step after it deals with the approvals that the call may
    // have caused. Each step runs only if the one before it didn't throw, so a refused call ends
    // at the refusal. The wrapper isn't async: a handler's promise is returned as it is, and the
    // caller has to await it.
    handlers.set(path, (body, userName, sysId) => {
      // Gives the approvals module the user of this call before the handler can use that module.
      // Handlers such as `approvalManagerSale` call `requireAsked` with the record alone and pass
      // no user there. It has to happen on each call, because the same wrapper answers all users.
      serve(userName);
      // The handler below receives only the body and the login name, so this is the one place
      // where the wrapper hands on `sysId`. A handler that needs the system has to get it through
      // `homeBills`, or from its own body as `findDistributeFinish` does.
      serveIn(sysId);
      // Comes before `followPurchases` and the handler, so that a body which fails the check
      // changes no purchases and never reaches the handler.
      checkPages(path, body);
      // Updates the purchases first, since goods may have arrived meanwhile.
      followPurchases();
      // The cast to `Handler` turns the body into `any`, so nothing at this point compares it with
      // the type that the handler declares. The answer is kept in a variable because
      // `tellOfApprovals` has to run between the handler and the return. For an async handler this
      // is the pending promise, and the handler has then run only up to its first `await`.
      const answer = (handler as Handler)(body, userName);
      // Has to follow the handler, whose changes to requests would otherwise wait for the next
      // call. It is skipped when the handler throws. What an async handler changes after its first
      // `await` comes too late for this run, so requests are best changed before that point.
      tellOfApprovals();
      return answer;
    });
  });
}

// Lets the chat turn a session's token into a login name without knowing how sessions are stored.
// The function looks the token up each time it is called, so sessions that start after this line
// are found too. An unknown token gives undefined instead of an error.
connectSessions((token) => findSession(token)?.userName);
// The first two already have messages from each other.
const writers = ['wangfang', 'zhoujianguo'].map((name) => findStaff(name)!);
// The set keeps the order of insertion and drops the second occurrence, so the two writers move to
// the front and aren't seeded twice: staff A, W1, B, W2 become W1, W2, A, B. This works only while
// `findStaff` returns the same objects that `staff` holds, because a set compares objects by
// identity. The spread makes new objects, so adding `companyName` leaves the staff records
// unchanged.
seedChat([...new Set([...writers, ...staff])].map((person) => ({ ...person, companyName: person.cname })));
// These payment requests are waiting from the start, without a call that made them, so they are
// passed in explicitly, unlike in the wrapper above. The filter runs once, on loading, and leaves
// out requests that are already decided.
tellOfApprovals(paymentRequests.filter(({ status }) => status === 'Wait_Audit'));

/**
 * `aiPieces` and `findSession` are handed on unchanged. Whoever loads this module thus gets them
 * from the same evaluation as the handlers, and a session found through this export is one that
 * the handlers know as well. After the modules are evaluated anew, functions kept from an earlier
 * import still belong to the old records.
 */
export { aiPieces, findSession, handlers };
export { serveClient } from '../chat/serveClient';
export { taskChanges } from '../world/mom/tasks';
export { availableOf } from '../world/ordering/orders';
export { hear } from '../world/told';
