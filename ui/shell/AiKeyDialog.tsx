import { type FormEvent, useState } from 'react'
import { CancelButton, Dialog } from '../common/Dialog'
import { notify } from '../common/notice'
import { reasonOf } from '../common/reason'
import { platformApi } from './platformApi'
import { readSetting, writeSetting } from './settings'
import './aiKey.css'

const PROVIDERS = {
  gemini: {
    name: 'Gemini (có bản miễn phí)',
    page: 'https://aistudio.google.com/apikey',
    keep: platformApi.aiKeySet,
    test: platformApi.aiTest,
  },
  claude: {
    name: 'Claude',
    page: 'https://console.anthropic.com/settings/keys',
    keep: platformApi.aiCKeySet,
    test: platformApi.aiCTest,
  },
}

export type AiProvider = keyof typeof PROVIDERS

const SETTING = 'qor.teacher.ai'

/** The AI that the teacher uses. */
export const aiProvider = (): AiProvider => (readSetting(SETTING) === 'claude' ? 'claude' : 'gemini')

interface AiKeyDialogProps {
  /** The one AI that can do what the teacher wants. */
  only?: AiProvider
  onClose: () => void
}

/** Takes the teacher's own key for an AI, and tries it. */
export function AiKeyDialog({ only, onClose }: AiKeyDialogProps) {
  const [provider, setProvider] = useState(only ?? aiProvider)
  const [key, setKey] = useState('')
  const [isBusy, setBusy] = useState(false)
  const [error, setError] = useState('')
  const { page, keep, test } = PROVIDERS[provider]

  async function save(event: FormEvent) {
    event.preventDefault()
    if (!key.trim() || isBusy) return
    setBusy(true)
    setError('')
    try {
      await keep!(key.trim())
      if (!only) writeSetting(SETTING, provider)
      const tried = await test!()
      if (tried.ok) {
        notify('Khóa AI dùng được.')
        onClose()
      } else setError(tried.error)
    } catch (error) {
      setError(reasonOf(error, 'Chưa lưu được khóa. Thầy/cô thử lại.'))
    }
    setBusy(false)
  }

  return (
    <Dialog
      title="Khóa AI của thầy/cô"
      width={520}
      onClose={onClose}
      footer={
        <>
          <CancelButton onClick={onClose} />
          <button type="submit" form="ai-key" className="primary" disabled={!key.trim() || isBusy}>
            {isBusy ? 'Đang thử khóa…' : 'Lưu và thử'}
          </button>
        </>
      }
    >
      <form id="ai-key" className="ai-key" onSubmit={save}>
        {only ? (
          <p>Việc này cần khóa {PROVIDERS[only].name}.</p>
        ) : (
          Object.entries(PROVIDERS).map(([id, { name }]) => (
            <label key={id} className="check">
              <input
                type="radio"
                name="ai-provider"
                checked={provider === id}
                onChange={() => setProvider(id as AiProvider)}
              />
              {name}
            </label>
          ))
        )}
        <label className="field">
          Dán khóa vào đây
          <input
            type="password"
            data-autofocus
            autoComplete="off"
            value={key}
            onChange={(event) => setKey(event.target.value)}
          />
        </label>
        <p className="hint">
          Chưa có khóa?{' '}
          <a href={page} target="_blank" rel="noreferrer">
            Lấy khóa ở trang của nhà cung cấp
          </a>
          . Khóa chỉ nằm trên máy này.
        </p>
        {error && (
          <p className="error" role="alert">
            {error}
          </p>
        )}
      </form>
    </Dialog>
  )
}
