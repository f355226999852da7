import type { faults } from '../../bridge/faults'
import type { Api } from '../../bridge/request'
import { describeFault } from '../common/describeFault'

/** Has the shell write down what goes wrong in the page: nobody at a teacher's sees the console. */
export function keepFaults(keep: Api<typeof faults>['keepFault']): void {
  const tell = (...parts: unknown[]) => void keep(describeFault(parts)).catch(() => {})
  const { error: show } = console
  console.error = (...parts: unknown[]) => {
    show(...parts)
    tell(...parts)
  }
  addEventListener('error', ({ error }) => tell('uncaught', error))
  addEventListener('unhandledrejection', ({ reason }) => tell('uncaught', reason))
}
