/** Laid out as `readChapters` reads it. */
export const MATHEMATICS = String.raw`
12-1 | Ứng dụng đạo hàm để khảo sát hàm số
12-1-1 | Tính đơn điệu của hàm số | đồng biến; nghịch biến; tính đơn điệu | khoảng nào
12-1-2 | Cực trị của hàm số | cực trị; cực đại; cực tiểu; điểm cực; giá trị cực | đạt cực tiểu; đạt cực đại
12-1-3 | Giá trị lớn nhất, nhỏ nhất | giá trị lớn nhất; giá trị nhỏ nhất; gtln; gtnn; max; min | trên đoạn
12-1-4 | Đường tiệm cận | tiệm cận đứng; tiệm cận ngang; tiệm cận xiên; đường tiệm cận
12-1-5 | Khảo sát, đồ thị hàm số | đồ thị của hàm số nào; đồ thị hàm số nào; là đồ thị của; bảng biến thiên của hàm số nào; khảo sát; số nghiệm của phương trình; số nghiệm thực; tương giao; giao điểm của đồ thị | bảng biến thiên; có đồ thị như; đường cong; đồ thị; hình vẽ; đồ thị hàm số
12-1-6 | Bài toán thực tế ứng dụng đạo hàm | chi phí; lợi nhuận; doanh thu; tối ưu; không nắp; tấm bìa; tấm tôn | thực tế

12-2 | Vectơ và hệ trục tọa độ trong không gian
12-2-1 | Vectơ trong không gian | vectơ trong không gian | vectơ; hình hộp; tứ diện; \overrightarrow
12-2-2 | Tọa độ của vectơ, điểm trong Oxyz | oxyz; hệ trục tọa độ oxyz; tọa độ của vectơ; tích vô hướng | tọa độ

12-3 | Số đặc trưng đo mức độ phân tán (mẫu ghép nhóm)
12-3-1 | Khoảng biến thiên, khoảng tứ phân vị | khoảng biến thiên; khoảng tứ phân vị | ghép nhóm; khoảng biến thiên của mẫu
12-3-2 | Phương sai, độ lệch chuẩn | phương sai; độ lệch chuẩn | ghép nhóm

12-4 | Nguyên hàm và tích phân
12-4-1 | Nguyên hàm | nguyên hàm; \int f; họ nguyên hàm
12-4-2 | Tích phân | tích phân; \int\limits; \int_
12-4-3 | Ứng dụng tích phân (diện tích, thể tích) | hình phẳng giới hạn; diện tích hình phẳng; thể tích khối tròn xoay; quay quanh trục; phần tô đậm; gạch chéo | diện tích

12-5 | Phương pháp tọa độ trong không gian
12-5-1 | Phương trình mặt phẳng | phương trình mặt phẳng; mặt phẳng (p); vectơ pháp tuyến; mặt phẳng đi qua | oxyz
12-5-2 | Phương trình đường thẳng | phương trình đường thẳng; vectơ chỉ phương; phương trình tham số; phương trình tham số của đường thẳng; phương trình chính tắc | oxyz
12-5-3 | Phương trình mặt cầu | mặt cầu; phương trình mặt cầu | tâm; bán kính
12-5-4 | Góc, khoảng cách trong Oxyz | khoảng cách từ điểm; khoảng cách giữa hai mặt phẳng; khoảng cách giữa hai đường thẳng; góc giữa hai mặt phẳng; góc giữa đường thẳng; góc giữa hai đường thẳng | oxyz

12-6 | Xác suất có điều kiện
12-6-1 | Xác suất có điều kiện | xác suất có điều kiện; p(a|b); p(a\mid b); \mid | biết rằng; nếu biết; với điều kiện
12-6-2 | Công thức xác suất toàn phần, Bayes | xác suất toàn phần; bayes; phế phẩm; phân xưởng; dương tính | xác suất; hộp thứ nhất; hộp thứ hai; lô hàng; nhà máy; tỉ lệ mắc bệnh; xét nghiệm; dây chuyền

11-1 | Hàm số lượng giác và phương trình lượng giác
11-1-1 | Góc lượng giác, giá trị lượng giác | góc lượng giác; đường tròn lượng giác; radian; rađian; số đo của cung | sin; cos; kim phút; kim giờ; bánh xe; cung lượng giác
11-1-2 | Công thức lượng giác | công thức cộng; công thức nhân đôi; biến đổi tích thành tổng | sin; cos; tan; cos2x; sin2x; không dùng máy tính; rút gọn biểu thức sin
11-1-3 | Hàm số lượng giác | hàm số lượng giác; tuần hoàn; chu kì | y=\sin; y=\cos; y = sin; y = cos; thủy triều; mực nước; tập giá trị
11-1-4 | Phương trình lượng giác | phương trình lượng giác; k2\pi; k\pi; kπ | \sin x; \cos x; sin x; cos x

11-2 | Dãy số, cấp số cộng, cấp số nhân
11-2-1 | Dãy số | dãy số; dãy số tăng; dãy số giảm; dãy số bị chặn; số hạng tổng quát; hệ thức truy hồi; u_{n+1} | số hạng; u_n; số hạng thứ; năm số hạng đầu; dãy fibonacci
11-2-2 | Cấp số cộng | cấp số cộng; công sai; số hạng đầu | số hạng; u_1; hàng ghế; hàng đầu tiên; tiền lương; mét khoan; bậc thang
11-2-3 | Cấp số nhân | cấp số nhân; công bội; số hạng đầu | số hạng; u_1; nảy lên; bàn cờ; gấp đôi; phân đôi; nhân đôi; vi khuẩn; giảm còn

11-3 | Số đặc trưng đo xu thế trung tâm (mẫu ghép nhóm)
11-3-1 | Mẫu số liệu ghép nhóm | mẫu số liệu ghép nhóm; ghép nhóm; giá trị đại diện; nhóm chứa; độ dài nhóm | tần số; nhóm [; lập bảng tần số ghép nhóm; tần số của nhóm
11-3-2 | Trung bình, trung vị, tứ phân vị, mốt | trung vị; tứ phân vị; mốt; số trung bình; nhóm chứa mốt; nhóm chứa trung vị; tứ phân vị thứ nhất; tứ phân vị thứ ba | ghép nhóm; nhóm [

11-4 | Quan hệ song song trong không gian
11-4-1 | Đường thẳng và mặt phẳng, giao tuyến | giao tuyến; giao tuyến của hai mặt phẳng; giao điểm của đường thẳng; đồng phẳng; mặt phẳng được xác định; thiết diện | hình chóp; tứ diện; mặt phẳng; giao điểm của; điểm chung; xác định giao
11-4-2 | Hai đường thẳng song song, đường thẳng song song mặt phẳng | song song với mặt phẳng; hai đường thẳng chéo nhau; hai đường thẳng phân biệt; chéo nhau; đường thẳng song song | hình chóp; tứ diện; song song; trọng tâm
11-4-3 | Hai mặt phẳng song song, lăng trụ, hình hộp | hai mặt phẳng song song; phép chiếu song song; hình chiếu song song; hình lăng trụ; hình hộp | song song; mặt phẳng

11-5 | Giới hạn, hàm số liên tục
11-5-1 | Giới hạn của dãy số | giới hạn của dãy số; giới hạn dãy số; lùi vô hạn; cấp số nhân lùi vô hạn; \lim u_n; \lim_{n; \lim\limits_{n; \lim \frac; \lim\frac; lim u_n | giới hạn; \lim
11-5-2 | Giới hạn của hàm số | giới hạn của hàm số; giới hạn hàm số; giới hạn một bên; \lim_{x; \lim\limits_{x; x\to; x \to; x\rightarrow | giới hạn; \lim
11-5-3 | Hàm số liên tục | liên tục tại; gián đoạn; tính liên tục; để hàm số liên tục; hàm số nào liên tục; hàm số nào sau đây liên tục; hàm số nào dưới đây liên tục | liên tục; có nghiệm; có ít nhất một nghiệm; có nghiệm thuộc khoảng

11-6 | Hàm số mũ và hàm số lôgarit
11-6-1 | Lũy thừa, lôgarit | lôgarit; logarit; lũy thừa; luỹ thừa; số thực dương; log_; log(; \log; \ln; số mũ hữu tỉ | rút gọn biểu thức
11-6-2 | Hàm số mũ, hàm số lôgarit | hàm số mũ; hàm số lôgarit; hàm số logarit; lãi suất; lãi kép; gửi tiết kiệm; vay ngân hàng; tăng dân số; log_; y=\log; y=\ln | tập xác định; tiền gửi; nồng độ ph; dân số; phân rã
11-6-3 | Phương trình, bất phương trình mũ và lôgarit | phương trình mũ; phương trình lôgarit; phương trình logarit; log_; \log | \ln; ^x; ^{x; ^{2x; ^{-x; ^{(x; tập nghiệm; bất phương trình; nghiệm của phương trình; giải phương trình

11-7 | Quan hệ vuông góc trong không gian
11-7-1 | Đường thẳng vuông góc mặt phẳng | vuông góc với mặt phẳng; vuông góc với đáy; vuông góc với mặt đáy; vuông góc với mặt phẳng đáy; vuông góc với mặt phẳng nào; vuông góc với đường thẳng nào; hai mặt phẳng vuông góc; \perp (; \bot ( | hình chóp; vuông góc
11-7-2 | Góc giữa đường thẳng và mặt phẳng, góc nhị diện | góc giữa đường thẳng; góc giữa hai đường thẳng; góc giữa hai mặt phẳng; góc nhị diện; góc phẳng nhị diện; hình chóp; hình lập phương; vuông góc với mặt phẳng | góc giữa
11-7-3 | Khoảng cách | khoảng cách giữa hai đường thẳng; đường vuông góc chung; khoảng cách từ; hình chóp; hình lăng trụ; vuông góc với mặt phẳng | khoảng cách; đến mặt phẳng; khoảng cách giữa
11-7-4 | Thể tích khối chóp, lăng trụ | khối chóp; khối lăng trụ; khối lập phương; khối hộp; khối tứ diện; khối đa diện; thể tích khối chóp; thể tích khối lăng trụ; thể tích khối hộp; thể tích khối tứ diện; hình chóp; chóp cụt; lăng trụ đứng | thể tích; cạnh bên; diện tích đáy; chiều cao; thể tích khối

11-8 | Các quy tắc tính xác suất
11-8-1 | Biến cố hợp, giao, độc lập | biến cố hợp; biến cố giao; độc lập; xung khắc | biến cố
11-8-2 | Công thức cộng, nhân xác suất | công thức cộng xác suất; công thức nhân xác suất; p(a\cup b); p(a\cap b); p(ab) | xác suất; xạ thủ; bắn trúng; ít nhất một; cả hai

11-9 | Đạo hàm
11-9-1 | Định nghĩa, quy tắc tính đạo hàm | tính đạo hàm; đạo hàm của hàm số; có đạo hàm; có đạo hàm là; có đạo hàm bằng; đạo hàm tại; định nghĩa đạo hàm; hàm số có đạo hàm | đạo hàm; y'; vận tốc tức thời; f'(
11-9-2 | Tiếp tuyến | tiếp tuyến của đồ thị; phương trình tiếp tuyến; tiếp tuyến; hệ số góc của tiếp tuyến | tiếp điểm; hệ số góc
11-9-3 | Đạo hàm cấp hai | đạo hàm cấp hai; đạo hàm cấp 2; y''; f''; gia tốc tức thời; gia tốc | đạo hàm

10-1 | Mệnh đề và tập hợp
10-1-1 | Mệnh đề | câu nào là mệnh đề; sau đây là mệnh đề; không phải là mệnh đề; là một mệnh đề; mệnh đề phủ định; phủ định của mệnh đề; mệnh đề chứa biến; mệnh đề đảo; mệnh đề kéo theo; mệnh đề tương đương; \exists | mệnh đề; điều kiện cần; điều kiện đủ; phủ định; đúng hay sai
10-1-2 | Tập hợp và các phép toán | tập hợp con; tập con; phần bù; tập rỗng; a\cap b; a \cap b; a\cup b; a \cup b; a\setminus b; a \setminus b; cho tập hợp; cho hai tập hợp; cả hai môn; liệt kê các phần tử | tập hợp; phần tử; số phần tử; không thích môn nào; biểu diễn trên trục số

10-2 | Bất phương trình, hệ BPT bậc nhất hai ẩn
10-2-1 | BPT, hệ BPT bậc nhất hai ẩn | bất phương trình bậc nhất hai ẩn; hệ bất phương trình; miền nghiệm; nửa mặt phẳng; bậc nhất hai ẩn; cặp số | bất phương trình; thỏa mãn bất phương trình; miền tam giác; miền đa giác

10-3 | Hệ thức lượng trong tam giác
10-3-1 | Giá trị lượng giác góc từ 0° đến 180° | giá trị lượng giác; góc tù; hai góc bù nhau; 0^\circ; 180^\circ; \sin 1; \cos 1 | \sin; \cos; \tan; \cot
10-3-2 | Định lí côsin, định lí sin, giải tam giác | định lí côsin; định lí cosin; định lý côsin; định lý cosin; định lí sin; định lý sin; giải tam giác; tam giác abc có | tam giác abc; \widehat; độ dài cạnh; con tàu; ngọn núi; đo chiều cao; hải lí; kính ngắm
10-3-3 | Diện tích tam giác, bán kính đường tròn | diện tích tam giác; diện tích của tam giác; bán kính đường tròn ngoại tiếp; bán kính đường tròn nội tiếp; heron; hê-rông; nửa chu vi

10-4 | Vectơ
10-4-1 | Vectơ, tổng hiệu, tích với một số | \overrightarrow; vectơ; véctơ; vecto; tổng của hai vectơ | cùng phương; cùng hướng; bằng nhau của vectơ; trọng tâm
10-4-2 | Tích vô hướng của hai vectơ | tích vô hướng; \cdot \overrightarrow; góc giữa hai vectơ

10-5 | Số đặc trưng của mẫu số liệu không ghép nhóm
10-5-1 | Số gần đúng, sai số | số gần đúng; sai số; làm tròn; độ chính xác
10-5-2 | Số đặc trưng (trung bình, trung vị, phương sai…) | mẫu số liệu; số trung bình; trung vị; phương sai; độ lệch chuẩn; khoảng biến thiên; tứ phân vị; mốt | điểm kiểm tra; bất thường

10-6 | Hàm số, đồ thị và ứng dụng
10-6-1 | Hàm số, tập xác định | tập xác định; hàm số chẵn; hàm số lẻ; tập giá trị; hàm số nào sau đây | hàm số; đồ thị đi qua; giá trị của hàm số; nếu }; f(-; đồng biến, nghịch biến
10-6-2 | Hàm số bậc hai, parabol | hàm số bậc hai; parabol; đỉnh của parabol; tọa độ đỉnh; trục đối xứng; ax^2+bx+c; ax^2 + bx + c | cổng; quỹ đạo; ném; bề lõm
10-6-3 | Dấu tam thức bậc hai, BPT bậc hai | tam thức bậc hai; tam thức; bất phương trình bậc hai; dấu của tam thức | bất phương trình; tập nghiệm
10-6-4 | Phương trình quy về bậc hai | phương trình chứa căn; phương trình quy về phương trình bậc hai; phương trình quy về bậc hai; bình phương hai vế; =\sqrt{; = \sqrt{ | \sqrt{x; \sqrt{2x; nghiệm của phương trình

10-7 | Phương pháp tọa độ trong mặt phẳng
10-7-1 | Tọa độ vectơ, phương trình đường thẳng | oxy; mặt phẳng tọa độ; phương trình đường thẳng; phương trình tổng quát; phương trình tham số; vectơ chỉ phương; vectơ pháp tuyến | tọa độ
10-7-2 | Đường tròn trong mặt phẳng tọa độ | phương trình đường tròn; đường tròn (c) | đường tròn; (x-; (x -
10-7-3 | Ba đường conic | elip; hypebol; hyperbol; parabol (p); đường conic; tiêu điểm

10-8 | Đại số tổ hợp
10-8-1 | Quy tắc cộng, quy tắc nhân | quy tắc cộng; quy tắc nhân; bao nhiêu cách chọn; bao nhiêu cách; lập được bao nhiêu số; có bao nhiêu số tự nhiên; chữ số đôi một khác nhau; sơ đồ hình cây | số tự nhiên có; các chữ số; mật khẩu; biển số; bộ quần áo; món
10-8-2 | Hoán vị, chỉnh hợp, tổ hợp | hoán vị; chỉnh hợp; tổ hợp; c_n^k; a_n^k; bao nhiêu cách xếp; bao nhiêu cách sắp xếp; bao nhiêu cách chọn; số cách chọn; số cách xếp; số cách sắp xếp; c_{1; c_{2; a_{1 | cách xếp; xếp chỗ; xếp hàng; bàn dài; chỗ ngồi; đường chéo của đa giác; đội văn nghệ; đại biểu
10-8-3 | Nhị thức Newton | nhị thức; newton; niu-tơn; khai triển; hệ số của x; số hạng chứa x; số hạng không chứa x; (a+b)^4; (a+b)^5

10-9 | Xác suất (định nghĩa cổ điển)
10-9-1 | Không gian mẫu, biến cố, xác suất | xác suất; không gian mẫu; biến cố; gieo; rút ngẫu nhiên; chọn ngẫu nhiên | cân đối; đồng chất; hộp; quân bài; lá bài

9-1 | Phương trình và hệ hai phương trình bậc nhất hai ẩn
9-1-1 | Khái niệm phương trình và hệ hai phương trình bậc nhất hai ẩn | phương trình bậc nhất hai ẩn; bậc nhất hai ẩn; cặp số; nghiệm tổng quát; nghiệm của hệ phương trình | hệ phương trình; nghiệm của phương trình; biểu diễn hình học
9-1-2 | Giải hệ hai phương trình bậc nhất hai ẩn | hệ phương trình; giải hệ phương trình; giải các hệ phương trình; phương pháp thế; cộng đại số; nghiệm duy nhất | phương pháp cộng
9-1-3 | Giải bài toán bằng cách lập hệ phương trình | lập hệ phương trình; chữ số hàng chục; chữ số hàng đơn vị; xuôi dòng; ngược dòng; vòi nước; cùng làm; làm riêng; theo kế hoạch | chữ số; giá vé; dung dịch; hai lớp; năm trước; năm nay

9-2 | Phương trình và bất phương trình bậc nhất một ẩn
9-2-4 | Phương trình quy về phương trình bậc nhất một ẩn | phương trình tích; ẩn ở mẫu; điều kiện xác định của phương trình; quy về phương trình bậc nhất; )=0; ) = 0 | giải phương trình; nghiệm của phương trình; tích; mẫu thức
9-2-5 | Bất đẳng thức và tính chất | bất đẳng thức; tính chất bắc cầu; a>b; a > b; a<b; a < b; vế trái; vế phải | chứng minh rằng; so sánh; chứng tỏ; không lớn hơn
9-2-6 | Bất phương trình bậc nhất một ẩn | bất phương trình bậc nhất; bất phương trình bậc nhất một ẩn; giải bất phương trình; giải các bất phương trình | bất phương trình; nghiệm của bất phương trình; tối đa; nhiều nhất bao nhiêu; ít nhất bao nhiêu; không quá

9-3 | Căn bậc hai và căn bậc ba
9-3-7 | Căn bậc hai và căn thức bậc hai | căn bậc hai; căn thức bậc hai; căn thức; điều kiện xác định của biểu thức; có nghĩa; \sqrt{a^2}; \sqrt{x | \sqrt; xác định; số học; căn bậc hai của
9-3-8 | Khai căn bậc hai với phép nhân và phép chia | khai căn; khai phương; căn bậc hai của một tích; căn bậc hai của một thương | \sqrt
9-3-9 | Biến đổi đơn giản và rút gọn biểu thức chứa căn thức bậc hai | trục căn thức; dấu căn; chứa căn; rút gọn biểu thức; \sqrt{x}; \sqrt{a}; \sqrt x | \sqrt; rút gọn
9-3-10 | Căn bậc ba và căn thức bậc ba | căn bậc ba; căn thức bậc ba; \sqrt[3]

9-4 | Hệ thức lượng trong tam giác vuông
9-4-11 | Tỉ số lượng giác của góc nhọn | tỉ số lượng giác; tỷ số lượng giác; góc nhọn; sin b; cos b; tan b; cot b; sin c; cos c; tan c | \sin; \cos; \tan; \cot; sin; cos; tan; cot; góc phụ nhau
9-4-12 | Một số hệ thức giữa cạnh, góc trong tam giác vuông và ứng dụng | hệ thức giữa cạnh và góc; giải tam giác vuông; cạnh huyền; tia nắng; bóng của; góc nâng; góc nghiêng; cái thang; chiều cao của tòa; chiều cao của cây; chiều cao của tháp | vuông tại; phút; làm tròn; giải tam giác; khúc sông; độ cao; máy bay; góc nhìn; ngọn hải đăng; chiều cao

9-5 | Đường tròn
9-5-13 | Mở đầu về đường tròn | đường tròn tâm o; bán kính của đường tròn; nằm trong đường tròn; nằm ngoài đường tròn; cùng thuộc một đường tròn | đường tròn (o; đường tròn; bán kính; đường kính; tâm của đường tròn; tâm đối xứng của đường tròn; điểm cùng thuộc
9-5-14 | Cung và dây của một đường tròn | dây cung; góc ở tâm; cung nhỏ; cung lớn; số đo cung; độ dài dây; dây ab | đường tròn; đường kính; khoảng cách từ tâm; cung ab; dây; đường kính và dây
9-5-15 | Độ dài của cung tròn. Diện tích hình quạt tròn và hình vành khuyên | độ dài cung; độ dài của cung; cung tròn; hình quạt tròn; hình quạt; diện tích hình quạt; vành khuyên | quạt; cung
9-5-16 | Vị trí tương đối của đường thẳng và đường tròn | đường thẳng và đường tròn; tiếp tuyến của đường tròn; tiếp tuyến; hai tiếp tuyến; tiếp điểm; tiếp xúc với đường tròn; cát tuyến | đường tròn; đường tròn (o; khoảng cách từ tâm đến đường thẳng
9-5-17 | Vị trí tương đối của hai đường tròn | hai đường tròn; tiếp xúc ngoài; tiếp xúc trong; đường nối tâm; đựng nhau; hai đường tròn cắt nhau | đường tròn

9-6 | Hàm số y = ax² (a ≠ 0). Phương trình bậc hai một ẩn
9-6-18 | Hàm số y = ax² (a ≠ 0) | y=ax^2; y = ax^2; parabol; y=x^2; y = x^2; y=2x^2; y=-x^2; (p): y; (p):y; =ax^2 | đồ thị; trục tung
9-6-19 | Phương trình bậc hai một ẩn | hai nghiệm phân biệt; nghiệm kép; vô nghiệm; x^2 -; x^2 +; phương trình bậc hai một ẩn; biệt thức; công thức nghiệm; \delta; giải phương trình bậc hai | phương trình bậc hai
9-6-20 | Định lí Viète và ứng dụng | x_1, x_2; x_1^2 + x_2^2; x_1^2+x_2^2; hai nghiệm x_1; \frac{1}{x_1}; định lí viète; định lí vi-ét; định lý viet; hệ thức viète; x_1+x_2; x_1 x_2; tổng và tích hai nghiệm; tổng hai nghiệm; tích hai nghiệm
9-6-21 | Giải bài toán bằng cách lập phương trình | bằng cách lập phương trình; lập phương trình; phương trình bậc hai; mảnh đất hình chữ nhật; mảnh vườn hình chữ nhật; tích của hai số | km/h; vận tốc; quãng đường; chiều dài hơn chiều rộng; diện tích; cạnh huyền; tích của chúng; thời gian dự định

9-7 | Tần số và tần số tương đối
9-7-22 | Bảng tần số và biểu đồ tần số | bảng tần số; biểu đồ tần số; lập bảng tần số; tần số; tần số của giá trị
9-7-23 | Bảng tần số tương đối và biểu đồ tần số tương đối | tần số tương đối; bảng tần số tương đối; biểu đồ tần số tương đối; tần số
9-7-24 | Bảng tần số, tần số tương đối ghép nhóm và biểu đồ | tần số ghép nhóm; tần số tương đối ghép nhóm; ghép nhóm; tần số; nhóm [ | biểu đồ; nhóm

9-8 | Xác suất của biến cố trong một số mô hình xác suất đơn giản
9-8-25 | Phép thử ngẫu nhiên và không gian mẫu | phép thử ngẫu nhiên; không gian mẫu; phép thử; số phần tử của không gian mẫu | ngẫu nhiên; liệt kê; mô tả; các kết quả có thể
9-8-26 | Xác suất của biến cố liên quan tới phép thử | xác suất của biến cố; xác suất; biến cố; đồng khả năng; kết quả thuận lợi; gieo; xúc xắc; lấy ngẫu nhiên; rút ngẫu nhiên; chọn ngẫu nhiên

9-9 | Đường tròn ngoại tiếp và đường tròn nội tiếp
9-9-27 | Góc nội tiếp | góc nội tiếp; góc nội tiếp chắn; chắn cung; nửa đường tròn | đường tròn
9-9-28 | Đường tròn ngoại tiếp và đường tròn nội tiếp của một tam giác | đường tròn ngoại tiếp; đường tròn nội tiếp; ngoại tiếp tam giác; nội tiếp tam giác; nội tiếp đường tròn | đường tròn; ngoại tiếp; nội tiếp; bán kính r
9-9-29 | Tứ giác nội tiếp | tứ giác nội tiếp; là tứ giác nội tiếp; nội tiếp đường tròn; cùng thuộc một đường tròn; cùng nằm trên một đường tròn; thuộc cùng một đường tròn | đường tròn
9-9-30 | Đa giác đều | đa giác đều; phép quay; ngũ giác đều; lục giác đều; bát giác đều | đa giác; tổ ong; mái nhà

9-10 | Một số hình khối trong thực tiễn
9-10-31 | Hình trụ và hình nón | hình trụ; hình nón; khối trụ; khối nón; đường sinh; bán kính đáy; thể tích của khối trụ; thể tích của khối nón; diện tích xung quanh của hình trụ; diện tích xung quanh của hình nón; quanh trục; qua trục | diện tích xung quanh; chiều cao; thể tích; lon sữa; nón; cái cốc; thùng phi; ống; bể nước hình trụ
9-10-32 | Hình cầu | hình cầu; khối cầu; mặt cầu; diện tích mặt cầu; thể tích khối cầu; quả bóng | bán kính; thể tích; quả địa cầu; bề mặt; trái bóng; bán cầu; viên bi sắt

8-1 | Đa thức
8-1-1 | Đơn thức | đơn thức; đơn thức đồng dạng; bậc của đơn thức; hệ số của đơn thức; thu gọn đơn thức; phần biến; x^2y; xy^2
8-1-2 | Đa thức | đa thức; thu gọn đa thức; bậc của đa thức; hạng tử | bậc của; thu gọn; xác định bậc
8-1-3 | Phép cộng và phép trừ đa thức | cộng hai đa thức; trừ hai đa thức; tổng của hai đa thức; hiệu của hai đa thức; đa thức; cho hai đa thức | tìm đa thức; đa thức m; tổng; hiệu
8-1-4 | Phép nhân đa thức | nhân đa thức; nhân đơn thức; tích của đa thức; tích của đơn thức; thực hiện phép nhân; kết quả của phép nhân; đa thức; x^2y | xy
8-1-5 | Phép chia đa thức cho đơn thức | chia đa thức cho đơn thức; chia đa thức; chia đơn thức; thực hiện phép chia; kết quả của phép chia; chia hết cho đơn thức; x^2y | xy; thực hiện phép tính

8-2 | Hằng đẳng thức đáng nhớ và ứng dụng
8-2-6 | Hiệu hai bình phương. Bình phương của một tổng hay một hiệu | hằng đẳng thức; hiệu hai bình phương; bình phương của một tổng; bình phương của một hiệu; bình phương của; (a+b)^2; (a-b)^2; (x+; (x-; khai triển; )^2 | rút gọn biểu thức; tính nhanh; giá trị lớn nhất; biểu thức
8-2-7 | Lập phương của một tổng. Lập phương của một hiệu | lập phương của một tổng; lập phương của một hiệu; lập phương của; (a+b)^3; (a-b)^3; khai triển; )^3
8-2-8 | Tổng và hiệu hai lập phương | tổng hai lập phương; hiệu hai lập phương; a^3+b^3; a^3-b^3; a^3 + b^3; a^3 - b^3; x^3+; x^3-
8-2-9 | Phân tích đa thức thành nhân tử | thành nhân tử; phân tích đa thức; nhân tử chung; nhóm hạng tử; thành tích | nhân tử

8-3 | Tứ giác
8-3-10 | Tứ giác | tứ giác; tứ giác lồi; tứ giác abcd; tổng số đo các góc của một tứ giác; tổng các góc của một tứ giác | góc ngoài; con diều
8-3-11 | Hình thang cân | hình thang cân; hình thang; hình thang vuông; góc kề một đáy
8-3-12 | Hình bình hành | hình bình hành; là hình bình hành | trung điểm
8-3-13 | Hình chữ nhật | hình chữ nhật; là hình chữ nhật; hai đường chéo bằng nhau | trung điểm
8-3-14 | Hình thoi và hình vuông | hình thoi; hình vuông; là hình thoi; là hình vuông; hai đường chéo vuông góc | trung điểm; đường chéo của hình thoi; cạnh hình thoi

8-4 | Định lí Thalès
8-4-15 | Định lí Thalès trong tam giác | thalès; thales; talet; ta-lét; đoạn thẳng tỉ lệ; song song với cạnh; // bc; //bc; \parallel bc; song song với bc | song song; \frac{a; tỉ số; định lí thalès; bóng
8-4-16 | Đường trung bình của tam giác | đường trung bình; đường trung bình của tam giác; lần lượt là trung điểm | trung điểm; độ dài; hồ nước
8-4-17 | Tính chất đường phân giác của tam giác | đường phân giác; tính chất đường phân giác; đường phân giác của góc; phân giác của góc; phân giác của tam giác; là phân giác | phân giác

8-5 | Dữ liệu và biểu đồ
8-5-18 | Thu thập và phân loại dữ liệu | thu thập dữ liệu; phân loại dữ liệu; dữ liệu định lượng; dữ liệu định tính; số liệu rời rạc; số liệu liên tục; dữ liệu thu được; dữ liệu | số liệu; phiếu khảo sát; tính đại diện
8-5-19 | Biểu diễn dữ liệu bằng bảng, biểu đồ | biểu diễn dữ liệu; biểu đồ thích hợp; biểu đồ cột kép; biểu đồ cột; biểu đồ hình quạt tròn; biểu đồ đoạn thẳng; biểu đồ tranh; loại biểu đồ | biểu đồ
8-5-20 | Phân tích số liệu thống kê dựa vào biểu đồ | biểu đồ; dựa vào biểu đồ; quan sát biểu đồ; phân tích số liệu; số liệu thống kê; biểu đồ dưới đây | số liệu

8-6 | Phân thức đại số
8-6-21 | Phân thức đại số | phân thức đại số; phân thức; điều kiện xác định của phân thức; giá trị của phân thức; mẫu thức; tử thức | điều kiện xác định
8-6-22 | Tính chất cơ bản của phân thức đại số | rút gọn phân thức; quy đồng mẫu thức; mẫu thức chung; tính chất cơ bản của phân thức; phân thức | rút gọn; quy đồng
8-6-23 | Phép cộng và phép trừ phân thức đại số | cộng hai phân thức; trừ hai phân thức; tổng hai phân thức; tổng của hai phân thức; hiệu của hai phân thức; phân thức đối; phân thức; rút gọn biểu thức; rút gọn a; \frac{x} | điều kiện xác định
8-6-24 | Phép nhân và phép chia phân thức đại số | nhân hai phân thức; chia hai phân thức; nhân phân thức; chia phân thức; phân thức nghịch đảo; phân thức

8-7 | Phương trình bậc nhất và hàm số bậc nhất
8-7-25 | Phương trình bậc nhất một ẩn | phương trình bậc nhất một ẩn; phương trình bậc nhất; giải phương trình; giải các phương trình; ax+b=0; ax + b = 0 | nghiệm của phương trình; tập nghiệm; tìm x; phương trình
8-7-26 | Giải bài toán bằng cách lập phương trình | bằng cách lập phương trình; lập phương trình; vận tốc; quãng đường; tuổi con; tuổi mẹ; lúc đi; lúc về | km/h; tuổi; giá; sản phẩm; dự định; theo kế hoạch
8-7-27 | Khái niệm hàm số và đồ thị của hàm số | hàm số của; đồ thị của hàm số; mặt phẳng tọa độ; hoành độ; tung độ; f(; giá trị của hàm số; đại lượng phụ thuộc | hàm số; đồ thị; tọa độ; bảng giá trị; điểm thuộc đồ thị; tọa độ của điểm
8-7-28 | Hàm số bậc nhất và đồ thị của hàm số bậc nhất | hàm số bậc nhất; y = ax + b; y=ax+b; y = ax; vẽ đồ thị | đồ thị hàm số; hàm số; cước; giá mở cửa; tiền taxi
8-7-29 | Hệ số góc của đường thẳng | hệ số góc; hai đường thẳng song song; đường thẳng y; y = ax + b; y=ax+b; đường thẳng (d) | đường thẳng

8-8 | Mở đầu về tính xác suất của biến cố
8-8-30 | Kết quả có thể và kết quả thuận lợi | kết quả thuận lợi; kết quả có thể; thuận lợi cho biến cố; đồng khả năng | biến cố
8-8-31 | Cách tính xác suất của biến cố bằng tỉ số | xác suất của biến cố; xác suất; biến cố; lấy ngẫu nhiên; rút ngẫu nhiên; chọn ngẫu nhiên; gieo; tấm thẻ | viên bi
8-8-32 | Mối liên hệ giữa xác suất thực nghiệm với xác suất và ứng dụng | xác suất thực nghiệm; xác suất thực nghiệm của biến cố; xác suất; số lần | kiểm tra; thống kê; ước lượng

8-9 | Tam giác đồng dạng
8-9-33 | Hai tam giác đồng dạng | đồng dạng; tam giác đồng dạng; tỉ số đồng dạng; đồng dạng với; \backsim; \sim
8-9-34 | Ba trường hợp đồng dạng của hai tam giác | trường hợp đồng dạng; đồng dạng theo trường hợp; đồng dạng với tam giác; đồng dạng; g.g; c.g.c; (g.g); \backsim | độ dài các cạnh; tỉ lệ với; hai tam giác có
8-9-35 | Định lí Pythagore và ứng dụng | pythagore; pytago; py-ta-go; pitago; định lí pythagore; hai cạnh góc vuông; độ dài cạnh huyền; cạnh huyền; tam giác abc vuông; màn hình | vuông tại; vuông; thang; gãy; chiều dài; cánh buồm; con diều
8-9-36 | Các trường hợp đồng dạng của hai tam giác vuông | tam giác vuông đồng dạng; đồng dạng; đường cao ah; ah^2 | vuông tại; đường cao; bóng của; cọc; cột điện; cùng lúc đó
8-9-37 | Hình đồng dạng | hình đồng dạng; đồng dạng phối cảnh; tâm phối cảnh; hình phóng to; hình thu nhỏ; phóng to | bản đồ; phóng; bức ảnh

8-10 | Một số hình khối trong thực tiễn
8-10-38 | Hình chóp tam giác đều | hình chóp tam giác đều; hình chóp; chóp tam giác; tam giác đều; trung đoạn; hình chóp đều | diện tích xung quanh; thể tích
8-10-39 | Hình chóp tứ giác đều | hình chóp tứ giác đều; hình chóp; chóp tứ giác; trung đoạn; kim tự tháp; hình chóp đều; chiếc lều | diện tích xung quanh; thể tích

7-1 | Số hữu tỉ
7-1-1 | Tập hợp các số hữu tỉ | số hữu tỉ; số hữu tỷ; tập hợp các số hữu tỉ; \mathbb{q}; số hữu tỉ âm; số hữu tỉ dương; số đối của | trục số; số đối; khẳng định nào; so sánh
7-1-2 | Cộng, trừ, nhân, chia số hữu tỉ | thực hiện phép tính; tính hợp lí; tính một cách hợp lí; kết quả của phép tính; kết quả phép tính; số hữu tỉ | \frac; giá trị của biểu thức
7-1-3 | Lũy thừa với số mũ tự nhiên của một số hữu tỉ | lũy thừa; luỹ thừa; lũy thừa của một số hữu tỉ; lũy thừa của lũy thừa; dạng lũy thừa; )^2; )^3; )^4 | số mũ; cơ số
7-1-4 | Thứ tự thực hiện các phép tính. Quy tắc chuyển vế | chuyển vế; quy tắc chuyển vế; thứ tự thực hiện các phép tính; thứ tự thực hiện phép tính; tìm x; tìm số hữu tỉ x | \frac; dấu ngoặc; tính giá trị

7-2 | Số thực
7-2-5 | Làm quen với số thập phân vô hạn tuần hoàn | thập phân vô hạn; thập phân vô hạn tuần hoàn; thập phân hữu hạn; số thập phân; làm tròn; độ chính xác | chu kì
7-2-6 | Số vô tỉ. Căn bậc hai số học | số vô tỉ; căn bậc hai; căn bậc hai số học; \sqrt | diện tích hình vuông; cạnh hình vuông
7-2-7 | Tập hợp các số thực | số thực; tập hợp số thực; giá trị tuyệt đối; |x; |-; \mathbb{r} | trục số; \sqrt; trục số thực; so sánh; \pi

7-3 | Góc và đường thẳng song song
7-3-8 | Góc ở vị trí đặc biệt. Tia phân giác của một góc | hai góc kề bù; hai góc đối đỉnh; tia phân giác của góc; tia phân giác | góc
7-3-9 | Hai đường thẳng song song và dấu hiệu nhận biết | so le trong; đồng vị; dấu hiệu nhận biết hai đường thẳng song song | song song
7-3-10 | Tiên đề Euclid. Tính chất của hai đường thẳng song song | tiên đề euclid; tính chất của hai đường thẳng song song; trong cùng phía | song song; so le trong; đồng vị
7-3-11 | Định lí và chứng minh định lí | giả thiết và kết luận; chứng minh định lí; định lí và chứng minh | gt; kl

7-4 | Tam giác bằng nhau
7-4-12 | Tổng các góc trong một tam giác | tổng ba góc; tổng các góc trong một tam giác; tổng số đo ba góc; góc ngoài; tam giác nhọn; tam giác tù; số đo góc a; số đo góc b; số đo góc c; số đo của góc c | \widehat; số đo góc; tam giác; góc nhọn; phụ nhau; số đo; bằng bao nhiêu
7-4-13 | Hai tam giác bằng nhau. Trường hợp bằng nhau thứ nhất của tam giác | hai tam giác bằng nhau; tam giác bằng nhau; trường hợp bằng nhau; cạnh – cạnh – cạnh; cạnh - cạnh - cạnh; c.c.c; abc=\delta; abc = \delta; abc=\triangle; abc = \triangle; bằng nhau theo trường hợp | tam giác
7-4-14 | Trường hợp bằng nhau thứ hai và thứ ba của tam giác | cạnh – góc – cạnh; cạnh - góc - cạnh; góc – cạnh – góc; góc - cạnh - góc; c.g.c; g.c.g; trường hợp bằng nhau; chứng minh tam giác | tam giác
7-4-15 | Các trường hợp bằng nhau của tam giác vuông | tam giác vuông bằng nhau; cạnh huyền; cạnh góc vuông; cạnh huyền – góc nhọn; hai tam giác vuông; tam giác abc vuông; vuông góc với bc | vuông tại; chứng minh
7-4-16 | Tam giác cân. Đường trung trực của đoạn thẳng | tam giác cân; cân tại; đường trung trực; trung trực của đoạn thẳng; tam giác abc cân; góc ở đáy; góc ở đỉnh; tam giác đều | đều; cân; ab=ac

7-5 | Thu thập và biểu diễn dữ liệu
7-5-17 | Thu thập và phân loại dữ liệu | thu thập dữ liệu; phân loại dữ liệu; dữ liệu; tính đại diện; phỏng vấn; khảo sát; dãy dữ liệu; dãy số liệu | số liệu
7-5-18 | Biểu đồ hình quạt tròn | biểu đồ hình quạt tròn; biểu đồ hình quạt; hình quạt tròn; biểu đồ | tỉ lệ phần trăm
7-5-19 | Biểu đồ đoạn thẳng | biểu đồ đoạn thẳng; biểu đồ; trục nằm ngang; trục thẳng đứng

7-6 | Tỉ lệ thức và đại lượng tỉ lệ
7-6-20 | Tỉ lệ thức | tỉ lệ thức; tỷ lệ thức; lập được tỉ lệ thức; lập thành tỉ lệ thức
7-6-21 | Tính chất của dãy tỉ số bằng nhau | dãy tỉ số bằng nhau; tỉ số bằng nhau; tỉ lệ với các số; tỉ lệ với; \frac{x}{ | x+y; x + y; x-y; x - y; chia; tỉ lệ; x+y=; góp được; trồng cây
7-6-22 | Đại lượng tỉ lệ thuận | tỉ lệ thuận; tỷ lệ thuận; đại lượng tỉ lệ thuận; hệ số tỉ lệ; tỉ lệ thuận với | quãng đường; giá tiền; kg; mua
7-6-23 | Đại lượng tỉ lệ nghịch | tỉ lệ nghịch; tỷ lệ nghịch; đại lượng tỉ lệ nghịch; hệ số tỉ lệ; tỉ lệ nghịch với; hoàn thành công việc; năng suất | công nhân; tốc độ; thời gian; hết mấy; xong; bánh răng; máy cày

7-7 | Biểu thức đại số và đa thức một biến
7-7-24 | Biểu thức đại số | biểu thức đại số; biểu thức biểu thị; biểu thức số; giá trị của biểu thức; giá trị biểu thức | biểu thức; chu vi
7-7-25 | Đa thức một biến | đa thức một biến; nghiệm của đa thức; hệ số cao nhất; hệ số tự do; bậc của đa thức; đơn thức một biến; đa thức; lũy thừa giảm của biến; p(x) | biến x; là nghiệm của; nghiệm; kiểm tra xem; hệ số
7-7-26 | Phép cộng và phép trừ đa thức một biến | p(x)+q(x); p(x) + q(x); p(x)-q(x); p(x) - q(x); a(x)+b(x); a(x) + b(x); f(x)+g(x); tổng của hai đa thức; hiệu của hai đa thức; cho hai đa thức; đa thức
7-7-27 | Phép nhân đa thức một biến | nhân đa thức; nhân đơn thức; kết quả của phép nhân; tích của hai đa thức; đa thức
7-7-28 | Phép chia đa thức một biến | chia đa thức; phép chia đa thức; kết quả của phép chia; đa thức thương; dư trong phép chia; đa thức | chia hết

7-8 | Làm quen với biến cố và xác suất của biến cố
7-8-29 | Làm quen với biến cố | biến cố chắc chắn; biến cố không thể; biến cố ngẫu nhiên; là biến cố; biến cố
7-8-30 | Làm quen với xác suất của biến cố | xác suất của biến cố; xác suất; xúc xắc; gieo; rút ngẫu nhiên; chọn ngẫu nhiên; lấy ngẫu nhiên; biến cố | đồng xu; khả năng

7-9 | Quan hệ giữa các yếu tố trong một tam giác
7-9-31 | Quan hệ giữa góc và cạnh đối diện trong một tam giác | cạnh đối diện; góc đối diện; đối diện với cạnh; đối diện với góc; cạnh lớn nhất; góc lớn nhất; so sánh các góc; so sánh các cạnh; ab < ac; ab<ac | tam giác; góc nhỏ nhất; cạnh nhỏ nhất; so sánh
7-9-32 | Quan hệ giữa đường vuông góc và đường xiên | đường xiên; đường vuông góc; đường vuông góc và đường xiên; khoảng cách từ điểm | hình chiếu; bơi; ngắn nhất; đường đi
7-9-33 | Quan hệ giữa ba cạnh của một tam giác | bất đẳng thức tam giác; ba cạnh của một tam giác; ba cạnh của tam giác; độ dài ba cạnh; bộ ba độ dài; bộ ba đoạn thẳng; bộ ba số; 3 cạnh của một tam giác | tam giác cân; cạnh còn lại; số nguyên
7-9-34 | Sự đồng quy của ba đường trung tuyến, ba đường phân giác trong một tam giác | trọng tâm; đường trung tuyến; trung tuyến; ba đường trung tuyến; ba đường phân giác; trọng tâm của tam giác; giao điểm của ba đường
7-9-35 | Sự đồng quy của ba đường trung trực, ba đường cao trong một tam giác | trực tâm; ba đường cao; ba đường trung trực; trực tâm của tam giác; cách đều ba đỉnh; giao điểm của ba đường; đường cao

7-10 | Một số hình khối trong thực tiễn
7-10-36 | Hình hộp chữ nhật và hình lập phương | hình hộp chữ nhật; hình lập phương; dạng hình hộp chữ nhật; bể cá; bể nước; thể tích của hình hộp | diện tích xung quanh; thể tích; số mặt; thùng; hộp; bể; phòng học; sơn
7-10-37 | Hình lăng trụ đứng tam giác và hình lăng trụ đứng tứ giác | hình lăng trụ đứng; lăng trụ đứng; lăng trụ đứng tam giác; lăng trụ đứng tứ giác; lăng trụ | diện tích xung quanh; thể tích; mặt bên; mặt đáy; lều trại; lịch để bàn; khối gỗ

6-1 | Tập hợp các số tự nhiên
6-1-1 | Tập hợp | tập hợp; phần tử; liệt kê các phần tử; tính chất đặc trưng; cho tập hợp; \notin; \in a; \in m; tập hợp các chữ cái | thuộc; không thuộc; tháng; chữ cái
6-1-2 | Cách ghi số tự nhiên | số la mã; la mã; hệ thập phân; chữ số hàng; giá trị của chữ số; \overline{a; số tự nhiên nhỏ nhất có; số tự nhiên lớn nhất có | chữ số; đọc số; viết số
6-1-3 | Thứ tự trong tập hợp các số tự nhiên | số liền sau; số liền trước; liền sau; liền trước; số tự nhiên liên tiếp; tia số; \mathbb{n} | số tự nhiên; bé đến lớn; lớn đến bé; tăng dần; giảm dần
6-1-4 | Phép cộng và phép trừ số tự nhiên | phép cộng; phép trừ; giao hoán; kết hợp; tính nhanh; số hạng; số bị trừ | tổng; số tự nhiên; tổng số; tính nhẩm; còn lại; cân nặng
6-1-5 | Phép nhân và phép chia số tự nhiên | phép nhân; phép chia; số dư; chia có dư; số bị chia; số chia; tính nhanh; phân phối | tích; thương; số tự nhiên; tính nhẩm; thương và số dư; xe; mỗi
6-1-6 | Lũy thừa với số mũ tự nhiên | lũy thừa; luỹ thừa; số mũ; cơ số; viết gọn; dưới dạng một lũy thừa; dạng lũy thừa; bằng cách dùng lũy thừa
6-1-7 | Thứ tự thực hiện các phép tính | thứ tự thực hiện các phép tính; thứ tự thực hiện phép tính; thực hiện phép tính; kết quả của phép tính; kết quả phép tính; tìm số tự nhiên x | giá trị của biểu thức; tìm x

6-2 | Tính chia hết trong tập hợp các số tự nhiên
6-2-8 | Quan hệ chia hết và tính chất | chia hết; chia hết cho; không chia hết; là ước của; là bội của; ước của; bội của; \vdots
6-2-9 | Dấu hiệu chia hết | dấu hiệu chia hết; chia hết; chia hết cho 2; chia hết cho 3; chia hết cho 5; chia hết cho 9; chia hết cho cả | chữ số tận cùng
6-2-10 | Số nguyên tố | số nguyên tố; hợp số; thừa số nguyên tố; ra thừa số nguyên tố | ước nguyên tố; phân tích
6-2-11 | Ước chung. Ước chung lớn nhất | ước chung; ước chung lớn nhất; ưcln; ưc(; chia đều; nhiều nhất bao nhiêu; tối giản | nhiều nhất; phần thưởng; hình vuông lớn nhất
6-2-12 | Bội chung. Bội chung nhỏ nhất | bội chung; bội chung nhỏ nhất; bcnn; bc(; xếp hàng; xếp thành hàng; xếp thành từng; vừa đủ | cùng một lúc; trực nhật; gặp lại; ít nhất bao nhiêu

6-3 | Số nguyên
6-3-13 | Tập hợp các số nguyên | số nguyên âm; số nguyên; tập hợp các số nguyên; số nguyên dương; \mathbb{z}; số đối; trục số; mực nước biển; thứ tự tăng dần; thứ tự giảm dần | điểm biểu diễn; độ sâu; âm
6-3-14 | Phép cộng và phép trừ số nguyên | cộng hai số nguyên; trừ hai số nguyên; tổng hai số nguyên; tổng các số nguyên; nhiệt độ; số nguyên; kết quả của phép tính; (- | độ c; °c; lãi; lỗ; độ cao; thang máy
6-3-15 | Quy tắc dấu ngoặc | quy tắc dấu ngoặc; bỏ dấu ngoặc; bỏ ngoặc; dấu ngoặc
6-3-16 | Phép nhân số nguyên | nhân hai số nguyên; tích của hai số nguyên; tích hai số nguyên; số nguyên; .(-; \cdot (- | tích; âm; tiền phạt; điểm trừ
6-3-17 | Phép chia hết. Ước và bội của một số nguyên | ước của -; bội của -; ước và bội; ước nguyên; số nguyên; chia hết; các ước của; các bội của

6-4 | Một số hình phẳng trong thực tiễn
6-4-18 | Hình tam giác đều. Hình vuông. Hình lục giác đều | tam giác đều; lục giác đều; hình vuông | vẽ hình
6-4-19 | Hình chữ nhật. Hình thoi. Hình bình hành. Hình thang cân | hình thoi; hình bình hành; hình thang cân; hình chữ nhật | hình nào; bốn cạnh bằng nhau; hai đường chéo
6-4-20 | Chu vi và diện tích của một số tứ giác đã học | chu vi; diện tích hình; diện tích mảnh vườn; diện tích căn phòng; lát gạch | m^2; cm^2; lát; viên gạch; hàng rào; mảnh; sân; cỏ; sơn

6-5 | Tính đối xứng của hình phẳng trong tự nhiên
6-5-21 | Hình có trục đối xứng | trục đối xứng; có trục đối xứng; hình có trục đối xứng; đối xứng
6-5-22 | Hình có tâm đối xứng | tâm đối xứng; có tâm đối xứng; hình có tâm đối xứng; đối xứng

6-6 | Phân số
6-6-23 | Mở rộng phân số. Phân số bằng nhau | phân số; phân số bằng nhau; phân số bằng; rút gọn phân số; phân số tối giản; tử số; mẫu số; tính chất cơ bản của phân số | \frac; tối giản; rút gọn; bằng nhau
6-6-24 | So sánh phân số. Hỗn số dương | so sánh phân số; so sánh hai phân số; hỗn số; quy đồng mẫu; phân số nào lớn; phân số | \frac
6-6-25 | Phép cộng và phép trừ phân số | cộng hai phân số; cộng phân số; trừ phân số; tổng của hai phân số; số đối của phân số; phân số | \frac
6-6-26 | Phép nhân và phép chia phân số | nhân hai phân số; nhân phân số; chia phân số; số nghịch đảo; nghịch đảo; phân số | \frac
6-6-27 | Hai bài toán về phân số | giá trị phân số; tìm một số biết; số học sinh giỏi; số học sinh khá; số trang; số học sinh của lớp; số học sinh cả lớp | \frac; còn lại; số tiền; quãng đường; của nó

6-7 | Số thập phân
6-7-28 | Số thập phân | số thập phân; phân số thập phân; số thập phân âm; dưới dạng số thập phân; phần thập phân | số đối; sắp xếp các số
6-7-29 | Tính toán với số thập phân | số thập phân; tổng hai số thập phân; cộng hai số thập phân; nhân hai số thập phân | giá tiền; cân nặng; giá; kg; lít
6-7-30 | Làm tròn và ước lượng | làm tròn số; ước lượng; số thập phân | làm tròn; hàng phần mười; hàng phần trăm
6-7-31 | Một số bài toán về tỉ số và tỉ số phần trăm | tỉ số phần trăm; tỉ số của; phần trăm; tỉ số; giảm giá; lãi suất; \% | lãi; nồng độ; giảm; thuế

6-8 | Những hình hình học cơ bản
6-8-32 | Điểm và đường thẳng | thẳng hàng; ba điểm thẳng hàng; điểm thuộc đường thẳng; đi qua hai điểm; vẽ được bao nhiêu đường thẳng; đường thẳng đi qua hai điểm; hai đường thẳng cắt nhau; thuộc đường thẳng d | đường thẳng; giao điểm; song song
6-8-33 | Điểm nằm giữa hai điểm. Tia | nằm giữa; nằm giữa hai điểm; hai tia đối nhau; tia đối; đối nhau; hai tia; trùng nhau; nằm cùng phía; tia ox | tia; cùng phía; khác phía
6-8-34 | Đoạn thẳng. Độ dài đoạn thẳng | đoạn thẳng; độ dài đoạn thẳng; bao nhiêu đoạn thẳng; đoạn thẳng ab | cm; đoạn; dài; đo
6-8-35 | Trung điểm của đoạn thẳng | trung điểm của đoạn thẳng; trung điểm m của; là trung điểm của đoạn | trung điểm; độ dài
6-8-36 | Góc | góc bẹt; góc xoy; đỉnh của góc; cạnh của góc; hai cạnh của góc; điểm nằm trong góc; góc vuông; bao nhiêu góc | góc
6-8-37 | Số đo góc | số đo góc; góc nhọn; góc tù; góc vuông; thước đo góc; số đo của góc; góc bẹt | góc; ^\circ

6-9 | Dữ liệu và xác suất thực nghiệm
6-9-38 | Dữ liệu và thu thập dữ liệu | thu thập dữ liệu; dữ liệu; dãy dữ liệu; không hợp lí; số liệu; phiếu hỏi; điều tra; bảng điều tra | thống kê; thu thập
6-9-39 | Bảng thống kê và biểu đồ tranh | biểu đồ tranh; bảng thống kê; bảng số liệu; biểu đồ; mỗi biểu tượng
6-9-40 | Biểu đồ cột | biểu đồ cột; biểu đồ
6-9-41 | Biểu đồ cột kép | biểu đồ cột kép; cột kép; biểu đồ
6-9-42 | Kết quả có thể và sự kiện trong trò chơi, thí nghiệm | kết quả có thể; có thể xảy ra; sự kiện; trò chơi; tung đồng xu; tung một đồng xu; gieo | ngẫu nhiên; liệt kê; quay; bốc; kết quả
6-9-43 | Xác suất thực nghiệm | xác suất thực nghiệm; tung đồng xu; số lần; lần xuất hiện | xác suất; gieo; mặt sấp; mặt ngửa
`
