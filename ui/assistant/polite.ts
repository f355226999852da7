import { anyOf } from '../common/vietnamese'

const PERSON = anyOf('thầy cô, thầy, cô, mình, tôi, tui, em, anh, chị, bạn, ad')
const GIVEN = anyOf('giúp, giùm, dùm, hộ, cho, nhờ, phiền')
const THANKS = `${anyOf('cảm ơn, cám ơn, thanks, thank you, tks, please, pls')}(?:\\s+${PERSON})*`
const WORD_ENDS = String.raw`(?![\p{L}\p{N}])`

/** "Em ơi, nhờ em …", "cho thầy xin …", "làm ơn …" */
const BEFORE = new RegExp(
  String.raw`^(?:(?:${[
    String.raw`(?:${PERSON}|${anyOf('trợ lý, trợ lí')})\s+${anyOf('ơi')}`,
    anyOf('dạ, vâng, ok, oke, được rồi, alo, làm ơn, vui lòng, hãy'),
    String.raw`${GIVEN}(?:\s+${PERSON})+(?:\s+${anyOf('hỏi, xin')})?`,
    anyOf('giúp, nhờ'),
    THANKS,
  ].join('|')})${WORD_ENDS}[\s,.!:]*)+`,
  'iu',
)

/** "… nhé", "… giúp mình với", "… cho thầy ạ". Without its mark "a" is the side of a square. */
const BEHIND = new RegExp(
  String.raw`(?:[\s,.!]+(?:${[
    'ạ|(?:nha|nghen|nghe|nhen)(?<!(?:về|ve) nha)',
    anyOf('nhé, nhá, với'),
    String.raw`(?<!(?:trợ|tro)\s)(?:${GIVEN}\s+)+${PERSON}(?:\s+${PERSON})*(?:\s+${anyOf('cái, một cái, tí, chút')})?`,
    String.raw`(?<!(?:trợ|tro)\s)${anyOf('giúp, giùm, dùm, hộ')}(?:\s+${anyOf('cái, tí, chút')})?`,
    THANKS,
  ].join('|')})${WORD_ENDS})+[\s.!]*$`,
  'iu',
)

/** "Soạn giúp mình 20 câu", "tính hộ cô 12·13", "giải bài này cho em: 3x = 6" */
const BETWEEN = new RegExp(
  String.raw`^(\p{L}+(?:\s+\p{L}+)?(?:\s+\p{L}+(?=[^:]+:)){0,2})(?:\s+${GIVEN}(?:\s+${PERSON})+)+(?=[\s:])`,
  'iu',
)

/** A sentence without what is only polite: it belongs to no problem and to no topic. */
export function withoutPoliteness(text: string): string {
  const asked = text.replace(BEHIND, '').replace(BEFORE, '').replace(BETWEEN, '$1').trim()
  return /[\p{L}\p{N}]/u.test(asked) ? asked : text
}
