import type { FigurePattern, PatternKind } from './pattern'

const pack = (
  kind: PatternKind,
  template: string,
  rows: [pattern: string, example: string][],
): FigurePattern[] => rows.map(([pattern, example]) => ({ pattern, kind, template, example }))

/** The wordings that the program knows by itself, special ones before general ones. */
export const BUILT_IN_PACK: FigurePattern[] = [
  ...pack('variationTable', '{hàm số}', [
    ['lập bảng biến thiên của hàm số {hàm số}', 'Lập bảng biến thiên của hàm số y = x^3 - 3x + 1.'],
    [
      'hàm số {hàm số} có bảng biến thiên',
      'Cho hàm số y = -x^3 + 3x có bảng biến thiên như sau. Tìm các khoảng đồng biến.',
    ],
    ['bảng biến thiên của hàm số {hàm số}', 'Vẽ bảng biến thiên của hàm số y = (2x+1)/(x-1).'],
    [
      'cho hàm số {hàm số}. … lập bảng biến thiên',
      'Cho hàm số y = x^3 - 3x + 1. Hãy lập bảng biến thiên của hàm số đã cho.',
    ],
    ['khảo sát sự biến thiên của hàm số {hàm số}', 'Khảo sát sự biến thiên của hàm số y = x^4 - 2x^2.'],
    [
      'khảo sát sự biến thiên và vẽ đồ thị của hàm số {hàm số}',
      'Khảo sát sự biến thiên và vẽ đồ thị của hàm số y = -x^3 + 3x^2.',
    ],
  ]),
  ...pack('sign', '{biểu thức}', [
    ['lập bảng xét dấu của {biểu thức}', 'Lập bảng xét dấu của f(x) = x^2 - 4x + 3.'],
    ['xét dấu {biểu thức}', 'Xét dấu biểu thức f(x) = (x-1)(x+2).'],
  ]),
  ...pack('graph', '{đề}', [
    ['hình phẳng … giới hạn bởi', 'Tính diện tích hình phẳng giới hạn bởi các đường y = x^2 và y = x + 2.'],
  ]),
  ...pack('graph', '{đề}', [
    ['vẽ … trên cùng', 'Vẽ đồ thị của hai hàm số y = x + 1 và y = -2x + 4 trên cùng một mặt phẳng tọa độ.'],
  ]),
  ...pack('graph', '{hàm số}', [
    ['vẽ đồ thị của hàm số {hàm số}', 'Vẽ đồ thị của hàm số y = x^2 - 2x - 3.'],
    ['vẽ đồ thị hàm số {hàm số}', 'Vẽ đồ thị hàm số y = 2^x.'],
    ['cho hàm số {hàm số}. … vẽ đồ thị', 'Cho hàm số y = x^2 - 4x + 3. Vẽ đồ thị của hàm số trên.'],
    [
      'hàm số {hàm số} có đồ thị',
      'Cho hàm số y = x^3 - 3x có đồ thị (C). Viết phương trình tiếp tuyến của (C) tại gốc tọa độ.',
    ],
    ['đồ thị hàm số {hàm số}', 'Tìm tiệm cận của đồ thị hàm số y = (x+1)/(x-2).'],
  ]),
  ...pack('solid', '{đề}', [
    [
      'hình chóp … cạnh bên … vuông góc với',
      'Cho hình chóp S.ABCD có đáy là hình vuông cạnh a, cạnh bên SA vuông góc với mặt đáy. Tính góc giữa SC và mặt phẳng (ABCD).',
    ],
    [
      'hình chóp … cùng vuông góc với',
      'Cho hình chóp S.ABC có đáy là tam giác vuông tại B, hai mặt phẳng (SAB) và (SAC) cùng vuông góc với đáy.',
    ],
    [
      'hình chóp … nằm trong mặt phẳng vuông góc với',
      'Cho hình chóp S.ABCD có đáy là hình vuông, tam giác SAB đều và nằm trong mặt phẳng vuông góc với đáy.',
    ],
    [
      'hình chóp … hình chiếu vuông góc của',
      'Cho hình chóp S.ABC có đáy là tam giác đều, hình chiếu vuông góc của S lên (ABC) là trung điểm H của BC.',
    ],
    [
      'hình chóp … đôi một vuông góc',
      'Cho hình chóp S.ABC có SA, SB, SC đôi một vuông góc với nhau. Gọi M là trung điểm của BC.',
    ],
    [
      'hình chóp … hình thang',
      'Cho hình chóp S.ABCD có đáy là hình thang vuông tại A và B, AD = 2a, AB = BC = a, SA vuông góc với đáy.',
    ],
    [
      'hình chóp … cắt … tại',
      'Cho hình chóp S.ABCD có đáy là hình bình hành. Gọi M, N lần lượt là trung điểm của SB, SD. Mặt phẳng (AMN) cắt SC tại P.',
    ],
    ['hình chóp tứ giác đều', 'Cho hình chóp tứ giác đều S.ABCD có cạnh đáy bằng a, cạnh bên bằng 2a.'],
    ['hình chóp tam giác đều', 'Cho hình chóp tam giác đều S.ABC. Gọi G là trọng tâm tam giác ABC.'],
    ['hình chóp', 'Cho hình chóp S.ABCD có đáy là hình bình hành tâm O. Gọi M là trung điểm của SC.'],
    ['khối chóp', 'Cho khối chóp lục giác đều S.ABCDEF có cạnh đáy bằng a.'],
    ['tứ diện đều', 'Cho tứ diện đều ABCD cạnh a. Gọi M là trung điểm của CD. Tính góc giữa AM và BC.'],
    ['tứ diện … đôi một vuông góc', 'Cho tứ diện OABC có OA, OB, OC đôi một vuông góc với nhau.'],
    ['tứ diện', 'Cho tứ diện ABCD có AB vuông góc với mặt phẳng (BCD), tam giác BCD vuông tại C.'],
    [
      'lăng trụ đứng',
      "Cho hình lăng trụ đứng ABC.A'B'C' có đáy là tam giác vuông cân tại B. Tính khoảng cách giữa A'C và AB.",
    ],
    [
      'lăng trụ … hình chiếu',
      "Cho lăng trụ ABC.A'B'C' có đáy là tam giác đều, hình chiếu của A' lên (ABC) trùng với trọng tâm tam giác ABC.",
    ],
    [
      'lăng trụ',
      "Cho khối lăng trụ ABC.A'B'C'. Gọi M, N lần lượt là trung điểm của AA' và BB'. Đường thẳng CM cắt C'A' tại P.",
    ],
    ['hình hộp', "Cho hình hộp chữ nhật ABCD.A'B'C'D' có AB = a, AD = 2a. Tính khoảng cách từ A đến (A'BD)."],
    ['khối hộp', "Cho khối hộp ABCD.A'B'C'D' có thể tích bằng 24. Gọi M là trung điểm của BB'."],
    ['hình lập phương', "Cho hình lập phương ABCD.A'B'C'D'. Tính góc giữa hai đường thẳng AC và A'D."],
    ['khối lập phương', 'Cho khối lập phương có cạnh bằng 6. Tính thể tích của khối lập phương đã cho.'],
    ['hình nón … thiết diện', 'Cho hình nón đỉnh S, thiết diện qua trục là tam giác đều SAB.'],
    ['hình nón', 'Cho hình nón có bán kính đáy bằng 3 và đường sinh bằng 5.'],
    ['khối nón', 'Cho khối nón có chiều cao bằng 4 và bán kính đáy bằng 3.'],
    [
      'hình trụ … thiết diện',
      'Cắt hình trụ bởi một mặt phẳng qua trục, thiết diện thu được là hình vuông ABCD.',
    ],
    ['hình trụ', "Cho hình trụ có hai đáy là hai hình tròn (O) và (O'), bán kính đáy bằng 2."],
    ['khối trụ', 'Cho khối trụ có bán kính đáy bằng 3 và chiều cao bằng 5.'],
    [
      'mặt cầu … theo đường tròn',
      'Mặt phẳng (P) cắt mặt cầu tâm O bán kính 5 theo đường tròn tâm H bán kính 4.',
    ],
    ['mặt cầu … tâm', 'Cho mặt cầu (S) tâm O, bán kính R = 5.'],
    ['mặt cầu tâm', 'Cho mặt cầu tâm I đi qua điểm A. Tính diện tích mặt cầu.'],
    ['khối cầu', 'Tính thể tích khối cầu tâm O bán kính bằng 3.'],
  ]),
  ...pack('unitCircle', '{đề}', [
    ['đường tròn lượng giác', 'Biểu diễn trên đường tròn lượng giác các góc π/6 và 2π/3.'],
  ]),
  ...pack('region', '{hệ}', [
    [
      'miền nghiệm của hệ bất phương trình {hệ}',
      'Biểu diễn miền nghiệm của hệ bất phương trình x + y ≤ 4; x ≥ 0; y ≥ 0.',
    ],
    ['miền nghiệm của bất phương trình {hệ}', 'Biểu diễn miền nghiệm của bất phương trình 2x + y ≤ 4.'],
  ]),
  ...pack('tree', '{đề}', [
    ['sơ đồ … cây', 'Vẽ sơ đồ hình cây, biết P(A) = 0,4; P(B|A) = 0,3; P(B|Ā) = 0,6.'],
  ]),
  ...pack('oxyz', '{đề}', [
    ['Oxyz, vẽ', 'Trong không gian Oxyz, vẽ tam giác ABC với A(1;0;2), B(0;1;-1), C(2;2;0).'],
  ]),
  ...pack('plane', '{đề}', [
    ['tam giác … đường cao', 'Cho tam giác ABC vuông tại A, đường cao AH. Gọi M là trung điểm của BC.'],
    ['tam giác … đường tròn', 'Cho tam giác ABC nội tiếp đường tròn tâm O.'],
    ['tam giác', 'Cho tam giác ABC cân tại A, đường phân giác BD.'],
    ['hình vuông', 'Cho hình vuông ABCD. Gọi M là trung điểm của AB.'],
    ['hình chữ nhật', 'Cho hình chữ nhật ABCD có hai đường chéo cắt nhau tại O.'],
    ['hình thoi', 'Cho hình thoi ABCD tâm O.'],
    ['hình bình hành', 'Cho hình bình hành ABCD. Gọi E là trung điểm của CD.'],
    ['hình thang', 'Cho hình thang ABCD có AB // CD.'],
    ['tứ giác', 'Cho tứ giác ABCD có hai đường chéo vuông góc với nhau.'],
    ['ngũ giác', 'Cho ngũ giác đều ABCDE có hai đường chéo AC và BE cắt nhau tại K.'],
    ['lục giác', 'Cho lục giác đều ABCDEF tâm O.'],
    ['góc … xOy', 'Cho góc vuông xOy, A thuộc Ox, B thuộc Oy sao cho OA = OB.'],
    ['góc … tia', 'Cho góc xOy = 60°, tia phân giác Ot.'],
    ['đoạn thẳng', 'Cho đoạn thẳng AB, điểm C nằm giữa A và B.'],
    ['hai đường thẳng', "Cho hai đường thẳng xx' và yy' cắt nhau tại O, góc xOy = 50°."],
    ['điểm … thẳng hàng', 'Cho ba điểm A, B, C thẳng hàng theo thứ tự đó.'],
    ['(O', 'Cho (O) đường kính AB, dây CD vuông góc với AB tại H.'],
    [
      'đường tròn',
      'Cho đường tròn tâm O, điểm A nằm ngoài đường tròn. Kẻ hai tiếp tuyến AB, AC với đường tròn.',
    ],
  ]),
]
