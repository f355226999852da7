/** Once its new text is there, the next letter takes its place; not when the keys have gone on, which it would take back. */
export const selectSoon = (field: HTMLInputElement): unknown =>
  setTimeout(() => field === document.activeElement && field.select())
