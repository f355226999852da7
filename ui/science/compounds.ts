export interface Compound {
  name: string
  formula: string
  smiles: string
  /** What else people call it: in older schoolbooks, in the kitchen. */
  words: string
}

/** Three chains of 18 carbon atoms. */
const TRISTEARIN = `C${'C'.repeat(16)}C(=O)OCC(OC(=O)${'C'.repeat(17)})COC(=O)${'C'.repeat(17)}`

const COMPOUNDS: readonly [name: string, formula: string, smiles: string, words?: string][] = [
  ['Methane', 'CH₄', 'C', 'metan'],
  ['Ethane', 'C₂H₆', 'CC', 'etan'],
  ['Propane', 'C₃H₈', 'CCC', 'propan'],
  ['Butane', 'C₄H₁₀', 'CCCC', 'butan'],
  ['Isobutane (2-methylpropane)', 'C₄H₁₀', 'CC(C)C', 'isobutan'],
  ['Ethylene (ethene)', 'C₂H₄', 'C=C', 'etilen, eten'],
  ['Propene', 'C₃H₆', 'CC=C', 'propilen, propen, propylene'],
  ['Buta-1,3-diene', 'C₄H₆', 'C=CC=C', 'butađien, cao su buna'],
  ['Isoprene', 'C₅H₈', 'CC(=C)C=C', 'isopren, cao su thiên nhiên'],
  ['Acetylene (ethyne)', 'C₂H₂', 'C#C', 'axetilen, etin'],
  ['Cyclohexane', 'C₆H₁₂', 'C1CCCCC1', 'xiclohexan'],
  ['Benzene', 'C₆H₆', 'c1ccccc1', 'benzen'],
  ['Toluene', 'C₇H₈', 'Cc1ccccc1', 'toluen, metylbenzen'],
  ['Styrene', 'C₈H₈', 'C=Cc1ccccc1', 'stiren, vinylbenzen'],
  ['Naphthalene', 'C₁₀H₈', 'c1ccc2ccccc2c1', 'naphtalen, băng phiến'],
  ['Methanol', 'CH₃OH', 'CO', 'metanol, ancol metylic, rượu metylic'],
  ['Ethanol', 'C₂H₅OH', 'CCO', 'etanol, ancol etylic, rượu etylic, cồn, ethyl alcohol'],
  ['Propan-2-ol', 'C₃H₇OH', 'CC(C)O', 'ancol isopropylic, isopropanol'],
  ['Ethylene glycol', 'C₂H₄(OH)₂', 'OCCO', 'etylen glicol, etilen glicol, ethane-1,2-diol'],
  ['Glycerol', 'C₃H₅(OH)₃', 'OCC(O)CO', 'glixerol, glixerin'],
  ['Phenol', 'C₆H₅OH', 'Oc1ccccc1'],
  ['Formaldehyde (methanal)', 'HCHO', 'C=O', 'anđehit fomic, fomanđehit, metanal, fomon'],
  ['Acetaldehyde (ethanal)', 'CH₃CHO', 'CC=O', 'anđehit axetic, etanal'],
  ['Acetone', 'CH₃COCH₃', 'CC(C)=O', 'axeton, propanone'],
  ['Formic acid', 'HCOOH', 'OC=O', 'axit fomic, methanoic acid'],
  ['Acetic acid', 'CH₃COOH', 'CC(=O)O', 'axit axetic, ethanoic acid, giấm'],
  ['Acrylic acid', 'CH₂=CHCOOH', 'C=CC(=O)O', 'axit acrylic'],
  ['Benzoic acid', 'C₆H₅COOH', 'OC(=O)c1ccccc1', 'axit benzoic'],
  ['Oxalic acid', '(COOH)₂', 'OC(=O)C(=O)O', 'axit oxalic'],
  ['Ethyl acetate', 'CH₃COOC₂H₅', 'CC(=O)OCC', 'etyl axetat, ester, este'],
  ['Methyl acetate', 'CH₃COOCH₃', 'CC(=O)OC', 'metyl axetat, ester, este'],
  ['Methyl formate', 'HCOOCH₃', 'COC=O', 'metyl fomat, ester, este'],
  ['Vinyl acetate', 'CH₃COOCH=CH₂', 'CC(=O)OC=C', 'vinyl axetat, ester, este'],
  ['Methyl methacrylate', 'C₅H₈O₂', 'CC(=C)C(=O)OC', 'metyl metacrylat, ester, este, thủy tinh hữu cơ'],
  ['Tristearin', '(C₁₇H₃₅COO)₃C₃H₅', TRISTEARIN, 'chất béo, ester, este'],
  ['Glucose (mạch hở)', 'C₆H₁₂O₆', 'OCC(O)C(O)C(O)C(O)C=O', 'glucozơ, đường nho'],
  ['α-Glucose (vòng)', 'C₆H₁₂O₆', 'OC[C@H]1O[C@H](O)[C@H](O)[C@@H](O)[C@@H]1O', 'glucozơ'],
  ['Fructose (mạch hở)', 'C₆H₁₂O₆', 'OCC(O)C(O)C(O)C(=O)CO', 'fructozơ, đường mật ong'],
  ['Methylamine', 'CH₃NH₂', 'CN', 'metylamin'],
  ['Dimethylamine', '(CH₃)₂NH', 'CNC', 'đimetylamin'],
  ['Trimethylamine', '(CH₃)₃N', 'CN(C)C', 'trimetylamin'],
  ['Aniline', 'C₆H₅NH₂', 'Nc1ccccc1', 'anilin, phenylamine'],
  ['Glycine', 'H₂NCH₂COOH', 'NCC(=O)O', 'glyxin, amino acid, aminoacetic'],
  ['Alanine', 'C₃H₇NO₂', 'CC(N)C(=O)O', 'alanin, amino acid'],
  ['Valine', 'C₅H₁₁NO₂', 'CC(C)C(N)C(=O)O', 'valin, amino acid'],
  ['Lysine', 'C₆H₁₄N₂O₂', 'NCCCCC(N)C(=O)O', 'lysin, amino acid'],
  ['Glutamic acid', 'C₅H₉NO₄', 'OC(=O)CCC(N)C(=O)O', 'axit glutamic, amino acid, bột ngọt'],
  ['Gly-Ala (dipeptide)', '', 'NCC(=O)NC(C)C(=O)O', 'đipeptit'],
  ['Vinyl chloride', 'CH₂=CHCl', 'C=CCl', 'vinyl clorua, PVC'],
  ['Chloroform', 'CHCl₃', 'ClC(Cl)Cl', 'clorofom, trichloromethane'],
  ['Urea', '(NH₂)₂CO', 'NC(N)=O', 'ure, phân đạm'],
  ['Caprolactam', 'C₆H₁₁NO', 'O=C1CCCCCN1', 'caprolactam, tơ capron, nylon-6'],
  ['Aspirin', 'C₉H₈O₄', 'CC(=O)Oc1ccccc1C(=O)O', 'axit axetylsalixylic, thuốc giảm đau'],
]

/** The organic compounds of the schoolbooks, from hydrocarbons to polymers' building blocks. */
export const ORGANIC_COMPOUNDS: readonly Compound[] = COMPOUNDS.map(
  ([name, formula, smiles, words = '']) => ({
    name,
    formula,
    smiles,
    words,
  }),
)
