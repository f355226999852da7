import { HANDWRITING_FONTS } from '../handwriting'

/** The hand that the whole letter is written in. */
export const FontChoice = ({ font, onChoose }: { font: string; onChoose: (font: string) => void }) => (
  <section className="letter-fonts">
    <h3>Kiểu chữ thư</h3>
    <div>
      {HANDWRITING_FONTS.map(({ id, label, css }) => (
        <button
          key={id}
          type="button"
          className="plain"
          title={label}
          aria-pressed={id === font}
          style={{ fontFamily: css || "'Times New Roman', serif" }}
          onClick={() => onChoose(id)}
        >
          {id.replace('QOR ', '') || 'Thường'}
        </button>
      ))}
    </div>
    <p className="hint">Bôi đen chữ rồi chọn phông ở thanh phía trên để đổi riêng đoạn đó.</p>
  </section>
)
