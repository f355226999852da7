const OPENABLE =
  /\.(mathdoc|docx?|pdf|xlsx?|csv|pptx?|odt|ods|odp|rtf|txt|png|jpe?g|gif|webp|bmp|heic|mp[34]|m4a|wav|ogg|webm|mov|mkv|zip|rar|7z|ggb)$/i

/**
 * Whether a file that somebody sent may be opened at a press. Everything else could be a program, under endings that
 * nobody knows all of.
 */
export const isOpenable = (name: string): boolean => OPENABLE.test(name)
