/*
 * Reads eases from JSON and checks where each one puts a tween halfway from 0 to 100.
 */
#include "game/ui/quor/animation/TweenEase.h"

#include "engine/data/Records.h"
#include "engine/test/TestGame.h"
#include "engine/tweens/Tween.h"

namespace ui::quor {

TEST(TweenEase, GivesTweensWhatTheDesignerChose) {
  TestGame game;
  auto halfWay = [&](std::string_view data) {
    float value = 0;
    auto ease = FromJsonText<TweenEase>(data);
    auto tween =
        Tween::FromTo(game, 0, 100, 1, [&](float now) { value = now; })->SetEase(Ease::Linear)->SetEase(ease, 10);
    tween->Goto(0.5f);
    return value;
  };
  EXPECT_EQ(halfWay("{}"), 50) << "unset: the one that the tween has";
  EXPECT_EQ(halfWay(R"({"Ease": "InQuad"})"), 25);
  // With an overshoot of 10, halfway gives 0.5 * 0.5 * (11 * 0.5 - 10) = -1.125.
  EXPECT_EQ(halfWay(R"({"Ease": "InBack"})"), -112.5f) << "overshoots as told";
  // The type decides: the named ease is ignored, and the curve's 2 at 0.5 gives 200.
  EXPECT_EQ(halfWay(R"({"Type": "Curve", "Ease": "InBack", "Curve": [[0, 0], [0.5, 2], [1, 1]]})"), 200);
  EXPECT_THROW(halfWay(R"({"Type": 7, "Ease": "InQuad"})"), BadData);
}

}  // namespace ui::quor
