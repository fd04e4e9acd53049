/*
 * Turns three signals, a food collected, a food destroyed and the swipes spent, into one result:
 * each leads to End, whose flag lets just the first verdict through.
 */
#include "game/minigames/flick/rules/EndLevelLisener.h"

#include "engine/tasks/Waits.h"
#include "game/minigames/flick/food/FoodItem.h"

namespace minigames::flick {

EndLevelLisener::EndLevelLisener(Ctx ctx) : _ctx(std::move(ctx)) {
  for (auto& food : _ctx.Foods) {
    AddTo(this, food->Collected().Subscribe([this] { OnCollected(); }));
    AddTo(this, food->Destroyed().Subscribe([this] { End(false); }));
  }
  AddTo(this, _ctx.SwipesEnded.Subscribe([this] { OnSwipeEnded(); }));
}

void EndLevelLisener::OnCollected() {
  if (++_collected == _ctx.Foods.size()) End(true);
}

Task<> EndLevelLisener::OnSwipeEnded() {
  constexpr int FramesToStart = 5;
  constexpr float LastSeconds = 3;
  co_await DelayFrames(FramesToStart);
  // Food that still moves after five frames gets three more seconds; a win meanwhile makes the
  // End(false) below do nothing. Either wait may outlast this object, hence both checks.
  if (!IsDisposed() && FoodItem::AreInMotion(_ctx.Foods)) co_await Delay(LastSeconds);
  if (!IsDisposed()) End(false);
}

void EndLevelLisener::End(bool isWon) {
  if (!std::exchange(_isOver, true)) _ctx.Finished->Execute(isWon);
}

}  // namespace minigames::flick
