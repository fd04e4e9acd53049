/*
 * Fills the atlas within one frame and checks that places stay valid until that frame is over.
 */
#include "engine/text/GlyphAtlas.h"

#include "engine/test/TestGame.h"
#include "engine/text/Fonts.h"

namespace engine {

TEST(GlyphAtlas, StartsAfreshAfterTheFrameInWhichItFilledUp) {
  TestGame game;
  auto& atlas = The<GlyphAtlas>();
  int restarts = 0;
  atlas.Restarted().Add([&] { ++restarts; });

  auto font = The<Fonts>().Find("DejaVu Sans");
  auto first = atlas.Find(*font, 100);
  EXPECT_EQ(atlas.Find(*font, 100).Origin, first.Origin);
  for (uint32_t glyph = 0; glyph < 2000; ++glyph) atlas.Find(*font, glyph);
  EXPECT_EQ(atlas.Find(*font, 100).Origin, first.Origin);
  EXPECT_EQ(restarts, 0);

  game.Frame();
  // Glyph 1999 had found no room. Asked first after the restart, it takes the lower left corner,
  // where glyph 100 was before.
  EXPECT_NE(atlas.Find(*font, 1999).Channel, Vec4(0));
  EXPECT_EQ(restarts, 1);
  EXPECT_NE(atlas.Find(*font, 100).Origin, first.Origin);
}

}  // namespace engine
