import { LATEX_REPORT_PREAMBLE } from '../write/reportPreamble'

const AUTHOR = 'Nguyễn Văn A'
const SUPERVISOR = 'Trần Văn B'

const introduction = (isMaster: boolean): string => String.raw`
\chapter*{MỞ ĐẦU}
\addcontentsline{toc}{chapter}{Mở đầu}
\section*{1. Lý do chọn đề tài}
Trình bày tính cấp thiết, ý nghĩa khoa học và thực tiễn của đề tài.
\section*{2. Mục đích nghiên cứu}
Nêu mục đích ${isMaster ? 'và nhiệm vụ ' : ''}nghiên cứu.
\section*{3. Đối tượng và phạm vi nghiên cứu}
Đối tượng: \dots\ Phạm vi: \dots
\section*{4. Phương pháp nghiên cứu}
Thu thập, phân tích, tổng hợp tài liệu; sử dụng công cụ của giải tích hàm.
${
  isMaster
    ? `\\section*{5. Ý nghĩa khoa học và thực tiễn}
Đóng góp mới của luận văn: \\dots
\\section*{6. Cấu trúc của luận văn}`
    : '\\section*{5. Bố cục khóa luận}'
}
Ngoài phần mở đầu, kết luận và tài liệu tham khảo, nội dung gồm ba chương:
\begin{itemize}
\item Chương 1. Kiến thức chuẩn bị.
\item Chương 2. Kết quả chính.
\item Chương 3. Ứng dụng.
\end{itemize}
`

const CHAPTERS = String.raw`
\chapter{Kiến thức chuẩn bị}
Chương này nhắc lại các khái niệm và kết quả được dùng trong những chương sau.
\section{Không gian metric}
\begin{definition}
Cho tập $X\ne\varnothing$. Hàm $d:X\times X\to\R$ được gọi là một \textit{metric} trên $X$ nếu với mọi $x,y,z\in X$:
\begin{enumerate}
\item $d(x,y)\ge 0$; $d(x,y)=0$ khi và chỉ khi $x=y$;
\item $d(x,y)=d(y,x)$;
\item $d(x,z)\le d(x,y)+d(y,z)$.
\end{enumerate}
\end{definition}
\begin{example}
Trên $\R^n$ ta có metric Euclid $d(x,y)=\sqrt{\sum_{i=1}^{n}(x_i-y_i)^2}$.
\end{example}
\section{Nguyên lý ánh xạ co}
\begin{theorem}[Banach]\label{dl:banach}
Cho $(X,d)$ là không gian metric đầy đủ và $T:X\to X$ là ánh xạ co với hệ số $k\in[0,1)$. Khi đó $T$ có duy nhất một điểm bất động.
\end{theorem}
\begin{proof}
Lấy $x_0\in X$ và đặt $x_{n+1}=Tx_n$. Ta có
\begin{equation}\label{eq:co}
d(x_{n+1},x_n)\le k^n d(x_1,x_0),
\end{equation}
nên $(x_n)$ là dãy Cauchy và hội tụ về $x^*\in X$. Vì $T$ liên tục nên $Tx^*=x^*$; tính duy nhất suy ra từ $k<1$.
\end{proof}

\chapter{Kết quả chính}
\section{Đặt bài toán}
Xét phương trình tích phân
\[
u(t)=f(t)+\lambda\int_a^b K(t,s)\,u(s)\,ds,\qquad t\in[a,b].
\]
\begin{lemma}
Nếu $K$ liên tục trên $[a,b]\times[a,b]$ thì toán tử tích phân tương ứng biến $C[a,b]$ vào chính nó.
\end{lemma}
\begin{theorem}
Nếu $|\lambda|\,(b-a)\max|K|<1$ thì phương trình có duy nhất một nghiệm trong $C[a,b]$.
\end{theorem}
\begin{proof}
Áp dụng Định lý~\ref{dl:banach} cho toán tử ở vế phải.
\end{proof}
\begin{remark}
Từ \eqref{eq:co} ta có ước lượng sai số $d(x_n,x^*)\le\dfrac{k^n}{1-k}\,d(x_1,x_0)$.
\end{remark}

\chapter{Ứng dụng}
\section{Ví dụ số}
\begin{example}
Áp dụng kết quả của Chương 2 cho $K(t,s)=ts$ trên $[0,1]$: \dots
\end{example}

\chapter*{KẾT LUẬN}
\addcontentsline{toc}{chapter}{Kết luận}
Tóm tắt các kết quả đạt được: \dots

Hướng nghiên cứu tiếp theo: \dots

\begin{thebibliography}{99}
\addcontentsline{toc}{chapter}{Tài liệu tham khảo}
\bibitem{LMK} Lê Minh Khải (2019), \textit{Hàm thực và giải tích hàm}, NXB Sao Mai, Hà Nội.
\bibitem{Mar} J. Marlow (2012), \textit{A First Course in Functional Analysis}, Northgate Press, London.
\bibitem{Tho} E. Thornby (2016), \textit{Fixed Points and Integral Equations}, Northgate Press, London.
\end{thebibliography}
\end{document}
`

const symbols = (title: string): string => String.raw`
\chapter*{${title}}
\begin{tabular}{ll}
$\N,\ \R,\ \C$ & tập số tự nhiên, số thực, số phức\\
$C[a,b]$ & không gian các hàm liên tục trên $[a,b]$\\
$\|\cdot\|$ & chuẩn
\end{tabular}
`

const PLACE = String.raw`\vfill
\textit{\dots, năm \the\year}`

/** A page of centred lines; `foot` stands below them, at the right. */
const cover = (lines: readonly string[], foot = ''): string => String.raw`
\begin{titlepage}
\begin{center}
${lines.join('\n\n')}
\end{center}
${foot}
\begin{center}
${PLACE}
\end{center}
\end{titlepage}
`

const MASTER = [
  String.raw`\textbf{BỘ GIÁO DỤC VÀ ĐÀO TẠO}`,
  String.raw`\textbf{ĐẠI HỌC ...}`,
  String.raw`\vspace{3cm}`,
  String.raw`\textbf{${AUTHOR.toUpperCase()}}`,
  String.raw`\vspace{2cm}`,
  String.raw`\textbf{\Large TÊN ĐỀ TÀI LUẬN VĂN}`,
  String.raw`\vspace{2cm}`,
  String.raw`\textbf{LUẬN VĂN THẠC SĨ TOÁN HỌC}`,
]

export const GRADUATION_THESIS = [
  LATEX_REPORT_PREAMBLE,
  '\\begin{document}',
  cover(
    [
      String.raw`\textbf{BỘ GIÁO DỤC VÀ ĐÀO TẠO}`,
      String.raw`\textbf{TRƯỜNG ĐẠI HỌC SƯ PHẠM ...}`,
      String.raw`\textbf{KHOA TOÁN}`,
      String.raw`\vspace{2cm}`,
      String.raw`\textbf{${AUTHOR.toUpperCase()}}`,
      String.raw`\vspace{2cm}`,
      String.raw`\textbf{\Large TÊN ĐỀ TÀI KHÓA LUẬN}`,
      String.raw`\vspace{1.5cm}`,
      String.raw`\textbf{KHÓA LUẬN TỐT NGHIỆP ĐẠI HỌC}`,
      'Ngành: Sư phạm Toán học',
      String.raw`\vspace{1.5cm}`,
    ],
    String.raw`\begin{flushright}
\begin{tabular}{ll}
Người hướng dẫn: & TS. ${SUPERVISOR}\\
Sinh viên thực hiện: & ${AUTHOR}\\
Lớp: & ......
\end{tabular}
\end{flushright}`,
  ),
  String.raw`\chapter*{LỜI CẢM ƠN}
Em xin bày tỏ lòng biết ơn sâu sắc tới thầy hướng dẫn, các thầy cô trong khoa, gia đình và bạn bè đã giúp đỡ em hoàn thành khóa luận này.

\tableofcontents`,
  symbols('DANH MỤC KÝ HIỆU'),
  introduction(false),
  CHAPTERS,
].join('\n')

export const MASTER_THESIS = [
  LATEX_REPORT_PREAMBLE,
  '\\begin{document}',
  cover(MASTER),
  cover([
    ...MASTER,
    String.raw`\vspace{1cm}`,
    'Chuyên ngành: Toán giải tích',
    'Mã số: 8460102',
    String.raw`\vspace{1cm}`,
    `Người hướng dẫn khoa học: PGS.TS. ${SUPERVISOR}`,
  ]),
  String.raw`\chapter*{LỜI CAM ĐOAN}
Tôi xin cam đoan luận văn này là công trình nghiên cứu của riêng tôi, được thực hiện dưới sự hướng dẫn của PGS.TS. ${SUPERVISOR}. Các kết quả nêu trong luận văn là trung thực; tài liệu tham khảo được trích dẫn đầy đủ.
\begin{flushright}
\textit{Tác giả luận văn}

${AUTHOR}
\end{flushright}

\chapter*{LỜI CẢM ƠN}
Tôi xin chân thành cảm ơn người hướng dẫn, các thầy cô trong khoa, gia đình và bạn bè đã giúp đỡ tôi hoàn thành luận văn này.

\tableofcontents`,
  symbols('DANH MỤC CÁC KÝ HIỆU'),
  introduction(true),
  CHAPTERS,
].join('\n')

/** An article has no chapters: what is counted within them is counted within sections. */
const ARTICLE_PREAMBLE = LATEX_REPORT_PREAMBLE.replace('{report}', '{article}')
  .replace(/^\\title(?:format|spacing\*)\{\\chapter\}.*\n/gm, '')
  .replaceAll('[chapter]', '[section]')
  .replace('\\numberwithin{equation}{chapter}', '\\numberwithin{equation}{section}')

export const ESSAY = [
  ARTICLE_PREAMBLE,
  String.raw`\begin{document}
\begin{center}
\textbf{TRƯỜNG ĐẠI HỌC ... -- KHOA TOÁN}

\vspace{1cm}
\textbf{\Large TIỂU LUẬN MÔN: GIẢI TÍCH HÀM}

Đề tài: \dots

Sinh viên: ${AUTHOR} -- Lớp: ...... -- Giảng viên: ${SUPERVISOR}
\end{center}

\tableofcontents

\section{Mở đầu}
Giới thiệu đề tài và bố cục của tiểu luận.

\section{Nội dung}
\begin{definition}
Dãy $(x_n)$ trong không gian metric $(X,d)$ được gọi là dãy Cauchy nếu $d(x_m,x_n)\to 0$ khi $m,n\to\infty$.
\end{definition}
\begin{theorem}
Mọi dãy hội tụ đều là dãy Cauchy.
\end{theorem}
\begin{proof}
Nếu $x_n\to x$ thì $d(x_m,x_n)\le d(x_m,x)+d(x,x_n)\to 0$.
\end{proof}

\section{Kết luận}
Tóm tắt những điều đã trình bày.

\begin{thebibliography}{9}
\bibitem{TL1} Tên tác giả (Năm), \textit{Tên tài liệu}, Nhà xuất bản, Nơi xuất bản.
\end{thebibliography}
\end{document}
`,
].join('\n')
