/*
 * Checks that the two ends of a portal share a colour when a level has several, and that a single
 * portal shows none. Rows are written from the top while y counts from the bottom, so the first of
 * three rows is at y 2.
 */
#include <gtest/gtest.h>

#include "engine/scene/World.h"
#include "game/minigames/match3earlier/test/TestBoard.h"

namespace minigames::match3earlier {

namespace {

// Nothing for a portal that needs none.
std::optional<Color> ColorOfPortalAt(IntVec2 cell) {
  for (auto& portal : The<World>().FindAll<match3::PortalView>()) {
    bool isThere = portal->GetTransform().Position() == Vec3(cell, 0);
    if (isThere && portal->Heart->Owner().IsActiveInScene()) return portal->Heart->Color;
  }
  return std::nullopt;
}

TEST(EarlierMatch3Stage, OfSeveralPortalsOneSeesWhereEachLeads) {
  {
    TestBoard board({"b[a c[b", "_ _", "s]b e]a"});
    auto first = ColorOfPortalAt({0, 2}), second = ColorOfPortalAt({1, 2});
    EXPECT_TRUE(first && second && first != second);
    // The ends are crossed, so a colour that went by column would fail here.
    EXPECT_EQ(ColorOfPortalAt({1, 0}), first);
    EXPECT_EQ(ColorOfPortalAt({0, 0}), second);
  }
  TestBoard board({"b[a", "_", "e]a"});
  EXPECT_FALSE(ColorOfPortalAt({0, 2}));
}

}  // namespace

}  // namespace minigames::match3earlier
