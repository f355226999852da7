import { type FieldProps, TypedInput } from './TypedInput'

interface CodeInputProps extends FieldProps<string> {
  /** How many digits it has at most. */
  most: number
}

/** A code of digits, whose zeros in front count: "101", "012". */
export const CodeInput = ({ most, ...field }: CodeInputProps) => (
  <TypedInput
    inputMode="numeric"
    {...field}
    read={(text) => {
      const value = text.replace(/\s/g, '')
      return /^\d+$/.test(value) && value.length <= most
        ? { value }
        : { fault: `Chỉ gồm chữ số, nhiều nhất ${most}.` }
    }}
    write={String}
  />
)
