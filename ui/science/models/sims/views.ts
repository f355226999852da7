import { MeiosisSim, MitosisSim } from './biology/cellDivision'
import { CellStructureSim } from './biology/cellStructure'
import { DnaSim } from './biology/dna'
import { MendelSim } from './biology/mendel'
import type { SimId } from './catalogue'
import { CircuitSim } from './physics/circuit'
import { MagneticFieldSim } from './physics/magnetism'
import { LensSim, RefractionSim } from './physics/optics'
import { PendulumSim, SpringSim } from './physics/oscillations'
import { ProjectileSim } from './physics/projectile'
import { InterferenceSim, StringWaveSim } from './physics/waves'
import type { Simulation } from './simulation'

export const SIM_VIEWS: Readonly<Record<SimId, Simulation>> = {
  'con-lac-don': PendulumSim,
  'con-lac-lo-xo': SpringSim,
  'song-co': StringWaveSim,
  'giao-thoa': InterferenceSim,
  'khuc-xa': RefractionSim,
  'thau-kinh': LensSim,
  'nem-xien': ProjectileSim,
  'mach-dien': CircuitSim,
  'tu-truong': MagneticFieldSim,
  adn: DnaSim,
  'nguyen-phan': MitosisSim,
  'giam-phan': MeiosisSim,
  'te-bao': CellStructureSim,
  menden: MendelSim,
}
