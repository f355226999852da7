/** A picture for the document, as wide in pixels as it is printed: all have letters of the same size. */
export interface Drawing {
  svg: string
  width: number
}
