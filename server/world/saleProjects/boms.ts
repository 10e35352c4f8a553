/** Products of which nobody knows yet what they are made of, and when somebody will have said it. */
const missing = new Map<string, number | undefined>([
  ['7002', undefined],
  ['7005', undefined],
]);

/** How long technical management takes. */
const delay = 8_000;

/** Whoever asks for a missing bill of materials has it added. */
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
