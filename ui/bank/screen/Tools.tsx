import { tell } from '../../common/ask'
import { Dropdown } from '../../common/Dropdown'
import { Icon, type IconName } from '../../common/Icon'
import { notify } from '../../common/notice'
import { formatNumber } from '../../common/numbers'
import { reasonOf } from '../../common/reason'
import { useStore } from '../../common/store'
import { moduleSync, syncPembraLibrary } from '../modules/syncModules'
import { type BankScreen, useBank, useBankState } from './bankScreen'
import type { OpenDialog } from './openDialog'

/** Something that is chosen in a menu of the bank, such as another screen that makes a document of its questions. */
export interface Maker {
  icon: IconName
  label: string
  title: string
  open: () => void
}

interface ToolsProps {
  shown: number
  /** How many the questions came from. */
  files: number
  pickAt: number | null
  hasModules: boolean
  makers?: readonly Maker[]
  onOpen: (dialog: OpenDialog) => void
}

/** What fills the bank, trims it and draws papers from it. */
export function Tools({ shown, files, pickAt, hasModules, makers = [], onOpen }: ToolsProps) {
  const bank = useBank()
  const total = useBankState((state) => state.questions.length)
  const tool = (dialog: OpenDialog, icon: IconName, name: string, title: string, isOff = false) => (
    <button type="button" className="plain" title={title} disabled={isOff} onClick={() => onOpen(dialog)}>
      <Icon name={icon} size={18} /> {name}
    </button>
  )
  return (
    <>
      <p className="status" role="status">
        {pickAt !== null && (
          <>
            Chọn câu để chèn vào bài, bắt đầu từ <b>Câu {pickAt}</b> ·{' '}
          </>
        )}
        {formatNumber(total)} câu từ {formatNumber(files)} file
        {shown !== total && ` · đang lọc ${formatNumber(shown)} câu`}
      </p>
      {tool(
        'drawn',
        'dice',
        'Tạo đề nhanh',
        'Chọn số câu từng dạng, phần mềm bốc ngẫu nhiên từ các câu đang lọc',
        !shown,
      )}
      {makers.length > 0 && (
        <Menu
          button="Soạn từ kho"
          title="Ma trận đề, đề cương, chuyên đề"
          disabled={!total}
          choices={makers}
        />
      )}
      <Menu
        button="Nhập đề"
        title="Đưa thêm câu hỏi vào kho"
        choices={[
          {
            icon: 'word',
            label: 'File Word',
            title: 'Nhiều file hoặc cả thư mục một lúc',
            open: () => onOpen('import'),
          },
          {
            icon: 'ai',
            label: 'File PDF, ảnh chụp',
            title: 'AI chép đề thành câu hỏi trong kho',
            open: () => onOpen('ai'),
          },
          ...(hasModules
            ? [
                {
                  icon: 'refresh' as const,
                  label: 'Câu có sẵn lớp 6–9',
                  title: 'Đưa các dạng bài tập có sẵn mới nhất vào Kho đề',
                  open: () => updateModules(bank),
                },
              ]
            : []),
        ]}
      />
      <ModuleProgress />
      {tool(
        'clean',
        'broom',
        'Dọn kho',
        'Xem file nào nặng, file nào không hợp, rồi xóa cho nhẹ máy',
        !total,
      )}
    </>
  )
}

interface MenuProps {
  button: string
  title: string
  disabled?: boolean
  choices: readonly Maker[]
}

const Menu = ({ button, title, disabled, choices }: MenuProps) => (
  <Dropdown title={title} disabled={disabled} button={button}>
    {(close) =>
      choices.map(({ icon, label, title, open }) => (
        <button
          key={label}
          type="button"
          className="plain"
          title={title}
          onClick={() => {
            close()
            open()
          }}
        >
          <Icon name={icon} size={18} /> {label}
        </button>
      ))
    }
  </Dropdown>
)

async function updateModules(bank: BankScreen): Promise<void> {
  try {
    const result = await syncPembraLibrary(true)
    if (!result.ok) await tell('Chưa cập nhật được', result.error)
    else if (result.unchanged) notify('Câu có sẵn lớp 6–9 đã mới nhất.')
    else
      notify(`Đã cập nhật ${formatNumber(result.total)} câu có sẵn (${formatNumber(result.added)} câu mới).`)
  } catch (error) {
    await tell('Chưa cập nhật được', reasonOf(error, 'Thầy/cô thử lại sau.'))
  }
  await bank.load()
}

function ModuleProgress() {
  const { step, done, total } = useStore(moduleSync, (state) => state)
  if (step === 'none') return null
  return (
    <output className="module-progress">
      <span className="spinner" />{' '}
      {step === 'making' ? 'Đang tạo câu…' : `Đang lưu ${formatNumber(done)}/${formatNumber(total)}`}
    </output>
  )
}
