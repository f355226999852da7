; The setup file for Windows: for the user's own account, without an administrator.
Target amd64-unicode
SetCompressor /SOLID lzma
SetCompressorDictSize 32
RequestExecutionLevel user
ManifestSupportedOS all
ShowInstDetails nevershow
ShowUninstDetails nevershow

!include MUI2.nsh
!include LogicLib.nsh
!include WinVer.nsh

!define NAME "Tesselo Editor"
!define PROGRAM "$INSTDIR\${NAME}.exe"
!define START '"${PROGRAM}" "$INSTDIR\program\installed.js"'
!define DOCUMENT "TesseloEditor.Document"
!define WORD "TesseloEditor.Word"
!define CLASSES "Software\Classes"
!define REMOVAL "Software\Microsoft\Windows\CurrentVersion\Uninstall\${NAME}"

Name "${NAME}"
OutFile "${OUT}"
InstallDir "$LOCALAPPDATA\Programs\${NAME}"
BrandingText "${NAME} ${VERSION}"
!define MUI_ICON "${ICON}"
!define MUI_UNICON "${ICON}"
!define MUI_WELCOMEFINISHPAGE_BITMAP "${PICTURE}"

!insertmacro MUI_PAGE_INSTFILES
!define MUI_FINISHPAGE_TITLE "Đã cài xong ${NAME}"
!define MUI_FINISHPAGE_TEXT "Lần sau thầy/cô mở phần mềm bằng biểu tượng trên màn hình, hoặc bấm đúp vào một tài liệu .mathdoc."
!define MUI_FINISHPAGE_RUN
!define MUI_FINISHPAGE_RUN_TEXT "Mở ${NAME} ngay"
!define MUI_FINISHPAGE_RUN_FUNCTION startProgram
!insertmacro MUI_PAGE_FINISH
!define MUI_UNCONFIRMPAGE_TEXT_TOP "Tài liệu, kho đề và sổ lớp của thầy/cô được giữ nguyên."
!insertmacro MUI_UNPAGE_CONFIRM
!insertmacro MUI_UNPAGE_INSTFILES
!insertmacro MUI_LANGUAGE "Vietnamese"

VIProductVersion "${VERSION}.0"
VIAddVersionKey /LANG=${LANG_VIETNAMESE} "ProductName" "${NAME}"
VIAddVersionKey /LANG=${LANG_VIETNAMESE} "FileDescription" "Cài đặt ${NAME}"
VIAddVersionKey /LANG=${LANG_VIETNAMESE} "FileVersion" "${VERSION}"
VIAddVersionKey /LANG=${LANG_VIETNAMESE} "LegalCopyright" "${NAME}"

Function startProgram
  Exec '${START}'
FunctionEnd

Function .onInit
  ${IfNot} ${AtLeastWin10}
    MessageBox MB_ICONSTOP "${NAME} cần Windows 10 hoặc mới hơn." /SD IDOK
    Abort
  ${EndIf}
FunctionEnd

; Windows lets nobody write the file of a program that runs.
!macro WaitUntilClosed
  ${DoWhile} ${FileExists} "${PROGRAM}"
    ClearErrors
    FileOpen $0 "${PROGRAM}" a
    ${IfNot} ${Errors}
      FileClose $0
      ${ExitDo}
    ${EndIf}
    MessageBox MB_RETRYCANCEL|MB_ICONEXCLAMATION "${NAME} đang mở. Thầy/cô lưu tài liệu, đóng phần mềm rồi bấm thử lại." /SD IDCANCEL IDRETRY +2
    Abort
  ${Loop}
!macroend

!macro TellExplorer
  System::Call 'shell32::SHChangeNotify(i 0x08000000, i 0, p 0, p 0)'
!macroend

; How files of a kind are opened, and by whose name "Open with" offers it.
!macro FileKind id text
  WriteRegStr HKCU "${CLASSES}\${id}" "" "${text}"
  WriteRegStr HKCU "${CLASSES}\${id}\Application" "ApplicationName" "${NAME}"
  WriteRegStr HKCU "${CLASSES}\${id}\DefaultIcon" "" '"${PROGRAM}",0'
  WriteRegStr HKCU "${CLASSES}\${id}\shell\open\command" "" '${START} "%1"'
!macroend

Section
  !insertmacro WaitUntilClosed
  ; Versions that were fetched since the last setup give way, too.
  RMDir /r "$INSTDIR\program"
  RMDir /r "$INSTDIR\versions"
  SetOutPath "$INSTDIR"
  File /r "${FOLDER}/*"
  WriteUninstaller "$INSTDIR\uninstall.exe"

  CreateShortcut "$SMPROGRAMS\${NAME}.lnk" "${PROGRAM}" '"$INSTDIR\program\installed.js"'
  CreateShortcut "$DESKTOP\${NAME}.lnk" "${PROGRAM}" '"$INSTDIR\program\installed.js"'

  !insertmacro FileKind "${DOCUMENT}" "Tài liệu ${NAME}"
  !insertmacro FileKind "${WORD}" "Tài liệu Word"
  WriteRegStr HKCU "${CLASSES}\.mathdoc" "" "${DOCUMENT}"
  WriteRegStr HKCU "${CLASSES}\.docx\OpenWithProgids" "${WORD}" ""
  !insertmacro TellExplorer

  WriteRegStr HKCU "${REMOVAL}" "DisplayName" "${NAME}"
  WriteRegStr HKCU "${REMOVAL}" "DisplayVersion" "${VERSION}"
  WriteRegStr HKCU "${REMOVAL}" "DisplayIcon" '"${PROGRAM}"'
  WriteRegStr HKCU "${REMOVAL}" "Publisher" "${NAME}"
  WriteRegStr HKCU "${REMOVAL}" "InstallLocation" "$INSTDIR"
  WriteRegStr HKCU "${REMOVAL}" "UninstallString" '"$INSTDIR\uninstall.exe"'
  WriteRegStr HKCU "${REMOVAL}" "QuietUninstallString" '"$INSTDIR\uninstall.exe" /S'
  WriteRegDWORD HKCU "${REMOVAL}" "NoModify" 1
  WriteRegDWORD HKCU "${REMOVAL}" "NoRepair" 1
SectionEnd

; What the user has made lies elsewhere, and stays.
Section Uninstall
  !insertmacro WaitUntilClosed
  RMDir /r "$INSTDIR\program"
  RMDir /r "$INSTDIR\versions"
  Delete "${PROGRAM}"
  Delete "$INSTDIR\licences.txt"
  Delete "$INSTDIR\uninstall.exe"
  RMDir "$INSTDIR"
  Delete "$SMPROGRAMS\${NAME}.lnk"
  Delete "$DESKTOP\${NAME}.lnk"
  DeleteRegKey HKCU "${CLASSES}\.mathdoc"
  DeleteRegValue HKCU "${CLASSES}\.docx\OpenWithProgids" "${WORD}"
  DeleteRegKey HKCU "${CLASSES}\${DOCUMENT}"
  DeleteRegKey HKCU "${CLASSES}\${WORD}"
  DeleteRegKey HKCU "${REMOVAL}"
  !insertmacro TellExplorer
SectionEnd
