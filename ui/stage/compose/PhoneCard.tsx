import { useState } from 'react'
import { Icon } from '../../common/Icon'
import { useServiceAddress } from '../../service/useServiceAddress'
import { PhoneDialog } from '../phone/PhoneDialog'
import { useRemote } from '../phone/remote'

/** Before the lesson nobody else sees the code that pairs a phone. */
export function PhoneCard() {
  const { isPaired, isPhoneOn } = useRemote()
  const [isPairing, setPairing] = useState(false)
  // The phone is heard through the maker's service.
  if (!useServiceAddress()) return null
  return (
    <section className="teacher-card">
      <h3>Điện thoại điều khiển {isPaired && <small>{isPhoneOn ? '● đang mở' : '○ chưa mở'}</small>}</h3>
      <p>
        {isPaired
          ? 'Đã kết nối. Trên điện thoại thầy/cô chọn bài để lên lớp, quay video, phát trực tiếp, nhắc bài; máy tính chỉ cần để Tesselo Editor mở.'
          : 'Kết nối một lần, dùng mãi: chọn bài, lên lớp, quay, phát trực tiếp, nhắc bài đều làm trên điện thoại.'}
      </p>
      <button type="button" onClick={() => setPairing(true)}>
        <Icon name="phone" size={17} /> {isPaired ? 'Mã mới, hủy kết nối' : 'Kết nối điện thoại'}
      </button>
      {isPairing && <PhoneDialog onClose={() => setPairing(false)} />}
    </section>
  )
}
