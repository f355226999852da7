import { useState } from 'react'
import { Icon } from '../../common/Icon'
import { late } from '../../common/late'
import { readSetting, writeSetting } from '../../shell/settings'
import type { QuestionCard } from '../cards/lesson'
import { CHOOSING, type Countdown as Clock } from '../clock/countdown'
import type { Utility } from './Bar'

const CalculatorWindow = late(() => import('../calculator/CalculatorWindow'))
const CountdownWindow = late(() => import('../clock/CountdownWindow'))
const PupilPicker = late(() => import('../picker/PupilPicker'))
const LabPicturePicker = late(() => import('../../science/pictures/LabPicturePicker'))

const CALCULATOR_SETTING = 'qor.vcalc.btn'

/** The calculator, the clock, the caller of pupils and the laboratory pictures: what is open of them, and their buttons in the bar. */
export function useClassTools() {
  const [hasCalculator, setHasCalculator] = useState(readSetting(CALCULATOR_SETTING) !== '0')
  const [isCalculating, setCalculating] = useState(false)
  const [clock, setClock] = useState<Clock | null>(null)
  const [isPicking, setPicking] = useState(false)
  const [isChoosingPicture, setChoosingPicture] = useState(false)
  const buttons: Utility[] = [
    {
      icon: 'calculator',
      name: hasCalculator ? 'Ẩn nút máy tính cầm tay' : 'Hiện nút máy tính cầm tay',
      run() {
        setHasCalculator(!hasCalculator)
        writeSetting(CALCULATOR_SETTING, hasCalculator ? '0' : '1')
        setCalculating(false)
      },
    },
    { icon: 'timer', name: 'Đồng hồ đếm ngược', run: () => setClock(clock ?? CHOOSING) },
    { icon: 'dice', name: 'Gọi học sinh ngẫu nhiên', run: () => setPicking(true) },
  ]
  return {
    buttons,
    hasCalculator,
    isCalculating,
    setCalculating,
    clock,
    setClock,
    isPicking,
    setPicking,
    isChoosingPicture,
    setChoosingPicture,
  }
}

interface ClassToolsProps {
  tools: ReturnType<typeof useClassTools>
  questions: readonly QuestionCard[]
  onQuestion: (index: number) => void
  onPicture: (source: string, aspect: number) => void
}

/** They lie over the board, and it goes on below them. */
export function ClassTools({ tools, questions, onQuestion, onPicture }: ClassToolsProps) {
  const { hasCalculator, isCalculating, setCalculating, clock, setClock, isPicking, setPicking } = tools
  const { isChoosingPicture, setChoosingPicture } = tools
  return (
    <>
      {/* The calculator stands in its place, with a button to close it. */}
      {hasCalculator && !isCalculating && (
        <button
          type="button"
          className="calculator-button"
          title="Mở máy tính cầm tay ảo"
          onMouseDown={(event) => event.preventDefault()}
          onClick={() => setCalculating(true)}
        >
          <Icon name="calculator" size={24} /> Máy tính
        </button>
      )}
      {/* Each on its own: what is open neither vanishes nor takes the keys while another one is fetched. */}
      {isCalculating && <CalculatorWindow onClose={() => setCalculating(false)} />}
      {clock && <CountdownWindow clock={clock} onChange={setClock} onClose={() => setClock(null)} />}
      {isPicking && (
        <PupilPicker
          questions={questions}
          onQuestion={(index) => {
            setPicking(false)
            onQuestion(index)
          }}
          onClose={() => setPicking(false)}
        />
      )}
      {isChoosingPicture && (
        <LabPicturePicker
          onPick={(source, aspect) => {
            setChoosingPicture(false)
            onPicture(source, aspect)
          }}
          onClose={() => setChoosingPicture(false)}
        />
      )}
    </>
  )
}
