/** The button of a command in bars and open menus, if it's to be seen. */
export const shownButton = (id: string): HTMLElement | undefined =>
  [...document.querySelectorAll<HTMLElement>(`.bars .tb-${id}`)].find((one) => one.checkVisibility())

/** The same, after what it stands in was opened. */
export async function buttonToCome(id: string): Promise<HTMLElement | undefined> {
  for (let frames = 0; frames < 20 && !shownButton(id); frames++) await new Promise(requestAnimationFrame)
  return shownButton(id)
}
