import { notify } from '../../common/notice'
import { platformApi } from '../../shell/platformApi'
import { setFault } from './desk'
import { KeyPanel } from './KeyPanel'
import { KEY_PAGES, loadKeys, useKeys } from './keys'

const Link = ({ to, children }: { to: string; children: string }) => (
  <a href={to} target="_blank" rel="noreferrer">
    {children}
  </a>
)

export function GeminiKey() {
  const { gemini } = useKeys()
  return (
    <KeyPanel
      name="Gemini"
      status={gemini ? `Đã có khóa ${gemini}` : 'Chưa có khóa Gemini'}
      placeholder="Dán khóa Gemini vào đây"
      hasKey={!!gemini}
      keep={platformApi.aiKeySet}
      test={async () => {
        const tried = await platformApi.aiTest!()
        if (!tried.ok) throw new Error(tried.error)
        return `Khóa dùng được · soạn bài: ${tried.text[0] ?? '—'} · giọng đọc: ${tried.tts[0] ?? '—'}`
      }}
    >
      Lấy khóa miễn phí: vào <Link to={KEY_PAGES.gemini}>Google AI Studio</Link> →{' '}
      <strong>Create API key</strong> → sao chép, dán vào ô trên. Khóa được mã hóa, chỉ lưu trên máy này, dùng
      cho cả soạn kịch bản lẫn giọng đọc.
    </KeyPanel>
  )
}

export function ClaudeKey() {
  const { claude } = useKeys()
  return (
    <KeyPanel
      name="Claude"
      status={claude ? `Đã có khóa Claude ${claude}` : 'Chưa có khóa Claude'}
      placeholder="Dán khóa Claude (sk-ant-…) vào đây"
      hasKey={!!claude}
      keep={platformApi.aiCKeySet}
      test={async () => {
        const tried = await platformApi.aiCTest!()
        if (!tried.ok) throw new Error(tried.error)
        return `Khóa Claude dùng được (${tried.text})`
      }}
    >
      Tạo khóa ở <Link to={KEY_PAGES.claude}>trang dành cho nhà phát triển của Claude</Link>: API Keys →
      Create Key. Gói Claude Max có kèm tiền API mỗi tháng, nhận ở trang Claude: Settings → Billing → API
      credits. Khóa được mã hóa, chỉ lưu trên máy này. Giọng đọc ở bước sau vẫn dùng Gemini / Google Cloud /
      Windows như cũ.
    </KeyPanel>
  )
}

export function GoogleKey() {
  const { google, gemini } = useKeys()
  const isAccount = google.startsWith('📄')
  const status = isAccount
    ? google
    : google
      ? `Khóa Google Cloud ${google}`
      : gemini
        ? `Dùng chung khóa Gemini ${gemini}`
        : 'Chưa có khóa'

  const importAccount = async () => {
    const reply = await platformApi.aiGsaImport!()
    if (!reply.ok) {
      if (reply.error) setFault(reply.error)
      return
    }
    await loadKeys()
    setFault('')
    notify(`📄 Đã nạp tài khoản dịch vụ ${reply.email}`)
  }
  const dropAccount = async () => {
    await platformApi.aiGsaDel!()
    await loadKeys()
  }

  return (
    <>
      <KeyPanel
        name="Google Cloud"
        status={status}
        placeholder="Khóa Google Cloud riêng (không bắt buộc)"
        hasKey={false}
        keep={platformApi.aiGKeySet}
      >
        ① Bật <Link to={KEY_PAGES.googleSpeech}>Cloud Text-to-Speech API</Link> (cần thẻ thanh toán, không trừ
        tiền trong hạn mức miễn phí mỗi tháng). ② Ở{' '}
        <Link to={KEY_PAGES.google}>APIs & Services → Credentials</Link> chọn Create credentials → API key,
        dán khóa mới vào ô trên (khóa Gemini thường bị từ chối). ③ Vẫn báo “API keys are not supported” thì
        tạo Service account, thẻ Keys, Add key → JSON, tải file về rồi nạp vào đây.
      </KeyPanel>
      <button type="button" onClick={importAccount}>
        Nạp file tài khoản dịch vụ (.json)
      </button>{' '}
      {isAccount && (
        <button type="button" onClick={dropAccount}>
          Bỏ file
        </button>
      )}
    </>
  )
}
