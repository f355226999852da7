interface LooseChoicesProps {
  /** How the choices begin that belong to no question. */
  stray: readonly string[]
  onAccept: () => void
}

/** Without its label a question is none: its choices would stand on every paper, and its answer in no key. */
export function LooseChoices({ stray, onAccept }: LooseChoicesProps) {
  return (
    <p className="mark-question" role="alert">
      <span>
        Phần mềm chưa rõ các phương án “{stray[0].slice(0, 60)}”
        {stray.length > 1 && ` và ${stray.length - 1} chỗ khác`} thuộc câu nào, nên chưa tạo mã đề. Thầy/cô
        đánh số cho câu hỏi của chúng, hoặc để chúng đứng yên như trong đề.
      </span>
      <button type="button" onClick={onAccept}>
        Để yên, vẫn tạo mã đề
      </button>
    </p>
  )
}
