import { Dialog } from '../../common/Dialog'

const KEYS = [
  ['Ctrl+K hoặc F1', 'Ô "Thầy/cô muốn làm gì?"'],
  ['Enter / F2', 'Sửa ô đang chọn'],
  ['Gõ =', 'Bắt đầu công thức'],
  ['Bấm hoặc quét ô', 'Đưa địa chỉ vào công thức đang gõ'],
  ['Ctrl+Z', 'Hoàn tác'],
  ['Ctrl+C / Ctrl+V', 'Chép / dán (dán được từ Excel, Word)'],
  ['Ctrl+D', 'Chép ô trên cùng xuống cả vùng'],
  ['Ctrl+R', 'Chép ô đầu sang phải'],
  ['Alt+=', 'Tính tổng nhanh'],
  ['Ctrl+F', 'Tìm'],
  ['Ctrl+H', 'Tìm và thay thế'],
  ['Ctrl+B / Ctrl+I', 'Đậm / nghiêng'],
  ['Shift + mũi tên', 'Chọn nhiều ô'],
  ['Tab', 'Sang ô bên phải'],
  ['Delete', 'Xóa nội dung'],
] as const

export const KeysDialog = ({ commands, onClose }: { commands: number; onClose: () => void }) => (
  <Dialog
    title="Phím tắt bảng tính"
    width={560}
    onClose={onClose}
    footer={
      <button type="button" className="primary" onClick={onClose}>
        Đóng
      </button>
    }
  >
    <p>
      Không cần nhớ: bấm <kbd>Ctrl</kbd> + <kbd>K</kbd> rồi gõ việc cần làm.
    </p>
    <table className="sheet-keys">
      <tbody>
        {KEYS.map(([keys, use]) => (
          <tr key={keys}>
            <td>
              <kbd>{keys}</kbd>
            </td>
            <td>{use}</td>
          </tr>
        ))}
      </tbody>
    </table>
    <p>
      <b>{commands}</b> việc làm được bằng cách gõ tiếng Việt.
    </p>
  </Dialog>
)
