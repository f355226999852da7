/** Once its new text is there, the next letter takes its place: before another key can come. */
export const selectSoon = (field: HTMLInputElement): void =>
  queueMicrotask(() => {
    if (field === document.activeElement) field.select()
  })
