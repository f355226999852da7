/** A script of its own, which runs long before the program is loaded: it notes what is typed into the window meanwhile. */
const pressed: KeyboardEvent[] = []
let isNamed = false

/** Of a letter that Unikey sends only the keypress tells which it is. */
function note(event: KeyboardEvent): void {
  const isDown = event.type === 'keydown'
  if (isDown) isNamed = event.key !== 'Unidentified'
  if (isDown === isNamed) pressed.push(event)
}

addEventListener('keydown', note, true)
addEventListener('keypress', note, true)

window.takeFirstKeys = () => {
  removeEventListener('keydown', note, true)
  removeEventListener('keypress', note, true)
  return pressed
}

export {}
