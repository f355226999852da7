/**
 * Pages written by others come from a host of their own: the engine gives it a process of its own, so that one that
 * loops for ever holds up nothing else, and it's the only foreign place that a frame of the program may go to.
 */
export const SEALED_HOST = 'sealed.localhost'
export const SEALED_ORIGIN = `http://${SEALED_HOST}`
