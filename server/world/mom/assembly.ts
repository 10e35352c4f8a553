/*
 * Keeps the progress of assemblies whose components are scanned pack by pack. A scan is first
 * answered with a suggested quantity, which changes nothing; adding or taking back then goes
 * through one function that moves the quantity between the pack, the current assembly and the
 * component's total. When all components have their planned quantity, submitting reports one
 * product, records its code and clears the progress. The state is held in memory, and the packs
 * keep their reduced quantities from one assembly to the next.
 */
import type { AssembledMaterial, AssemblyLine, AssemblyMaterial, AssemblyOutput } from '@/api/records/mom/assembly';
import { math } from '@/core/unit/money';
import { dateTime, daysAgo } from '../dates';
import { findProcedure, procedures, report, stateOf, type StoredProcedure } from './production';
import { countTasks } from './tasks';
import { idsAfter, refuse } from '../record';
import { tell } from '../told';

/**
 * Products that are assembled from components. The code of a pack names the component: "LJ8801-1" is the first pack of component
 * 8801.
 */

interface Component extends AssemblyLine {
  productId: string;
  productName: string;
  assemblyQuantity: number;
  planQuantity: number;
  unitName: string;
}

const component = (productId: string, productName: string, planQuantity: number, unitName = '个', assemblyQuantity = 0): Component => ({
  productId,
  productName,
  planQuantity,
  unitName,
  assemblyQuantity,
});

/** Sixty small parts: ten types in six sizes. */
const small = '螺钉 螺母 垫圈 弹簧 销轴 卡簧 铆钉 衬套 滚珠 密封圈'
  .split(' ')
  .flatMap((name, kind) => [3, 4, 5, 6, 8, 10].map((size, place) => component(String(8900 + kind * 6 + place), `${name} M${size}`, 1)));

const assemblies = procedures.filter(({ loadingReportType }) => loadingReportType === 'SCAN_CODE_ASSEMBLY');

/** The components of each assembly, by procedure. */
const components = new Map<string, Component[]>(
  assemblies.map(({ procedureAttributeId }, index) => [
    procedureAttributeId,
    index
      ? small
      : [
          component('8801', '硬质合金刀轮', 2, '片', 1),
          component('8802', '铝合金手柄（带防滑硅胶套与可拆卸挂绳孔）', 1, '个'),
          // This component is packed in another unit than it is used in.
          component('8803', '润滑脂', 10, '克'),
        ],
  ]),
);

export const componentsOf = (procedureAttributeId: unknown): Component[] => components.get(String(procedureAttributeId)) ?? [];

/** The remaining quantity in each pack, by code. */
const packs = new Map<string, number>(
  [...components.values()].flat().flatMap(({ productId, planQuantity }) => [
    [`LJ${productId}-1`, planQuantity * 3],
    [`LJ${productId}-2`, 1],
  ]),
);

/** The quantity in the current assembly, by pack. */
const built = new Map<string, number>();

/**
 * Finds the component and the pack behind a code. The hyphen in the prefix keeps a product 880
 * from matching LJ8801-1. A code with a known component but no such pack, such as LJ8801-9, is
 * refused as well.
 */
function materialOf(code: string, procedureAttributeId: unknown): { found: Component; material: AssemblyMaterial } {
  const found = componentsOf(procedureAttributeId).find(({ productId }) => code.startsWith(`LJ${productId}-`));
  const left = packs.get(code);
  if (!found || left === undefined) return refuse('该条码不是当前装配的零件');
  const { productId, productName, planQuantity, unitName } = found;
  // Grease also shows its quantity in the unit it is packed in: 20 left at a ratio of 4 give 5.
  // For other components the spread of false adds nothing.
  const grease = productId === '8803';
  return {
    found,
    material: {
      productId,
      productName,
      scanCode: code,
      sortNo: code.slice(2),
      productPlanQuantity: planQuantity,
      baseUnitName: unitName,
      quantity: left,
      unitName: '包',
      ...(grease && {
        convertRatio: 4,
        originalUnit: '支',
        originalQuantity: math.divide(left, 4),
        customAttribute: '批次',
        customValve: 'R2607',
      }),
    },
  };
}

/**
 * Suggests how much to add, without booking it. The smaller of the open quantity and the pack's
 * rest is taken: with 1 of 2 wheels assembled and 6 in the pack it is 1, and with 10 grams open
 * and 1 in the pack it is also 1.
 */
export function offer(code: string, procedureAttributeId: unknown): AssemblyMaterial {
  const { found, material } = materialOf(code, procedureAttributeId);
  // An empty pack stays in the map with 0, so it gets this message and not the one for unknown
  // codes.
  if (!material.quantity) refuse('该条码已用完');
  const open = found.planQuantity - found.assemblyQuantity;
  if (open <= 0) refuse(`${found.productName}已装配完成`);
  return { ...material, productAssemblyQuantity: Math.min(open, packs.get(code)!) };
}

/**
 * The procedure comes first and ends with a space, because submitAssembly deletes by this prefix.
 * Without the space, clearing procedure 17 would also clear 170.
 */
const key = (code: unknown, procedureAttributeId: unknown): string => `${String(procedureAttributeId)} ${String(code)}`;

/**
 * Suggests the quantity that this pack has given to the current assembly. An empty pack is
 * accepted here, as its content can still be returned.
 */
export function offerBack(code: string, procedureAttributeId: unknown): AssemblyMaterial {
  const { material } = materialOf(code, procedureAttributeId);
  return { ...material, productAssemblyQuantity: built.get(key(code, procedureAttributeId)) ?? 0 };
}

/**
 * Moves a quantity from a pack into the assembly, or back if it is negative. All checks come
 * before the first write, so a refused scan leaves the three quantities as they were.
 */
function shift(code: unknown, procedureAttributeId: unknown, quantity: number): void {
  const { found } = materialOf(String(code), procedureAttributeId);
  const place = key(code, procedureAttributeId);
  // Adding 1 wheel from a pack of 6, with 1 already assembled, gives a total of 2, leaves 5 in the
  // pack and raises the pack's share from 0 to 1.
  const [now, inPack, inside] = [math.add(found.assemblyQuantity, quantity), packs.get(String(code))!, built.get(place) ?? 0];
  if (now > found.planQuantity) refuse(`${found.productName}超出计划量`);
  if (quantity > inPack) refuse('该条码余量不足');
  // Only what came from this very pack can go back. The wheel that is assembled at the start has
  // no pack, so it can't be returned.
  if (math.add(inside, quantity) < 0) refuse('该条码可反冲量不足');
  packs.set(String(code), math.subtract(inPack, quantity));
  built.set(place, math.add(inside, quantity));
  found.assemblyQuantity = now;
  // The message carries the new total, not the change.
  tell(`/queue/public/scanCodeAssemblingProduce/${String(procedureAttributeId)}`, {
    productId: found.productId,
    productAssemblyQuantity: now,
  });
}

const outputs: (AssemblyOutput & { procedure: StoredProcedure })[] = [];
const nextOutput = idsAfter(167_000);

function print(procedure: StoredProcedure, operateDate: string, printCount: number): string {
  const { productId, productName, manufactureSn } = procedure;
  const id = nextOutput();
  // An id that ends in 012 gives product 7006 the code P7006-012.
  const sortNo = `P${productId}-${id.slice(-3)}`;
  outputs.unshift({ id, productName, sortNo, manufactureSn, operateDate, printCount, procedure });
  return sortNo;
}

const [first] = assemblies;
if (first) {
  print(first, dateTime(daysAgo(1, '10:20')), 2);
  print(first, dateTime(daysAgo(1, '11:05')), 0);
}

const isComplete = (procedureAttributeId: unknown): boolean =>
  componentsOf(procedureAttributeId).every(({ assemblyQuantity, planQuantity }) => assemblyQuantity === planQuantity);

/** Completes a product, which gets a code. The next assembly begins empty. */
export function submitAssembly(procedureAttributeId: unknown, userName: string): void {
  if (!isComplete(procedureAttributeId)) refuse('还有零件未装配完成');
  const procedure = findProcedure(procedureAttributeId);
  report(procedure, { qualifiedQuantity: 1 }, userName);
  print(procedure, dateTime(), 1);
  // Progress is cleared after the report and the output, so an error in either keeps the assembled
  // quantities.
  for (const each of componentsOf(procedureAttributeId)) each.assemblyQuantity = 0;
  // With the shares of the packs gone, takeBack can no longer reach into a submitted product.
  // Deleting keys while iterating over a Map is allowed.
  for (const place of built.keys()) if (place.startsWith(`${String(procedureAttributeId)} `)) built.delete(place);
}

/** Adds a component. Returns true if this completed the assembly, and it was submitted. */
export function assemble(body: AssembledMaterial, userName: string): boolean {
  const { scanCode, procedureAttributeId, productAssemblyQuantity, autoSubmitState } = body;
  // A refusal in shift ends the call here, before anything can be submitted.
  shift(scanCode, procedureAttributeId, Number(productAssemblyQuantity));
  if (autoSubmitState !== 'YES' || !isComplete(procedureAttributeId)) return false;
  submitAssembly(procedureAttributeId, userName);
  return true;
}

export const takeBack = (scanCode: unknown, procedureAttributeId: unknown, quantity: unknown): void =>
  shift(scanCode, procedureAttributeId, -Number(quantity));

/**
 * The procedure is taken out of each copy, as it serves only to select the outputs.
 */
export const outputsOf = (procedureAttributeId: unknown): AssemblyOutput[] =>
  outputs
    .filter(({ procedure }) => procedure.procedureAttributeId === procedureAttributeId)
    .map(({ procedure: _procedure, ...output }) => output);

/** The procedures that have assembled something. */
export const worked = (): StoredProcedure[] => [...new Set(outputs.map(({ procedure }) => procedure))];

export function printAgain(id: unknown): void {
  const output = outputs.find((each) => each.id === id) ?? refuse('装配记录不存在');
  output.printCount = (output.printCount ?? 0) + 1;
}

countTasks('扫码装配报产', () => assemblies.filter((each) => stateOf(each) === 'WAIT_TIP').length);
