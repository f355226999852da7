/** What files say of who wrote them. */
export const PROGRAM = 'Tesselo Editor'

/** The colour behind the head of a table. */
export const HEAD_FILL = 'F1F4F8'
