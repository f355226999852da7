/** As Vietnamese reads it: "12.345", "1,5". The engine's own formats take longer to load than the window to open. */
export function formatNumber(value: number, decimals = 0): string {
  const [whole, fraction] = value.toFixed(decimals).split('.')
  return whole.replace(/\B(?=(\d{3})+$)/g, '.') + (fraction ? `,${fraction}` : '')
}

/** With a decimal comma, in its shortest form. */
export const formatDecimal = (value: number, digits = 2): string =>
  String(Number(value.toFixed(digits))).replace('.', ',')

export function formatSize(bytes: number): string {
  const MB = 1024 * 1024
  if (!bytes) return '0 KB'
  return bytes > MB
    ? `${formatNumber(bytes / MB, 1)} MB`
    : `${formatNumber(Math.max(1, Math.round(bytes / 1024)))} KB`
}

/** How long something takes: "1 phút 5 giây". */
export function formatWait(seconds: number): string {
  const whole = Math.max(1, Math.round(seconds))
  if (whole < 60) return `${whole} giây`
  if (whole < 3600) return `${Math.floor(whole / 60)} phút ${whole % 60} giây`
  const minutes = Math.round(whole / 60)
  return `${Math.floor(minutes / 60)} giờ ${minutes % 60} phút`
}

/** Minutes and seconds, as "2:05". */
export function formatDuration(seconds: number): string {
  const whole = Math.max(0, Math.round(seconds))
  return `${Math.floor(whole / 60)}:${String(whole % 60).padStart(2, '0')}`
}
