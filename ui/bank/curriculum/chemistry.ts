/** Laid out as `readChapters` reads it. Questions use the names of today and those from before 2018. */
export const CHEMISTRY = `
H12-1 | Ester – Lipid
H12-1-1 | Ester | ester; este; ester hóa; este hóa; ethyl acetate; methyl acetate; etyl axetat; metyl axetat; etyl fomat; cooch; cooc; hỗn hợp este
H12-1-2 | Lipid, chất béo, xà phòng và chất giặt rửa | lipid; chất béo; xà phòng; xà phòng hóa; giặt rửa; triglyceride; triglixerit; acid béo; axit béo; tristearin; dầu thực vật

H12-2 | Carbohydrate
H12-2-1 | Glucose, fructose | glucose; fructose; glucozơ; fructozơ; monosaccharide; monosaccarit; carbohydrate; cacbohiđrat; tráng bạc; tollens | lên men; phản ứng tráng gương
H12-2-2 | Saccharose, maltose, tinh bột, cellulose | saccharose; saccarozơ; maltose; tinh bột; cellulose; xenlulozơ; polysaccharide; disaccharide; đisaccarit; amylopectin; amilopectin

H12-3 | Hợp chất chứa nitrogen
H12-3-1 | Amine | amine; amin; amine bậc; amin bậc; aniline; anilin; methylamine; metylamin; ethylamine; etylamin; đimetylamin; dimethylamine; ch3nh2; c2h5nh2
H12-3-2 | Amino acid, peptide, protein, enzyme | amino acid; amino axit; glycine; glyxin; alanine; alanin; valine; peptide; peptit; dipeptide; protein; enzyme; glutamic; lysine; lysin; lòng trắng trứng; biuret

H12-4 | Polymer
H12-4-1 | Polymer, chất dẻo, tơ, cao su, keo dán | polymer; polime; monomer; trùng hợp; trùng ngưng; cao su; chất dẻo; keo dán; vật liệu composite; tơ tằm; tơ visco; nylon; nilon; poli(; poly(; polyethylene; polietilen

H12-5 | Pin điện và điện phân
H12-5-1 | Thế điện cực, pin điện hóa | thế điện cực; thế điện cực chuẩn; pin điện hóa; pin galvani; galvani; sức điện động; điện cực; cặp oxi hóa; cầu muối; anode; cathode; acquy
H12-5-2 | Điện phân | điện phân; điện phân nóng chảy; điện phân dung dịch; bình điện phân; cathode; anode; catot; điện cực trơ; màng ngăn; mạ điện

H12-6 | Đại cương về kim loại
H12-6-1 | Cấu tạo, tính chất của kim loại | kim loại; liên kết kim loại; tính dẫn điện; dẫn điện tốt nhất; nhiệt độ nóng chảy; tính chất vật lí của kim loại; tính khử; tính oxi hóa mạnh; nhôm; aluminium; hòa tan hoàn toàn; hòa tan hết
H12-6-2 | Điều chế kim loại, hợp kim, ăn mòn | điều chế kim loại; hợp kim; ăn mòn; ăn mòn kim loại; ăn mòn điện hóa; tách kim loại; nhiệt luyện; thủy luyện; quặng; bauxite; boxit; chống ăn mòn; tái chế kim loại; vỏ tàu; gỉ

H12-7 | Nguyên tố nhóm IA và nhóm IIA
H12-7-1 | Kim loại kiềm (nhóm IA) | kim loại kiềm; nhóm ia; sodium; natri; potassium; nahco3; na2co3; baking soda; tác dụng với nước; solvay; na2o
H12-7-2 | Kim loại kiềm thổ (nhóm IIA), nước cứng | kiềm thổ; nhóm iia; nước cứng; calcium; canxi; magnesium; đá vôi; thạch cao; caco3; vôi sống; tính cứng

H12-8 | Kim loại chuyển tiếp dãy thứ nhất và phức chất
H12-8-1 | Kim loại chuyển tiếp dãy thứ nhất | kim loại chuyển tiếp; nguyên tố chuyển tiếp; sắt(; sắt (; muối sắt; crom; chromium; copper; đồng(; gang; thép; iron; fe2o3; feso4; fecl3; thuốc tím; kmno4 | fe3+; fe2+; gỉ sắt; ion fe
H12-8-2 | Phức chất | phức chất; phối tử; nguyên tử trung tâm; phức bát diện; phức tứ diện; số phối trí; cầu nội; ion phức; phức aqua

H11-1 | Cân bằng hóa học
H11-1-1 | Cân bằng hóa học, hằng số cân bằng | cân bằng hóa học; cân bằng hoá học; hằng số cân bằng; phản ứng thuận nghịch; chuyển dịch cân bằng; cân bằng chuyển dịch; dịch chuyển theo chiều; chuyển dịch theo chiều; le chatelier; trạng thái cân bằng; chiều thuận; chiều nghịch; cho cân bằng
H11-1-2 | Cân bằng trong dung dịch nước, pH | chất điện li; chất điện li mạnh; điện li; sự điện li; không dẫn điện; dẫn điện được; ph của dung dịch; độ ph; khoảng ph; có ph; ph =; phenolphthalein; brønsted; bronsted; chuẩn độ; chỉ thị; môi trường acid

H11-2 | Nitrogen và sulfur
H11-2-1 | Nitrogen, ammonia, muối ammonium, nitric acid | nitrogen; ammonia; muối ammonium; nitric acid; hno3; nh3; phú dưỡng
H11-2-2 | Sulfur, sulfur dioxide, sulfuric acid | sulfur; sulfur dioxide; sulfuric acid; h2so4; so2; mưa acid; muối sulfate

H11-3 | Đại cương về hóa học hữu cơ
H11-3-1 | Hợp chất hữu cơ, phương pháp tách biệt – tinh chế | không tan vào nhau; hợp chất hữu cơ; hóa học hữu cơ; chất hữu cơ; chưng cất; kết tinh; sắc kí; phương pháp chiết; nhóm chức; phổ hồng ngoại; phổ ir; tinh chế; tách chất
H11-3-2 | Công thức phân tử, cấu tạo, đồng phân | công thức phân tử; công thức đơn giản nhất; đồng phân; đồng đẳng; dãy đồng đẳng; công thức cấu tạo; phổ khối lượng; phổ khối; thuyết cấu tạo; đồng phân cấu tạo

H11-4 | Hydrocarbon
H11-4-1 | Alkane | đồng đẳng methane; cnh2n+2; alkane; ankan; methane; metan; ethane; etan; propane; propan; butane; butan; phản ứng thế; cracking; hydrocarbon no; reforming; xăng
H11-4-2 | Alkene, alkyne | alkene; anken; alkyne; ankin; ethylene; etilen; acetylene; axetilen; propene; but-1-ene; nước bromine; dung dịch bromine; dung dịch brom; markovnikov; phản ứng cộng; hydrocarbon không no; đồng phân hình học
H11-4-3 | Arene (hydrocarbon thơm) | arene; benzene; benzen; toluene; toluen; hydrocarbon thơm; styrene; naphthalene; xylene; vòng benzene; tnt

H11-5 | Dẫn xuất halogen – Alcohol – Phenol
H11-5-1 | Dẫn xuất halogen | dẫn xuất halogen; chloroethane; bromoethane; chloromethane; ch3cl; c2h5br; cfc; zaitsev; dẫn xuất monochloro
H11-5-2 | Alcohol | alcohol; ancol; alcohol đơn chức; alcohol đa chức; ethanol; etanol; methanol; metanol; glycerol; glixerol; độ cồn; cu(oh)2; c2h5oh; rượu
H11-5-3 | Phenol | phenol; c6h5oh; picric acid; 2,4,6-tribromophenol; cresol; kết tủa trắng; nước bromine

H11-6 | Hợp chất carbonyl – Carboxylic acid
H11-6-1 | Aldehyde, ketone | aldehyde; anđehit; ketone; xeton; acetone; formaldehyde; acetaldehyde; hợp chất carbonyl; iodoform; hcho; ch3cho; formalin; phản ứng tráng bạc; tollens
H11-6-2 | Carboxylic acid | carboxylic acid; axit cacboxylic; acetic acid; axit axetic; formic acid; axit fomic; ch3cooh; giấm ăn; hcooh; benzoic acid; phản ứng ester hóa

H10-1 | Cấu tạo nguyên tử
H10-1-1 | Thành phần nguyên tử, nguyên tố, đồng vị | proton; neutron; electron; số khối; đồng vị; nguyên tử khối trung bình; hạt nhân nguyên tử
H10-1-2 | Cấu hình electron | cấu hình electron; orbital; lớp electron; phân lớp; electron hóa trị; electron độc thân; lớp ngoài cùng; 1s2; ô orbital; mô hình nguyên tử

H10-2 | Bảng tuần hoàn các nguyên tố hóa học
H10-2-1 | Cấu tạo bảng tuần hoàn | bảng tuần hoàn; chu kì; số thứ tự nhóm; ô nguyên tố; số thứ tự chu kì; nguyên tố nhóm a; mendeleev; nhóm va; nhóm via; nhóm iva; thuộc chu kì
H10-2-2 | Xu hướng biến đổi tính chất, định luật tuần hoàn | độ âm điện; bán kính nguyên tử; định luật tuần hoàn; tính kim loại; tính phi kim; trong một chu kì; trong một nhóm a; oxide cao nhất; hydroxide; điện tích hạt nhân tăng; xu hướng biến đổi

H10-3 | Liên kết hóa học
H10-3-1 | Quy tắc octet, liên kết ion | octet; liên kết ion; hợp chất ion; khí hiếm; tinh thể ion; cation; anion; liên kết hóa học; loại liên kết; liên kết trong phân tử; không phân cực; phân cực
H10-3-2 | Liên kết cộng hóa trị, liên kết hydrogen, van der Waals | electron dùng chung; liên kết cộng hóa trị; liên kết σ; liên kết π; liên kết sigma; liên kết pi; liên kết hydrogen; van der waals; năng lượng liên kết

H10-4 | Phản ứng oxi hóa – khử
H10-4-1 | Số oxi hóa, cân bằng phản ứng oxi hóa – khử | số oxi hóa; số oxi hoá; oxi hóa – khử; oxi hóa - khử; oxi hoá – khử; chất khử; chất oxi hóa; nhường electron; quá trình oxi hóa; quá trình khử; thăng bằng electron

H10-5 | Năng lượng hóa học
H10-5-1 | Enthalpy, biến thiên enthalpy | enthalpy; biến thiên enthalpy; tỏa nhiệt; thu nhiệt; nhiệt tạo thành; δrh; năng lượng liên kết

H10-6 | Tốc độ phản ứng hóa học
H10-6-1 | Tốc độ phản ứng, các yếu tố ảnh hưởng | tốc độ phản ứng; tốc độ của phản ứng; tốc độ trung bình của phản ứng; chất xúc tác; hằng số tốc độ; diện tích bề mặt; diện tích tiếp xúc; van't hoff; định luật tác dụng khối lượng; hệ số nhiệt độ; cháy mạnh hơn; nhanh hơn

H10-7 | Nguyên tố nhóm VIIA (halogen)
H10-7-1 | Nhóm halogen | halogen; nhóm viia; chlorine; fluorine; bromine; iodine; khí clo; đơn chất halogen; nước chlorine; nước javel; cl2; br2
H10-7-2 | Hydrogen halide, muối halide | hydrogen halide; halide; hydrochloric acid; hydrogen chloride; hydrofluoric; ion halide; agno3; silver nitrate; hydrohalic acid
`
