declare const outside: unique symbol

/** HTML that others wrote. It is no text to anybody, so that nothing but `cleanHtml` takes it. */
export interface OutsideHtml {
  readonly [outside]: true
}

/** A text that holds such HTML. */
export const fromOutside = (text: string): OutsideHtml => text as unknown as OutsideHtml
