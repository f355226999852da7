/** Natural science of the lower secondary school, laid out as `readChapters` reads it. */
export const SCIENCE = `
K9-1 | Năng lượng cơ học
K9-1-1 | Động năng, thế năng, cơ năng, công và công suất | động năng; thế năng; cơ năng; thế năng trọng trường; công cơ học; công suất; thực hiện công; sinh công; mốc thế năng; chuyển hóa năng lượng; mã lực | độ cao; vận tốc; kéo; nâng; lực

K9-2 | Ánh sáng
K9-2-1 | Khúc xạ ánh sáng, lăng kính, thấu kính, kính lúp | khúc xạ; tia khúc xạ; góc khúc xạ; lăng kính; thấu kính; thấu kính hội tụ; thấu kính phân kì; kính lúp; chiết suất; phản xạ toàn phần; tiêu cự; tiêu điểm; quang tâm; tán sắc; tia ló; ảnh ảo; ảnh thật; ánh sáng đơn sắc; ánh sáng trắng; màu sắc của vật | tia sáng; ảnh; kính; cầu vồng; ánh sáng

K9-3 | Điện
K9-3-1 | Điện trở, định luật Ohm, đoạn mạch nối tiếp – song song, năng lượng điện | điện trở; định luật ohm; định luật ôm; mắc nối tiếp; mắc song song; đoạn mạch; cường độ dòng điện; điện trở tương đương; điện trở suất; năng lượng điện; công suất điện; kwh | hiệu điện thế; điện năng; nối tiếp; ampe kế; bóng đèn; vôn kế; dòng điện

K9-4 | Điện từ
K9-4-1 | Cảm ứng điện từ, dòng điện xoay chiều | cảm ứng điện từ; dòng điện cảm ứng; dòng điện xoay chiều; cuộn dây dẫn kín; cuộn dây dẫn; đường sức từ xuyên qua; số đường sức từ; máy phát điện; tác dụng của dòng điện xoay chiều | nam châm; cuộn dây; dòng điện

K9-5 | Năng lượng với cuộc sống
K9-5-1 | Năng lượng hóa thạch, năng lượng tái tạo | năng lượng tái tạo; năng lượng hóa thạch; nhiên liệu hóa thạch; năng lượng mặt trời; năng lượng gió; thủy điện; địa nhiệt; nguồn năng lượng; vòng năng lượng; tiết kiệm năng lượng; pin mặt trời | gió; mặt trời; than; tiết kiệm

K9-6 | Kim loại. Sự khác nhau cơ bản giữa phi kim và kim loại
K9-6-1 | Tính chất kim loại, dãy hoạt động, tách kim loại, hợp kim | kim loại; dãy hoạt động hóa học; hoạt động hóa học; dãy kim loại; hợp kim; phi kim; tách kim loại; gang; thép; tính chất hóa học của kim loại; tính chất vật lí của kim loại; dẫn điện; tính dẻo; ánh kim; than hoạt tính; chlorine; sulfur | sắt; nhôm; đồng

K9-7 | Hợp chất hữu cơ. Hydrocarbon và nguồn nhiên liệu
K9-7-1 | Hợp chất hữu cơ, alkane, alkene, dầu mỏ, khí thiên nhiên | hợp chất hữu cơ; hydrocarbon; là hydrocarbon; alkane; alkene; dầu mỏ; khí thiên nhiên; methane; ethylene; butane; công thức cấu tạo; dẫn xuất của hydrocarbon; mất màu dung dịch bromine; nhiên liệu | ch4; c2h4; xăng; khí đốt; cháy

K9-8 | Ethylic alcohol và acetic acid
K9-8-1 | Ethylic alcohol, acetic acid | ethylic alcohol; acetic acid; độ cồn; ethanol; giấm ăn; rượu; ester hóa; lên men giấm; lên men | c2h5oh; ch3cooh; cồn; giấm

K9-9 | Lipid. Carbohydrate. Protein. Polymer
K9-9-1 | Lipid, glucose, saccharose, tinh bột, protein, polymer | lipid; chất béo; acid béo; xà phòng hóa; glucose; saccharose; tinh bột; cellulose; protein; polymer; cao su; hồ tinh bột | carbohydrate; glycerol; amino acid; polyethylene; dầu ăn; mỡ; đường; nhựa; trứng; tơ

K9-10 | Khai thác tài nguyên từ vỏ Trái Đất
K9-10-1 | Sơ lược hóa học vỏ Trái Đất, đá vôi, silicon, nhiên liệu | vỏ trái đất; đá vôi; silicon; silicate; silicon dioxide; công nghiệp silicate; xi măng; thủy tinh; gốm sứ; sio2; caco3; vôi sống; chu trình carbon; nhiên liệu hóa thạch; hiệu ứng nhà kính | gốm; vôi; quặng; cát

K9-11 | Di truyền
K9-11-1 | Gene, DNA, nhiễm sắc thể, quy luật di truyền, đột biến | dna; rna; nucleotide; nhiễm sắc thể; mendel; đậu hà lan; thuần chủng; tính trạng; bệnh di truyền; công nghệ di truyền | gene; di truyền; kiểu gene; kiểu hình; allele; đột biến; nguyên phân; giảm phân; lai; thụ tinh; bệnh

K9-12 | Tiến hóa
K9-12-1 | Khái niệm tiến hóa, chọn lọc tự nhiên | tiến hóa; chọn lọc tự nhiên; chọn lọc nhân tạo; darwin; lamarck; bằng chứng tiến hóa; hóa thạch; thích nghi; phát sinh sự sống; nguồn gốc loài người; loài người; giống vật nuôi | loài; tổ tiên; chọn giống

K8-1 | Phản ứng hóa học
K8-1-1 | Biến đổi chất, phương trình hóa học, mol, tính theo PTHH, tốc độ | phản ứng hóa học; định luật bảo toàn khối lượng; phương trình hóa học; mol; khối lượng mol; thể tích mol; nồng độ; hiệu suất phản ứng | phản ứng; cân bằng phương trình; khối lượng; oxygen

K8-2 | Một số hợp chất thông dụng
K8-2-1 | Acid, base, thang pH, oxide, muối, phân bón | acid; base; base không tan; thang ph; oxide; oxide base; oxide acid; phân bón; phân đạm; phân lân; phân kali; đa lượng; quỳ tím; phenolphthalein; hydroxide; ca(oh)2; dung dịch acid; dung dịch base | muối; naoh; kiềm; trung hòa; dinh dưỡng; vôi; môi trường acid

K8-3 | Khối lượng riêng và áp suất
K8-3-1 | Khối lượng riêng, áp suất, áp suất chất lỏng, khí quyển | khối lượng riêng; áp suất; áp suất chất lỏng; áp suất khí quyển; áp lực; lực đẩy archimedes; archimedes; ác-si-mét; diện tích bị ép; g/cm^3; kg/m^3; nổi trên mặt nước; chất lỏng; pascal; n/m^2 | nổi; chìm; thể tích; diện tích tiếp xúc; nước

K8-4 | Tác dụng làm quay của lực
K8-4-1 | Moment lực, đòn bẩy | đòn bẩy; moment lực; moment của lực; điểm tựa; tác dụng làm quay; trục quay; làm quay; cánh tay đòn; bập bênh; cờ lê | bẩy; quay

K8-5 | Điện
K8-5-1 | Hiện tượng nhiễm điện, dòng điện, mạch điện | nhiễm điện; cọ xát; dòng điện; mạch điện; sơ đồ mạch điện; vật dẫn điện; chất dẫn điện; cách điện; ampe kế; vôn kế; nguồn điện; cầu chì; rơle; tác dụng nhiệt; tác dụng phát sáng; tĩnh điện; công tắc | điện tích; cường độ dòng điện; hiệu điện thế; điện; bóng đèn

K8-6 | Nhiệt
K8-6-1 | Năng lượng nhiệt, truyền nhiệt, sự nở vì nhiệt | dẫn nhiệt; đối lưu; bức xạ nhiệt; nở vì nhiệt; co dãn vì nhiệt; nở ra; khe hở; băng kép; năng lượng nhiệt; truyền nhiệt; nội năng; cách nhiệt; truyền năng lượng nhiệt; hiệu ứng nhà kính; nhiệt lượng; chuyển động nhiệt; joulemeter; các phân tử | nóng; lạnh; nhiệt; đun

K8-7 | Sinh học cơ thể người
K8-7-1 | Các hệ cơ quan ở người | cơ thể người; hệ vận động; hệ tiêu hóa; hệ tuần hoàn; hệ hô hấp; hệ bài tiết; hệ thần kinh; hệ nội tiết; hệ sinh dục; nhóm máu; hồng cầu; bạch cầu; tiểu cầu; huyết áp; nước tiểu; dạ dày; ruột non; khớp xương; tủy sống; tuyến tụy; tuyến yên; miễn dịch; truyền máu; mang thai; cận thị; thân nhiệt | ở người; cơ quan; hormone; xương; phổi; thận; máu; não; bệnh

K8-8 | Sinh vật và môi trường
K8-8-1 | Quần thể, quần xã, hệ sinh thái, cân bằng tự nhiên | quần thể sinh vật; quần xã sinh vật; hệ sinh thái; cân bằng tự nhiên; nhân tố sinh thái; nhân tố vô sinh; chuỗi thức ăn; lưới thức ăn; sinh vật sản xuất; sinh vật tiêu thụ; môi trường sống; sinh quyển; ô nhiễm môi trường; giới hạn sinh thái; bảo vệ môi trường; biến đổi khí hậu | quần thể; quần xã; mật độ; loài; rừng; cá thể; môi trường; ô nhiễm; thức ăn

K7-1 | Nguyên tử. Nguyên tố hóa học. Sơ lược bảng tuần hoàn
K7-1-1 | Nguyên tử, nguyên tố, bảng tuần hoàn | bảng tuần hoàn; vỏ nguyên tử; nguyên tố hóa học; kí hiệu hóa học; electron; proton; neutron; không mang điện; số đơn vị điện tích hạt nhân; khối lượng nguyên tử; ô nguyên tố; khí hiếm; phi kim; tìm hiểu tự nhiên | nguyên tử; hạt nhân; chu kì; lớp electron; số hiệu nguyên tử; nguyên tố

K7-2 | Phân tử
K7-2-1 | Phân tử, đơn chất, hợp chất, liên kết, hóa trị | đơn chất; là đơn chất; hợp chất là; hợp chất cộng hóa trị; được tạo nên từ; khối lượng phân tử; khối lượng của phân tử; amu; quy tắc hóa trị; hóa trị của; công thức hóa học; liên kết cộng hóa trị; liên kết ion | phân tử; hợp chất; hóa trị; liên kết; phần trăm về khối lượng; phần trăm khối lượng

K7-3 | Tốc độ
K7-3-1 | Tốc độ chuyển động, đồ thị quãng đường – thời gian | tốc độ của; tốc kế; đơn vị tốc độ; đơn vị đo tốc độ; nhanh chậm; sự nhanh, chậm; đồ thị quãng đường; bắn tốc độ; km/h; giao thông; khoảng cách an toàn; cổng quang điện; đồng hồ bấm giây | tốc độ; quãng đường; m/s; chuyển động; nhanh; chậm; thời gian

K7-4 | Âm thanh
K7-4-1 | Sóng âm, độ cao, độ to, phản xạ âm | sóng âm; âm thanh; nguồn âm; độ to; độ cao; âm phát ra; tần số dao động; biên độ dao động; phản xạ âm; tiếng ồn; tiếng vang; truyền âm; truyền được âm; môi trường truyền âm; âm trầm; âm bổng; dao động; trống | âm; tiếng; nghe; đàn; vang

K7-5 | Ánh sáng
K7-5-1 | Ánh sáng, phản xạ, gương phẳng | ánh sáng; tia sáng; chùm sáng; năng lượng ánh sáng; gương phẳng; phản xạ ánh sáng; phản xạ khuếch tán; tia phản xạ; góc phản xạ; góc tới; tia tới; bóng tối; vùng tối; bóng nửa tối; ảnh của vật; ảnh ảo | gương; bóng; sáng; ảnh

K7-6 | Từ
K7-6-1 | Nam châm, từ trường, nam châm điện | nam châm; từ trường; nam châm điện; cực bắc; cực nam; cực từ; la bàn; đường sức từ; từ phổ; kim nam châm; từ trường trái đất; vật liệu từ; có từ tính; hút sắt | hút; đinh sắt

K7-7 | Trao đổi chất và chuyển hóa năng lượng ở sinh vật
K7-7-1 | Quang hợp, hô hấp, trao đổi khí, nước và dinh dưỡng | quang hợp; hô hấp tế bào; hô hấp; trao đổi khí; trao đổi chất; khí khổng; thoát hơi nước; mạch gỗ; mạch rây; lông hút; dinh dưỡng; chuyển hóa năng lượng; trao đổi nước; vận chuyển các chất; chất diệp lục; lục lạp; nhu cầu nước; tiêu hóa; tuần hoàn | cây xanh; lá cây; rễ cây; tưới; cây; lá; rễ; khí; nước

K7-8 | Cảm ứng ở sinh vật
K7-8-1 | Cảm ứng, tập tính | cảm ứng; tập tính; tập tính bẩm sinh; tập tính học được; kích thích; hướng sáng; phản ứng lại; cảm ứng ở sinh vật; tính hướng; hướng về phía; cây trinh nữ; cây xấu hổ; cây nắp ấm | phản ứng của; học được

K7-9 | Sinh trưởng và phát triển ở sinh vật
K7-9-1 | Sinh trưởng, phát triển | sinh trưởng; sinh trưởng và phát triển; mô phân sinh; vòng đời; vòng gỗ; tăng chiều dài; biến thái; tăng kích thước; ấu trùng | phát triển; giai đoạn; cao lên; lớn lên; muỗi

K7-10 | Sinh sản ở sinh vật
K7-10-1 | Sinh sản vô tính, hữu tính | sinh sản vô tính; sinh sản hữu tính; sinh sản sinh dưỡng; thụ phấn; thụ tinh; giâm cành; chiết cành; nuôi cấy mô; nảy chồi; phân đôi; phân mảnh; trinh sinh; hoa đơn tính; hoa lưỡng tính; nhị hoa; bao phấn; nhân giống | sinh sản; đẻ con; đẻ trứng; ghép; hạt; giâm

K6-1 | Mở đầu về Khoa học tự nhiên
K6-1-1 | An toàn phòng thực hành, kính lúp, kính hiển vi | khoa học tự nhiên; phòng thực hành; kính lúp; kính hiển vi; đo chiều dài; đo khối lượng; đo thời gian; đo nhiệt độ | kính; đo; thước; biển báo

K6-2 | Chất quanh ta
K6-2-1 | Sự đa dạng của chất, các thể của chất, oxygen – không khí | oxygen; khí oxygen; khí oxi; không khí; thể rắn; thể lỏng; thể khí; nóng chảy; đông đặc; ngưng tụ; bay hơi; sự sôi; sự cháy; vật thể tự nhiên; vật thể nhân tạo; vật sống; ô nhiễm không khí | vật thể; tính chất vật lí; tính chất hóa học; hiện tượng tự nhiên; sôi

K6-3 | Vật liệu, nhiên liệu, nguyên liệu, lương thực – thực phẩm
K6-3-1 | Vật liệu, nhiên liệu, lương thực | vật liệu; nhiên liệu; lương thực; thực phẩm; an ninh năng lượng; nguyên liệu nào; vitamin; chất đạm; sự phát triển của xương; cao su; đồ dùng; lò nung vôi; quặng; tái chế; ngộ độc | nguyên liệu; chất dinh dưỡng; nhựa; thủy tinh; gỗ; xăng; than đá; carbohydrate; protein; kim loại; gạo; than

K6-4 | Hỗn hợp. Tách chất ra khỏi hỗn hợp
K6-4-1 | Hỗn hợp, chất tinh khiết, dung dịch, tách chất | hỗn hợp đồng nhất; hỗn hợp không đồng nhất; là hỗn hợp; hỗn hợp nào; chất tinh khiết; huyền phù; nhũ tương; tách chất; ra khỏi hỗn hợp; tách muối; tách riêng; cô cạn; dung môi; phương pháp lọc; nước muối; phễu chiết | hỗn hợp; dung dịch; hòa tan; chất tan; lọc; muối; đường; nước; tách

K6-5 | Tế bào – đơn vị cơ sở của sự sống
K6-5-1 | Tế bào, sự lớn lên và sinh sản của tế bào | tế bào thực vật; tế bào động vật; màng tế bào; nhân tế bào; tế bào nhân sơ; tế bào nhân thực; sinh sản của tế bào; sự lớn lên; đơn vị cơ sở; lục lạp | tế bào; tế bào chất; tế bào con; nhân

K6-6 | Từ tế bào đến cơ thể
K6-6-1 | Cơ thể đơn bào, đa bào, các cấp độ tổ chức | đơn bào; đa bào; cơ thể đơn bào; cơ thể đa bào; sinh vật đơn bào; cấp độ tổ chức; cấp tổ chức; hệ cơ quan; cơ quan; trùng giày; trùng roi | mô; cơ thể; trùng

K6-7 | Đa dạng thế giới sống
K6-7-1 | Phân loại thế giới sống, virus, vi khuẩn, nguyên sinh vật, nấm, thực vật, động vật | khóa lưỡng phân; khoá lưỡng phân; bậc phân loại; tên khoa học; virus; vi khuẩn; nguyên sinh vật; nấm; nấm độc; loại nấm; thực vật nào; động vật nào; loài động vật; có xương sống; không xương sống; lưỡng cư; bò sát; lớp thú; chân khớp; thân mềm; ruột khoang; rêu; dương xỉ; hạt trần; hạt kín; đa dạng sinh học; truyền bệnh; sốt rét; hắc lào; tảo; giới sinh vật | thực vật; động vật; phân loại; vaccine; cá; chim

K6-8 | Lực trong đời sống
K6-8-1 | Lực, biến dạng lò xo, trọng lượng, ma sát | lực kế; lực ma sát; ma sát trượt; ma sát nghỉ; ma sát lăn; trọng lượng; lò xo; lực tiếp xúc; lực không tiếp xúc; lực hấp dẫn; biến dạng; độ lớn của lực; đo lực; đơn vị đo của lực; đơn vị đo lực; đơn vị lực; lực cản; lực đẩy; lực kéo; lực hút | tác dụng của lực; tác dụng lực; newton; niutơn; khối lượng; lực; ma sát; trượt; đẩy; kéo

K6-9 | Năng lượng
K6-9-1 | Năng lượng, bảo toàn năng lượng | dạng năng lượng; năng lượng nhiệt; năng lượng ánh sáng; năng lượng âm thanh; năng lượng điện; bảo toàn năng lượng; chuyển hóa thành; động năng; thế năng; quang năng; nhiệt năng; hóa năng; năng lượng hao phí; năng lượng có ích; năng lượng tái tạo; nhờ năng lượng; tiết kiệm điện | năng lượng; điện năng; chuyển hóa; nhiệt

K6-10 | Trái Đất và bầu trời
K6-10-1 | Chuyển động của Mặt Trời, Mặt Trăng, hệ Mặt Trời, Ngân Hà | mặt trăng; mặt trời; trái đất; hệ mặt trời; ngân hà; hành tinh; thiên thể; ngôi sao; tự quay; ngày và đêm; trăng tròn; trăng khuyết; trăng bán nguyệt; sao chổi; sao kim; mọc ở; quay quanh | ngày; đêm
`
