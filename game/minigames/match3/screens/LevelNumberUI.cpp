/*
 * Fills in both level numbers at `Init` and lets them roll on in `IncreaseLevel`. The texts aren't
 * written again for that: level 41 has 42 ready from the start.
 */
#include "game/minigames/match3/screens/LevelNumberUI.h"

#include "engine/scene/Register.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/core/localization/Localize.h"

namespace match3 {

COMPONENT(LevelNumberUI)

void LevelNumberUI::Fields(engine::Fields& f) {
  f("CurrentLevel", CurrentLevel);
  f("NextLevel", NextLevel);
  f("HardLevelMarker", HardLevelMarker);
  f("InfinityMarks", InfinityMarks);
  f("LevelNumberTextsMovers", LevelNumberTextsMovers);
}

void LevelNumberUI::Init(Ctx ctx) {
  // Kept first, as `ShowHardness` reads the callback from it.
  _ctx = std::move(ctx);
  ShowHardness();
  bool isRandom = TryInvoke(_ctx.IsRandomLevel);
  auto tell = [isRandom](int level) { return isRandom ? "" : Localize("{@ui_minigames_level}").With(level); };
  CurrentLevel->SetText(tell(_ctx.CurrentLevel));
  NextLevel->SetText(tell(_ctx.CurrentLevel + 1));
  for (auto& mark : InfinityMarks) mark->SetActive(isRandom);
  LevelNumberTextsMovers.InitOnStart();
}

void LevelNumberUI::IncreaseLevel() {
  // The callback is asked anew, so the marker follows whatever it answers by now.
  ShowHardness();
  // Nobody waits for this motion, so the caller goes on at once.
  LevelNumberTextsMovers.Move();
}

void LevelNumberUI::ShowHardness() {
  if (HardLevelMarker) HardLevelMarker->SetActive(TryInvoke(_ctx.IsHardLevel));
}

}  // namespace match3
