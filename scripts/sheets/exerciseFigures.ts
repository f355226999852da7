import { drawings } from '../../exercises/drawings'
import type { SolidKind } from '../../exercises/figureKit'

const { geo, numberLine, barChart, lineChart, pieChart, graph, solid, table } = drawings
const labels = ['Toán', 'Văn', 'Anh', 'Sử']

const SOLIDS: [SolidKind, string][] = [
  ['box', "ABCD.A'B'C'D'"],
  ['cube', "MNPQ.M'N'P'Q'"],
  ['prism3', "ABC.A'B'C'"],
  ['pyramid4', 'SABCD'],
  ['pyramid3', 'SABC'],
  ['cylinder', ''],
  ['cone', ''],
  ['sphere', ''],
]

/** What the exercise modules draw with. */
export default [
  {
    caption: 'geo',
    drawings: [
      geo({
        points: { O: [0, 0], A: [3, 0], B: [1, 2], "A'": [-2, -1], d: [4, 3] },
        circles: [
          { c: 'O', through: 'A' },
          { c: 'B', r: 0.7 },
        ],
        rays: ['OB'],
        lines: ["AA'"],
        dashed: ['AB'],
        arcs: [{ a: 'AOB', n: 2, label: '63°' }],
        texts: [{ seg: 'AB', s: '5 cm' }],
      }),
    ],
  },
  {
    caption: 'numberLine',
    drawings: [
      numberLine({ min: -3, max: 3, marks: { '-2': 'A', '1,5': 'B' } }),
      numberLine({ min: 0, max: 1, step: 0.25 }),
    ],
  },
  {
    caption: 'barChart',
    drawings: [
      barChart({
        labels,
        series: [
          { name: '7A', values: [8, 6.5, 45, 4] },
          { name: '7B', values: [7, 8, 5, 9] },
        ],
        title: 'Điểm',
        unit: '(điểm)',
      }),
    ],
  },
  {
    caption: 'lineChart',
    drawings: [lineChart({ labels, values: [8, 6, 7.5, 4], title: 'Nhiệt độ', unit: '(°C)' })],
  },
  {
    caption: 'pieChart',
    drawings: [
      pieChart({ labels, values: [35, 25, 20, 20] }),
      pieChart({ labels, values: [3, 5, 2, 1], percent: false }),
    ],
  },
  {
    caption: 'graph',
    drawings: [
      graph({
        xmin: -3,
        xmax: 4,
        ymin: -2,
        ymax: 5,
        fns: [{ f: (x) => x * x, label: 'y=x^2', labelX: 1.8 }],
        lines: [
          [
            [-2, -1],
            [3, 4],
          ],
        ],
        points: [{ p: [2, 3], s: 'M', proj: true }],
      }),
    ],
  },
  ...SOLIDS.map(([kind, names]) => ({
    caption: kind,
    drawings: [solid(kind, { labels: names, a: '5 cm', b: '4 cm', h: '6 cm', r: '3 cm', l: '7 cm' })],
  })),
  {
    caption: 'table',
    drawings: [
      table([
        ['x', 1, 2],
        ['y', 3, 6],
      ]),
    ],
  },
]
