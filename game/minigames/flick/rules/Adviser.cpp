#include "game/minigames/flick/rules/Adviser.h"

#include "engine/assets/Assets.h"
#include "game/minigames/flick/food/FoodItem.h"

namespace minigames::flick {

Adviser::Adviser(Ctx ctx) : _ctx(std::move(ctx)) {
  _ctx.Hint->Set(_ctx.Lesson);
  for (auto& food : _ctx.Foods) {
    AddTo(this, food->Collected().Subscribe([this] {
      ++_collected;
      CountUp();
    }));
    AddTo(this, food->Destroyed().Subscribe([this] {
      _isTrapped = true;
      _ctx.Hint->Set({"{@mg_flick_trapped}", The<Assets>().Load<Sprite>("icons/flick/cactus")});
    }));
  }
  AddTo(this, _ctx.LevelProgress->Changes().Subscribe([this] { CountUp(); }));
}

// One swipe may bring in two groceries, so a level with too few of them isn't lost yet.
void Adviser::CountUp() {
  if (_isTrapped) return;
  int foods = int(_ctx.Foods.size()) - _collected, swipes = _ctx.LevelMax->Value() - _ctx.LevelProgress->Value();
  bool isEnough = swipes >= foods;
  _ctx.Hint->Set({isEnough ? "" : swipes == 0 ? "{@mg_flick_none_left}" : "{@mg_flick_two_at_once}"});
}

}  // namespace minigames::flick
