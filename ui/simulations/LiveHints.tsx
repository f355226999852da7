/** How a simulation becomes a game for pupils who only write comments. */
export const LiveHints = ({ hasVoice }: { hasVoice: boolean }) => (
  <section className="sim-live">
    <h3>Dùng khi phát trực tiếp</h3>
    <ol>
      <li>
        <b>Câu hỏi</b> (phím Q): hiện câu hỏi{hasVoice && ', bấm “Thầy hỏi” để thầy đọc'}; học sinh bình luận
        con số mình đoán.
      </li>
      <li>
        Gõ tên và số của vài em vào ô <b>Học sinh đoán</b>. Cạnh tên có nút ▶ thì bấm để mô phỏng chạy đúng số
        của em đó.
      </li>
      <li>
        <b>Chạy</b> (Enter): kết quả lộ ra, bảng xếp hạng ai đoán gần nhất hiện ngay.
      </li>
      <li>
        <b>Lời giải</b> (phím A): chốt bằng toán{hasVoice && ', bấm “Thầy chốt” để thầy giảng'}. Phím H ẩn
        bảng điều khiển cho màn hình gọn.
      </li>
    </ol>
  </section>
)
