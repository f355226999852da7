import { Icon } from '../common/Icon'

/** The first thing to do where nothing was published yet. */
export const PublishButton = ({ onPublish }: { onPublish: () => void }) => (
  <button type="button" className="primary" data-autofocus title="Lấy đề đang mở (F8)" onClick={onPublish}>
    <Icon name="online" size={18} /> Tạo bài thi online
  </button>
)
