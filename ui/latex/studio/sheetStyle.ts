import type { PreviewPage } from '../read/preview'

const mm = (length: number) => `${length}mm`

/** The sheet's own size, margins and columns. */
export const sheetStyle = ({ marginMm, fontPt, columns }: PreviewPage): Partial<CSSStyleDeclaration> => ({
  boxSizing: 'border-box',
  width: '210mm',
  minHeight: '297mm',
  padding: [marginMm.top, marginMm.right, marginMm.bottom, marginMm.left].map(mm).join(' '),
  fontSize: `${fontPt}pt`,
  columnCount: columns === 2 ? '2' : '',
  columnGap: columns === 2 ? '8mm' : '',
})

/** The paper that the sheet is printed on: its margins are the paper's. */
export const paperStyle = ({ marginMm }: PreviewPage): string => `@page {
    size: A4;
    margin: ${[marginMm.top, marginMm.right, marginMm.bottom, marginMm.left].map(mm).join(' ')};
  }
  body { margin: 0; background: #fff; }
  .tx-sheet { width: auto !important; min-height: 0 !important; padding: 0 !important; }
  @media screen { body { display: none } }`
