/** Phrases of the subjects whose programme isn't here. Without them their questions would look like mathematics. */
export const OTHER_SUBJECTS: readonly string[] = `
cách mạng; khởi nghĩa; kháng chiến; chiến tranh; chiến dịch; thực dân; đế quốc; phát xít; phong kiến; triều đại
chính quyền; dân tộc; đảng; giải phóng; phong trào; hiệp định; hội nghị; ngoại giao; liên hợp quốc
đông dương; việt minh; giành độc lập; miền bắc; miền nam
khí hậu; gió mùa; sông ngòi; đồng bằng; cao nguyên; địa hình; vĩ độ; kinh độ; đô thị hóa; vùng kinh tế; mật độ dân số
pháp luật; pháp lí; pháp lý; hiến pháp; công dân; quyền bình đẳng; nghĩa vụ; vi phạm; đạo đức; quốc hội
tác phẩm; tác giả; đoạn trích; đoạn thơ; đoạn văn; khổ thơ; bài thơ; nhà thơ; nhà văn; truyện ngắn; biện pháp tu từ
trang chiếu; trình chiếu; trang tính; bảng tính; hệ điều hành; trình duyệt; thư mục
ngôn ngữ lập trình; câu lệnh; mạng máy tính
`
  .trim()
  .split(/; |\n/)
