import { type Dialogs, type FileFilter, withEnding } from './dialogs'
import { powershell } from './run'

/** Asks the question that comes in as JSON over the engine's window. An answer is printed after "="; cancelled prints nothing. */
const SCRIPT = `
$q = $json | ConvertFrom-Json
Add-Type -AssemblyName System.Windows.Forms, System.Drawing
[Windows.Forms.Application]::EnableVisualStyles()
$owner = $null
try {
  $window = (Get-Process -Id $q.engine).MainWindowHandle
  if ($window -ne 0) { $owner = New-Object Windows.Forms.NativeWindow; $owner.AssignHandle($window) }
} catch { $owner = $null }

function Place($name) {
  if ($name -eq 'Documents') { return [Environment]::GetFolderPath('MyDocuments') }
  if ($name -eq 'Pictures') { return [Environment]::GetFolderPath('MyPictures') }
  if ($name -eq 'Downloads') { return Join-Path $env:USERPROFILE 'Downloads' }
  return $name
}

# Out of the taskbar it has an owner in any case: the system would hide the first window without one, as it hides
# PowerShell's own.
function Form($width, $height) {
  $form = New-Object Windows.Forms.Form -Property @{
    Text = 'Tesselo Editor'; ClientSize = New-Object Drawing.Size $width, $height
    Font = [Drawing.SystemFonts]::MessageBoxFont; FormBorderStyle = 'FixedDialog'
    StartPosition = 'CenterParent'; MaximizeBox = $false; MinimizeBox = $false; ShowInTaskbar = $false
    TopMost = $owner -eq $null
  }
  $form.Add_Shown({ $this.Activate() })
  return $form
}

function Label($form, $text, $width) {
  $label = New-Object Windows.Forms.Label -Property @{
    Text = $text; Left = 16; Top = 16; AutoSize = $true; UseMnemonic = $false
    MaximumSize = New-Object Drawing.Size $width, 0
  }
  $form.Controls.Add($label)
  return $label
}

# The buttons stand at the right, the usual one first; each tells its number.
function Buttons($form, $labels) {
  $right = $form.ClientSize.Width - 16
  for ($i = $labels.Count - 1; $i -ge 0; $i--) {
    $textWidth = [Windows.Forms.TextRenderer]::MeasureText($labels[$i], $form.Font).Width
    $width = [Math]::Max(96, $textWidth + 24)
    $button = New-Object Windows.Forms.Button -Property @{
      Text = $labels[$i]; Tag = $i; Width = $width; Height = 30; Left = $right - $width
      Top = $form.ClientSize.Height - 46; TabIndex = 10 + $i
    }
    $right -= $width + 8
    $button.Add_Click({ $clicked = $this.FindForm(); $clicked.Tag = $this.Tag; $clicked.Close() })
    $form.Controls.Add($button)
    if ($i -eq 0) { $form.AcceptButton = $button }
    if ($i -eq $labels.Count - 1) { $form.CancelButton = $button }
  }
  $form.Tag = $labels.Count - 1
}

$answer = $null
switch ($q.kind) {
  'open' {
    $dialog = New-Object Windows.Forms.OpenFileDialog -Property @{
      Title = $q.title; Filter = $q.filter; Multiselect = $q.many
    }
    if ($dialog.ShowDialog($owner) -eq 'OK') { $answer = $dialog.FileNames -join '|' }
  }
  'save' {
    $dialog = New-Object Windows.Forms.SaveFileDialog -Property @{
      InitialDirectory = (Place $q.place); FileName = $q.name; Filter = $q.filter
      DefaultExt = $q.ending
    }
    if ($dialog.ShowDialog($owner) -eq 'OK') { $answer = $dialog.FileName }
  }
  'folder' {
    $dialog = New-Object Windows.Forms.FolderBrowserDialog -Property @{
      Description = $q.title; SelectedPath = (Place $q.place); ShowNewFolderButton = $true
    }
    if ($dialog.ShowDialog($owner) -eq 'OK') { $answer = $dialog.SelectedPath }
  }
  'ask' {
    $form = Form 440 140
    $label = Label $form $q.text 408
    $textSize = $label.GetPreferredSize((New-Object Drawing.Size 408, 0))
    $form.ClientSize = New-Object Drawing.Size 440, ($textSize.Height + 90)
    Buttons $form @($q.buttons)
    [void]$form.ShowDialog($owner)
    $answer = $form.Tag
  }
  'text' {
    $form = Form 440 190
    [void](Label $form $q.message 408)
    $box = New-Object Windows.Forms.TextBox -Property @{ Text = $q.value; Left = 16; Top = 92; Width = 408 }
    $form.Controls.Add($box)
    Buttons $form @('Đồng ý', 'Hủy')
    $form.Add_Shown({ $box.Focus(); $box.SelectAll() })
    [void]$form.ShowDialog($owner)
    if ($form.Tag -eq 0) { $answer = $box.Text }
  }
}
if ($answer -ne $null) { [Console]::Out.Write('=' + $answer) }
`

const filterText = (filters: FileFilter[]) =>
  filters.map(({ name, extensions }) => `${name}|${extensions.map((e) => `*.${e}`).join(';')}`).join('|')

export function powershellDialogs(enginePid: number): Dialogs {
  async function tell(question: Record<string, unknown>): Promise<string | null> {
    const { output } = await powershell(SCRIPT, JSON.stringify({ ...question, engine: enginePid }))
    return output.startsWith('=') ? output.slice(1) : null
  }

  let isAsking = false

  /** PowerShell takes a moment to start; until its dialog holds the window, the user may ask for it again. */
  async function ask(question: Record<string, unknown>): Promise<string | null> {
    if (isAsking) return null
    isAsking = true
    return tell(question).finally(() => {
      isAsking = false
    })
  }

  const dialogs: Dialogs = {
    async openFiles({ title, filters, many = false }) {
      const answer = await ask({ kind: 'open', title, filter: filterText(filters), many })
      return answer ? answer.split('|') : []
    },
    async saveFile({ place, name, filter, also }) {
      const [ending] = filter.extensions
      const chosen = await ask({
        kind: 'save',
        place,
        name,
        filter: filterText(also ? [filter, also] : [filter]),
        ending,
      })
      return chosen && withEnding(dialogs, chosen, filter, also)
    },
    chooseFolder: ({ title, place = 'Documents' }) => ask({ kind: 'folder', title, place }),
    async ask({ text, detail, buttons }) {
      const show = buttons.length > 1 ? ask : tell
      const answer = await show({ kind: 'ask', text: detail ? `${text}\n\n${detail}` : text, buttons })
      return answer === null ? buttons.length - 1 : Number(answer)
    },
    askText: ({ message, value }) => ask({ kind: 'text', message, value }),
  }
  return dialogs
}
