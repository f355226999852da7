interface Modelled {
  /** In the table of organic compounds. */
  compound?: string
  name?: string
  formula?: string
  /** What texts call it, beside its formula. */
  names: readonly string[]
  /** That others have too. */
  hasSharedFormula?: true
}

/** The molecules of the schoolbooks that are worth turning. */
export const MODELLED = {
  ch4: { compound: 'Methane', names: ['methane', 'metan'] },
  c2h6: { compound: 'Ethane', names: ['ethane', 'etan'] },
  c3h8: { compound: 'Propane', names: ['propane', 'propan'] },
  c4h10: { compound: 'Butane', names: ['butane', 'butan'] },
  c2h4: { compound: 'Ethylene (ethene)', names: ['ethylene', 'ethene', 'etilen', 'etylen', 'eten'] },
  c3h6: { compound: 'Propene', names: ['propene', 'propylene', 'propen', 'propilen'] },
  c2h2: { compound: 'Acetylene (ethyne)', names: ['acetylene', 'ethyne', 'axetilen', 'etin'] },
  c6h6: { compound: 'Benzene', names: ['benzene', 'benzen'] },
  toluene: { compound: 'Toluene', names: ['toluene', 'toluen'] },
  h2o: { name: 'Nước', formula: 'H₂O', names: [] },
  nh3: { name: 'Ammonia', formula: 'NH₃', names: ['ammonia', 'amoniac'] },
  co2: {
    name: 'Carbon dioxide',
    formula: 'CO₂',
    names: ['carbon dioxide', 'khí (?:cacbonic|carbonic)', 'cacbon đioxit'],
  },
  ch3oh: { compound: 'Methanol', names: ['methanol', 'metanol', 'ancol metylic'] },
  c2h5oh: {
    compound: 'Ethanol',
    names: ['ethanol', 'etanol', 'ancol etylic', 'rượu etylic', 'ethyl alcohol'],
  },
  glycerol: { compound: 'Glycerol', names: ['glycerol', 'glixerol'] },
  phenol: { compound: 'Phenol', names: ['phenol'] },
  hcho: {
    compound: 'Formaldehyde (methanal)',
    names: ['formaldehyde', 'methanal', 'metanal', 'anđehit fomic', 'fomanđehit'],
  },
  ch3cho: {
    compound: 'Acetaldehyde (ethanal)',
    names: ['acetaldehyde', 'ethanal', 'etanal', 'anđehit axetic', 'axetanđehit'],
  },
  acetone: { compound: 'Acetone', names: ['acetone', 'axeton', 'propanone'] },
  hcooh: { compound: 'Formic acid', names: ['formic acid', 'axit fomic'] },
  ch3cooh: { compound: 'Acetic acid', names: ['acetic acid', 'axit axetic', 'ethanoic acid'] },
  hcooch3: { compound: 'Methyl formate', names: ['methyl formate', 'metyl fomat'] },
  ch3cooch3: { compound: 'Methyl acetate', names: ['methyl acetate', 'metyl axetat'] },
  ch3cooc2h5: { compound: 'Ethyl acetate', names: ['ethyl acetate', 'etyl axetat'] },
  ch3nh2: { compound: 'Methylamine', names: ['methylamine', 'metylamin'] },
  aniline: { compound: 'Aniline', names: ['aniline', 'anilin'] },
  glycine: { compound: 'Glycine', names: ['glycine', 'glyxin', 'aminoacetic acid'] },
  alanine: { compound: 'Alanine', names: ['alanine', 'alanin'], hasSharedFormula: true },
  glucose: { compound: 'Glucose (mạch hở)', names: ['glucose', 'glucozơ'] },
  vinylcl: { compound: 'Vinyl chloride', names: ['vinyl chloride', 'vinyl clorua'] },
  urea: { compound: 'Urea', names: ['urea', 'urê'] },
} as const satisfies Record<string, Modelled>
