/** Laid out as `readChapters` reads it. Questions use the names of today and those from before 2018. */
export const BIOLOGY = `
S12-1 | Di truyền phân tử
S12-1-1 | Gene, tái bản DNA, phiên mã, dịch mã | dna; adn; phiên mã; dịch mã; mrna; marn; trna; tarn; nuclêôtit; nucleotide; mã di truyền; bộ ba; codon; côđon; nhân đôi; tái bản; nguyên tắc bổ sung; ribosome; ribôxôm; polymerase; pôlimeraza; okazaki; intron
S12-1-2 | Điều hòa biểu hiện gene, đột biến gene | đột biến gene; đột biến gen; đột biến điểm; thay thế một cặp; cặp nuclêôtit; cặp nucleotide; operon; ôpêron; điều hòa hoạt động; điều hòa biểu hiện; vùng vận hành; vùng khởi động; gene điều hòa; gen điều hòa; protein ức chế; lactose; lactôzơ | thể đột biến
S12-1-3 | Công nghệ gene | công nghệ gene; công nghệ gen; kĩ thuật chuyển gen; dna tái tổ hợp; adn tái tổ hợp; chuyển gene; chuyển gen; plasmid; plasmit; biến đổi gene; biến đổi gen; thể truyền; enzyme cắt; enzyme giới hạn

S12-2 | Di truyền nhiễm sắc thể
S12-2-1 | Nhiễm sắc thể, đột biến nhiễm sắc thể | nhiễm sắc thể; nst; đột biến nhiễm sắc thể; lặp đoạn; mất đoạn; đảo đoạn; chuyển đoạn; đa bội; tam bội; tứ bội; lưỡng bội; lệch bội; thể ba; thể một; cônsixin; colchicine; tâm động; nucleosome; 2n =
S12-2-2 | Các quy luật Mendel | menden; mendel; phân li độc lập; quy luật phân li; lai một cặp tính trạng; lai hai cặp tính trạng; kiểu gene; kiểu hình; lai phân tích
S12-2-3 | Liên kết gene, hoán vị gene, di truyền giới tính | hoán vị gene; hoán vị gen; liên kết gene; liên kết gen; gen liên kết; liên kết giới tính; phép lai; đời con; trội hoàn toàn; kiểu gen; dị hợp; alen; allele; tự thụ phấn; giao phấn; ruồi giấm; nhiễm sắc thể giới tính | giao tử; tính trạng; thuần chủng

S12-3 | Mở rộng học thuyết di truyền nhiễm sắc thể
S12-3-1 | Di truyền ngoài nhân, tương tác gene và môi trường | ngoài nhân; gene ngoài nhân; gen ngoài nhân; tế bào chất; ti thể; lục lạp; theo dòng mẹ; mức phản ứng; thường biến; tương tác gene; tương tác gen; tương tác bổ sung; cộng gộp; đa hiệu; điều kiện môi trường khác nhau; ảnh hưởng của môi trường | kiểu hình

S12-4 | Di truyền quần thể và di truyền học người
S12-4-1 | Di truyền quần thể | cân bằng di truyền; tần số allele; tần số alen; tần số kiểu gene; tần số kiểu gen; thành phần kiểu gene; thành phần kiểu gen; hardy – weinberg; vốn gene; vốn gen; di truyền quần thể; cấu trúc di truyền; ngẫu phối; quần thể ngẫu phối; quần thể tự thụ phấn; thế hệ xuất phát; thế hệ p; giao phối gần
S12-4-2 | Di truyền học người, ứng dụng | phả hệ; sơ đồ phả hệ; di truyền học người; di truyền y học; bệnh di truyền; bệnh ở người; sinh con; bạch tạng; mù màu; máu khó đông; liệu pháp gene; hội chứng; tư vấn di truyền

S12-5 | Bằng chứng và cơ chế tiến hóa
S12-5-1 | Bằng chứng tiến hóa | bằng chứng tiến hóa; cơ quan tương đồng; cơ quan tương tự; cơ quan thoái hóa; hóa thạch; bằng chứng; tương đồng; họ hàng; giải phẫu so sánh; phôi sinh học
S12-5-2 | Thuyết tiến hóa tổng hợp, chọn lọc tự nhiên, loài | tiến hóa; thuyết tiến hóa hiện đại; thuyết tiến hóa tổng hợp; tiến hóa nhỏ; tiến hóa lớn; chọn lọc tự nhiên; cltn; nhân tố tiến hóa; hình thành loài; cách li; darwin; đacuyn; thích nghi; các yếu tố ngẫu nhiên; giao phối không ngẫu nhiên; phiêu bạt di truyền; dòng gene; di - nhập gen

S12-6 | Sự phát sinh và phát triển sự sống
S12-6-1 | Nguồn gốc sự sống, các đại địa chất, phát sinh loài người | đại địa chất; đại nguyên sinh; đại cổ sinh; đại trung sinh; đại tân sinh; kỉ cacbon; kỉ jura; nguồn gốc sự sống; sự sống trên trái đất; tiến hóa hóa học; tiền sinh học; côaxecva; phát sinh loài người; loài người; homo | sự sống; phát sinh

S12-7 | Sinh thái học cá thể và quần thể
S12-7-1 | Môi trường, nhân tố sinh thái | nhân tố sinh thái; giới hạn sinh thái; ổ sinh thái; khoảng thuận lợi; khoảng chống chịu; môi trường sống; nhân tố vô sinh; nhân tố hữu sinh; nhịp sinh học; ưa sáng; ưa bóng; biến nhiệt; hằng nhiệt
S12-7-2 | Quần thể sinh vật | quần thể sinh vật; quần thể; kích thước quần thể; kích thước của quần thể; mật độ cá thể; mật độ quần thể; tăng trưởng của quần thể; nhóm tuổi; cấu trúc tuổi; tỉ lệ giới tính; phân bố cá thể; biến động số lượng; quan hệ cùng loài; hỗ trợ cùng loài; cạnh tranh cùng loài; mức sinh sản; mức tử vong; nhập cư

S12-8 | Quần xã sinh vật
S12-8-1 | Quần xã, quan hệ giữa các loài, diễn thế | quần xã; quần xã sinh vật; diễn thế; diễn thế sinh thái; cộng sinh; hội sinh; kí sinh; hợp tác; cạnh tranh; ức chế cảm nhiễm; sinh vật này ăn sinh vật khác; loài ưu thế; loài đặc trưng; loài chủ chốt; khống chế sinh học; phân tầng; vật ăn thịt; con mồi

S12-9 | Hệ sinh thái, sinh quyển, phát triển bền vững
S12-9-1 | Hệ sinh thái, chuỗi và lưới thức ăn | hệ sinh thái; chuỗi thức ăn; lưới thức ăn; bậc dinh dưỡng; sinh vật tiêu thụ; sinh vật sản xuất; sinh vật phân giải; sinh vật tự dưỡng; tháp sinh thái; hiệu suất sinh thái; sinh khối; dòng năng lượng
S12-9-2 | Chu trình sinh địa hóa, sinh quyển, phát triển bền vững | sinh địa hóa; chu trình carbon; chu trình cacbon; chu trình nitrogen; chu trình nitơ; sinh quyển; phát triển bền vững; khu sinh học; hiệu ứng nhà kính; tài nguyên thiên nhiên; bảo tồn

S11-1 | Trao đổi chất và chuyển hóa năng lượng ở sinh vật
S11-1-1 | Ở thực vật: trao đổi nước, khoáng, quang hợp, hô hấp | quang hợp; hô hấp ở thực vật; quá trình hô hấp; thoát hơi nước; khí khổng; mạch gỗ; mạch rây; pha sáng; pha tối; thực vật c3; thực vật c4; thực vật cam; lông hút; áp suất rễ; dinh dưỡng khoáng; nguyên tố dinh dưỡng; nguyên tố khoáng; hấp thụ nước; năng suất cây trồng; cố định nitơ; diệp lục; chiết rút diệp lục | rễ cây; ion khoáng; lá cây; đạm; tưới; thoát hơi
S11-1-2 | Ở động vật: tiêu hóa, hô hấp, tuần hoàn, bài tiết | tiêu hóa; hệ tiêu hóa; ống tiêu hóa; dạ dày; ruột non; trao đổi khí; hô hấp; ống khí; phế nang; tuần hoàn; hệ tuần hoàn; tâm thất; tâm nhĩ; động mạch; mao mạch; huyết áp; nhịp tim; cân bằng nội môi; insulin; glucagon; glucagôn; bài tiết; miễn dịch; tim người; ngăn tim | máu; phổi; thận

S11-2 | Cảm ứng ở sinh vật
S11-2-1 | Cảm ứng ở thực vật | cảm ứng ở thực vật; hướng sáng; hướng động; ứng động; hướng trọng lực; hướng nước; hướng tiếp xúc; hướng về phía; ngọn cây; cây trinh nữ; vận động cảm ứng
S11-2-2 | Cảm ứng ở động vật, hệ thần kinh | hệ thần kinh; thần kinh dạng; phản xạ; phản xạ có điều kiện; cung phản xạ; synapse; xináp; tập tính; in vết; quen nhờn; neuron; nơron; điện thế hoạt động; điện thế nghỉ; cảm ứng ở động vật

S11-3 | Sinh trưởng và phát triển ở sinh vật
S11-3-1 | Ở thực vật | hormone thực vật; hoocmôn thực vật; auxin; gibberellin; cytokinin; ethylene; abscisic; sinh trưởng thứ cấp; sinh trưởng sơ cấp; mô phân sinh; quang chu kì
S11-3-2 | Ở động vật | biến thái; nòng nọc; sâu bướm; nhộng; không qua biến thái; hormone sinh trưởng; hoocmôn sinh trưởng; thyroxine; tirôxin; ecdysone; ecđixơn; lột xác; sinh trưởng và phát triển; phát triển của động vật; dậy thì; testosterone; estrogen; ơstrôgen; tuyến yên

S11-4 | Sinh sản ở sinh vật
S11-4-1 | Sinh sản ở thực vật | sinh sản ở thực vật; thụ phấn; tự thụ phấn; sinh sản sinh dưỡng; thụ tinh kép; giâm cành; chiết cành; ghép cành; túi phôi; hạt phấn; bào tử; nuôi cấy mô; nhân giống vô tính; sinh sản vô tính | ở thực vật; quả; hoa; khoai lang
S11-4-2 | Sinh sản ở động vật | trứng không thụ tinh; sinh sản ở động vật; trinh sản; nảy chồi; phân mảnh; đẻ con; đẻ trứng; thụ tinh ngoài; thụ tinh trong; tránh thai; thụ tinh trong ống nghiệm; sinh tinh | hình thức sinh sản

S11-5 | Cơ thể là một thể thống nhất
S11-5-1 | Mối quan hệ giữa các quá trình sinh lí | cơ thể là một thể thống nhất; thể thống nhất; quá trình sinh lí; hệ thống mở; tự điều chỉnh; mối quan hệ giữa các quá trình

S10-1 | Giới thiệu chung về thế giới sống
S10-1-1 | Các cấp độ tổ chức của thế giới sống | cấp độ tổ chức; cấp tổ chức; thế giới sống; tổ chức sống; thuộc tính nổi trội; nguyên tắc thứ bậc; sinh học là; phương pháp nghiên cứu sinh học; ngành sinh học

S10-2 | Thành phần hóa học của tế bào
S10-2-1 | Nguyên tố, nước | nguyên tố đại lượng; nguyên tố vi lượng; nguyên tố đa lượng; nguyên tố hóa học; phân tử nước; tính phân cực; vai trò của nước
S10-2-2 | Các phân tử sinh học | phân tử sinh học; loại đường; deoxyribose; carbohydrate; lipid; protein; prôtêin; nucleic acid; đơn phân; phospholipid; steroid; đường đơn; đường đôi; amino acid; axit amin; bậc cấu trúc; cấu trúc bậc

S10-3 | Cấu trúc tế bào
S10-3-1 | Tế bào nhân sơ | tế bào nhân sơ; nhân sơ; vi khuẩn; vùng nhân; thành tế bào; vỏ nhầy; peptidoglycan; plasmid
S10-3-2 | Tế bào nhân thực, các bào quan | tế bào nhân thực; nhân thực; bào quan; ti thể; lục lạp; lưới nội chất; golgi; ribosome; lysosome; màng sinh chất; khung xương tế bào

S10-4 | Trao đổi chất qua màng và truyền tin tế bào
S10-4-1 | Vận chuyển các chất qua màng | vận chuyển chủ động; vận chuyển thụ động; qua màng; khuếch tán; thẩm thấu; nhập bào; thực bào; xuất bào; ưu trương; nhược trương; đẳng trương; co nguyên sinh
S10-4-2 | Truyền tin tế bào | truyền tin; truyền tin tế bào; thụ thể; phân tử tín hiệu; tế bào đích; truyền tin nội bào; tín hiệu

S10-5 | Chuyển hóa năng lượng trong tế bào
S10-5-1 | Enzyme, ATP | enzyme; enzim; bản chất của enzyme; enzyme có; atp; cơ chất; trung tâm hoạt động; chuyển hóa năng lượng; năng lượng hoạt hóa
S10-5-2 | Quang hợp, hô hấp tế bào | hô hấp tế bào; đường phân; chu trình krebs; chuỗi truyền electron; quang hợp; pha sáng; chu trình calvin; lên men; phân giải; quang tổng hợp; hóa tổng hợp

S10-6 | Chu kì tế bào và phân bào
S10-6-1 | Chu kì tế bào, nguyên phân | chu kì tế bào; nguyên phân; kì trung gian; kì giữa; kì sau; kì đầu; kì cuối; phân bào; thoi phân bào; ung thư; pha g1; công nghệ tế bào; tế bào trần; nuôi cấy mô; tế bào gốc; nhân bản vô tính
S10-6-2 | Giảm phân | giảm phân; giảm phân i; tiếp hợp; trao đổi chéo; tế bào sinh tinh; tế bào sinh trứng; tế bào sinh dục

S10-7 | Vi sinh vật và virus
S10-7-1 | Vi sinh vật | vi sinh vật; vi khuẩn; nuôi cấy; nuôi cấy không liên tục; nuôi cấy liên tục; sinh trưởng của vi sinh vật; quần thể vi khuẩn; pha lũy thừa; pha tiềm phát; kháng sinh; lên men; kiểu dinh dưỡng; quang tự dưỡng; hóa dị dưỡng
S10-7-2 | Virus | virus; sự nhân lên; nhân lên trong tế bào; virut; vi rút; capsid; vỏ ngoài; hiv; phage; thể thực khuẩn; vaccine; lõi nucleic acid
`
