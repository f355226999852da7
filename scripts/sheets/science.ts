import { ORGANIC_COMPOUNDS } from '../../ui/science/compounds'
import { drawDataGraph, type GraphStyle, readPoints } from '../../ui/science/drawings/dataGraph'
import { DATA_GRAPH_PRESETS, PUNNETT_PRESETS } from '../../ui/science/drawings/presets'
import { crossGenotypes, type PunnettSquare } from '../../ui/science/drawings/punnett'
import { readSmiles } from '../../ui/science/drawings/readSmiles'
import { drawStructure } from '../../ui/science/drawings/structure'

const STYLES: GraphStyle[] = ['line', 'smooth', 'dots', 'bar']

/** Measurements that are easily drawn wrong: below zero, tiny, and far from zero. */
const MEASURED = [
  { title: 'Nhiệt độ dưới 0', xl: 't (giờ)', yl: 't (°C)', data: '0 -10\n2 -4\n4 3\n6 8' },
  { title: 'Điện tích', xl: 'q (C)', yl: 'F (N)', data: '1,6e-19 2e-7\n3,2e-19 4e-7\n4,8e-19 6e-7' },
  { title: 'Dân số theo năm', xl: 'năm', yl: 'triệu người', data: '2010 87\n2015 92,2\n2020 97,6' },
  { title: 'Hai phía', xl: 'x (cm)', yl: 'F (N)', data: '-4 8\n-2 4\n0 0\n2 -4\n4 -8' },
]

/** All that the toolbox draws: graphs, crosses, and every compound as a skeleton and with its ends spelled out. */
export default [
  ...[...DATA_GRAPH_PRESETS, ...MEASURED].map(({ title, data, ...names }, i) => ({
    caption: title,
    drawings: [STYLES[i % 4], 'bar' as const].map(
      (style) => drawDataGraph({ ...names, points: readPoints(data), style, hasGrid: true }).svg,
    ),
  })),
  ...[...PUNNETT_PRESETS, ['AaBbDd', 'AaBbDd'] as const, ['aabbdd', 'aabbdd'] as const].map(
    ([first, second]) => ({
      caption: `${first} × ${second}`,
      drawings: [(crossGenotypes(first, second) as PunnettSquare).svg],
    }),
  ),
  ...(await Promise.all(
    ORGANIC_COMPOUNDS.map(async ({ name, formula, smiles }) => ({
      caption: `${name} ${formula}`,
      drawings: await Promise.all(
        [false, true].map(
          async (isSpelledOut) => drawStructure((await readSmiles(smiles, isSpelledOut))!).svg,
        ),
      ),
    })),
  )),
]
