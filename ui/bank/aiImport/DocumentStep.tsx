import { SUBJECT_NAME, type SubjectCode } from '../curriculum/curriculum'
import { useBank } from '../screen/bankScreen'
import { ClassifyBy } from '../screen/ClassifyBy'
import { aiImport, useAiImport } from './aiImport'
import { OpenFiles, SourceList, takeFiles } from './SourceFiles'

const ALL_GRADES = [6, 7, 8, 9, 10, 11, 12]

/** The value is put in or taken out; the last one stays. */
function toggle<Value>(list: readonly Value[], value: Value): readonly Value[] {
  if (!list.includes(value)) return [...list, value].sort()
  return list.length > 1 ? list.filter((other) => other !== value) : list
}

/** Which document it is, and what its questions are classified by. */
export function DocumentStep() {
  const { subjects: ownSubjects } = useBank()
  const { name, set, grades, subjects, pairFiles, sources } = useAiImport((state) => state)
  const toggleSubject = (subject: SubjectCode) => {
    const next = toggle(subjects, subject)
    // Natural science is taught in these grades alone.
    const isScience = subject === 'khtn' && next.includes(subject)
    const withScience = isScience
      ? ALL_GRADES.filter((grade) => grade < 10 || grades.includes(grade))
      : grades
    aiImport.set({ subjects: next, grades: withScience })
  }
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the button chooses the same files
    <div
      className="halves"
      onDragOver={(event) => event.preventDefault()}
      onDrop={(event) => {
        event.preventDefault()
        void takeFiles([...event.dataTransfer.files])
      }}
    >
      <section>
        <h3>Đề ở đâu?</h3>
        <SourceList />
        <OpenFiles
          isMain={!sources.length}
          label={sources.length ? 'Thêm file' : 'Chọn file PDF hoặc ảnh chụp'}
        />
        <label className="check">
          <input
            type="checkbox"
            checked={pairFiles}
            onChange={(event) => aiImport.set({ pairFiles: event.target.checked })}
          />
          Đáp án, lời giải nằm ở file riêng – chọn cả hai
        </label>
        <label className="field">
          Tên tài liệu, để tìm lại trong Kho đề
          <input
            value={name}
            placeholder="Để trống thì lấy tên ghi trong đề"
            onChange={(event) => aiImport.set({ name: event.target.value })}
          />
        </label>
      </section>
      <section>
        <ClassifyBy value={set} onChange={(id) => aiImport.set({ set: id })}>
          <div className="programme">
            {ownSubjects.length > 1 && (
              <Toggles
                label="Môn"
                values={ownSubjects}
                chosen={subjects}
                name={(subject) => SUBJECT_NAME[subject]}
                onToggle={toggleSubject}
              />
            )}
            <Toggles
              label="Lớp"
              values={ALL_GRADES}
              chosen={grades}
              name={String}
              onToggle={(grade) => aiImport.set({ grades: toggle(grades, grade) })}
            />
            <p className="hint">Chọn đúng lớp của tài liệu thì AI phân loại chính xác hơn.</p>
          </div>
        </ClassifyBy>
      </section>
    </div>
  )
}

interface TogglesProps<Value> {
  label: string
  values: readonly Value[]
  chosen: readonly Value[]
  name: (value: Value) => string
  onToggle: (value: Value) => void
}

const Toggles = <Value extends string | number>(props: TogglesProps<Value>) => (
  // biome-ignore lint/a11y/useSemanticElements: a fieldset can't stand in a line of text
  <div role="group" aria-label={props.label} className="toggles">
    {props.label}:
    {props.values.map((value) => (
      <button
        key={value}
        type="button"
        aria-pressed={props.chosen.includes(value)}
        onClick={() => props.onToggle(value)}
      >
        {props.name(value)}
      </button>
    ))}
  </div>
)
