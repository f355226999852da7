import type { PageSetup } from '../../editor/document/types'
import { rareCommands } from './rareCommands'

/** Packages that only some documents need, by what their source holds. */
const PACKAGES: readonly [needs: RegExp, line: string][] = [
  [/\\ce\{/, '\\usepackage[version=4]{mhchem}'],
  [/\\SI\{|\\si\{|\\qty\{/, '\\usepackage{siunitx}'],
  [
    /\\(?:prescript|coloneqq|eqqcolon|vcentcolon|mathclap|smashoperator|adjustlimits|x(?:left)?(?:mapsto|hook\w+|Left\w+|Right\w+|leftrightarrow)|(?:over|under)bracket)(?![a-zA-Z])|\\begin\{(?:(?:d|r|dr)cases|cases\*|[pbBvV]?matrix\*|multlined)\}/,
    '\\usepackage{mathtools}',
  ],
  [/\\b?cancel\{|\\xcancel\{/, '\\usepackage{cancel}'],
  [/\\oiint|\\oiiint/, '\\usepackage{esint}'],
  [/\\mathscr/, '\\usepackage{mathrsfs}'],
  [/\\bm(?![a-zA-Z])/, '\\usepackage{bm}'],
  [/\\(?:href|url)\{/, '\\usepackage{hyperref}'],
  [/\\begin\{tikzpicture\}/, '\\usepackage{tikz}'],
  [/\\tkzTab/, '\\usepackage{tkz-tab}'],
  [/\\begin\{axis\}/, '\\usepackage{pgfplots}'],
  [/\\begin\{circuitikz\}/, '\\usepackage{circuitikz}'],
  [/\\chemfig/, '\\usepackage{chemfig}'],
  [/\\begin\{wrapfigure\}/, '\\usepackage{wrapfig}'],
  [/\{LastPage\}/, '\\usepackage{lastpage}'],
  [/\\definecolor/, '\\usepackage{xcolor}'],
  [/\\begin\{proof\}/, '\\usepackage{amsthm}'],
  [/\\begin\{longtable\}/, '\\usepackage{longtable}'],
  [/\\multirow/, '\\usepackage{multirow}'],
  [/\\text(?:euro|dong|copyright|registered|trademark)|\\quotedblbase/, '\\usepackage{textcomp}'],
]

export const packagesFor = (body: string): string[] =>
  PACKAGES.filter(([needs]) => needs.test(body)).map(([, line]) => line)

/** The kinds of statements that the studio offers. */
const STATEMENTS: Record<string, string> = {
  theorem: 'Định lí',
  lemma: 'Bổ đề',
  proposition: 'Mệnh đề',
  corollary: 'Hệ quả',
  definition: 'Định nghĩa',
  example: 'Ví dụ',
  remark: 'Nhận xét',
}

/** What questions and statements in a piece are written with, when the head of the source doesn't define it. */
function missingDefinitions(head: string, loaded: readonly string[], piece: string): string[] {
  const named = [...piece.matchAll(/\\begin\{(\w+)\}/g)].map(([, name]) => name)
  const lacks = (name: string) => named.includes(name) && !head.includes(`{${name}}`)
  const statements = Object.keys(STATEMENTS)
    .filter(lacks)
    .map((name) => `\\newtheorem{${name}}{${STATEMENTS[name]}}`)
  if (loaded.includes('ex_test')) return statements
  const exercises = Object.keys(EXERCISE_KINDS).filter(lacks)
  return [
    ...statements,
    ...(lacks('ex') || (exercises.length && !head.includes('{ex}')) ? [QUESTIONS] : []),
    ...(exercises.length && !head.includes('{\\exercise}') ? [EXERCISE] : []),
    ...exercises.map((name) => EXERCISE_KINDS[name]),
  ]
}

/** What a piece needs and the source that it goes into doesn't load or define. */
export const missingLines = (source: string, piece: string): string[] => {
  const [head] = source.split('\\begin{document}', 1)
  const loaded = [...head.matchAll(/\\usepackage\s*(?:\[[^\]]*\])?\s*\{([^}]*)\}/g)].flatMap(([, names]) =>
    names.split(',').map((name) => name.trim()),
  )
  const definitions = missingDefinitions(head, loaded, piece)
  const packages = packagesFor([...definitions, piece].join('\n'))
  return [...packages.filter((line) => !loaded.includes(/\{(.*)\}$/.exec(line)![1])), ...definitions]
}

/** A marker pen that passes over Vietnamese letters and colours. */
export const MARKER =
  '\\newcommand{\\hl}{\\bgroup\\markoverwith{\\textcolor{yellow}{\\rule[-0.5ex]{2pt}{2.4ex}}}\\ULon}'

/** What formulas of the editor and of Vietnamese papers use beyond the packages. */
export const COMMANDS = `\\providecommand{\\degree}{^{\\circ}}
\\providecommand{\\R}{\\mathbb{R}}
\\providecommand{\\N}{\\mathbb{N}}
\\providecommand{\\Z}{\\mathbb{Z}}
\\providecommand{\\Q}{\\mathbb{Q}}
\\providecommand{\\C}{\\mathbb{C}}
\\providecommand{\\tg}{\\operatorname{tg}}
\\providecommand{\\cotg}{\\operatorname{cotg}}
\\providecommand{\\lt}{<}
\\providecommand{\\gt}{>}
\\providecommand{\\overarc}[1]{\\overset{\\frown}{#1}}
\\providecommand{\\overparen}[1]{\\overset{\\frown}{#1}}
\\providecommand{\\vv}[1]{\\overrightarrow{#1}}
\\providecommand{\\degreeCelsius}{^{\\circ}\\mathrm{C}}
\\providecommand{\\heva}[1]{\\left\\{\\begin{aligned}#1\\end{aligned}\\right.}
\\providecommand{\\hoac}[1]{\\left[\\begin{aligned}#1\\end{aligned}\\right.}`

/** Questions, choices and solutions as the usual package of Vietnamese papers writes them, without installing it. */
export const QUESTIONS = String.raw`% ---- Câu hỏi trắc nghiệm (tương thích cú pháp gói ex_test, không cần cài thêm) ----
\definecolor{cauxanh}{HTML}{0B4EA2}
\newcounter{ex}
\makeatletter
\newcommand{\exlabel}{}
\newenvironment{ex}{\par\addvspace{5pt}\refstepcounter{ex}%
  \def\exlabel{{\bfseries\color{cauxanh}Câu \theex.}\ }\noindent\@ifnextchar\immini{}{\exlabel}}{\par}
% Hình vẽ bên cạnh lời dẫn
\newsavebox{\exfigure}
\newcommand{\immini}[2]{\sbox{\exfigure}{#2}\begin{minipage}[t]{\dimexpr\linewidth-\wd\exfigure-6mm}%
  \vspace{0pt}\setlength{\parskip}{3pt}\noindent\exlabel\ignorespaces #1\end{minipage}\hfill
  \begin{minipage}[t]{\wd\exfigure}\vspace{0pt}\usebox{\exfigure}\end{minipage}\par}
\makeatother
\providecommand{\True}{}
\providecommand{\shortans}[1]{}
\newif\ifloigiai \loigiaifalse % đổi thành \loigiaitrue để in kèm lời giải
\newcommand{\loigiai}[1]{\ifloigiai\par\smallskip\noindent{\bfseries Lời giải.}\ #1\par\fi}
\newlength{\chw}\newlength{\chm}
\newcommand{\chmax}[1]{\settowidth{\chw}{{\bfseries A.}\ #1}\ifdim\chw>\chm\global\chm=\chw\fi}
\newcommand{\chitem}[3]{\parbox[t]{#1}{\leavevmode{\bfseries\color{cauxanh}#2.}\ #3\strut}}
\newcommand{\choice}[4]{\par\global\chm=0pt\chmax{#1}\chmax{#2}\chmax{#3}\chmax{#4}\noindent
\ifdim\chm<0.235\linewidth\chitem{.25\linewidth}{A}{#1}\chitem{.25\linewidth}{B}{#2}\chitem{.25\linewidth}{C}{#3}\chitem{.25\linewidth}{D}{#4}%
\else\ifdim\chm<0.48\linewidth\chitem{.5\linewidth}{A}{#1}\chitem{.5\linewidth}{B}{#2}\par\noindent\chitem{.5\linewidth}{C}{#3}\chitem{.5\linewidth}{D}{#4}%
\else\chitem{\linewidth}{A}{#1}\par\noindent\chitem{\linewidth}{B}{#2}\par\noindent\chitem{\linewidth}{C}{#3}\par\noindent\chitem{\linewidth}{D}{#4}%
\fi\fi\par}
\newcommand{\choiceTF}[4]{\par\noindent{\bfseries a)} #1\par\noindent{\bfseries b)} #2\par\noindent{\bfseries c)} #3\par\noindent{\bfseries d)} #4\par}`

const EXERCISE = String.raw`% Bài tập tự luận và ví dụ, mỗi loại đánh số riêng
\newcommand{\exercise}[1]{\par\addvspace{5pt}\def\exlabel{{\bfseries\color{cauxanh}#1.}\ }\noindent\exlabel\ignorespaces}`
const EXERCISE_KINDS: Record<string, string> = {
  bt: String.raw`\newcounter{bt}\newenvironment{bt}{\refstepcounter{bt}\exercise{Bài \thebt}}{\par}`,
  vd: String.raw`\newcounter{vd}\newenvironment{vd}{\refstepcounter{vd}\exercise{Ví dụ \thevd}}{\par}`,
}

/** Exercises and examples, each kind with numbers of its own. */
export const EXERCISES = [EXERCISE, ...Object.values(EXERCISE_KINDS)].join('\n')

const comment = (text: string): string => `% ${text.replace(/\s+/g, ' ')}`

/** The head of an exam, a worksheet or any other page, as its page is set up. */
export function latexExportPreamble(page: PageSetup, title: string, body = ''): string {
  const { top, right, bottom, left } = page.marginMm
  const size = Math.min(12, Math.max(10, Math.round(page.fontPt)))
  return [
    comment(title),
    '% Xuất từ Tesselo Editor – biên dịch bằng pdfLaTeX (MiKTeX tự cài gói còn thiếu ở lần chạy đầu)',
    `\\documentclass[${size}pt,a4paper]{article}`,
    '\\usepackage[T5]{fontenc}',
    '\\usepackage[utf8]{inputenc}',
    '\\usepackage[vietnamese]{babel}',
    '\\usepackage{amsmath,amssymb}',
    '\\usepackage{graphicx}',
    '\\usepackage[table]{xcolor}',
    '\\usepackage{array}',
    '\\usepackage{enumitem}',
    '\\usepackage[normalem]{ulem}',
    ...packagesFor(body),
    `\\usepackage[top=${top}mm,bottom=${bottom}mm,left=${left}mm,right=${right}mm]{geometry}`,
    `\\pagestyle{${page.pageNumbers ? 'plain' : 'empty'}}`,
    '\\setlength{\\parindent}{0pt}',
    '\\setlength{\\parskip}{3pt}',
    `\\linespread{${(page.lineHeight / 1.2).toFixed(2)}}`,
    // Words as long as "……/……/20……" don't stick out.
    '\\setlength{\\emergencystretch}{3em}',
    '\\allowdisplaybreaks',
    MARKER,
    '% Một số lệnh hay gặp trong đề Toán Việt Nam',
    COMMANDS,
    ...rareCommands(body),
    QUESTIONS,
    '\\begin{document}',
  ].join('\n')
}
