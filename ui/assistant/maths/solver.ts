import type { FunctionFigure, FunctionMode } from '../../figures/functionModel'
import type { AssistantCard } from '../card'

export type SolverRequest = { text: string } | { src: string; mode: FunctionMode }

/** School problems take milliseconds; what takes longer than this is none. */
const LONGEST_MS = 4000

let worker: Worker | null = null

/** Problems are worked out beside the window, which never waits for them; starting it beforehand saves the first a moment. */
export function startSolver(): Worker {
  worker ??= new Worker(new URL('./solver.worker.ts', import.meta.url), { type: 'module' })
  return worker
}

/** Null when it takes too long: the work is given up. */
function ask<Answer>(request: SolverRequest): Promise<Answer | null> {
  const asked = startSolver()
  const { port1, port2 } = new MessageChannel()
  return new Promise((resolve) => {
    const giveUp = () => {
      asked.terminate()
      if (worker === asked) worker = null
      resolve(null)
    }
    const timer = setTimeout(giveUp, LONGEST_MS)
    port1.onmessage = ({ data }) => {
      clearTimeout(timer)
      port1.close()
      resolve(data)
    }
    asked.postMessage(request, [port2])
  })
}

/** Most sentences are about the program, and needn't go to the worker and back. */
const MAY_BE_PROBLEM = /\d|[=<>≤≥∫]|(?<!\p{L})(?:sin|cos|tan|cot|ln|log|e\^)?x(?!\p{L})/iu

/** The answer to a problem; null for any other text, and for what can't be solved for sure. */
export const solveAside = async (text: string): Promise<AssistantCard | null> =>
  MAY_BE_PROBLEM.test(text) ? ask({ text }) : null

/** The table or graph of a function; throws what the teacher should know when there is none. */
export async function figureAside(src: string, mode: FunctionMode): Promise<FunctionFigure> {
  const answer = await ask<{ figure: FunctionFigure } | { reason: string }>({ src, mode })
  if (answer && 'figure' in answer) return answer.figure
  throw new Error(answer?.reason ?? 'Hàm số này phức tạp quá, phần mềm chưa tính được.')
}
