import { useEffect, useState } from 'react'
import { Dropdown } from '../common/Dropdown'
import { CommandRows } from './CommandRows'
import type { Command } from './commands/command'
import { file } from './commands/file'
import { view } from './commands/view'
import { useApp } from './context'

const SECTIONS: Command[][] = [
  [file.createDocument, file.open],
  [file.save, file.saveAs],
  [file.print, file.toPdf, file.toWord],
  [file.pageSetup, file.watermark],
  [view.guide, file.role],
]

type MathStyle = 'mathtype' | 'omml'

/** How formulas are written into Word files; the writer that keeps the choice is only fetched now. */
function WordFormulas() {
  const [style, setStyle] = useState<MathStyle>()
  useEffect(() => {
    import('../word/write/math').then((math) => setStyle(math.getDocxMathStyle()))
  }, [])
  const choose = async (chosen: MathStyle) => {
    const { setDocxMathStyle } = await import('../word/write/math')
    setDocxMathStyle(chosen)
    setStyle(chosen)
  }
  const option = (value: MathStyle, name: string) => (
    <label className="check">
      <input type="radio" name="word-formulas" checked={style === value} onChange={() => choose(value)} />
      {name}
    </label>
  )
  return (
    <fieldset className="word-formulas">
      <legend>Công thức khi xuất Word</legend>
      {option('mathtype', 'Sửa bằng MathType')}
      {option('omml', 'Equation của Word')}
    </fieldset>
  )
}

export function FileMenu() {
  const app = useApp()
  return (
    <Dropdown title="Tệp: mở, lưu, xuất, in" className="file-button" button="Tệp">
      {(close) => (
        <div className="filemenu">
          {SECTIONS.map((section) => (
            <div key={section[0].id}>
              <CommandRows
                commands={section}
                onRun={() => {
                  close()
                  app.editor.view.focus()
                }}
              />
              {section.includes(file.toWord) && <WordFormulas />}
            </div>
          ))}
        </div>
      )}
    </Dropdown>
  )
}
