import { type Commands, each, skipping } from './command'

/** What the sheet has no use for, with all that belongs to it. */
export const UNSEEN: Commands = {
  ...each(
    'pagestyle thispagestyle pagenumbering usepackage documentclass usetikzlibrary usepgfplotslibrary ' +
      'pgfplotsset tikzset bibliographystyle bibliography hypersetup graphicspath geometry newgeometry ' +
      'Closesolutionfile Loigiai ifhidden linespread index nocite captionsetup sisetup theoremstyle usetkzobj ' +
      'titleformat fancyhf lhead rhead chead lfoot rfoot cfoot hyphenation setmainfont pdfmapfile fontfamily ' +
      'fontseries fontshape fontencoding vphantom rowcolor cellcolor bibitem choicew newcounter newlength',
    skipping(1),
  ),
  ...each('setkeys fontsize DeclareSIUnit inputansbox', skipping(2)),
  tikzstyle: (reader) => {
    reader.group()
    reader.take(/\s*\+?=\s*/y)
    reader.option()
    return []
  },
  ...each('setlength addtolength settowidth', (reader) => {
    reader.argument()
    reader.group()
    return []
  }),
  Opensolutionfile: (reader) => {
    reader.group()
    reader.option()
    return []
  },
}
