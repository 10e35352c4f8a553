/** Products without a bill of materials. The number is the time at which it will be added. */
const missing = new Map<string, number | undefined>([
  ['7002', undefined],
  ['7005', undefined],
]);

/** The time that technical management needs. */
const delay = 8_000;

/** Refuses a product without a bill of materials. The first request orders one, which is added after a while. */
export function checkBom(productId: unknown): void {
  const id = String(productId);
  if (!missing.has(id)) return;
  const due = missing.get(id);
  if (due && due <= Date.now()) missing.delete(id);
  else {
    missing.set(id, due ?? Date.now() + delay);
    throw '该商品没有维护BOM，请联系技术部';
  }
}
