/*
 * Draws an image with a second sprite into a picture of 80 by 80 pixels and reads three of them
 * back. The second sprite is written as a file first, because the settings of the image refer to
 * it by name. Each test makes another component and compares the colours.
 */
#include "game/core/view/PairedImage.h"

#include "engine/assets/Assets.h"
#include "engine/assets/ObjectReader.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/files/File.h"
#include "engine/files/PersistentData.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"

namespace core {

namespace {

constexpr ByteColor Black{0, 0, 0, 255}, Red{255, 0, 0, 255}, Green{0, 255, 0, 255};

// A red image that fills the screen, with a second sprite in its upper right quarter of which only the right half isn't
// empty.
struct PairedImageTest : testing::Test {
  PairedImageTest() {
    Picture half({4, 4});
    // The two left columns of the four stay empty, the two right ones are white.
    for (int i = 0; i < 16; ++i) half.Pixels[i] = i % 4 < 2 ? ByteColor(0) : ByteColor(255);
    auto png = half.ToPng();
    WriteFile(The<PersistentData>().PathOf("half.png"), {reinterpret_cast<const char*>(png.data()), png.size()});
    The<Assets>().AddFolder(The<PersistentData>().Folder());
  }

  // The settings are put in right behind the last field, so they are either empty or begin with a
  // comma.
  Ref<Image> Make(std::string_view component, std::string_view settings = "") {
    auto screen = ObjectReader("pair.json")
                      .ReadOne(ParseJson(fmt::format(R"({{
      "name": "Screen", "RectTransform": {{}}, "Canvas": {{}},
      "children": [{{
        "name": "Pair", "RectTransform": {{"Size": [812, 812]}},
        "{}": {{"Color": "#FF0000", "SecondSprite": "half", "SecondRect": [0, 0, 406, 406]{}}}
      }}]
    }})",
                                                     component, settings)));
    The<World>().ActiveScene().Add(screen);
    auto image = screen->GetTransform().Child(0).Owner().GetComponent<Image>();
    // The sprite is only a part of its texture and doesn't begin at its corner, so a mix-up of
    // sprite and texture coordinates can show. The borders are there for the slices.
    image->SetSprite(New<Sprite>(New<Texture>(Picture({20, 20}, ByteColor(255))),
                                 Sprite::Layout{.Area = {{4, 2}, {10, 10}}, .Border = {3, 3, 3, 3}}));
    return image;
  }

  // In the left half, in the empty half of the second sprite and in the other one.
  std::array<ByteColor, 3> Draw() {
    Game.Frame();
    auto picture = Graphics->ReadPicture();
    // The second sprite covers the columns from 40 to 80, and its empty half ends at 60. So 20
    // lies beside it, 45 in the empty half and 70 in the filled one.
    return {picture.At(20, 60), picture.At(45, 60), picture.At(70, 60)};
  }

  TestGame Game;
  std::unique_ptr<GraphicsContext> Graphics = GraphicsContext::Headless({80, 80});
};

}  // namespace

TEST_F(PairedImageTest, ShowsTheSecondSpriteWhereItBelongs) {
  auto image = Make("ui.zorvik.CompoundImage", R"(, "SecondColor": "#00FF00")");
  EXPECT_THAT(Draw(), testing::ElementsAre(Red, Red, Green));
  // Slices stretch the first sprite unevenly, and the second one has to keep its place in the
  // whole image nevertheless.
  image->SetKind(Image::Kind::Sliced);
  EXPECT_THAT(Draw(), testing::ElementsAre(Red, Red, Green)) << "also when the image is cut into slices";
  image->SetSprite(nullptr);
  EXPECT_THAT(Draw(), testing::ElementsAre(Red, Red, Green)) << "or has no sprite of its own";
}

TEST_F(PairedImageTest, CutsOutTheSecondSprite) {
  Make("core.SubtractImage");
  // Nothing of the red is left where the second sprite is filled, while its empty half takes
  // nothing away.
  EXPECT_THAT(Draw(), testing::ElementsAre(Red, Red, Black));
}

}  // namespace core
