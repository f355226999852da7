import { LATEX_BASE_PREAMBLE } from './preambles'

const article = (body: string): string =>
  `${LATEX_BASE_PREAMBLE}\\begin{document}\n${body}\n\\end{document}\n`

export const BLANK = article('')

export const LESSON = article(String.raw`
\title{CHUYÊN ĐỀ: HÌNH HỌC KHÔNG GIAN}
\author{Tổ Toán -- Trường THPT ...}
\date{\today}
\maketitle
\tableofcontents

\section{Quan hệ vuông góc}
\begin{definition}
Đường thẳng $d$ được gọi là vuông góc với mặt phẳng $(P)$ nếu $d$ vuông góc với mọi đường thẳng nằm trong $(P)$.
\end{definition}
\begin{theorem}
Nếu đường thẳng $d$ vuông góc với hai đường thẳng cắt nhau cùng nằm trong mặt phẳng $(P)$ thì $d\perp(P)$.
\end{theorem}

\subsection{Ví dụ minh họa}
Cho hình chóp tứ giác đều $S.ABCD$ có $O$ là tâm của đáy. Khi đó $SO\perp(ABCD)$.
\begin{center}
\begin{tikzpicture}[scale=1.2]
\coordinate (A) at (0,0); \coordinate (B) at (3,0); \coordinate (C) at (4.2,1.2); \coordinate (D) at (1.2,1.2);
\coordinate (O) at ($(A)!0.5!(C)$); \coordinate (S) at ($(O)+(0,3)$);
\draw (S)--(A)--(B)--(C)--(S)--(B);
\draw[dashed] (S)--(D)--(A)--(C) (B)--(D)--(C) (S)--(O);
\foreach \p/\g in {A/below left,B/below right,C/right,D/above left,S/above,O/below} \node[\g] at (\p) {$\p$};
\end{tikzpicture}
\end{center}

\section{Góc và khoảng cách}
Nội dung ...`)

export const REPORT = article(String.raw`
\title{SÁNG KIẾN KINH NGHIỆM\\ỨNG DỤNG CÔNG NGHỆ TRONG DẠY HỌC TOÁN}
\author{Tác giả: ...\\Đơn vị: Trường THPT ...}
\date{Năm học 2026 -- 2027}
\maketitle
\begin{abstract}
Báo cáo trình bày kinh nghiệm soạn đề và bài giảng Toán bằng phần mềm Tesselo Editor.
\end{abstract}
\tableofcontents

\section{Đặt vấn đề}
\subsection{Lí do chọn đề tài}
Nội dung ...
\subsection{Mục đích nghiên cứu}
Nội dung ...

\section{Nội dung}
\subsection{Cơ sở lí luận}
Nội dung ...
\subsection{Thực trạng}
Nội dung ...
\subsection{Giải pháp}
Nội dung ...

\section{Kết quả}
\begin{center}
\begin{tabular}{|l|c|c|}
\hline
\textbf{Lớp} & \textbf{Trước} & \textbf{Sau}\\ \hline
12A1 & 62\% & 85\%\\ \hline
12A2 & 55\% & 78\%\\ \hline
\end{tabular}
\end{center}

\section{Kết luận và kiến nghị}
Nội dung ...

\begin{thebibliography}{9}
\bibitem{ct2018} Bộ Giáo dục và Đào tạo (2018), \textit{Chương trình giáo dục phổ thông môn Toán}.
\end{thebibliography}`)
