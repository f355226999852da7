import { HorizontalRule as BaseRule } from '@tiptap/extension-horizontal-rule'

/** Drawn by its command alone: papers end with "--- HẾT ---", and pupils write on "___". */
export const HorizontalRule = BaseRule.extend({ addInputRules: () => [] })
