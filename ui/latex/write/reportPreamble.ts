/** The head of a thesis: chapters as the ministry wants them, theorems numbered within their chapter. */
export const LATEX_REPORT_PREAMBLE = String.raw`\documentclass[a4paper,12pt,oneside]{report}
\usepackage[fontsize=13pt]{scrextend}      % cỡ chữ 13 theo quy định trình bày luận văn
\usepackage[utf8]{inputenc}
\usepackage[T5]{fontenc}
\usepackage[vietnamese]{babel}
\usepackage{amsmath,amssymb,amsthm,mathtools,esint}
\usepackage[left=3.5cm,right=2cm,top=2.5cm,bottom=2.5cm]{geometry}
\usepackage{setspace}\onehalfspacing       % giãn dòng 1,5
\usepackage{indentfirst}\setlength{\parindent}{1cm}
\usepackage[table]{xcolor}                 % phải đứng trước tikz
\usepackage{graphicx,tikz,float}
\usepackage{titlesec}
\titleformat{\chapter}[display]{\centering\bfseries\large}{CHƯƠNG \thechapter}{6pt}{\MakeUppercase}
\titlespacing*{\chapter}{0pt}{0pt}{18pt}
\usepackage[hidelinks]{hyperref}
\theoremstyle{plain}
\newtheorem{theorem}{Định lý}[chapter]
\newtheorem{lemma}[theorem]{Bổ đề}
\newtheorem{proposition}[theorem]{Mệnh đề}
\newtheorem{corollary}[theorem]{Hệ quả}
\theoremstyle{definition}
\newtheorem{definition}[theorem]{Định nghĩa}
\newtheorem{example}[theorem]{Ví dụ}
\theoremstyle{remark}
\newtheorem{remark}[theorem]{Nhận xét}
\renewcommand{\proofname}{Chứng minh}
\numberwithin{equation}{chapter}
\providecommand{\R}{\mathbb{R}}\providecommand{\N}{\mathbb{N}}\providecommand{\C}{\mathbb{C}}
`
