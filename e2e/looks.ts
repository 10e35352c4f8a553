/**
 * Finds the controls that lie under the phone's status bar or its own buttons although everything is scrolled to its end. This function
 * runs in the page, so it cannot use imports.
 */
export function lookAtEdges(): string[] {
  const probe = document.body.appendChild(document.createElement('div'));
  probe.style.cssText = 'position: fixed; padding: env(safe-area-inset-top) 0 env(safe-area-inset-bottom)';
  const { paddingTop, paddingBottom } = getComputedStyle(probe);
  const [top, bottom] = [parseFloat(paddingTop), innerHeight - parseFloat(paddingBottom)];
  probe.remove();
  const isCovered = (control: Element): boolean => {
    const box = control.getBoundingClientRect();
    const isBelow = box.bottom > bottom + 1;
    // The background of a dialog may reach there: a press anywhere on it closes the dialog.
    if (box.height > innerHeight / 2 || !(isBelow || box.top < top - 1)) return false;
    const y = isBelow ? Math.max(box.top, bottom) + 1 : Math.min(box.bottom, top) - 1;
    return control.contains(document.elementFromPoint(box.left + box.width / 2, y));
  };
  return [...document.querySelectorAll<HTMLElement>('[tabindex="0"], [role=button], [role=tab], input, textarea')]
    .filter(isCovered)
    .map((control) => `under the phone's buttons: ${(control.ariaLabel ?? control.textContent ?? '').slice(0, 20)}`);
}

/**
 * Finds what is hard to read or to hit on the screen in front: texts with a contrast below 4.5 : 1 against their background,
 * controls smaller than 44 × 44, and texts that reach beyond the screen. This function runs in the page, so it cannot use imports.
 */
export function lookAround(): string[] {
  type Colour = [red: number, green: number, blue: number, opacity: number];
  const faults = new Set<string>();
  const parse = (text: string): Colour => {
    const [red = 0, green = 0, blue = 0, opacity = 1] = (text.match(/[\d.]+/g) ?? []).map(Number);
    return [red, green, blue, opacity];
  };
  const over = ([r, g, b, a]: Colour, [r2, g2, b2]: Colour): Colour => [
    r * a + r2 * (1 - a),
    g * a + g2 * (1 - a),
    b * a + b2 * (1 - a),
    1,
  ];
  const luminance = ([red, green, blue]: Colour): number => {
    const [r = 0, g = 0, b = 0] = [red, green, blue].map((value) => {
      const share = value / 255;
      return share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
    });
    return 0.2126 * r + 0.7152 * g + 0.0722 * b;
  };
  const contrast = (one: Colour, other: Colour): number => {
    const [dark = 0, light = 0] = [luminance(one), luminance(other)].sort((a, b) => a - b);
    return (light + 0.05) / (dark + 0.05);
  };
  const opacities = new Map<Element | null, number>([[null, 1]]);
  const opacityOf = (element: Element | null): number => {
    const known = opacities.get(element) ?? Number(getComputedStyle(element!).opacity) * opacityOf(element!.parentElement);
    opacities.set(element, known);
    return known;
  };

  /** The background colour of an element. Undefined over a picture, whose colours are unknown. */
  function groundAt(x: number, y: number, element: Element): Colour | undefined {
    const stack = document.elementsFromPoint(x, y);
    const place = stack.indexOf(element);
    if (place < 0) return undefined;
    const layers: Colour[] = [];
    for (const behind of stack.slice(place)) {
      const { backgroundColor, backgroundImage } = getComputedStyle(behind);
      if (behind !== element && (behind.tagName === 'IMG' || behind.tagName === 'CANVAS' || backgroundImage !== 'none')) return undefined;
      const colour = parse(backgroundColor);
      colour[3] *= opacityOf(behind);
      if (colour[3] > 0) layers.push(colour);
      if (colour[3] > 0.99) break;
    }
    return layers.reduceRight<Colour>((below, layer) => over(layer, below), [255, 255, 255, 1]);
  }

  const isSeen = ({ left, right, top, bottom, width, height }: DOMRect): boolean =>
    width > 1 && height > 1 && right > 0 && bottom > 0 && left < innerWidth && top < innerHeight;
  const scrollsSideways = (element: Element | null): boolean =>
    Boolean(element) && (/auto|scroll/.test(getComputedStyle(element!).overflowX) || scrollsSideways(element!.parentElement));

  const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  for (let node = walker.nextNode(); node; node = walker.nextNode()) {
    const element = node.parentElement!;
    const text = node.textContent?.trim();
    if (!text || element.closest('[aria-hidden=true]') || ['SCRIPT', 'STYLE', 'NOSCRIPT'].includes(element.tagName)) continue;
    const range = document.createRange();
    range.selectNodeContents(node);
    const box = range.getBoundingClientRect();
    if (!isSeen(box)) continue;
    const x = Math.min(innerWidth - 1, Math.max(0, box.left + Math.min(box.width, element.getBoundingClientRect().width) / 2));
    const ground = groundAt(x, box.top + box.height / 2, element);
    const style = getComputedStyle(element);
    if (ground && style.visibility !== 'hidden') {
      const colour = parse(style.color);
      colour[3] *= opacityOf(element);
      const ratio = contrast(over(colour, ground), ground);
      if (colour[3] > 0.05 && ratio < 4.5) faults.add(`faint ${ratio.toFixed(1)}: ${text.slice(0, 20)}`);
      if (box.right > innerWidth + 1 && !scrollsSideways(element) && style.textOverflow !== 'ellipsis')
        faults.add(`too wide: ${text.slice(0, 20)}`);
    }
  }
  for (const field of document.querySelectorAll<HTMLInputElement>('input, textarea')) {
    const box = field.getBoundingClientRect();
    if (!isSeen(box) || !field.placeholder || field.value) continue;
    const ground = groundAt(box.left + box.width / 2, box.top + box.height / 2, field);
    const ratio = ground ? contrast(over(parse(getComputedStyle(field, '::placeholder').color), ground), ground) : 21;
    if (ratio < 4.5) faults.add(`faint ${ratio.toFixed(1)}: ${field.placeholder}`);
  }

  for (const control of document.querySelectorAll<HTMLElement>('[tabindex="0"], [role=button], [role=tab], input, textarea')) {
    const box = control.getBoundingClientRect();
    if (!isSeen(box) || control.closest('[aria-hidden=true]') || getComputedStyle(control).pointerEvents === 'none') continue;
    // Controls that are scrolled halfway out, or lie under a bar, are not measured.
    const front = document.elementFromPoint(box.left + box.width / 2, box.top + box.height / 2);
    if (!front || !(control.contains(front) || front.contains(control))) continue;
    // A field of a form may be small: a press beside it counts too, since its row hands the press on.
    if (/INPUT|TEXTAREA/.test(control.tagName) && control.parentElement?.closest('[tabindex]')) continue;
    if (/auto|scroll/.test(getComputedStyle(control).overflowY + getComputedStyle(control).overflowX) && control.tagName === 'DIV')
      continue;
    if (box.width < 43.5 || box.height < 43.5) {
      const name = control.getAttribute('aria-label') ?? control.textContent ?? '';
      const field = (control as HTMLInputElement).placeholder ?? '';
      faults.add(`small ${Math.round(box.width)}×${Math.round(box.height)}: ${(name || field).slice(0, 20)}`);
    }
  }
  return [...faults];
}
