#include "engine/draw/Picture.h"

#include <turbojpeg.h>

#include "engine/draw/test/PlainColors.h"

namespace engine {

namespace {

TEST(Picture, TheFirstRowIsTheLowest) {
  // Red above blue, in blocks as large as those that the format works with.
  std::vector<ByteColor> fromAbove(16 * 32, Red);
  std::fill(fromAbove.begin() + 16 * 16, fromAbove.end(), Blue);
  uint8_t* jpeg = nullptr;
  unsigned long length = 0;
  auto encoder = tjInitCompress();
  tjCompress2(encoder, &fromAbove[0].x, 16, 0, 32, TJPF_RGBA, &jpeg, &length, TJSAMP_444, 100, 0);

  Picture picture = Picture::Decode({jpeg, length});
  tjFree(jpeg);
  tjDestroy(encoder);

  ASSERT_EQ(picture.Size, IntVec2(16, 32));
  EXPECT_GT(picture.At(5, 5).z, 250);
  EXPECT_GT(picture.At(5, 25).x, 250);
  EXPECT_EQ(Picture::Decode(picture.ToPng()), picture);
}

TEST(Picture, WhatIsNoUsablePictureIsRefused) {
  EXPECT_THROW(Picture::Decode({}), PictureError);
  EXPECT_THROW(Picture::Decode(Picture({Picture::LongestSide + 1, 1}).ToPng()), PictureError);
  auto cutOff = Picture({20, 20}, Red).ToPng();
  cutOff.resize(60);
  EXPECT_THROW(Picture::Decode(cutOff), PictureError);
}

}  // namespace

}  // namespace engine
