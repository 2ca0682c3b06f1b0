/** A browser moves the caret behind a text that its field is given: it goes back in front of what stood behind it. */
export function keepCaret(): void {
  const field = document.activeElement as HTMLInputElement | null;
  const { value, selectionEnd } = field ?? {};
  if (!field || value === undefined || selectionEnd == null) return;
  const behind = value.length - selectionEnd;
  // By then the field has its new text.
  queueMicrotask(() => {
    const place = Math.max(0, field.value.length - behind);
    field.setSelectionRange(place, place);
  });
}
