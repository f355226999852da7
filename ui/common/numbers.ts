/** As Vietnamese reads it: "12.345", "1,5". */
export const formatNumber = (value: number, decimals = 0): string =>
  value.toLocaleString('vi-VN', { minimumFractionDigits: decimals, maximumFractionDigits: decimals })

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
