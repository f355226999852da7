import { useState } from 'react'
import { NumberInput } from '../../common/NumberInput'
import { compileFunction, FunctionError } from '../functionModel'
import { typedExpression, writeExpression } from '../functions/expression'
import type { GraphModel } from '../types'

interface Props {
  model: GraphModel
  onChange: (model: GraphModel) => void
}

interface FieldProps {
  name: string
  value: string
  placeholder?: string
  /** False when the text says nothing yet: the field then keeps it and the graph stays as it is. */
  onText: (text: string) => boolean
}

/** A field that may hold an unfinished text while it is being typed, and that stays as it was typed. */
function DraftField({ name, value, placeholder, onText }: FieldProps) {
  /** With what became of it once it was left. */
  const [typed, setTyped] = useState<{ text: string; value?: string } | null>(null)
  const [understood, setUnderstood] = useState(true)
  const isOwn = typed && (typed.value ?? value) === value
  return (
    <input
      aria-label={name}
      aria-invalid={!understood}
      placeholder={placeholder}
      value={isOwn ? typed.text : value}
      onChange={({ target }) => {
        setTyped({ text: target.value })
        setUnderstood(onText(target.value.trim()))
      }}
      onBlur={() => {
        if (understood && typed) setTyped({ ...typed, value })
      }}
    />
  )
}

/** Undefined when the text is no function. */
function expressionOf(text: string): string | undefined {
  try {
    return writeExpression(compileFunction(text).node)
  } catch (error) {
    if (error instanceof FunctionError) return undefined
    throw error
  }
}

const ANY = { hasDecimals: true, least: Number.NEGATIVE_INFINITY }

/** The window of a graph, the name of its curve, a second curve and a shaded area. */
export function GraphFields({ model, onChange }: Props) {
  const [area, setArea] = useState<{ from?: number; to?: number }>(model.shade ?? {})

  const bound = (name: string, key: 'xmin' | 'xmax' | 'ymin' | 'ymax') => (
    <NumberInput
      {...ANY}
      aria-label={name}
      value={model[key]}
      faultOf={(value) => {
        const changed = { ...model, [key]: value }
        return (
          (changed.xmin >= changed.xmax || changed.ymin >= changed.ymax) && 'Số sau phải lớn hơn số trước.'
        )
      }}
      onChange={(value) => onChange({ ...model, [key]: value })}
    />
  )
  const areaEnd = (name: string, key: 'from' | 'to') => (
    <NumberInput
      {...ANY}
      aria-label={name}
      empty={null}
      value={area[key] ?? null}
      onChange={(value) => {
        const next = { ...area, [key]: value ?? undefined }
        setArea(next)
        const { shade: _, ...rest } = model
        const { from, to } = next
        onChange(
          from !== undefined && to !== undefined && from < to ? { ...rest, shade: { from, to } } : rest,
        )
      }}
    />
  )
  return (
    <div className="graph-fields">
      <span>
        <i>x</i> từ {bound('x từ', 'xmin')} đến {bound('x đến', 'xmax')}
      </span>
      <span>
        <i>y</i> từ {bound('y từ', 'ymin')} đến {bound('y đến', 'ymax')}
      </span>
      <span>
        Tên đường cong{' '}
        <DraftField
          name="Tên đường cong"
          value={model.label ?? ''}
          placeholder="(C)"
          onText={(text) => {
            const { label: _, ...rest } = model
            onChange(text ? { ...rest, label: text } : rest)
            return true
          }}
        />
      </span>
      <span className="wide">
        Đường thứ hai <i>y</i> ={' '}
        <DraftField
          name="Đường thứ hai"
          value={model.expr2 ? typedExpression(model.expr2) : ''}
          onText={(text) => {
            const { expr2: _, ...rest } = model
            const expr2 = text ? expressionOf(text) : ''
            if (expr2 !== undefined) onChange(expr2 ? { ...rest, expr2 } : rest)
            return expr2 !== undefined
          }}
        />
      </span>
      <span>
        Tô miền với <i>x</i> từ {areaEnd('Tô miền từ', 'from')} đến {areaEnd('Tô miền đến', 'to')}
      </span>
    </div>
  )
}
