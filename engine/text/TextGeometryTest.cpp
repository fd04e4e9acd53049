/*
 * Draws one dash into a headless picture and reads single pixels back to see which copy of it lies
 * on top at each height. The layout has to be arranged and painted before its triangles are made,
 * since these take the places and colours of its characters. Shadow, outline and letters are then
 * added from back to front.
 */
#include "engine/text/TextGeometry.h"

#include "engine/draw/GraphicsContext.h"
#include "engine/draw/Material.h"
#include "engine/draw/Stage.h"
#include "engine/test/TestGame.h"
#include "engine/text/Fonts.h"
#include "engine/text/GlyphAtlas.h"

namespace engine {

namespace {

constexpr Color Ink{1, 1, 1}, Line{1, 0, 0}, Shade{0, 0, 1}, Filled{0, 1, 0};
constexpr float Edge = 50;

// A dash of 60 pixels on a black screen, with a line around it and a shadow below, in two colours.
class Dash final : public IVisible {
 public:
  Dash() {
    Layout.SetText("—", {.Font = The<Fonts>().Default(), .Size = 60});
    Layout.Arrange({{0, 0}, {100, 80}});
    Layout.Paint({Ink, Ink, Ink, Ink});
    TextGeometry text(Layout, _mesh);
    text.AddShadow({.Ink = Shade, .Offset = {0, -12}, .Blur = 0}, 0);
    text.AddOutline({.Ink = Line, .Width = 4});
    text.AddLetters(TextSplit{.Edge = Edge, .Left = Filled});
    The<Stage>().Show(*this, Stage::Place::Overlay);
  }
  // Undoes the Show of the constructor before the mesh is gone.
  ~Dash() override { The<Stage>().Hide(*this); }

  void Draw(RenderQueue& queue) override {
    queue.Add({}, {.Shape = &_mesh, .Place = &_place, .Surface = &*The<GlyphAtlas>().TextMaterial()});
  }

  TextLayout Layout;

 private:
  Geometry _mesh;
  Mat4 _place{1};
};

}  // namespace

TEST(TextGeometry, ShowsLettersOverTheirOutlineOverTheirShadow) {
  TestGame game;
  auto graphics = GraphicsContext::Headless({100, 80});
  Dash dash;
  game.Frame();
  Picture picture = graphics->ReadPicture();

  // The first two corners are the lower left and the upper left, so their heights bound the ink.
  auto& corners = dash.Layout.Characters()[0].Corners;
  float low = corners[0].y, high = corners[1].y;
  auto at = [&](float y) { return picture.At(int(Edge) + 3, int(y)); };
  EXPECT_EQ(at((low + high) / 2), ToBytes(Ink));
  EXPECT_EQ(at(high + 2), ToBytes(Line));
  EXPECT_EQ(at(low - 2), ToBytes(Line));
  // The outline ends 4 below the ink and the shadow lies 12 lower than the ink, so 8 below shows
  // the shadow alone. The same distance above the ink shows the bare screen.
  EXPECT_EQ(at(low - 8), ToBytes(Shade));
  EXPECT_EQ(at(high + 8), ByteColor(0, 0, 0, 255));
  EXPECT_EQ(picture.At(int(Edge) - 3, int((low + high) / 2)), ToBytes(Filled));
}

}  // namespace engine
