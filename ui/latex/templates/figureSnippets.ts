import type { LatexSnippet } from './snippet'

const centred = (name: string, body: string, environment = 'tikzpicture', options = ''): LatexSnippet => ({
  name,
  tex: `\\begin{center}\n\\begin{${environment}}${options}\n${body.trim()}\n\\end{${environment}}\n\\end{center}\n`,
})

export const VARIATION_TABLES: readonly LatexSnippet[] = [
  centred(
    'Bậc ba (2 cực trị)',
    String.raw`
\tkzTabInit{$x$/1,$y'$/1,$y$/2}{$-\infty$,$x_1$,$x_2$,$+\infty$}
\tkzTabLine{,+,0,-,0,+,}
\tkzTabVar{-/$-\infty$,+/$y_{\text{CĐ}}$,-/$y_{\text{CT}}$,+/$+\infty$}`,
  ),
  centred(
    'Bậc bốn trùng phương',
    String.raw`
\tkzTabInit{$x$/1,$y'$/1,$y$/2}{$-\infty$,$-1$,$0$,$1$,$+\infty$}
\tkzTabLine{,-,0,+,0,-,0,+,}
\tkzTabVar{+/$+\infty$,-/$-1$,+/$0$,-/$-1$,+/$+\infty$}`,
  ),
  centred(
    'Phân thức bậc nhất',
    String.raw`
\tkzTabInit{$x$/1,$y'$/1,$y$/2}{$-\infty$,$1$,$+\infty$}
\tkzTabLine{,-,d,-,}
\tkzTabVar{+/$2$,-D+/$-\infty$/$+\infty$,-/$2$}`,
  ),
  centred(
    'Bảng xét dấu',
    String.raw`
\tkzTabInit{$x$/1,$f(x)$/1}{$-\infty$,$1$,$3$,$+\infty$}
\tkzTabLine{,+,0,-,0,+,}`,
  ),
]

const graph = (name: string, options: string, plots: readonly string[]): LatexSnippet =>
  centred(
    name,
    [`\\begin{axis}[axis lines=middle,xlabel=$x$,ylabel=$y$,${options}]`, ...plots, '\\end{axis}'].join('\n'),
  )

export const GRAPHS: readonly LatexSnippet[] = [
  graph('Hàm bậc ba', 'width=7cm,xmin=-3,xmax=3,ymin=-3,ymax=3', [
    '\\addplot[domain=-2.3:2.3,samples=80,thick,blue]{x^3-3*x};',
  ]),
  graph('Parabol', 'width=7cm', ['\\addplot[domain=-1:5,samples=60,thick,red]{x^2-4*x+3};']),
  graph('Mũ và lôgarit', 'width=7cm,xmin=-3,xmax=5,ymin=-3,ymax=5', [
    '\\addplot[domain=-3:2.3,samples=80,thick,blue]{2^x};',
    '\\addplot[domain=0.1:5,samples=80,thick,red]{ln(x)/ln(2)};',
  ]),
  graph('Hàm số sin', 'width=9cm,height=4.5cm,trig format plots=rad', [
    '\\addplot[domain=-6.3:6.3,samples=120,thick,blue]{sin(x)};',
  ]),
  graph('Miền tô tích phân', 'width=7cm,ymin=0', [
    '\\addplot[domain=0:3,samples=60,thick,blue,fill=blue!20]{x^2/2} \\closedcycle;',
  ]),
]

export const SHAPES: readonly LatexSnippet[] = [
  centred(
    'Tam giác vuông',
    String.raw`
\coordinate (A) at (0,0); \coordinate (B) at (4,0); \coordinate (C) at (0,3);
\draw[thick] (A)--(B)--(C)--cycle;
\draw (0.3,0)--(0.3,0.3)--(0,0.3);
\node[below left] at (A) {$A$}; \node[below right] at (B) {$B$}; \node[above left] at (C) {$C$};`,
  ),
  centred(
    'Đường tròn ngoại tiếp',
    String.raw`
\draw[thick] (0,0) circle (2);
\fill (0,0) circle (1.5pt) node[below] {$O$};
\draw[thick] (90:2) node[above] {$A$} -- (210:2) node[below left] {$B$} -- (330:2) node[below right] {$C$} -- cycle;`,
  ),
  centred(
    'Hình chóp tứ giác',
    String.raw`
\coordinate (A) at (0,0); \coordinate (B) at (3,0); \coordinate (C) at (4.2,1.2); \coordinate (D) at (1.2,1.2);
\coordinate (O) at ($(A)!0.5!(C)$); \coordinate (S) at ($(O)+(0,3)$);
\draw (S)--(A)--(B)--(C)--(S)--(B);
\draw[dashed] (S)--(D)--(A)--(C) (B)--(D)--(C) (S)--(O);
\foreach \p/\g in {A/below left,B/below right,C/right,D/above left,S/above,O/below} \node[\g] at (\p) {$\p$};`,
    'tikzpicture',
    '[scale=1.2]',
  ),
  centred(
    'Hình lăng trụ tam giác',
    String.raw`
\coordinate (A) at (0,0); \coordinate (B) at (1.3,-1); \coordinate (C) at (3.5,0);
\foreach \p in {A,B,C} \coordinate (\p1) at ($(\p)+(0,3)$);
\draw (A)--(B)--(C)--(C1)--(A1)--cycle (A1)--(B1)--(C1) (B)--(B1);
\draw[dashed] (A)--(C);
\foreach \p/\g in {A/left,B/below,C/right} \node[\g] at (\p) {$\p$};
\foreach \p/\g in {A/left,B/below right,C/right} \node[\g] at (\p1) {$\p_1$};`,
    'tikzpicture',
    '[scale=1.1]',
  ),
  centred(
    'Hệ trục Oxy có lưới',
    String.raw`
\draw[gray!40] (-3,-3) grid (3,3);
\draw[-{Stealth}] (-3.3,0)--(3.4,0) node[below] {$x$};
\draw[-{Stealth}] (0,-3.3)--(0,3.4) node[left] {$y$};
\node[below left] at (0,0) {$O$};`,
  ),
  centred(
    'Đường tròn lượng giác',
    String.raw`
\draw[-{Stealth}] (-1.3,0)--(1.4,0) node[below] {$x$};
\draw[-{Stealth}] (0,-1.3)--(0,1.4) node[left] {$y$};
\draw (0,0) circle (1);
\draw[red,thick] (0,0)--(60:1) node[above right] {$M$};
\draw[dashed] (60:1)--(60:1|-0,0);
\draw (0.25,0) arc (0:60:0.25); \node at (30:0.42) {$\alpha$};
\node[below left] at (0,0) {$O$};`,
    'tikzpicture',
    '[scale=2]',
  ),
]

const molecule = (name: string, formula: string): LatexSnippet => ({
  name,
  tex: `\\begin{center}\\chemfig{${formula}}\\end{center}\n`,
})

export const CIRCUITS_AND_MOLECULES: readonly LatexSnippet[] = [
  { name: 'Phương trình hóa học', tex: '\\ce{Fe + 2HCl -> FeCl2 + H2 ^}' },
  { name: 'Phản ứng thuận nghịch', tex: '\\ce{N2 + 3H2 <=> 2NH3}' },
  { name: 'Ion', tex: '\\ce{SO4^2- + Ba^2+ -> BaSO4 v}' },
  molecule('Công thức cấu tạo (chemfig)', 'H-C(-[2]H)(-[6]H)-O-H'),
  molecule('Vòng benzene', '*6(-=-=-=)'),
  centred(
    'Mạch nối tiếp',
    '\\draw (0,0) to[battery1,l=$U$] (0,2) to[R,l=$R_1$] (3,2) to[R,l=$R_2$] (6,2) -- (6,0) -- (0,0);',
    'circuitikz',
  ),
  centred(
    'Mạch song song + ampe kế',
    String.raw`
\draw (0,0) to[battery1,l=$U$] (0,3) to[rmeter,t=A] (3,3) -- (5,3) to[R,l=$R_2$] (5,0) -- (0,0);
\draw (3,3) to[R,l=$R_1$] (3,0);`,
    'circuitikz',
  ),
  { name: 'Đơn vị vật lí', tex: '$v=36\\,\\mathrm{km/h}=10\\,\\mathrm{m/s}$' },
]
