/** By what a figure shows that it needs a package. */
const USES: Record<string, RegExp> = {
  pgfplots: /\\begin\{\w*axis\}|\\addplot|\\pgfplotstable/,
  circuitikz:
    /circuitikz|\\ctikz|to\s*\[\s*(?:[A-Z]\w*|battery\d?|lamp|short|open|\w*(?:meter|resistor|capacitor|inductor|switch|diode))\b|node\s*\[[^\]]*\b(?:ground|npn|pnp|op amp|transformer)\b/,
  chemfig: /\\chemfig|\\schemestart|\\chemname|\\setchemfig/,
  'tkz-tab': /\\tkzTab/,
  'tkz-euclide': /\\tkz(?!Tab)/,
  'tikz-3dplot': /tdplot/,
  'tikz-cd': /tikzcd/,
}

/** The lines that load packages, without those that the figure does without: TeX has no room for all at once. */
export const neededPackages = (lines: string, figure: string): string =>
  (USES.pgfplots.test(figure) ? lines : lines.replace(/\\usepgfplotslibrary\s*\{[^{}]*\}/g, '')).replace(
    /(\\usepackage\s*(?:\[[^\]]*\])?\s*)\{([^{}]*)\}/g,
    (_, command, names) => {
      const needed = names
        .split(',')
        .filter((name: string) => !(USES[name.trim()]?.test(figure) === false))
        .join()
      return needed && `${command}{${needed}}`
    },
  )
