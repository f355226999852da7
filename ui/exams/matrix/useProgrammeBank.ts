import { useEffect, useState } from 'react'
import { bankMeta } from '../../bank/bank'
import { subjectsForRole } from '../../bank/curriculum/curriculum'
import type { BankQuestionMeta } from '../../bank/record'
import { reasonOf } from '../../common/reason'
import { getRole } from '../../shell/roles'
import { type Course, coursesOf, questionsOfProgramme } from './courses'

/** What exams can be drawn from; null while the bank is being read. */
export interface ProgrammeBank {
  all: readonly BankQuestionMeta[]
  /** Those that have their place in the school programme. */
  questions: readonly BankQuestionMeta[]
  courses: readonly Course[]
  /** Why the bank can't be read. */
  error?: string
}

export function useProgrammeBank(): ProgrammeBank | null {
  const [bank, setBank] = useState<ProgrammeBank | null>(null)
  useEffect(() => {
    bankMeta().then(
      (all) => {
        const questions = questionsOfProgramme(all)
        setBank({ all, questions, courses: coursesOf(questions, subjectsForRole(getRole())) })
      },
      (error) =>
        setBank({
          all: [],
          questions: [],
          courses: [],
          error: reasonOf(error, 'Thầy/cô đóng cửa sổ này rồi mở lại.'),
        }),
    )
  }, [])
  return bank
}
