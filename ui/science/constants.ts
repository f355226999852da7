/** What a teacher looks up in physics, chemistry and biology, with the values of the schoolbooks. */
export const SCIENCE_CONSTANTS: readonly {
  group: string
  formulas: readonly [name: string, latex: string][]
}[] = [
  {
    group: 'Cơ học',
    formulas: [
      ['Gia tốc trọng trường', String.raw`g = 9{,}8\ \mathrm{m/s^2}`],
      ['Hằng số hấp dẫn', String.raw`G = 6{,}67\cdot 10^{-11}\ \mathrm{N\,m^2/kg^2}`],
      ['Đổi vận tốc', String.raw`1\ \mathrm{km/h} = \dfrac{1}{3{,}6}\ \mathrm{m/s}`],
      ['Khối lượng riêng của nước', String.raw`D = 1000\ \mathrm{kg/m^3}`],
      ['Áp suất khí quyển', String.raw`p_0 = 1{,}013\cdot 10^{5}\ \mathrm{Pa}`],
    ],
  },
  {
    group: 'Nhiệt học',
    formulas: [
      ['Nhiệt dung riêng của nước', String.raw`c = 4200\ \mathrm{J/(kg\cdot K)}`],
      ['Hằng số khí lí tưởng', String.raw`R = 8{,}31\ \mathrm{J/(mol\cdot K)}`],
      ['Hằng số Boltzmann', String.raw`k = 1{,}38\cdot 10^{-23}\ \mathrm{J/K}`],
      ['Số Avogadro', String.raw`N_A = 6{,}02\cdot 10^{23}\ \mathrm{mol^{-1}}`],
      ['Nhiệt độ tuyệt đối', String.raw`T(\mathrm{K}) = t(^\circ\mathrm{C}) + 273`],
    ],
  },
  {
    group: 'Điện học',
    formulas: [
      ['Điện tích nguyên tố', String.raw`e = 1{,}6\cdot 10^{-19}\ \mathrm{C}`],
      ['Khối lượng electron', String.raw`m_e = 9{,}1\cdot 10^{-31}\ \mathrm{kg}`],
      ['Hằng số Coulomb', String.raw`k = 9\cdot 10^{9}\ \mathrm{N\,m^2/C^2}`],
      ['Định luật Ohm', String.raw`I = \dfrac{U}{R}`],
      ['Công suất điện', String.raw`\mathcal{P} = UI = I^2R`],
    ],
  },
  {
    group: 'Quang – Hạt nhân',
    formulas: [
      ['Tốc độ ánh sáng', String.raw`c = 3\cdot 10^{8}\ \mathrm{m/s}`],
      ['Hằng số Planck', String.raw`h = 6{,}625\cdot 10^{-34}\ \mathrm{J\,s}`],
      ['Đơn vị khối lượng nguyên tử', String.raw`1\,\mathrm{u} = 931{,}5\ \mathrm{MeV}/c^2`],
      ['Electron-volt', String.raw`1\ \mathrm{eV} = 1{,}6\cdot 10^{-19}\ \mathrm{J}`],
    ],
  },
  {
    group: 'Hóa học',
    formulas: [
      ['Số mol', String.raw`n = \dfrac{m}{M}`],
      ['Nồng độ mol', String.raw`C_M = \dfrac{n}{V}`],
      ['Nồng độ phần trăm', String.raw`C\% = \dfrac{m_{ct}}{m_{dd}}\cdot 100\%`],
      ['Thể tích khí (đkc 25 °C, 1 bar)', String.raw`V = 24{,}79\cdot n\ (\mathrm{L})`],
      ['pH', String.raw`\mathrm{pH} = -\lg[\mathrm{H^+}]`],
    ],
  },
  {
    group: 'Sinh học',
    formulas: [
      ['Chiều dài gen', String.raw`L = \dfrac{N}{2}\cdot 3{,}4\ \text{Å}`],
      ['Số liên kết hydrogen', 'H = 2A + 3G'],
      ['Số nucleotide', 'N = 2A + 2G'],
    ],
  },
]
