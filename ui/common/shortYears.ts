const setValue = Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')!.set!

/** Whoever types 05/09/26 means 2026; date fields make the year 26 of it. */
export function completeShortYears(): () => void {
  const complete = ({ target }: Event) => {
    if (!(target instanceof HTMLInputElement) || !/^(date|month)/.test(target.type)) return
    const [, rest] = /^00(\d\d-.*)/.exec(target.value) ?? []
    if (!rest) return
    // React hears of no value that its own setter has seen.
    setValue.call(target, `20${rest}`)
    target.dispatchEvent(new Event('input', { bubbles: true }))
  }
  const press = (event: KeyboardEvent) => {
    if (event.key === 'Enter') complete(event)
  }
  window.addEventListener('focusout', complete, true)
  window.addEventListener('keydown', press, true)
  return () => {
    window.removeEventListener('focusout', complete, true)
    window.removeEventListener('keydown', press, true)
  }
}
