import { escapeHtml } from '../common/html'
import type { SimMeta } from './page'
import box from './pages/box.js?raw'
import drawing from './pages/drawing.js?raw'
import positiveTest from './pages/positiveTest.js?raw'
import savings from './pages/savings.js?raw'
import tank from './pages/tank.js?raw'
import type { SimRecord } from './simulation'

const STYLE =
  'html, body { margin: 0; height: 100%; overflow: hidden; background: #f1f5f9 } canvas { display: block; width: 100vw; height: 100vh }'

/** Each script has names of its own. */
const wrapSimPage = (title: string, script: string, meta: SimMeta): string => `<!doctype html>
<html lang="vi">
<head><meta charset="utf-8"><title>${escapeHtml(title)}</title><style>${STYLE}</style></head>
<body>
<canvas id="c"></canvas>
<script>{${drawing}}</script>
<script>{${script}}</script>
<script type="application/json" id="sim-meta">${JSON.stringify(meta).replaceAll('<', '\\u003c')}</script>
</body>
</html>`

const builtIn = (id: string, script: string, meta: SimMeta): SimRecord => ({
  id,
  title: meta.tieu_de,
  html: wrapSimPage(meta.tieu_de, script, meta),
  at: 0,
  builtin: true,
})

export const BUILTIN_SIMS: readonly SimRecord[] = [
  builtIn('b-box', box, {
    tieu_de: 'Gấp hộp không nắp – thể tích lớn nhất',
    kien_thuc: 'Toán 12 – Ứng dụng đạo hàm: giá trị lớn nhất',
    cau_hoi_doan:
      'Tấm bìa vuông cạnh 12 cm. Cắt ở 4 góc hình vuông cạnh x bao nhiêu cm thì hộp có thể tích lớn nhất?',
    dap_an: 'x = 2 cm, V lớn nhất = 128 cm³',
    dap_an_so: 2,
    loi_giai_ngan:
      "Thể tích hộp là $V(x)=x(12-2x)^2$ với $0<x<6$. Đạo hàm $V'(x)=(12-2x)(12-6x)$ bằng 0 khi $x=2$. Bảng biến thiên cho thấy V lớn nhất tại đó: $V=2\\cdot 8^2=128$ cm³. Tổng quát, tấm bìa cạnh a cần cắt $x=\\frac{a}{6}$.",
    tham_so_hoc_sinh: 'x',
  }),
  builtIn('b-bayes', positiveTest, {
    tieu_de: 'Xét nghiệm dương tính có chắc bị bệnh? (Bayes)',
    kien_thuc: 'Toán 12 – Xác suất có điều kiện, công thức Bayes',
    cau_hoi_doan:
      'Bệnh có tỉ lệ mắc 1%. Xét nghiệm đúng 95% với người bệnh, đúng 90% với người khoẻ. Một người xét nghiệm dương tính – xác suất người đó thật sự bị bệnh là bao nhiêu phần trăm?',
    dap_an: 'Khoảng 8,8%',
    dap_an_so: 8.76,
    loi_giai_ngan:
      'Gọi B là biến cố bị bệnh, D là biến cố xét nghiệm dương tính: $P(B)=0{,}01$, $P(D|B)=0{,}95$, $P(D|\\overline{B})=0{,}1$. Theo công thức Bayes, $P(B|D)=\\frac{0{,}01\\cdot 0{,}95}{0{,}01\\cdot 0{,}95+0{,}99\\cdot 0{,}1}\\approx 0{,}088$. Người khoẻ quá đông, nên 990 ca báo nhầm lấn át 95 ca bệnh thật.',
    tham_so_hoc_sinh: '',
  }),
  builtIn('b-tank', tank, {
    tieu_de: 'Vòi nước chảy vào bể – tích phân là diện tích',
    kien_thuc: 'Toán 12 – Tích phân, ứng dụng thực tế',
    cau_hoi_doan:
      'Vòi chảy vào bể với tốc độ $v(t)=0{,}3t^2+2$ lít/phút. Sau 10 phút bể có bao nhiêu lít nước?',
    dap_an: '120 lít',
    dap_an_so: 120,
    loi_giai_ngan:
      'Lượng nước là tích phân của tốc độ: $\\int_0^{10}(0{,}3t^2+2)\\,dt=\\left.(0{,}1t^3+2t)\\right|_0^{10}=100+20=120$ lít. Trên đồ thị, đó chính là diện tích dưới đường $v(t)$.',
    tham_so_hoc_sinh: '',
  }),
  builtIn('b-bank', savings, {
    tieu_de: 'Gửi tiết kiệm – lãi đơn và lãi kép',
    kien_thuc: 'Toán 11 – Cấp số nhân, hàm số mũ (lãi kép)',
    cau_hoi_doan: 'Gửi 100 triệu, lãi kép 7%/năm. Sau 10 năm nhận được khoảng bao nhiêu triệu?',
    dap_an: 'Khoảng 196,7 triệu',
    dap_an_so: 196.72,
    loi_giai_ngan:
      'Với lãi kép, tiền lãi mỗi năm được nhập vào vốn, nên sau n năm có $A=P(1+r)^n$. Thay $P=100$, $r=0{,}07$, $n=10$: $A=100\\cdot 1{,}07^{10}\\approx 196{,}72$ triệu. Lãi đơn chỉ cho $100(1+0{,}07\\cdot 10)=170$ triệu.',
    tham_so_hoc_sinh: '',
  }),
]
