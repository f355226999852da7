/** Entrance exams with their marking schemes in the forms that teachers use, and what each part is worth by steps. */
export const EXAMS: readonly { form: string; text: string; steps: string; notes?: string[] }[] = [
  {
    form: 'a table whose questions and parts are merged cells',
    text: String.raw`
      | SỞ GIÁO DỤC VÀ ĐÀO TẠO | KỲ THI TUYỂN SINH VÀO LỚP 10 THPT // Môn: TOÁN // Thời gian làm bài: 120 phút |
      Câu 1. (2,0 điểm)
      a) Giải phương trình $x^2-5x+4=0$.
      b) Giải hệ phương trình $\begin{cases}x+y=3\\x-y=1\end{cases}$.
      Câu 2. (1,0 điểm) Cho parabol $(P): y=x^2$. Vẽ $(P)$.
      | x | -1 | 0 | 1 |
      | y | 1 | 0 | 1 |
      -------- HẾT --------
      Thí sinh không được sử dụng tài liệu.
      HƯỚNG DẪN CHẤM
      | Câu | Ý | Nội dung | Điểm |
      | 1 // (2,0đ) | a | $\Delta=9$ // Vậy $x=1$ hoặc $x=4$ | 0,5 // 0,5 |
      | ^ | b | Cộng hai phương trình: $2x=4$ | 0,25 |
      | ^ | ^ | $\Leftrightarrow x=2$ // $\Rightarrow y=1$ | 0,25 // 0,25 |
      | ^ | ^ | Vậy hệ có nghiệm $(2;1)$ | 0,25 |
      | 2 | < | Bảng giá trị đúng // Vẽ đúng đồ thị | 0,5 // 0,5 |
      | Tổng | < | < | 3,0 |`,
    steps: '1a=0,5+0,5 1b=0,25+0,25+0,25+0,25 2=0,5+0,5',
  },
  {
    form: 'Roman numbers, parts of parts, and points in a merged cell',
    text: String.raw`
      ĐỀ THI TUYỂN SINH LỚP 10
      Bài I (1,5 điểm)
      Cho hai biểu thức $A$ và $B$.
      1) Tính giá trị của $A$ khi $x=9$.
      2) Với $P=A.B$:
      a) Rút gọn $P$.
      b) Tìm $x$ để $P<1$.
      Bài II (0,5 điểm) Tìm giá trị nhỏ nhất của $S$.
      HƯỚNG DẪN CHẤM
      | Bài | Ý | Đáp án | Điểm |
      | I | 1) | Thay $x=9$ (TMĐK) | 0,5 |
      | ^ | ^ | Tính được $A=3$ | ^ |
      | ^ | 2a) | $P=\dfrac{1}{\sqrt{x}}$ | 0.50 |
      | ^ | 2b) | $x>1$ | 0,25x2 |
      | Bài | Ý | Đáp án | Điểm |
      | II | < | $S\ge 2$ // Dấu bằng khi $x=1$ | 0,25 // 0,25 |`,
    steps: '11=0,5 12a=0,5 12b=0,5 2=0,25+0,25',
  },
  {
    form: 'a table whose labels name question and part in one',
    text: `
      Câu 1 (1 điểm). Giải:
      a) $x-1=0$
      b) $x-2=0$
      Câu 2 (0,5 điểm). Giải:
      a) $x-3=0$
      HƯỚNG DẪN CHẤM
      | Ý | Nội dung | Điểm |
      | 1a) | $x=1$ | 0,5 |
      | 1b) | $x=2$ | 0,5 |
      | 2a) | $x=3$ | 0,5 |`,
    steps: '1a=0,5 1b=0,5 2a=0,5',
  },
  {
    form: 'lines that end in points',
    text: String.raw`
      Câu 1 (1,5 điểm). a) Rút gọn $A=\sqrt{4}+1$.    b) Tìm $m$ để $d$ đi qua $M(1;2)$.
      Câu 2 (1 điểm). Một chiếc áo giảm giá 20%. Tính giá bán.
      ĐÁP ÁN VÀ BIỂU ĐIỂM
      Câu 1.
      a) Ta có $\sqrt{4}=2$ ........................ 0,25
      Vậy $A=3$. 0,25
      b) Thay $x=1$, $y=2$ vào $d$ (0,25đ)
      được $m=0,5$ (1)
      Từ (1) suy ra $m$ bằng 0,5
      [0,5]
      Kết luận. 0,25 điểm
      Câu 2. Giá bán là $x=$ 0,75
      (triệu đồng) …… 1`,
    steps: '1a=0,25+0,25 1b=0,25+0,5+0,25 2=1',
  },
  {
    form: 'numbered parts in a table without titles',
    text: `
      Câu 1: (2 điểm)
      1. Tính $A$.
      2. Tính $B$.
      Câu 2: (1 điểm) Tính $C$.
      HƯỚNG DẪN CHẤM:
      | Câu 1 | 1. $A=1$ | 1 điểm |
      | ^ | 2. $B=1$ | 1 điểm |
      | Câu 2 | $C=1$ | 1 điểm |`,
    steps: '11=1 12=1 2=1',
  },
  {
    form: 'a solution under each question',
    text: String.raw`
      Câu 1. (1,0 điểm) Giải phương trình $2x-1=0$.
      Lời giải
      $2x=1$ (0,5 điểm)
      $x=0,5$ (0,5 điểm)
      Câu 2. (1,0 điểm) Cho tam giác $ABC$ vuông tại $A$.
      a) Tính $BC$.
      Lời giải:
      $BC^2=AB^2+AC^2$ (0,25 điểm)
      $BC=5$ (0,25 điểm)
      b) Tính diện tích.
      Lời giải: $S=\dfrac{1}{2}\cdot 3\cdot 4$ 0,25
      $S=6$ 0,25
      Câu 3. Chứng minh $a^2\ge 0$.
      Đáp án
      Bình phương không âm. 0,5`,
    steps: '1=0,5+0,5 2a=0,25+0,25 2b=0,25+0,25 3=0,5',
  },
  {
    form: 'two parts that each count from 1',
    text: `
      PHẦN I. ĐẠI SỐ
      Câu 1. Tính $A$.
      Câu 2. Tính $B$.
      PHẦN II. HÌNH HỌC
      Câu 1. Tính $AH$.
      HƯỚNG DẪN CHẤM
      PHẦN I
      Câu 1. $A=1$ 0,5
      Câu 2. $B=2$ 0,75
      PHẦN II
      Câu 1. $AH=3$ 1,0`,
    steps: '1=0,5 2=0,75 1=1',
  },
  {
    form: "a sheet's head and general rules before a table without titles",
    text: String.raw`
      Câu 1. Cho $x>0$. a) Tính $A$. b) Tính $B$.
      Câu 2. Tính $C$.
      HẾT
      | SỞ GIÁO DỤC VÀ ĐÀO TẠO | HƯỚNG DẪN CHẤM // KỲ THI TUYỂN SINH LỚP 10 |
      I. Hướng dẫn chung
      1) Thí sinh làm cách khác đúng vẫn cho điểm tối đa.
      2) Điểm bài thi không làm tròn.
      II. Đáp án và thang điểm
      | 1a | $A=1$ | 0,5 |
      | 1b | $B=2$ // // Vậy $B=2$ | 0,25 // // 0,25 |
      | 2 | $C=\sqrt[3]{x+1}$ | 1 điểm |`,
    steps: '1a=0,5 1b=0,25+0,25 2=1',
  },
  {
    form: 'parts that only the scheme names, with their sums',
    text: String.raw`
      Câu 1 (2,0 điểm): Cho phương trình $x^2-2mx+1=0$. Giải khi $m=1$ và tìm $m$ để có nghiệm kép.
      Câu 2 (1,0 điểm): Cho đường tròn $(O)$.
      HƯỚNG DẪN GIẢI VÀ BIỂU ĐIỂM
      | Nội dung | Điểm |
      | Câu 1 (2,0 điểm) | < |
      | a) Giải phương trình khi $m=1$ | 1,0 |
      | $x^2-2x+1=0$ | 0,5 |
      | $x=1$ | 0,5 |
      | b) $\Delta'=m^2-1$ | 0,5 |
      | $m=\pm 1$ | 0,5 |
      | Câu 2 (1,0 điểm) | < |
      | Vẽ hình đúng | 0,25 |
      | Chứng minh được tứ giác nội tiếp | 0,75 |`,
    steps: '1a=0,5+0,5 1b=0,5+0,5 2=0,25+0,75',
  },
  {
    form: 'soft line breaks, one number twice, and what belongs nowhere',
    text: `
      Câu 1. Giải các phương trình:⏎a) $x-1=0$⏎b) $x-2=0$
      Câu 2. Tính $M$.
      Câu 2. Tính $N$.
      ĐÁP ÁN
      Câu 1. a) $x=1$ 0,5⏎b) $x=2$ 0,5
      Câu 2. $M=1$ 0,5
      Câu 2. $N=2$ 0,5
      Câu 7. $K=2$ 0,5`,
    steps: '1a=0,5 1b=0,5 2=0,5 2=0,5',
    notes: ['Hướng dẫn chấm có Câu 7 nhưng đề không có câu này.'],
  },
  {
    form: 'a figure and general points before the parts, and a part without points',
    text: String.raw`
      Câu 4 (3,0 điểm). Cho tam giác $ABC$ nội tiếp $(O)$.
      a) (1,0 điểm) Chứng minh $BFEC$ nội tiếp.
      b) (2,0 điểm) Chứng minh $AE.AC=AF.AB$.
      BÀI GIẢI
      | Câu | Lời giải | Điểm |
      | 4 | Vẽ hình đúng đến câu a | 0,25 |
      | ^ | a) $\widehat{BFC}=\widehat{BEC}=90^\circ$ // Vậy $BFEC$ nội tiếp | 0,5 // 0,25 |
      | ^ | b) Hai tam giác đồng dạng nên $AE.AC=AF.AB$ |  |`,
    steps: '4a=0,25+0,5+0,25 4b=2',
  },
]
