/** Not needed: browsers leave an input by themselves. */
export const leaveInput = undefined;
export const closeKeyboard = (): void => {};

const takesText = (target: EventTarget | null): boolean => target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement;

/** Whether an input has the focus. */
export const isTyping = (): boolean => takesText(document.activeElement);

/** Browsers don't report their keyboard: it counts as open while an input has the focus. */
export function watchKeyboard(tell: (isShown: boolean) => void): () => void {
  const enter = ({ target }: FocusEvent): void => {
    if (takesText(target)) tell(true);
  };
  const leave = ({ relatedTarget }: FocusEvent): void => {
    if (!takesText(relatedTarget)) tell(false);
  };
  document.addEventListener('focusin', enter);
  document.addEventListener('focusout', leave);
  return () => {
    document.removeEventListener('focusin', enter);
    document.removeEventListener('focusout', leave);
  };
}
