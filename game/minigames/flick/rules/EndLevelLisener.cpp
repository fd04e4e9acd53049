#include "game/minigames/flick/rules/EndLevelLisener.h"

#include "engine/tasks/Waits.h"
#include "game/minigames/flick/food/FoodItem.h"
#include "game/minigames/flick/food/PhysicsHandler.h"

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
  if (!IsDisposed() && IsInMotion()) co_await Delay(LastSeconds);
  if (!IsDisposed()) End(false);
}

bool EndLevelLisener::IsInMotion() const {
  return std::ranges::any_of(_ctx.Foods, [](auto& food) { return food && food->Physics()->InMotion(); });
}

void EndLevelLisener::End(bool isWon) {
  if (!std::exchange(_isOver, true)) _ctx.Finished->Execute(isWon);
}

}  // namespace minigames::flick
