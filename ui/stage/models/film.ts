import type { ReactNode } from 'react'
import type { ModelParams } from './params'

/**
 * Draws a model's scene `t` seconds after its start, 400 wide and 412 high. Until the problem `isSolved` for the class
 * a question mark stands for whatever it asks.
 */
export type Film = (p: ModelParams, t: number, isSolved: boolean) => ReactNode
