import { LATEX_EXAM_PREAMBLE } from './preambles'

/** `packages` are those that this paper needs besides. */
const paper = (body: string, packages = ''): string =>
  `${LATEX_EXAM_PREAMBLE}${packages}\\begin{document}\n${body}\n\\end{document}\n`

export const YEAR_TEST = paper(String.raw`
\begin{center}
\begin{tabular}{c@{\hspace{2cm}}c}
\textbf{SỞ GD\&ĐT ...} & \textbf{ĐỀ KIỂM TRA GIỮA KÌ I}\\
\textbf{TRƯỜNG THPT ...} & \textbf{Môn: Toán 12}\\
\textit{(Đề có 4 trang)} & \textit{Thời gian: 90 phút}
\end{tabular}
\end{center}

\noindent Họ và tên: \dotfill\ Số báo danh: \dotfill

\section*{PHẦN I. Câu trắc nghiệm nhiều phương án lựa chọn}

\begin{ex}
Cho hàm số $y=f(x)$ có bảng biến thiên như sau:
\begin{center}
\begin{tikzpicture}
\tkzTabInit{$x$/1,$y'$/1,$y$/2}{$-\infty$,$-1$,$1$,$+\infty$}
\tkzTabLine{,+,0,-,0,+,}
\tkzTabVar{-/$-\infty$,+/$2$,-/$-2$,+/$+\infty$}
\end{tikzpicture}
\end{center}
Hàm số đã cho nghịch biến trên khoảng nào dưới đây?
\choice{$(-\infty;-1)$}{\True $(-1;1)$}{$(1;+\infty)$}{$(-2;2)$}
\loigiai{Trên khoảng $(-1;1)$ ta có $y'<0$ nên hàm số nghịch biến.}
\end{ex}

\begin{ex}
Tiệm cận ngang của đồ thị hàm số $y=\dfrac{2x+1}{x-1}$ là đường thẳng
\choice{$y=1$}{$x=1$}{\True $y=2$}{$x=2$}
\loigiai{$\displaystyle\lim_{x\to\pm\infty}\dfrac{2x+1}{x-1}=2$ nên tiệm cận ngang là $y=2$.}
\end{ex}

\section*{PHẦN II. Câu trắc nghiệm đúng sai}

\begin{ex}
Cho hàm số $y=x^3-3x+2$.
\choiceTF
{\True Hàm số có hai điểm cực trị}
{Hàm số đồng biến trên $(-1;1)$}
{\True Đồ thị hàm số đi qua điểm $(0;2)$}
{Giá trị cực đại của hàm số bằng $0$}
\loigiai{$y'=3x^2-3$ có hai nghiệm $x=\pm1$; hàm số nghịch biến trên $(-1;1)$ và đạt cực đại bằng $4$ tại $x=-1$.}
\end{ex}

\section*{PHẦN III. Câu trắc nghiệm trả lời ngắn}

\begin{ex}
Tìm giá trị lớn nhất của hàm số $y=-x^2+4x+2$ trên đoạn $[0;3]$.
\shortans{6}
\loigiai{$y=6-(x-2)^2\le 6$, dấu bằng xảy ra khi $x=2$.}
\end{ex}

\begin{center}
--------- HẾT ---------
\end{center}`)

export const WORKSHEET = paper(String.raw`
\begin{center}
\textbf{\large PHIẾU BÀI TẬP: ĐẠO HÀM VÀ ỨNG DỤNG}

Lớp: ............ Họ và tên: ........................................
\end{center}

\section*{A. Tóm tắt lí thuyết}
\begin{boxtext}[title={Ghi nhớ}]
\begin{itemize}
\item Nếu $f'(x)>0$ với mọi $x\in(a;b)$ thì hàm số đồng biến trên $(a;b)$.
\item Nếu $f'(x)<0$ với mọi $x\in(a;b)$ thì hàm số nghịch biến trên $(a;b)$.
\end{itemize}
\end{boxtext}

\section*{B. Bài tập}
\begin{bt}
Xét tính đơn điệu của hàm số $y=x^3-3x$.
\loigiai{$y'=3x^2-3$. Hàm số đồng biến trên $(-\infty;-1)$ và $(1;+\infty)$, nghịch biến trên $(-1;1)$.}
\end{bt}

\begin{bt}
Dựa vào đồ thị của hàm số $y=x^3-3x$, tìm $m$ để phương trình $x^3-3x=m$ có ba nghiệm phân biệt.
\begin{center}
\begin{tikzpicture}
\begin{axis}[axis lines=middle,width=7cm,xlabel=$x$,ylabel=$y$,xmin=-2.5,xmax=2.5,ymin=-3,ymax=3]
\addplot[domain=-2.2:2.2,samples=80,thick,blue]{x^3-3*x};
\end{axis}
\end{tikzpicture}
\end{center}
\end{bt}`)

export const REVIEW = paper(String.raw`
\begin{center}
\textbf{\large ĐỀ CƯƠNG ÔN TẬP HỌC KÌ I -- TOÁN 11}
\end{center}

\section*{Dạng 1. Giá trị lượng giác của góc lượng giác}
\begin{multicols}{2}
\begin{ex}
Giá trị của $\sin\dfrac{\pi}{6}$ bằng
\choice{\True $\dfrac{1}{2}$}{$\dfrac{\sqrt{2}}{2}$}{$\dfrac{\sqrt{3}}{2}$}{$1$}
\end{ex}
\begin{ex}
Cho $\cos\alpha=\dfrac{3}{5}$ và $0<\alpha<\dfrac{\pi}{2}$. Khi đó $\sin\alpha$ bằng
\choice{$\dfrac{3}{4}$}{\True $\dfrac{4}{5}$}{$-\dfrac{4}{5}$}{$\dfrac{2}{5}$}
\end{ex}
\end{multicols}

\section*{Dạng 2. Phương trình lượng giác cơ bản}
\begin{bt}
Giải phương trình $2\sin x-1=0$.
\loigiai{$\sin x=\dfrac{1}{2}\Leftrightarrow x=\dfrac{\pi}{6}+k2\pi$ hoặc $x=\dfrac{5\pi}{6}+k2\pi$ với $k\in\mathbb{Z}$.}
\end{bt}`)

export const SCIENCE_TEST = paper(
  String.raw`
\begin{center}
\textbf{\large ĐỀ KIỂM TRA KHOA HỌC TỰ NHIÊN 9}
\end{center}

\begin{ex}
Cho mạch điện gồm $R_1=2\,\Omega$ và $R_2=4\,\Omega$ mắc nối tiếp như hình vẽ. Điện trở tương đương của đoạn mạch là
\begin{center}
\begin{circuitikz}
\draw (0,0) to[battery1,l=$U$] (0,2) to[R,l=$R_1$] (3,2) to[R,l=$R_2$] (6,2) -- (6,0) -- (0,0);
\end{circuitikz}
\end{center}
\choice{$2\,\Omega$}{$4\,\Omega$}{\True $6\,\Omega$}{$8\,\Omega$}
\end{ex}

\begin{ex}
Phương trình hóa học nào sau đây viết đúng?
\choice{\ce{Fe + HCl -> FeCl2 + H2}}{\True \ce{Fe + 2HCl -> FeCl2 + H2 ^}}{\ce{Fe + 3HCl -> FeCl3 + H2}}{\ce{2Fe + 2HCl -> 2FeCl + H2}}
\end{ex}

\begin{ex}
Công thức cấu tạo dưới đây là của chất nào?
\begin{center}
\chemfig{H-C(-[2]H)(-[6]H)-C(-[2]H)(-[6]H)-O-H}
\end{center}
\choice{Methane}{\True Ethanol}{Acetic acid}{Ethylene}
\end{ex}`,
  '\\usepackage{circuitikz,chemfig}\n\\usepackage[version=4]{mhchem}\n',
)
