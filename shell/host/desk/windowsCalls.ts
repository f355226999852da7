import koffi from 'koffi'

/** What we ask of Windows itself. */

const user32 = koffi.load('user32.dll')
const gdi32 = koffi.load('gdi32.dll')
const kernel32 = koffi.load('kernel32.dll')

koffi.struct('POINT', { x: 'int32_t', y: 'int32_t' })
koffi.struct('SIZE', { cx: 'int32_t', cy: 'int32_t' })
koffi.struct('RECT', { left: 'int32_t', top: 'int32_t', right: 'int32_t', bottom: 'int32_t' })
koffi.struct('BLEND', { op: 'uint8_t', flags: 'uint8_t', alpha: 'uint8_t', format: 'uint8_t' })
koffi.struct('MSG', {
  hwnd: 'uintptr_t',
  message: 'uint32_t',
  wParam: 'uintptr_t',
  lParam: 'intptr_t',
  time: 'uint32_t',
  pt: 'POINT',
  more: 'uint32_t',
})
koffi.struct('BITMAP_HEADER', {
  size: 'uint32_t',
  width: 'int32_t',
  height: 'int32_t',
  planes: 'uint16_t',
  bits: 'uint16_t',
  compression: 'uint32_t',
  bytes: 'uint32_t',
  perX: 'int32_t',
  perY: 'int32_t',
  used: 'uint32_t',
  important: 'uint32_t',
})
koffi.struct('LAYER', {
  size: 'uint32_t',
  target: 'uintptr_t',
  at: 'POINT *',
  extent: 'SIZE *',
  source: 'uintptr_t',
  from: 'POINT *',
  key: 'uint32_t',
  blend: 'BLEND *',
  flags: 'uint32_t',
  dirty: 'RECT *',
})

export const createWindow = user32.func(
  'uintptr_t __stdcall CreateWindowExW(uint32_t more, str16 kind, str16 name, uint32_t style, int x, int y, int w, int h, uintptr_t parent, uintptr_t menu, uintptr_t instance, uintptr_t data)',
)
export const destroyWindow = user32.func('bool __stdcall DestroyWindow(uintptr_t window)')
export const showWindow = user32.func('bool __stdcall ShowWindow(uintptr_t window, int how)')
export const setWindowPos = user32.func(
  'bool __stdcall SetWindowPos(uintptr_t window, intptr_t after, int x, int y, int w, int h, uint32_t flags)',
)
export const setStyle = user32.func(
  'intptr_t __stdcall SetWindowLongPtrW(uintptr_t window, int index, intptr_t value)',
)
export const keepOut = user32.func(
  'bool __stdcall SetWindowDisplayAffinity(uintptr_t window, uint32_t affinity)',
)
export const updateLayer = user32.func(
  'bool __stdcall UpdateLayeredWindowIndirect(uintptr_t window, LAYER *layer)',
)
export const setCapture = user32.func('uintptr_t __stdcall SetCapture(uintptr_t window)')
export const releaseCapture = user32.func('bool __stdcall ReleaseCapture()')
export const registerKey = user32.func(
  'bool __stdcall RegisterHotKey(uintptr_t window, int id, uint32_t modifiers, uint32_t key)',
)
export const unregisterKey = user32.func('bool __stdcall UnregisterHotKey(uintptr_t window, int id)')
export const getMessage = user32.func(
  'int __stdcall GetMessageW(_Out_ MSG *message, uintptr_t window, uint32_t first, uint32_t last)',
)
export const peekMessage = user32.func(
  'bool __stdcall PeekMessageW(_Out_ MSG *message, uintptr_t window, uint32_t first, uint32_t last, uint32_t how)',
)
export const dispatchMessage = user32.func('intptr_t __stdcall DispatchMessageW(MSG *message)')
export const createDc = gdi32.func('uintptr_t __stdcall CreateCompatibleDC(uintptr_t dc)')
export const createBitmap = gdi32.func(
  'uintptr_t __stdcall CreateDIBSection(uintptr_t dc, BITMAP_HEADER *header, uint32_t usage, _Out_ uintptr_t *bits, uintptr_t section, uint32_t offset)',
)
export const selectObject = gdi32.func('uintptr_t __stdcall SelectObject(uintptr_t dc, uintptr_t object)')
export const deleteObject = gdi32.func('bool __stdcall DeleteObject(uintptr_t object)')
export const deleteDc = gdi32.func('bool __stdcall DeleteDC(uintptr_t dc)')
export const copyMemory = kernel32.func(
  'void __stdcall RtlMoveMemory(uintptr_t to, void *from, size_t length)',
)
export const readMemory = kernel32.func(
  'void __stdcall RtlMoveMemory(_Out_ uint8_t *to, uintptr_t from, size_t length)',
)
export const currentThread = kernel32.func('uint32_t __stdcall GetCurrentThreadId()')
