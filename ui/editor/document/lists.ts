import { wrappingInputRule } from '@tiptap/core'
import { BulletList as BaseList } from '@tiptap/extension-list'

/** Begun by "- " or "* "; a plus sign stays, since it leads the lines below those with a dash. */
export const BulletList = BaseList.extend({
  addInputRules() {
    return [wrappingInputRule({ find: /^\s*[-*]\s$/, type: this.type })]
  },
})
