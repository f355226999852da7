import { useEffect, useState } from 'react'
import { Icon } from '../../common/Icon'
import './copyPrompt.css'

/** Copies what the teacher gives an AI, to be read first; a clipboard that refuses leaves it to be copied by hand. */
export function CopyPrompt({ prompt }: { prompt: string }) {
  const [state, setState] = useState<'fresh' | 'copied' | 'refused'>('fresh')
  const [isShown, setShown] = useState(false)
  useEffect(() => {
    if (state !== 'copied') return
    const timer = setTimeout(() => setState('fresh'), 2500)
    return () => clearTimeout(timer)
  }, [state])
  const copy = () =>
    navigator.clipboard.writeText(prompt).then(
      () => setState('copied'),
      () => setState('refused'),
    )
  return (
    <>
      <button type="button" className="copy-prompt" onClick={copy}>
        <Icon name={state === 'copied' ? 'check' : 'copy'} size={17} />{' '}
        {state === 'copied' ? 'Đã sao chép' : 'Sao chép lời nhắc'}
      </button>
      <button
        type="button"
        className="plain copy-prompt"
        aria-expanded={isShown}
        onClick={() => setShown(!isShown)}
      >
        {isShown ? 'Ẩn' : 'Xem trước'}
      </button>
      {(isShown || state === 'refused') && (
        <label className={state === 'refused' ? 'field error' : 'field'}>
          {state === 'refused' && 'Máy không cho sao chép tự động. Thầy/cô bấm vào ô rồi bấm Ctrl+C:'}
          <textarea
            readOnly
            aria-label="Lời nhắc"
            rows={isShown ? 10 : 3}
            value={prompt}
            onFocus={(event) => event.target.select()}
          />
        </label>
      )}
    </>
  )
}

export const GEMINI = 'https://gemini.google.com/app'

const CHATS = [
  ['Gemini', GEMINI],
  ['ChatGPT', 'https://chatgpt.com/'],
  ['Claude', 'https://claude.ai/new'],
]

/** Where a teacher can ask an AI without a key. */
export const ChatLinks = () =>
  CHATS.map(([name, address], i) => (
    <span key={name}>
      {i > 0 && ', '}
      <a href={address} target="_blank" rel="noreferrer">
        {name}
      </a>
    </span>
  ))
