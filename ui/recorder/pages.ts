/** The recorder's own pages; the shell opens each where nobody sees it, and shows what it paints. */
const PAGES: Record<string, () => Promise<unknown>> = {
  '?bar': () => import('./bar/page'),
  '?region': () => import('./glass/region'),
  '?fx': () => import('./glass/effects'),
}

PAGES[location.search]?.().catch(console.error)
