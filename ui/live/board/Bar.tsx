import { Dropdown } from '../../common/Dropdown'
import { Icon, type IconName } from '../../common/Icon'
import { IconButton } from '../../common/IconButton'
import type { BoardGround, LiveExtraBoard } from '../ink/boardData'
import type { Ink, Tool } from '../ink/gestures'
import { COLOURS, GROUNDS, HANDS, SHAPES, THINGS, type ToolButton, WIDTHS } from './tools'
import './bar.css'

interface ButtonProps {
  icon: IconName
  name: string
  title?: string
  isOn?: boolean
  onClick?: () => void
}

const BarButton = ({ icon, name, title = name, isOn, onClick }: ButtonProps) => (
  <button
    type="button"
    className="plain stacked"
    title={title}
    aria-pressed={isOn}
    disabled={!onClick}
    onClick={onClick}
  >
    <Icon name={icon} size={20} />
    <span>{name}</span>
  </button>
)

const withKey = ({ name, key }: ToolButton) => (key ? `${name} (phím ${key})` : name)

/** An entry of the menu of classroom tools. */
export interface Utility {
  icon: IconName
  name: string
  run: () => void
}

/** Some entries under a name of their own. */
export interface MenuGroup {
  name?: string
  entries: readonly Utility[]
}

export interface ModelMenu {
  title: string
  /** Something of it is on show. */
  isOpen: boolean
  groups: readonly MenuGroup[]
}

interface BarProps {
  tool: Tool
  onTool: (tool: Tool) => void
  ink: Ink
  onInk: (ink: Partial<Ink>) => void
  undo?: () => void
  redo?: () => void
  onClear: () => void
  boards: readonly LiveExtraBoard[]
  /** The board on show; -1 while the document is. */
  board: number
  onBoard: (index: number) => void
  onNewBoard: (ground: BoardGround) => void
  /** What moves before the class. */
  models: ModelMenu
  utilities: readonly Utility[]
  /** Only where the page is on show. */
  zoom?: { percent: number; change: (by: number) => void }
  onLeave: () => void
}

/** The bar across the top: what is written with, what is written on, what else helps. */
export function Bar(props: BarProps) {
  const { tool, onTool, ink, onInk, boards, board, models, zoom } = props
  const toolButton = (button: ToolButton) => (
    <BarButton
      key={button.tool}
      icon={button.icon}
      name={button.name}
      title={withKey(button)}
      isOn={tool === button.tool}
      onClick={() => onTool(button.tool)}
    />
  )
  const shape = SHAPES.find((button) => button.tool === tool)
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the keys stay with the board while its buttons are pressed
    <div className="board-bar ui" onMouseDown={(event) => event.preventDefault()}>
      {HANDS.map(toolButton)}
      <Dropdown
        className={`stacked ${shape ? 'chosen' : ''}`}
        title="Đường thẳng, mũi tên, hình chữ nhật, hình tròn (giữ Shift để vẽ thẳng/vuông)"
        button={
          <>
            <Icon name={shape?.icon ?? 'arrow'} size={20} />
            <span>Hình</span>
          </>
        }
      >
        {(close) =>
          SHAPES.map((button) => (
            <MenuRow
              key={button.tool}
              icon={button.icon}
              name={withKey(button)}
              run={() => {
                close()
                onTool(button.tool)
              }}
            />
          ))
        }
      </Dropdown>
      {THINGS.map(toolButton)}
      <div className="swatches">
        {COLOURS.map(([color, name]) => (
          <button
            key={color}
            type="button"
            title={name}
            aria-label={name}
            aria-pressed={ink.color === color}
            style={{ background: color }}
            onClick={() => onInk({ color })}
          />
        ))}
      </div>
      <div className="widths">
        {WIDTHS.map(([width, name]) => (
          <button
            key={width}
            type="button"
            className="plain"
            title={name}
            aria-label={name}
            aria-pressed={ink.width === width}
            onClick={() => onInk({ width })}
          >
            <i style={{ width: width * 2 + 2, height: width * 2 + 2 }} />
          </button>
        ))}
      </div>
      <BarButton icon="undo" name="Hoàn tác" title="Hoàn tác (Ctrl+Z)" onClick={props.undo} />
      <BarButton icon="redo" name="Làm lại" title="Làm lại (Ctrl+Y)" onClick={props.redo} />
      <BarButton
        icon="trash"
        name="Xóa trang"
        title="Xóa tất cả nét vẽ, chữ trên trang này"
        onClick={props.onClear}
      />
      <span className="rule" />
      <BarButton
        icon="docx"
        name="Đề bài"
        title="Về đề / tài liệu"
        isOn={board < 0}
        onClick={() => props.onBoard(-1)}
      />
      <BoardChoice boards={boards} board={board} onBoard={props.onBoard} />
      <Dropdown
        className="stacked"
        title="Thêm bảng trắng mới"
        button={
          <>
            <Icon name="newBoard" size={20} />
            <span>Bảng mới</span>
          </>
        }
      >
        {(close) =>
          GROUNDS.map(([ground, name]) => (
            <button
              key={ground}
              type="button"
              className="plain board-menu-row"
              onClick={() => {
                close()
                props.onNewBoard(ground)
              }}
            >
              <i className={`ground-sample ground-${ground}`} />
              {name}
            </button>
          ))
        }
      </Dropdown>

      <Dropdown
        className={`stacked ${models.isOpen ? 'chosen' : ''}`}
        title={models.title}
        button={
          <>
            <Icon name="video" size={20} />
            <span>Mô hình động</span>
          </>
        }
      >
        {(close) => (
          <div className="board-menu-groups">
            {models.groups.map(({ name, entries }) => (
              <div key={name ?? ''}>
                {name && <h3>{name}</h3>}
                {entries.map(({ run, ...entry }) => (
                  <MenuRow
                    key={entry.name}
                    {...entry}
                    run={() => {
                      close()
                      run()
                    }}
                  />
                ))}
              </div>
            ))}
          </div>
        )}
      </Dropdown>
      <Dropdown
        className="stacked"
        title="Công cụ dạy học"
        button={
          <>
            <Icon name="tools" size={20} />
            <span>Tiện ích</span>
          </>
        }
      >
        {(close) =>
          props.utilities.map(({ run, ...utility }) => (
            <MenuRow
              key={utility.name}
              {...utility}
              run={() => {
                close()
                run()
              }}
            />
          ))
        }
      </Dropdown>
      <span className="spacer" />
      {zoom && (
        <div className="board-zoom">
          <IconButton icon="minus" size={18} title="Thu nhỏ" onClick={() => zoom.change(-10)} />
          <span>{zoom.percent}%</span>
          <IconButton icon="plus" size={18} title="Phóng to" onClick={() => zoom.change(10)} />
        </div>
      )}
      <BarButton
        icon="leave"
        name="Thoát"
        title="Thoát khỏi bảng (Esc). Nét vẽ được lưu cùng bài"
        onClick={props.onLeave}
      />
    </div>
  )
}

const MenuRow = ({ icon, name, run }: Utility) => (
  <button type="button" className="plain board-menu-row" onClick={run}>
    <Icon name={icon} size={18} />
    {name}
  </button>
)

/** So many have room for a button each. */
const FEW_BOARDS = 6

function BoardChoice({ boards, board, onBoard }: Pick<BarProps, 'boards' | 'board' | 'onBoard'>) {
  if (boards.length <= FEW_BOARDS)
    return (
      <div className="board-numbers">
        {boards.map(({ title }, i) => (
          <button
            key={i}
            type="button"
            className="plain"
            title={title}
            aria-pressed={board === i}
            onClick={() => onBoard(i)}
          >
            {i + 1}
          </button>
        ))}
      </div>
    )
  return (
    <Dropdown
      className={`stacked ${board >= 0 ? 'chosen' : ''}`}
      title="Các bảng đã thêm"
      button={
        <>
          <strong>{board >= 0 ? `${board + 1}/${boards.length}` : boards.length}</strong>
          <span>Các bảng</span>
        </>
      }
    >
      {(close) =>
        boards.map(({ title, bg }, i) => (
          <button
            key={i}
            type="button"
            className="plain board-menu-row"
            aria-pressed={board === i}
            onClick={() => {
              close()
              onBoard(i)
            }}
          >
            <i className={`ground-sample ground-${bg}`} />
            {i + 1}. {title}
          </button>
        ))
      }
    </Dropdown>
  )
}
