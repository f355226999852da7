let isPupil = false

/** Texts are written for a teacher, "Thầy/cô"; a pupil or a student is "em". */
export const speakToPupil = (is: boolean): void => {
  isPupil = is
}

export const addressed = (text: string): string =>
  isPupil ? text.replaceAll('Thầy/cô', 'Em').replaceAll('thầy/cô', 'em') : text
