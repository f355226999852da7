import type { Flow } from './flow'
import { text, wrap } from './flow'
import type { Reader } from './reader'
import type { RenderState } from './state'

/** Reads what belongs to a command and answers what the page shows of it. `name` may end with a star. */
export type Command = (reader: Reader, state: RenderState, name: string) => Flow

export type Commands = Readonly<Record<string, Command>>

const NOTHING: Flow = []

/** The content of the next group, "" without one. */
export const rendered = (reader: Reader, state: RenderState): Flow => {
  const group = reader.group()
  return group === null ? NOTHING : state.render(group)
}

export const always =
  (flow: Flow): Command =>
  () =>
    flow

export const shows = (html: string): Command => always(text(html))

export const wrapping =
  (open: string, close: string, options = 0): Command =>
  (reader, state) => {
    for (let i = 0; i < options; i++) reader.option()
    return wrap(rendered(reader, state), open, close)
  }

/** Reads its arguments and shows nothing. */
export const skipping =
  (groups: number): Command =>
  (reader) => {
    for (let i = 0; i < groups; i++) {
      reader.option()
      if (reader.group() === null) break
    }
    return NOTHING
  }

/** The same for several names. */
export const each = (names: string, command: Command): Commands =>
  Object.fromEntries(names.split(' ').map((name) => [name, command]))
