#include "game/minigames/flick/rules/Adviser.h"

#include "engine/assets/Assets.h"
#include "engine/streams/Timers.h"
#include "game/minigames/flick/food/FoodItem.h"

namespace minigames::flick {

Adviser::Adviser(Ctx ctx) : _ctx(std::move(ctx)) {
  _ctx.Hint->Set(_ctx.Lesson);
  for (auto& food : _ctx.Foods) {
    AddTo(this, food->Collected().Subscribe([this] { ++_collected; }));
    AddTo(this, food->Destroyed().Subscribe([this] {
      _isTrapped = true;
      _ctx.Hint->Set({"{@mg_flick_trapped}", The<Assets>().Load<Sprite>("icons/flick/cactus")});
    }));
  }
  AddTo(this, _ctx.LevelProgress->Changes().Subscribe([this] {
    _movedAt = The<Clock>().Time();
    _ctx.Hint->Set({});
  }));
  AddTo(this, EveryFrame().Subscribe([this] { CountUp(); }));
}

void Adviser::CountUp() {
  // At the top of its way, a grocery stands still for a moment.
  constexpr double TimeToRest = 0.3;
  double now = The<Clock>().Time();
  if (FoodItem::AreInMotion(_ctx.Foods)) _movedAt = now;
  if (_isTrapped || _ctx.LevelProgress->Value() == 0 || now - _movedAt < TimeToRest) return;
  int foods = int(_ctx.Foods.size()) - _collected, swipes = _ctx.LevelMax->Value() - _ctx.LevelProgress->Value();
  // One swipe may bring in two groceries, so a level with too few of them isn't lost yet.
  bool isEnough = swipes >= foods;
  _ctx.Hint->Set({isEnough ? "" : swipes == 0 ? "{@mg_flick_none_left}" : "{@mg_flick_two_at_once}"});
}

}  // namespace minigames::flick
