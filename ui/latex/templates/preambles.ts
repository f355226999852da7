import { EXERCISES, QUESTIONS } from '../write/preambles'

/** The head of articles and lessons. */
export const LATEX_BASE_PREAMBLE = String.raw`\documentclass[12pt,a4paper]{article}
\usepackage[utf8]{vietnam}
\usepackage{amsmath,amssymb,amsthm}
\usepackage[left=2cm,right=1.5cm,top=1.5cm,bottom=1.5cm]{geometry}
\usepackage{enumitem,multicol,graphicx}
\usepackage[table]{xcolor}                 % phải đứng trước tikz
\usepackage{tikz,tkz-tab,pgfplots,tcolorbox}
\usetikzlibrary{calc,angles,quotes,arrows.meta}
\pgfplotsset{compat=newest}
\theoremstyle{definition}
\newtheorem{theorem}{Định lí}
\newtheorem{definition}{Định nghĩa}
\newtheorem{example}{Ví dụ}
\renewcommand{\proofname}{Chứng minh}
\newtcolorbox{boxtext}[1][]{colback=blue!3,colframe=blue!50!black,fonttitle=\bfseries,#1}
`

/** The head of papers with questions; it brings what they are written with. */
export const LATEX_EXAM_PREAMBLE = String.raw`${LATEX_BASE_PREAMBLE}\setlength{\parindent}{0pt}
${QUESTIONS}
${EXERCISES}
`
