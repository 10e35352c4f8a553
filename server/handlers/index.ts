/**
 * How a subsystem joins the stand-in platform: its records are plain lists in a file of `world/`, and use the people, partners,
 * goods and warehouses that are there already. A file of this folder holds a table `{ group: { method: answer } } satisfies
 * Handlers`, typed by the client's API groups, and is added to `tables` below. An answer is what the screen reads, mostly made by
 * `collection` or `page`; it changes the records in place, and refuses by throwing the text that the user is to see. Tests get
 * fresh records by evaluating these modules anew, so none may keep an interval or a connection; `POST /stand-in/reset` does the same
 * for a developer, and brings what was edited since the start.
 */
import { connectSessions } from '../chat/state';
import { seedChat } from '../chat/seed';
import { eachMethod } from '../groups';
import { serve } from '../world/approvals';
import { serveIn } from '../world/homeBills';
import { findSession } from '../world/sessions';
import { findStaff, staff } from '../world/staff';
import { administrativePurchases } from './administrativePurchases';
import { agentOrders } from './agentOrders';
import { agentPreOrders } from './agentPreOrders';
import { ai, aiPieces } from './ai';
import { billOrders } from './billOrders';
import { afterSale } from './afterSale';
import { approvals } from './approvals';
import { capital } from './capital';
import { cargoFlow } from './cargoFlow';
import { circulation } from './circulation';
import { collarUse } from './collarUse';
import { commercial } from './commercial';
import { financeDocuments } from './financeDocuments';
import { financeFigures } from './financeFigures';
import { development } from './development';
import { frame } from './frame';
import { groupManagement } from './groupManagement';
import type { Handler, Handlers } from './handler';
import { independentOrders } from './independentOrders';
import { installation } from './installation';
import { labelling } from './labelling';
import { lesMaterial } from './lesMaterial';
import { linkedBills } from './linkedBills';
import { madeGoods } from './madeGoods';
import { mall } from './mall';
import { messaging } from './messaging';
import { momCollections } from './momCollections';
import { momHome } from './momHome';
import { momMonitors } from './momMonitors';
import { momReviews } from './momReviews';
import { officialDocuments } from './officialDocuments';
import { orderChanges } from './orderChanges';
import { ordering } from './ordering';
import { orderOperations } from './orderOperations';
import { orderSettings } from './orderSettings';
import { orderStatus } from './orderStatus';
import { organization } from './organization';
import { processingFees } from './processingFees';
import { productDefinitions } from './productDefinitions';
import { projectDemands } from './projectDemands';
import { receiving } from './receiving';
import { receivingProduction } from './receivingProduction';
import { seals } from './seals';
import { serviceOrders } from './serviceOrders';
import { signIn } from './signIn';
import { signUp } from './signUp';
import { exportOrders } from './exportOrders';
import { importOrders } from './importOrders';
import { improvements } from './improvements';
import { inquiries } from './inquiries';
import { inspections } from './inspections';
import { inspectionStandards } from './inspectionStandards';
import { invoices } from './invoices';
import { loans } from './loans';
import { maintenance } from './maintenance';
import { managedDocuments } from './managedDocuments';
import { markups } from './markups';
import { material } from './material';
import { installManagement } from './installManagement';
import { installServices } from './installServices';
import { installationProjects } from './installationProjects';
import { remoteTransfers } from './remoteTransfers';
import { dayInventory } from './dayInventory';
import { localTransfers } from './localTransfers';
import { officeApprovals } from './officeApprovals';
import { offSiteOrders } from './offSiteOrders';
import { departmentRequisitions } from './departmentRequisitions';
import { exchanges } from './exchanges';
import { fiduciaryOrders } from './fiduciaryOrders';
import { foreignTrade } from './foreignTrade';
import { assetLeases } from './assetLeases';
import { assetPurchases } from './assetPurchases';
import { assetSales } from './assetSales';
import { fixedAssets } from './fixedAssets';
import { forklifts } from './forklifts';
import { feeUnitHandlers } from './feeUnits';
import { insurances } from './insurances';
import { leases } from './leases';
import { ownVehicles } from './ownVehicles';
import { storageRules } from './storageRules';
import { tradeCosts } from './tradeCosts';
import { tradedOrders } from './tradedOrders';
import { traceScans } from './traceScans';
import { complaints } from './complaints';
import { contracts } from './contracts';
import { repairs } from './repairs';
import { restocks } from './restocks';
import { rework } from './rework';
import { purchaseNeeds } from './purchaseNeeds';
import { groupDistributions } from './distributions';
import { purchasing } from './purchasing';
import { returnable } from './returnable';
import { returnInvestigations } from './returnInvestigations';
import { constructionProjects } from './constructionProjects';
import { equipmentOrders } from './equipmentOrders';
import { executionStandards } from './executionStandards';
import { inspectionDocuments } from './inspectionDocuments';
import { samplesHandedIn } from './deliveryTests';
import { stockTests } from './stockTests';
import { research } from './research';
import { returns } from './returns';
import { saleDemands } from './saleDemands';
import { samples } from './samples';
import { saleCustomers } from './saleCustomers';
import { salePolicies } from './salePolicies';
import { saleProjects } from './saleProjects';
import { vehicleSales } from './vehicleSales';
import { scanning } from './scanning';
import { scanningIn } from './scanningIn';
import { scanningSerialOut } from './scanningSerialOut';
import { scanningTransfers } from './scanningTransfers';
import { sharedMethods } from './sharedMethods';
import { shelving } from './shelving';
import { customOrders } from './customOrders';
import { customPurchases } from './customPurchases';
import { openCustomOrders } from './openCustomOrders';
import { specialOrders } from './specialOrders';
import { stock } from './stock';
import { stockOut } from './stockOut';
import { stores } from './stores';
import { subsidies } from './subsidies';
import { leave } from './leave';
import { overtime } from './overtime';
import { overtimePay } from './overtimePay';
import { spendings } from './spendings';
import { training } from './trainings';
import { study } from './study';
import { studyMaterials } from './studyMaterials';
import { staffReviews } from './staffReviews';
import { tasks } from './tasks';
import { teams } from './teams';
import { plans } from './plans';
import { reports } from './reports';
import { attendance } from './attendance';
import { schedules } from './schedules';
import { productReforms } from './productReforms';
import { forecasts } from './forecasts';
import { sorting } from './sorting';
import { employment } from './employment';
import { pay } from './pay';
import { own } from './own';
import { workFiles } from './workFiles';
import { conferences } from './meetings';
import { departmentPlans } from './departmentPlans';
import { gate } from './gate';
import { meetingRooms } from './meetingRooms';
import { officeRecords } from './officeRecords';
import { businessTrips } from './trips';
import { donations } from './donations';
import { expenseApprovals, expenseLookups } from './expenses';
import { otherMatters } from './otherMatters';
import { travelClaims } from './travelClaims';
import { productionLineHandlers } from './productionLines';
import { productionTasks } from './productionTasks';
import { deviceUpkeep } from './deviceUpkeep';
import { drawings } from './drawings';
import { craftEquipment } from './craftPurchases';
import { crmCustomers } from './crmCustomers';
import { crmHome } from './crmHome';
import { crmVisits } from './crmVisits';
import { crmRecords } from './crmRecords';
import { crmLeads } from './crmLeads';
import { crmTasks } from './crmTasks';
import { crmTaskEntries } from './crmTaskEntries';
import { crmContracts } from './crmContracts';
import { crmLifeCycle } from './crmLifeCycle';
import { crmLoyalty } from './crmLoyalty';
import { crmMarketCharts } from './crmMarketCharts';
import { crmMarketLists } from './crmMarketLists';
import { crmMarketFigures } from './crmMarketFigures';
import { crmMarketRecords } from './crmMarketRecords';
import { drawingSync } from './drawingSync';
import { handTools } from './handTools';
import { materialBoms } from './materialBoms';
import { partsRequisitions } from './spareParts';
import { unitConversions } from './unitConversions';
import { toolingHandlers } from './tooling';
import { toolingBills } from './toolingBills';
import { tradingFiles } from './tradingFiles';
import { supplierAccounts } from './supplierAccounts';
import { intangibles } from './intangibles';
import { land } from './land';
import { upkeep } from './upkeep';
import { momEquipmentHandlers } from './momEquipment';
import { momToolingChanges } from './momTooling';
import { momProductionLists } from './momProduction';
import { momReporting } from './momReporting';
import { momInspections } from './momInspections';
import { momRework } from './momRework';
import { momSelfInspections } from './momSelfInspections';
import { momProcedureReports } from './momProcedureReports';
import { momFeedingPlans } from './momFeedingPlans';
import { momShelves } from './momShelves';
import { momStationLoadings } from './momStationLoadings';
import { momFeeding } from './momFeeding';
import { momLineOperations } from './momLineOperations';
import { momDeliveries } from './momDeliveries';
import { momTraces } from './momTraces';
import { momProcessInspections } from './momProcessInspections';

const tables: Handlers[] = [
  ai,
  signIn,
  signUp,
  frame,
  approvals,
  organization,
  linkedBills,
  messaging,
  commercial,
  ordering,
  orderOperations,
  mall,
  independentOrders,
  orderChanges,
  installation,
  collarUse,
  receiving,
  receivingProduction,
  stock,
  stockOut,
  material,
  installationProjects,
  remoteTransfers,
  localTransfers,
  dayInventory,
  offSiteOrders,
  exchanges,
  forklifts,
  fixedAssets,
  assetPurchases,
  assetLeases,
  assetSales,
  constructionProjects,
  equipmentOrders,
  feeUnitHandlers,
  insurances,
  leases,
  ownVehicles,
  sharedMethods,
  foreignTrade,
  exportOrders,
  inquiries,
  inspections,
  inspectionStandards,
  importOrders,
  tradeCosts,
  tradedOrders,
  storageRules,
  vehicleSales,
  specialOrders,
  customOrders,
  customPurchases,
  openCustomOrders,
  madeGoods,
  fiduciaryOrders,
  shelving,
  scanning,
  scanningIn,
  scanningSerialOut,
  scanningTransfers,
  labelling,
  traceScans,
  productDefinitions,
  purchasing,
  groupDistributions,
  saleDemands,
  samples,
  saleCustomers,
  salePolicies,
  saleProjects,
  contracts,
  markups,
  improvements,
  billOrders,
  serviceOrders,
  processingFees,
  maintenance,
  orderStatus,
  restocks,
  complaints,
  cargoFlow,
  supplierAccounts,
  repairs,
  returnable,
  returns,
  returnInvestigations,
  executionStandards,
  inspectionDocuments,
  samplesHandedIn,
  stockTests,
  stores,
  subsidies,
  projectDemands,
  orderSettings,
  purchaseNeeds,
  afterSale,
  installServices,
  installManagement,
  agentOrders,
  invoices,
  financeDocuments,
  financeFigures,
  capital,
  loans,
  agentPreOrders,
  tradingFiles,
  overtime,
  leave,
  overtimePay,
  spendings,
  administrativePurchases,
  departmentRequisitions,
  officeApprovals,
  training,
  study,
  studyMaterials,
  staffReviews,
  tasks,
  plans,
  reports,
  attendance,
  schedules,
  productReforms,
  forecasts,
  sorting,
  employment,
  pay,
  own,
  workFiles,
  businessTrips,
  donations,
  expenseApprovals,
  expenseLookups,
  otherMatters,
  travelClaims,
  conferences,
  departmentPlans,
  gate,
  meetingRooms,
  officeRecords,
  rework,
  teams,
  productionLineHandlers,
  productionTasks,
  lesMaterial,
  circulation,
  toolingHandlers,
  toolingBills,
  drawings,
  deviceUpkeep,
  craftEquipment,
  drawingSync,
  handTools,
  materialBoms,
  partsRequisitions,
  unitConversions,
  development,
  research,
  intangibles,
  land,
  upkeep,
  managedDocuments,
  officialDocuments,
  seals,
  groupManagement,
  crmCustomers,
  crmHome,
  crmVisits,
  crmRecords,
  crmLeads,
  crmTasks,
  crmTaskEntries,
  crmContracts,
  crmLifeCycle,
  crmLoyalty,
  crmMarketCharts,
  crmMarketLists,
  crmMarketFigures,
  crmMarketRecords,
  momHome,
  momMonitors,
  momProductionLists,
  momReporting,
  momInspections,
  momRework,
  momSelfInspections,
  momProcedureReports,
  momCollections,
  momFeedingPlans,
  momShelves,
  momStationLoadings,
  momFeeding,
  momToolingChanges,
  momEquipmentHandlers,
  momLineOperations,
  momReviews,
  momDeliveries,
  momTraces,
  momProcessInspections,
];

const handlers = new Map<string, (body: unknown, userName: string, sysId: number) => unknown>();
for (const table of tables) {
  eachMethod(table, (path, name, handler) => {
    if (handlers.has(path)) throw new Error(`Two handlers for ${name}`);
    handlers.set(path, (body, userName, sysId) => {
      serve(userName);
      serveIn(sysId);
      return (handler as Handler)(body, userName);
    });
  });
}

connectSessions((token) => findSession(token)?.userName);
// The first two have written to each other already.
const writers = ['wangfang', 'zhoujianguo'].map((name) => findStaff(name)!);
seedChat([...new Set([...writers, ...staff])].map((person) => ({ ...person, companyName: person.cname })));

export { aiPieces, findSession, handlers };
export { serveClient } from '../chat/serveClient';
export { taskChanges } from '../world/momTasks';
export { hear } from '../world/told';
