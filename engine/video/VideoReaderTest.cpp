/*
 * Clips are written with VideoWriter, or made by ClipOfColors, and then read back through
 * VideoReader. The tests step with Advance and draw the current picture into a square to check its
 * colors, its covered area and its times. Damaged bytes must end in a VideoError, and the writer's
 * own rules are tested at the end.
 */
#include "engine/video/VideoReader.h"

#include "engine/test/TestVideo.h"
#include "engine/video/VideoError.h"
#include "engine/video/VideoWriter.h"

namespace engine {

namespace {

constexpr ByteColor Coral{250, 95, 85, 255}, Lagoon{53, 199, 180, 255};

void ReadToTheEnd(std::string bytes) {
  VideoReader reader(std::move(bytes));
  while (reader.Advance()) reader.Draw({8, 8}, VideoAspectRatio::Stretch);
}

}  // namespace

// The patch fills one corner, so a flip in either direction would move it. Drawn at twice the
// size, it covers x from 0 to 31 and y from 32 to 63, which holds (8, 56) but not (8, 8) or (56,
// 56).
TEST(VideoReader, GivesBackWhatWasWrittenTheRightWayUpAndInTime) {
  Picture picture({32, 32}, Coral);
  picture.Paste({0, 16}, Picture({16, 16}, Lagoon));
  VideoWriter writer(picture.Size, 25);
  for (int i = 0; i < 50; ++i) writer.Add(picture);

  VideoReader reader(writer.Finish());
  for (int i = 0; i < 50; ++i) ASSERT_TRUE(reader.Advance()) << i;
  Picture seen = reader.Draw({64, 64}, VideoAspectRatio::Stretch);

  EXPECT_TRUE(LooksLike(seen.At(8, 56), Lagoon));
  EXPECT_TRUE(LooksLike(seen.At(8, 8), Coral));
  EXPECT_TRUE(LooksLike(seen.At(56, 56), Coral));
  // 50 pictures at 25 a second end at 2 seconds.
  EXPECT_NEAR(reader.EndTime(), 2, 1e-6);
  EXPECT_FALSE(reader.Advance());
}

TEST(VideoReader, FitsAWideVideoIntoASquare) {
  // Each area is a position and a size. Unscaled, 32 x 16 is centered at ((64 - 32) / 2, (64 - 16)
  // / 2) = (16, 24). Fitted vertically it would be 128 wide, so the square cuts it to 64.
  const std::pair<VideoAspectRatio, Rect> cases[] = {
      {VideoAspectRatio::NoScaling, {{16, 24}, {32, 16}}},      {VideoAspectRatio::FitVertically, {{0, 0}, {64, 64}}},
      {VideoAspectRatio::FitHorizontally, {{0, 16}, {64, 32}}}, {VideoAspectRatio::FitInside, {{0, 16}, {64, 32}}},
      {VideoAspectRatio::FitOutside, {{0, 0}, {64, 64}}},
  };
  VideoReader reader(ClipOfColors({Coral}));
  reader.Advance();
  for (auto& [aspectRatio, covered] : cases) {
    EXPECT_EQ(reader.Draw({64, 64}, aspectRatio).VisibleArea(), covered) << int(aspectRatio);
  }
}

TEST(VideoReader, RefusesWhatIsNoWholeVideo) {
  std::string whole = ClipOfColors({Coral, Lagoon});
  std::string scrambled = whole;
  // Overwrites the contents of "mdat" but stops before the four size bytes ahead of "moov", so the
  // file's structure still reads and the fault lies in the picture data.
  std::fill(scrambled.begin() + whole.find("mdat") + 4, scrambled.begin() + whole.find("moov") - 4, '\x7f');

  for (std::string bytes : {std::string(), std::string("<html>Not found</html>"), whole.substr(0, 900), scrambled}) {
    EXPECT_THROW(ReadToTheEnd(bytes), VideoError) << bytes.size();
  }
}

TEST(VideoWriter, MakesTheSameBytesAgainAndRefusesOddSides) {
  EXPECT_EQ(ClipOfColors({Coral, Lagoon}), ClipOfColors({Coral, Lagoon}));
  EXPECT_THROW(VideoWriter({33, 32}, 30), ArgumentError);
}

}  // namespace engine
