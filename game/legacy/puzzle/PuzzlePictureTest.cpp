/*
 * Checks which pieces a story shows, and how a wait is written. The first test builds a red
 * picture, gives the baker nine column masks, and reads back from a headless screen which columns
 * are red after each bake. The second compares texts with a table of times.
 */
#include "engine/assets/ObjectReader.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/legacy/puzzle/PuzzleButtons.h"
#include "game/legacy/puzzle/PuzzleMaskBaker.h"

namespace legacy {

using namespace std::chrono_literals;
using testing::ElementsAre;

// The pieces are columns of a red picture.
TEST(PuzzlePicture, ShowsThePiecesInTheOrderOfItsStory) {
  TestGame game;
  auto graphics = GraphicsContext::Headless({90, 90});
  auto screen = ObjectReader("picture.json").ReadOne(ParseJson(R"({
    "name": "Screen", "RectTransform": {}, "Canvas": {},
    "children": [{
      "name": "Picture", "RectTransform": {"Size": [812, 812]},
      "legacy.MaskedImage": {"Color": "#FF0000", "SecondRect": [-406, -406, 812, 812]},
      "legacy.PuzzleMaskBaker": {"TargetMask": "."}
    }]
  })"));
  auto baker = screen->GetTransform().Child(0).Owner().GetComponent<PuzzleMaskBaker>();
  for (int piece = 0; piece < 9; ++piece) {
    Picture column({9, 9});
    for (int y = 0; y < 9; ++y) column.At(piece, y) = ByteColor(255);
    // The masks have to be there before the first bake, as the baker reads their pixels just once.
    baker->MaskPieces.push_back(New<Sprite>(New<Texture>(column)));
  }
  The<World>().ActiveScene().Add(screen);

  auto shown = [&](int story, int count) {
    baker->BakeMask(story, count);
    game.Frame();
    auto picture = graphics->ReadPicture();
    std::vector<int> columns;
    for (int piece = 0; piece < 9; ++piece) {
      // The screen is 90 pixels wide, so each column takes 10 and is probed in its middle: piece 2
      // at x = 25.
      if (picture.At(piece * 10 + 5, 45).x > 128) columns.push_back(piece);
    }
    return columns;
  };
  EXPECT_THAT(shown(0, 0), ElementsAre());
  // Order 1 begins with 2, 7, 6, but the columns are collected from left to right.
  EXPECT_THAT(shown(1, 3), ElementsAre(2, 6, 7));
  // 8 % 7 is 1, so this story begins with piece 2 like story 1.
  EXPECT_THAT(shown(8, 1), ElementsAre(2)) << "more stories than orders";
  EXPECT_THAT(shown(0, 12), testing::SizeIs(9));
}

TEST(PuzzleButtons, TheWaitIsToldInTwoUnits) {
  TestGame game;
  // From one hour on the seconds are dropped: 3h + 61s is 3h 1m 1s and reads "03h01m". Zero and
  // less give an empty text.
  for (auto [time, text] : {std::pair<TimeSpan, const char*>{59min + 30s, "59m30s"},
                            {1h, "01h00m"},
                            {3h + 61s, "03h01m"},
                            {5s, "00m05s"},
                            {0s, ""},
                            {-1s, ""}}) {
    EXPECT_EQ(PuzzleButtons::FormatTime(time), text);
  }
}

}  // namespace legacy
