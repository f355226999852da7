/** Keys with which a browser leaves the page, reloads it or opens windows of its own. */
const BROWSER_KEYS =
  /^(F1|F5|F7|ctrl\+(shift\+)?[nrtdhjuopsek]|ctrl\+shift\+Delete|alt\+Arrow(Left|Right)|alt\+Home)$/i

/** What a browser opens in place of the page when it is dropped there. */
const LEADS_AWAY = ['Files', 'text/uri-list']

/** Links to other places open outside; neither they nor anything dropped replace the page. */
export function stayOnPage(openLink: (address: string) => void): void {
  window.addEventListener('click', (event) => {
    const link = (event.target as Element | null)?.closest?.<HTMLAnchorElement>('a[href]')
    if (!link || event.defaultPrevented) return
    const isOurs = link.origin === location.origin
    if (link.download && isOurs) return
    event.preventDefault()
    // In a text that is being written a click only sets the caret, as in Word.
    const isMeant = !link.isContentEditable || event.ctrlKey
    // A file beside the Word file that a text came from is no place here.
    if (isMeant && !isOurs) openLink(link.href)
  })

  // By whatever other road, such as a form.
  window.navigation.addEventListener('navigate', (event) => {
    if (new URL(event.destination.url).origin !== location.origin) event.preventDefault()
  })

  // Whoever takes files or links has already said so by preventing the default.
  for (const type of ['dragover', 'drop'] as const) {
    window.addEventListener(type, (event) => {
      if (event.defaultPrevented || !event.dataTransfer?.types.some((type) => LEADS_AWAY.includes(type)))
        return
      event.preventDefault()
      event.dataTransfer.dropEffect = 'none'
    })
  }
}

/** The window belongs to the program: nothing that a browser does by itself, as with a key nobody used, happens there. */
export function ownWindow(openLink: (address: string) => void): void {
  const open = window.open.bind(window)
  window.open = (address, ...rest) => {
    const url = new URL(address ?? '', location.href)
    if (url.origin === location.origin) return open(address, ...rest)
    openLink(url.href)
    return null
  }

  window.addEventListener('keydown', (event) => {
    const key = `${event.ctrlKey ? 'ctrl+' : ''}${event.altKey ? 'alt+' : ''}${event.shiftKey ? 'shift+' : ''}${event.key}`
    if (BROWSER_KEYS.test(key)) event.preventDefault()
  })

  // Outside of texts the browser's menu offers to load the page anew.
  window.addEventListener('contextmenu', (event) => {
    if (!(event.target as Element).closest('[contenteditable="true"], input, textarea, math-field'))
      event.preventDefault()
  })
}
