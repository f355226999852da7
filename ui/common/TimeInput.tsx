import { type FieldProps, TypedInput } from './TypedInput'
import { shownTime, typedTime } from './times'

/** A time of the day, as "17:30": "17h30", "7g30", "19h", "1730". */
export const TimeInput = (field: FieldProps<string>) => (
  <TypedInput
    placeholder="17h00"
    // "1" may become 17h30.
    waits
    {...field}
    read={(text) => {
      const value = typedTime(text)
      return value ? { value } : { fault: 'Chưa rõ mấy giờ, vd 17h30.' }
    }}
    write={shownTime}
  />
)
