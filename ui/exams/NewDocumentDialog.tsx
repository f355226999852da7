import { type KeyboardEvent, useState } from 'react'
import { CancelButton, Dialog } from '../common/Dialog'
import { Icon } from '../common/Icon'
import { withUnits } from '../common/numbers'
import { Tabs } from '../common/Tabs'
import { rememberSchool } from '../shell/school'
import { LessonPlanForm } from './lessonPlan/LessonPlanForm'
import { type TemplateTab, templateTabs } from './templates/catalogue'
import { LESSON_PLAN } from './templates/lessons'
import { PagePreview } from './templates/PagePreview'
import {
  currentTeacher,
  paramsFor,
  rememberTeaching,
  type TemplateDef,
  type TemplateParams,
} from './templates/params'
import { TemplateForm } from './templates/TemplateForm'
import './newDocument.css'

export interface NewDocumentProps {
  /** Without it the dialog stays until a document is made. */
  onCancel?: () => void
  /** Opens a document that exists already. */
  onOpen?: () => void
  /** Opens a lesson plan in Word as slides. */
  onLessonPlan?: () => void
  onCreate: (template: TemplateDef, params: TemplateParams) => void
}

/** Starts a document from a template, with the school's heading filled in. */
export default function NewDocumentDialog({ onCancel, onOpen, onLessonPlan, onCreate }: NewDocumentProps) {
  const [teacher] = useState(currentTeacher)
  const [tabs] = useState(() => templateTabs(teacher))
  const [tab, setTab] = useState(tabs[0])
  const [template, setTemplate] = useState(tab.first)
  const [params, setParams] = useState(() => paramsFor(template, teacher))
  // The cards show the templates as they come; only the chosen one follows what is typed.
  const [initial] = useState(
    () => new Map(tabs.flatMap(({ templates }) => templates.map((def) => [def, paramsFor(def, teacher)]))),
  )

  const select = (def: TemplateDef) => {
    setTemplate(def)
    setParams(initial.get(def)!)
  }

  const open = (next: TemplateTab) => {
    setTab(next)
    if (!next.templates.includes(template)) select(next.first)
  }

  const create = (def = template) => {
    rememberSchool(params)
    rememberTeaching(params)
    onCreate(def, params)
  }

  const keyDown = (event: KeyboardEvent) => {
    if (event.ctrlKey && event.code === 'KeyO') onOpen?.()
    if (
      event.key !== 'Enter' ||
      event.nativeEvent.isComposing ||
      /^(BUTTON|TEXTAREA|A|SUMMARY)$/.test((event.target as Element).tagName)
    )
      return
    event.preventDefault()
    create()
  }

  return (
    <Dialog
      className="new-document"
      title="Tạo tài liệu mới – chọn khung mẫu"
      width={1080}
      onClose={onCancel}
      footer={
        <>
          <span className="hint">Bấm đúp vào một mẫu để tạo ngay.</span>
          <span className="spacer" />
          {onOpen && (
            <button type="button" title="Mở file đã lưu hoặc file Word (Ctrl+O)" onClick={onOpen}>
              Mở tài liệu có sẵn
            </button>
          )}
          {onCancel && <CancelButton onClick={onCancel} />}
          <button
            type="button"
            className="primary"
            onClick={() => create()}
            title="Tạo tài liệu từ mẫu đang chọn (Enter)"
          >
            Tạo tài liệu
          </button>
        </>
      }
    >
      {/* biome-ignore lint/a11y/noStaticElementInteractions: Enter anywhere presses the main button */}
      <div className="choice" onKeyDown={keyDown}>
        {tabs.length > 1 && (
          <Tabs
            label="Loại tài liệu"
            tabs={tabs.map(({ id, icon, name }) => ({ id, icon, title: name }))}
            open={tab.id}
            onOpen={(id) => open(tabs.find((each) => each.id === id)!)}
          />
        )}
        <div className="cards" role="radiogroup" aria-label="Khung mẫu">
          {tab.templates.map((def) => (
            <label key={def.id} title={def.desc} onDoubleClick={() => create()}>
              <input
                type="radio"
                name="template"
                checked={def === template}
                data-autofocus={def === template || undefined}
                onChange={() => select(def)}
              />
              <PagePreview template={def} params={def === template ? params : initial.get(def)!} />
              <b>
                <Icon name={def.icon} size={16} /> {withUnits(def.name)}
              </b>
              <span className="hint">{withUnits(def.desc)}</span>
            </label>
          ))}
          {tab.id === 'khbd' && onLessonPlan && (
            <button
              type="button"
              className="own-plan"
              title="Chọn file giáo án / bài giảng Word: phần mềm bỏ phần hành chính (mục tiêu, tổ chức thực hiện…), giữ nội dung dạy, chia trang chiếu theo từng hoạt động rồi mở trình chiếu luôn"
              onClick={onLessonPlan}
            >
              <Icon name="slides" size={34} />
              <b>Có sẵn giáo án Word?</b>
              <span className="hint">Mở file Word → tự chuẩn hóa → trình chiếu ngay</span>
            </button>
          )}
        </div>
        {template.id !== 'blank' && (
          <div className="form">
            {template === LESSON_PLAN ? (
              <LessonPlanForm
                params={params}
                teacher={teacher}
                onChange={setParams}
                onPlan={(content) => create({ ...template, build: () => content, isWork: true })}
              />
            ) : (
              <TemplateForm template={template} params={params} {...teacher} onChange={setParams} />
            )}
          </div>
        )}
      </div>
    </Dialog>
  )
}
