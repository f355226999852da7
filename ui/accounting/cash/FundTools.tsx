import { askAmount, askText } from '../../common/ask'
import { Icon } from '../../common/Icon'
import { newId } from '../../common/newId'
import type { CashFund } from './cashBook'

interface FundToolsProps {
  funds: readonly CashFund[]
  fund: CashFund
  onChoose: (id: string) => void
  /** Null when it can't be stored. */
  onKeep: (fund: CashFund) => Promise<string | null>
}

const askOpening = (of: string, value: number) =>
  askAmount({
    title: 'Số dư ban đầu',
    label: `Số dư ban đầu ${of}(đồng)`,
    value,
    button: 'Lưu',
  })

/** Chooses the fund that is looked at, and makes others. */
export function FundTools({ funds, fund, onChoose, onKeep }: FundToolsProps) {
  async function addFund() {
    const name = await askText({
      title: 'Quỹ mới',
      label: 'Tên quỹ / sổ mới (vd: Quỹ lớp 12A1, Quỹ công đoàn)',
      button: 'Tiếp tục',
    })
    if (!name) return
    const opening = await askOpening('', 0)
    if (opening === null) return
    const added: CashFund = { id: newId('', 4), name, opening }
    if (await onKeep(added)) onChoose(added.id)
  }

  async function changeOpening() {
    const opening = await askOpening(`của "${fund.name}" `, fund.opening)
    if (opening !== null) onKeep({ ...fund, opening })
  }

  return (
    <>
      <select title="Chọn quỹ" value={fund.id} onChange={(event) => onChoose(event.target.value)}>
        {funds.map(({ id, name }) => (
          <option key={id} value={id}>
            {name}
          </option>
        ))}
      </select>
      <button type="button" onClick={addFund}>
        <Icon name="plus" /> Quỹ mới
      </button>
      <button type="button" onClick={changeOpening}>
        Số dư đầu
      </button>
    </>
  )
}
