/** "65分钟03秒": hours are shown as minutes, too. Undefined if the changeover was not timed. */
export function changeoverTime(seconds?: number | string): string | undefined {
  const whole = Math.floor(Number(seconds ?? 0));
  if (!(whole > 0)) return undefined;
  const [minutes, rest] = [Math.floor(whole / 60), whole % 60].map((part) => String(part).padStart(2, '0'));
  return `${minutes}分钟${rest}秒`;
}
