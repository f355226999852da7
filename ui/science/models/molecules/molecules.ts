import { ORGANIC_COMPOUNDS } from '../../compounds'
import { MODELLED } from './modelled'

export type MoleculeId = keyof typeof MODELLED | 'nacl'

export interface Molecule {
  id: MoleculeId
  name: string
  formula: string
}

const SALT: Molecule = { id: 'nacl', name: 'Tinh thể muối ăn', formula: 'NaCl' }

/** All that can be turned. */
export const MOLECULE_CHOICES: readonly Molecule[] = [
  ...Object.entries(MODELLED).map(([id, own]) => {
    const { name, formula } =
      'compound' in own ? ORGANIC_COMPOUNDS.find((each) => each.name === own.compound)! : own
    return { id: id as MoleculeId, name, formula }
  }),
  SALT,
]

export const moleculeNamed = (id: MoleculeId): Molecule => MOLECULE_CHOICES.find((each) => each.id === id)!
