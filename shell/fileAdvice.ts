const GONE =
  'File hoặc thư mục không còn ở đó: có thể đã bị xóa, đổi tên, hoặc USB đã rút ra. Thầy/cô chọn chỗ khác.'
const FULL = 'Ổ đĩa đã đầy. Thầy/cô xóa bớt file, hoặc lưu vào ổ đĩa khác.'
const LOCKED = 'Chỗ này không cho ghi. Thầy/cô chọn thư mục khác, ví dụ Documents.'

/** Where the system's error leaves no doubt about its cause. */
const ADVICE: Record<string, string> = {
  ENOENT: GONE,
  ENOTDIR: GONE,
  ENOSPC: FULL,
  EDQUOT: FULL,
  EROFS: LOCKED,
  READ_ONLY: 'File này chỉ được đọc. Thầy/cô lưu thành file khác.',
  EBUSY: 'File đang mở trong Word hoặc chương trình khác. Thầy/cô đóng file ở đó rồi thử lại.',
  ENAMETOOLONG: 'Tên file dài quá. Thầy/cô đặt tên ngắn hơn.',
}

/** What the user can do about a file that couldn't be read or written. */
export function fileAdvice(error: unknown, usually = ''): string {
  const { code = '', message = String(error) } = (error ?? {}) as NodeJS.ErrnoException
  if (ADVICE[code]) return ADVICE[code]
  const cause = code === 'EACCES' || code === 'EPERM' ? LOCKED : message
  return `${usually}\n${cause}`.trim()
}
