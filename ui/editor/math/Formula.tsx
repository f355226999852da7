import { typesetLatex } from './typeset'

/** A typeset formula on a button, in a list or, with `display`, in a line of its own. */
export const Formula = ({ latex, display }: { latex: string; display?: boolean }) => (
  // biome-ignore lint/security/noDangerouslySetInnerHtml: made by the typesetter, which escapes its source
  <span className="formula" dangerouslySetInnerHTML={{ __html: typesetLatex(latex, display) }} />
)
