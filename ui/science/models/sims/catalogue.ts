import type { IconName } from '../../../common/Icon'

/** A simulation as menus name it. */
interface ScienceSim {
  id: string
  s: 'ly' | 'sinh'
  name: string
  icon: IconName
}

export const SCIENCE_SIMS = [
  { id: 'con-lac-don', s: 'ly', name: 'Con lắc đơn', icon: 'pendulum' },
  { id: 'con-lac-lo-xo', s: 'ly', name: 'Con lắc lò xo', icon: 'spring' },
  { id: 'song-co', s: 'ly', name: 'Sóng cơ trên dây', icon: 'wave' },
  { id: 'giao-thoa', s: 'ly', name: 'Giao thoa sóng hai nguồn', icon: 'ripples' },
  { id: 'khuc-xa', s: 'ly', name: 'Khúc xạ – phản xạ toàn phần', icon: 'spotlight' },
  { id: 'thau-kinh', s: 'ly', name: 'Thấu kính – dựng ảnh', icon: 'search' },
  { id: 'nem-xien', s: 'ly', name: 'Chuyển động ném', icon: 'ball' },
  { id: 'mach-dien', s: 'ly', name: 'Mạch điện một chiều', icon: 'battery' },
  { id: 'tu-truong', s: 'ly', name: 'Từ trường dòng điện', icon: 'magnet' },
  { id: 'adn', s: 'sinh', name: 'DNA xoắn kép 3D', icon: 'dna' },
  { id: 'nguyen-phan', s: 'sinh', name: 'Nguyên phân', icon: 'duplicate' },
  { id: 'giam-phan', s: 'sinh', name: 'Giảm phân', icon: 'split' },
  { id: 'te-bao', s: 'sinh', name: 'Cấu tạo tế bào', icon: 'cell' },
  { id: 'menden', s: 'sinh', name: 'Lai Mendel', icon: 'pea' },
] as const satisfies readonly ScienceSim[]

export type SimId = (typeof SCIENCE_SIMS)[number]['id']

export const simNamed = (id: SimId): ScienceSim => SCIENCE_SIMS.find((sim) => sim.id === id)!

export const SIM_SUBJECTS = [
  ['ly', 'Vật lí'],
  ['sinh', 'Sinh học'],
] as const
