/** Laid out as `readChapters` reads it. */
export const PHYSICS = `
L12-1 | Vật lí nhiệt
L12-1-1 | Cấu trúc chất, sự chuyển thể | động học phân tử; cấu trúc của chất; nhiệt nóng chảy; nhiệt hóa hơi; nhiệt hoá hơi; sự nóng chảy; nóng chảy; hóa hơi; đông đặc; ngưng tụ; bay hơi; sự sôi; chất rắn kết tinh; chất rắn vô định hình; chuyển thể; khoảng cách giữa các phân tử
L12-1-2 | Nội năng, định luật I nhiệt động lực học | nội năng; độ biến thiên nội năng; nhiệt động lực học; định luật i của nhiệt động lực học; nhận nhiệt; truyền nhiệt; nhận công; động cơ nhiệt; máy lạnh
L12-1-3 | Nhiệt độ, nhiệt dung riêng | nhiệt dung riêng; nhiệt lượng; thang nhiệt độ; thang đo nhiệt độ; kelvin; celsius; nhiệt kế; cân bằng nhiệt; độ không tuyệt đối; j/kg.k; j/(kg.k)

L12-2 | Khí lí tưởng
L12-2-1 | Các định luật chất khí | boyle; charles; đẳng nhiệt; đẳng áp; đẳng tích; khối khí; lượng khí; định luật chất khí; nén khí; xi lanh; xilanh; nhiệt độ không đổi | áp suất; thể tích
L12-2-2 | Phương trình trạng thái, áp suất khí theo động học | phương trình trạng thái; khí lí tưởng; khí lý tưởng; clapeyron; mendeleev; boltzmann; phân tử khí; áp suất khí; áp suất của khí; động năng tịnh tiến; động năng trung bình; chuyển động brown | áp suất; thể tích

L12-3 | Từ trường
L12-3-1 | Từ trường, lực từ, cảm ứng từ | từ trường; từ trường đều; cảm ứng từ; lực từ; đường sức từ; nam châm; dây dẫn thẳng; dây dẫn thẳng dài; đoạn dây dẫn; bàn tay trái; nắm tay phải; tesla
L12-3-2 | Từ thông, cảm ứng điện từ | từ thông; cảm ứng điện từ; dòng điện cảm ứng; suất điện động cảm ứng; suất điện động tự cảm; tự cảm; lenz; len-xơ; faraday; khung dây; khung dây dẫn; vêbe; weber
L12-3-3 | Dòng điện xoay chiều, máy biến áp | xoay chiều; điện áp; điện áp xoay chiều; điện áp hiệu dụng; cường độ hiệu dụng; dòng điện hiệu dụng; hiệu dụng; cảm kháng; dung kháng; tổng trở; hệ số công suất; sớm pha; trễ pha; biến áp; cuộn sơ cấp; cuộn thứ cấp; cuộn cảm; cuộn cảm thuần; độ tự cảm; cuộn dây; biến trở; truyền tải; máy phát điện; cặp cực; đoạn mạch ab; nguồn xoay chiều; cường độ dòng điện i; 100pi

L12-4 | Vật lí hạt nhân và phóng xạ
L12-4-1 | Cấu trúc hạt nhân, năng lượng liên kết | hạt nhân; nucleon; đồng vị; độ hụt khối; năng lượng liên kết; năng lượng liên kết riêng
L12-4-2 | Phản ứng hạt nhân, phóng xạ | phóng xạ; chất phóng xạ; hằng số phóng xạ; độ phóng xạ; chu kì bán rã; bán rã; phản ứng hạt nhân; phân hạch; nhiệt hạch; nuclôn; hạt nhân con; tia gamma; tia alpha; tia alpha; tia \beta; prôtôn; nơtron; mev

L11-1 | Dao động
L11-1-1 | Dao động điều hòa | dao động điều hòa; dao động điều hoà; li độ; biên độ dao động; tần số góc; pha ban đầu; phương trình dao động; chu kì dao động; vị trí cân bằng; dao động; dao động cùng phương; ngược pha; cùng pha | biên độ; chu kì
L11-1-2 | Con lắc lò xo, con lắc đơn, năng lượng | con lắc; con lắc lò xo; con lắc đơn; dao động; dao động điều hòa; cơ năng của con lắc; chu kì dao động; vị trí cân bằng
L11-1-3 | Dao động tắt dần, cưỡng bức, cộng hưởng | rung lên; giảm xóc; tắt dần; dao động tắt dần; cưỡng bức; dao động cưỡng bức; lực cưỡng bức; cộng hưởng; hiện tượng cộng hưởng; dao động riêng; tần số riêng; dao động duy trì

L11-2 | Sóng
L11-2-1 | Sóng cơ, sóng ngang, sóng dọc | sóng cơ; sóng ngang; sóng dọc; bước sóng; truyền sóng; truyền sóng cơ; tốc độ truyền sóng; sóng truyền; sóng âm; cường độ âm; mức cường độ âm; âm sắc; âm cơ bản; họa âm; siêu âm; hạ âm; sóng hình sin; phương truyền sóng; sóng vô tuyến; mạch chọn sóng; anten
L11-2-2 | Sóng điện từ | sóng điện từ; thang sóng điện từ; tia hồng ngoại; tia tử ngoại; tia x
L11-2-3 | Giao thoa sóng, sóng dừng | giao thoa; giao thoa ánh sáng; sóng dừng; khoảng vân; vân sáng; vân tối; hai nguồn; nguồn kết hợp; sóng kết hợp; bụng sóng; nút sóng; bụng; y-âng; iâng; young; hai khe; bước sóng; cực đại giao thoa; sợi dây đàn hồi

L11-3 | Điện trường
L11-3-1 | Lực tương tác giữa các điện tích | điện tích; điện tích điểm; hai điện tích; coulomb; cu-lông; culông; hằng số điện môi; nhiễm điện; lực tương tác giữa hai điện tích; đẩy nhau; hút nhau
L11-3-2 | Điện trường, cường độ điện trường | điện trường; cường độ điện trường; đường sức điện; điện trường đều; v/m; điện tích thử
L11-3-3 | Điện thế, hiệu điện thế, tụ điện | điện thế; hiệu điện thế giữa hai điểm; tụ điện; điện dung; điện dung của tụ; thế năng điện; công của lực điện; điện trường; fara; bản tụ; năng lượng của tụ điện

L11-4 | Dòng điện, mạch điện
L11-4-1 | Cường độ dòng điện, điện trở, định luật Ohm | cường độ dòng điện; dòng điện không đổi; điện trở; định luật ohm; định luật ôm; vật dẫn; dây dẫn kim loại; điện lượng; ampe kế; nhiệt điện trở; tiết diện thẳng; mật độ hạt tải; hạt tải điện
L11-4-2 | Nguồn điện, năng lượng điện, công suất điện | suất điện động; điện trở trong; nguồn điện; công suất điện; công suất của nguồn; năng lượng điện; điện năng tiêu thụ; công của nguồn; mạch kín; mạch điện kín; nguồn điện một chiều; acquy; ăcquy; bộ nguồn

L10-1 | Mở đầu – Làm quen với Vật lí
L10-1-1 | Đo lường, sai số | sai số; sai số tuyệt đối; sai số tỉ đối; phép đo; đơn vị cơ bản | đo

L10-2 | Động học
L10-2-1 | Độ dịch chuyển, quãng đường, vận tốc | độ dịch chuyển; quãng đường; vận tốc trung bình; tốc độ trung bình; vận tốc tức thời; chuyển động thẳng đều; thẳng đều; đồ thị độ dịch chuyển; tổng hợp vận tốc; vận tốc tương đối; xuôi dòng; ngược dòng
L10-2-2 | Chuyển động biến đổi, gia tốc | gia tốc; nhanh dần đều; chậm dần đều; biến đổi đều; thẳng biến đổi đều; chuyển động thẳng; hãm phanh; chuyển động biến đổi; đồ thị vận tốc; vận tốc ban đầu; m/s^2
L10-2-3 | Rơi tự do, chuyển động ném | rơi tự do; ném ngang; ném xiên; được ném; thả rơi; tầm xa; tầm bay xa; sự rơi; thời gian rơi; bỏ qua sức cản của không khí; chạm đất

L10-3 | Động lực học
L10-3-1 | Ba định luật Newton | định luật newton; định luật i newton; định luật ii newton; định luật iii newton; newton; niu-tơn; niutơn; quán tính; lực và phản lực; hợp lực; lực tác dụng; chịu tác dụng; tổng hợp lực; hai lực cân bằng; phân tích lực
L10-3-2 | Trọng lực, lực ma sát, lực căng, lực cản | trọng lực; lực ma sát; ma sát trượt; hệ số ma sát; ma sát nghỉ; lực căng; lực cản; trọng lượng; lực nâng; mặt phẳng nghiêng
L10-3-3 | Moment lực, cân bằng của vật rắn | moment; mômen; momen; mô men; ngẫu lực; cánh tay đòn; trọng tâm; vật rắn; hai lực song song; trục quay

L10-4 | Năng lượng, công, công suất
L10-4-1 | Công, công suất | công cơ học; công suất; hiệu suất | công
L10-4-2 | Động năng, thế năng, cơ năng | động năng; thế năng; cơ năng; thế năng trọng trường; bảo toàn cơ năng; cơ năng được bảo toàn; công của lực; thực hiện công; công của trọng lực; mốc thế năng

L10-5 | Động lượng
L10-5-1 | Động lượng, va chạm | động lượng; va chạm; xung lượng; độ biến thiên động lượng; bảo toàn động lượng; va chạm mềm; va chạm đàn hồi; chuyển động bằng phản lực; kg.m/s; viên đạn; tên lửa

L10-6 | Chuyển động tròn
L10-6-1 | Chuyển động tròn đều, lực hướng tâm | chuyển động tròn; tròn đều; hướng tâm; lực hướng tâm; gia tốc hướng tâm; tốc độ góc; quỹ đạo tròn; vòng/phút

L10-7 | Biến dạng của vật rắn. Áp suất chất lỏng
L10-7-1 | Biến dạng, định luật Hooke | biến dạng; hooke; húc; lực đàn hồi; đàn hồi; độ cứng; giới hạn đàn hồi; độ dãn; chiều dài tự nhiên; độ biến dạng
L10-7-2 | Khối lượng riêng, áp suất chất lỏng | khối lượng riêng; áp suất chất lỏng; áp suất của chất lỏng; áp suất; kg/m^3; đáy bình
`
