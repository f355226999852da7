import { file } from './commands/file'
import { format } from './commands/format'
import { DocumentName } from './DocumentName'
import { Doors } from './Doors'
import { FileMenu } from './FileMenu'
import { followMouse, moveAlongBar } from './menuBar'
import { CommandButton } from './ribbon/CommandButton'
import { RibbonTabs } from './ribbon/Ribbon'

export function TopBar() {
  return (
    <div
      className="top-bar"
      role="toolbar"
      aria-label="Thanh công cụ chính"
      onKeyDown={moveAlongBar}
      onPointerOver={followMouse}
    >
      <FileMenu />
      <CommandButton command={file.save} />
      <CommandButton command={file.print} />
      <CommandButton command={format.undo} />
      <CommandButton command={format.redo} />
      <RibbonTabs />
      <DocumentName bar="top" />
      <Doors />
    </div>
  )
}
