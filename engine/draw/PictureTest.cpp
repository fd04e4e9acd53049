/*
 * Checks how pictures are decoded from small files made in memory, so no test reads from disk.
 * Valid JPEG bytes come from `FlagAsJpeg` and valid PNG bytes from `ToPng`; the tests for refusals
 * then shorten, patch or extend them. What is refused must end in a `PictureError`, and where
 * several reasons are possible, its message is compared too.
 */
#include "engine/draw/Picture.h"

#include <turbojpeg.h>

#include "engine/draw/test/PlainColors.h"

namespace engine {

namespace {

// Red above blue, in blocks as large as those that the format works with.
std::vector<uint8_t> FlagAsJpeg(int options = 0) {
  // Rows are given from the top here: the first 16 * 16 pixels are the upper half.
  std::vector<ByteColor> fromAbove(16 * 32, Red);
  std::fill(fromAbove.begin() + 16 * 16, fromAbove.end(), Blue);
  uint8_t* jpeg = nullptr;
  unsigned long length = 0;
  auto encoder = tjInitCompress();
  tjCompress2(encoder, &fromAbove[0].x, 16, 0, 32, TJPF_RGBA, &jpeg, &length, TJSAMP_444, 100, options);
  std::vector<uint8_t> file(jpeg, jpeg + length);
  tjFree(jpeg);
  tjDestroy(encoder);
  return file;
}

TEST(Picture, TheFirstRowIsTheLowest) {
  Picture picture = Picture::Decode(FlagAsJpeg());

  ASSERT_EQ(picture.Size, IntVec2(16, 32));
  // Row 5 counts from below and so lies in the blue half. JPEG loses a little, hence a limit of
  // 250; PNG loses nothing, so the round trip below must be equal.
  EXPECT_GT(picture.At(5, 5).z, 250);
  EXPECT_GT(picture.At(5, 25).x, 250);
  EXPECT_EQ(Picture::Decode(picture.ToPng()), picture);
}

TEST(Picture, WhatIsNoUsablePictureIsRefused) {
  EXPECT_THROW(Picture::Decode({}), PictureError);
  EXPECT_THROW(Picture::Decode(Picture({Picture::LongestSide + 1, 1}).ToPng()), PictureError);
  auto cutOff = Picture({20, 20}, Red).ToPng();
  // The signature and header of a PNG take 33 bytes, so the header survives whole and the cut
  // falls behind it.
  cutOff.resize(60);
  EXPECT_THROW(Picture::Decode(cutOff), PictureError);
  auto jpeg = FlagAsJpeg();
  EXPECT_THROW(Picture::Decode(std::span(jpeg).first(jpeg.size() - 10)), PictureError);
}

TEST(Picture, ASmallPngCannotAskForGigabytes) {
  auto png = Picture({16, 16}, Red).ToPng();
  // Behind the picture's head comes a text that claims to be longer than the file.
  constexpr size_t head = 8 + 25;
  constexpr uint8_t text[] = {0x4C, 0xA1, 0x6B, 0x95, 't', 'E', 'X', 't', 'a', 0};
  png.insert(png.begin() + head, std::begin(text), std::end(text));
  auto decode = [&] { Picture::Decode(png); };
  EXPECT_THAT(decode, testing::ThrowsMessage<PictureError>(testing::HasSubstr("ends too early")));
}

TEST(Picture, ASmallJpegCannotAskForEndlessWork) {
  auto refusalOf = [](const std::vector<uint8_t>& file) -> std::string {
    try {
      Picture::Decode(file);
    } catch (const PictureError& error) {
      return error.what();
    }
    return "";
  };
  auto jpeg = FlagAsJpeg(TJFLAG_PROGRESSIVE);
  constexpr uint8_t frame[] = {0xFF, 0xC2}, pass[] = {0xFF, 0xDA}, hugeSize[] = {0x20, 0, 0x20, 0};
  // The untouched progressive file must pass, or the refusals below would prove nothing about the
  // changes.
  EXPECT_EQ(refusalOf(jpeg), "");

  auto huge = jpeg;
  // Marker, length and precision take 5 bytes; height and width follow. 0x2000 is 8192, just
  // within `LongestSide`, so the refusal isn't about size.
  std::ranges::copy(hugeSize, std::ranges::search(huge, frame).begin() + 5);
  EXPECT_THAT(refusalOf(huge), testing::HasSubstr("takes too long"));

  auto repeated = jpeg;
  for (int i = 0; i < 100; ++i) {
    // Puts the last pass again before the two bytes of the end marker. It is copied from `jpeg`,
    // as a vector can't be given a range of itself to insert.
    repeated.insert(repeated.end() - 2, std::ranges::find_end(jpeg, pass).begin(), jpeg.end() - 2);
  }
  EXPECT_THAT(refusalOf(repeated), testing::HasSubstr("takes too long"));
}

}  // namespace

}  // namespace engine
