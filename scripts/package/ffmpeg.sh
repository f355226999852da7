#!/usr/bin/env bash
# Makes ffmpeg.exe for 64-bit Windows out of Debian's own sources, with what the recorder uses and no more.
# usage: ffmpeg.sh FOLDER: leaves there ffmpeg.exe and, in sources.txt, what it was made of. What is there already stays
# until Debian has newer sources, or this file changes.
set -euo pipefail
recipe=$(sha256sum < "$0")
mkdir -p "$1/lists/partial" && cd "$1"
here=$PWD

# Lists of our own: those of the system needn't name sources, and stay as they are.
. /etc/os-release
cat > sources.list <<END
deb-src http://deb.debian.org/debian $VERSION_CODENAME main
deb-src http://deb.debian.org/debian $VERSION_CODENAME-updates main
deb-src http://deb.debian.org/debian-security $VERSION_CODENAME-security main
END
lists=(-o "Dir::Etc::SourceList=$here/sources.list" -o Dir::Etc::SourceParts=- -o "Dir::State::Lists=$here/lists")
apt-get -qq "${lists[@]}" update
found=$(apt-get -qq "${lists[@]}" source --print-uris ffmpeg x264 | sed -n "s/^'\([^']*\.dsc\)'.*/\1/p")
[ "$found $recipe" != "$(cat made-of.txt 2> /dev/null)" ] || exit 0

rm -rf made && mkdir made && cd made
apt-get -qq "${lists[@]}" source ffmpeg x264
out=$here/made/out cross=x86_64-w64-mingw32
mkdir -p "$out/include" "$out/lib/pkgconfig"
(
  cd x264-*/
  ./configure --host=$cross --cross-prefix=$cross- --enable-static --disable-cli --disable-opencl --enable-strip --prefix="$out"
  make -j"$(nproc)" install
)
# The headers of the graphics cards alone, without those of Linux beside them.
cp -r /usr/include/ffnvcodec "$out/include/"
sed "s#^prefix=.*#prefix=$out#; s#^includedir=.*#includedir=$out/include#" /usr/share/pkgconfig/ffnvcodec.pc > "$out/lib/pkgconfig/ffnvcodec.pc"
cd ffmpeg-*/
PKG_CONFIG_LIBDIR=$out/lib/pkgconfig ./configure --arch=x86_64 --target-os=mingw32 --cross-prefix=$cross- --pkg-config=pkg-config --pkg-config-flags=--static \
  --disable-everything --disable-autodetect --disable-doc --disable-debug --disable-ffplay --disable-ffprobe --enable-small \
  --enable-gpl --enable-libx264 --enable-schannel --enable-mediafoundation --enable-ffnvcodec --enable-nvenc --enable-d3d11va \
  --enable-protocol=file,pipe,tcp,tls,rtmp,rtmps --enable-indev=lavfi \
  --enable-demuxer=matroska,nut,mov,flv --enable-muxer=matroska,webm,nut,mp4,flv,null \
  --enable-decoder=h264,vp8,vp9,av1,opus,aac,wrapped_avframe,rawvideo,pcm_u8,pcm_s16le,pcm_f32le \
  --enable-encoder=libx264,h264_nvenc,h264_mf,aac,wrapped_avframe,rawvideo,pcm_s16le \
  --enable-parser=h264,vp8,vp9,av1,opus,aac --enable-bsf=aac_adtstoasc,h264_mp4toannexb,extract_extradata,vp9_superframe,vp9_superframe_split \
  --enable-filter=color,anullsrc,aresample,scale,fps,format,aformat,null,anull,setpts,asetpts,atrim,trim \
  --extra-ldflags=-static --extra-cflags="-I$out/include"
make -j"$(nproc)" ffmpeg.exe
mv ffmpeg.exe "$here/"
cd "$here" && rm -rf made
echo "$found" > sources.txt
echo "$found $recipe" > made-of.txt
