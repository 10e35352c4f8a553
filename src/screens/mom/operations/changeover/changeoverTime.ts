/** "65分钟03秒". A changeover may take hours: they are minutes, too. Nothing when nobody has measured it. */
export function changeoverTime(seconds?: number | string): string | undefined {
  const whole = Math.floor(Number(seconds ?? 0));
  if (!(whole > 0)) return undefined;
  const [minutes, rest] = [Math.floor(whole / 60), whole % 60].map((part) => String(part).padStart(2, '0'));
  return `${minutes}分钟${rest}秒`;
}
