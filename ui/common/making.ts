const making = new Set<Promise<unknown>>()

/** A file that is being made, an exam on its way to the web: the window asks before it closes over it. */
export function finishBeforeClosing<Result>(work: Promise<Result>): Promise<Result> {
  making.add(work)
  const end = () => making.delete(work)
  work.then(end, end)
  return work
}

export const isMaking = (): boolean => making.size > 0

/** Settles when all is there, or has failed, that is being made now. */
export const whenMade = (): Promise<unknown> => Promise.allSettled(making)
