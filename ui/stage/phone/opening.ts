let open: (lesson: string) => void = () => {}

/** What happens when a lesson is chosen on the phone; it may come long before the room of lessons is loaded. */
export function whenPhoneOpens(act: (lesson: string) => void): void {
  open = act
}

export const openFromPhone = (lesson: string): void => open(lesson)

/** The pairing that is kept; nobody is asked without one. */
export const PAIRING = 'qor.remote.s'
