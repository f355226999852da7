import { expect, test } from 'vitest'
import { SHEET_COMMANDS, searchSheetCommands } from './search'

test('commands are found by what people type, with accents or without', () => {
  expect(SHEET_COMMANDS).toHaveLength(95)
  const ids = (typed: string) => searchSheetCommands(typed).map(({ id }) => id)
  expect(ids('')).toHaveLength(16)
  expect(ids('tổng')).toEqual(['sum', 'sumif', 'percentof'])
  expect(ids('tong')).toEqual(ids('tổng'))
  expect(ids('loc')).toEqual(['filterEq', 'filterHas', 'unfilter'])
  expect(ids('tô đỏ')).toEqual(
    'cf-lt docso bhxh lookup cf-ge cf-empty cf-dup cf-text cf-clear autofit bold wrap'.split(' '),
  )
  expect(ids('xyz')).toEqual([])
  for (const [typed, id] of [
    ['tô đỏ điểm dưới 5', 'cf-lt'],
    ['đọc số thành chữ', 'docso'],
    ['gộp ô', 'merge'],
    ['tính tuổi', 'age'],
    ['tính tổng cột giá trị', 'sum'],
    ['cộng cột này', 'sum'],
    ['xóa cột này', 'delCol'],
    ['xoá dòng đang chọn', 'delRow'],
    ['sắp xếp theo tên', 'sortAsc'],
    ['xếp theo tên', 'sortAsc'],
    ['gộp các ô lại', 'merge'],
    ['sắp xếp theo tên giảm dần', 'sortDesc'],
    ['xếp hạng học sinh', 'rank'],
    ['xếp theo điểm từ cao xuống thấp', 'sortDesc'],
    ['tô màu học sinh giỏi', 'cf-ge'],
    ['thêm cột', 'colLeft'],
    ['thêm cột bên phải', 'colRight'],
    ['lọc lớp 6A1', 'filterHas'],
    ['lọc giống ô này', 'filterEq'],
    ['lọc còn nợ', 'filterHas'],
    ['tô vàng tên trùng', 'cf-dup'],
    ['tô vàng dòng tổng', 'bg-yellow'],
    ['thêm dấu chấm vào số tiền', 'num'],
    ['lương cao nhất', 'max'],
    ['tính bảo hiểm', 'bhxh'],
    ['tính thuế vat', 'vat'],
    ['đếm nhân viên', 'counta'],
    ['in bảng này', 'todoc'],
    ['thêm sheet', 'new'],
    ['cộng tất cả', 'sum'],
    ['tìm nguyễn văn a', 'find'],
    ['tô đỏ thực lĩnh dưới 7 triệu', 'cf-lt'],
    ['tô màu còn nợ trên 0', 'cf-ge'],
  ])
    expect(ids(typed)[0]).toBe(id)
  // What can't be done isn't taken for a wish to delete, nor one tax for another.
  for (const typed of [
    'xóa hàng trống',
    'xóa sheet',
    'tính thuế thu nhập cá nhân',
    'xoá dòng trống',
    'cắt',
    'khóa',
    'khoa',
  ])
    expect(ids(typed)).toEqual([])
})
