/*
 * Plays a level without a player, by stepping the frame loop in sixtieths of a second. The
 * constructor loads the level, listens for its result and for each grocery that is collected, and
 * lets things settle. Play then flicks through the level's own mediator and waits until that swipe
 * is over, and IsWon gives the level its last seconds.
 */
#include "game/minigames/flick/bot/LevelTrial.h"

#include "engine/frame/FrameLoop.h"
#include "engine/physics/Physics.h"
#include "engine/scene/World.h"
#include "game/minigames/flick/food/FoodItem.h"
#include "game/minigames/flick/food/PhysicsHandler.h"
#include "game/minigames/flick/input/ClickableMediator.h"
#include "game/minigames/flick/levels/LevelDescription.h"
#include "game/minigames/flick/looks/BackPuckEye.h"

namespace minigames::flick {

namespace {

constexpr float FrameTime = 1.0f / 60;

}  // namespace

LevelTrial::LevelTrial(int level) {
  constexpr float TimeToSettle = 0.6f;
  auto finished = AddTo(_life, New<Command<bool>>());
  AddTo(_life, finished->Subscribe([this](bool isWon) { _result = isWon; }));
  // The argument only picks the type, and its value is not used: share(0) makes a Property<int>.
  auto share = [this]<class T>(T) { return AddTo(_life, New<Property<T>>()); };
  _level = LevelDescription::Load(level, {finished, share(0), share(0), share(frame::Hint()), share(false)});
  // Swipe.Food is an index into this list, so stored swipes fit only as long as the groceries are
  // found in the same order.
  _foods = The<World>().FindAll<FoodItem>();
  _hasCome.resize(_foods.size());
  for (size_t i = 0; i < _foods.size(); ++i)
    AddTo(_life, _foods[i]->Collected().Subscribe([this, i] { _hasCome[i] = true; }));
  The<Physics>().StartAnew();
  Wait(TimeToSettle);
}

LevelTrial::~LevelTrial() {
  _level->Owner().Destroy();
  Wait(FrameTime);
}

void LevelTrial::Wait(float seconds) {
  // Counts frames instead of adding up time, so that rounding errors don't pile up.
  // Wait(FrameTime) makes exactly one step.
  for (int frame = 0; float(frame) * FrameTime < seconds; ++frame) The<FrameLoop>().Step(FrameTime);
}

int LevelTrial::SwipeForLevel() const { return _level->SwipeForLevel; }

bool LevelTrial::HasRoomFor(const Swipe& swipe) const {
  constexpr float ScreenWidth = 375, PointsPerUnit = 39;
  auto& food = _foods.at(size_t(swipe.Food));
  // The player's left has a positive x.
  return food && std::abs(swipe.Way.x - food->GetTransform().Position().x * PointsPerUnit) < ScreenWidth / 2;
}

// Throws in an arc whose top is `rise` above the higher of the two ends; a rise above zero keeps
// the flight time from being zero. With gravity 8, a start at height 1, the mouth at 4 and a rise
// of 1, it goes up 4 units in 1 second and down 1 in 0.5, so the upward speed is 8 and a bag 3
// units aside needs 2.
Swipe LevelTrial::AimAtBag(int food, float rise) const {
  constexpr Vec2 Mouth(0, 3);
  auto& thing = _foods.at(size_t(food));
  Vec2 from = thing->GetTransform().Position();
  Vec2 bag = Vec2(The<World>().Find<BackPuckEye>()->GetTransform().Position()) + Mouth;
  float gravity = -The<Physics>().Gravity.y, top = std::max(from.y, bag.y) + rise;
  float timeUp = std::sqrt(2 * (top - from.y) / gravity), timeDown = std::sqrt(2 * (top - bag.y) / gravity);
  Vec2 velocity((bag.x - from.x) / (timeUp + timeDown), gravity * timeUp);
  Vec2 way = velocity / thing->Physics()->ForcePower;
  return {food, {-way.x, way.y}};
}

bool LevelTrial::IsCalm() const {
  // A grocery that is gone leaves a null entry, which counts as calm.
  return std::ranges::none_of(_foods, [](auto& food) {
    return food && (food->IsLeaving() || food->Physics()->IsHeld() || food->Physics()->InMotion());
  });
}

void LevelTrial::Play(const Swipe& swipe) {
  constexpr float Longest = 4, Calm = 0.15f;
  auto food = _foods.at(size_t(swipe.Food));
  if (!food || _result) return;
  _level->Mediator()->Flick(food, swipe.Way);
  float calm = 0;
  // Calm has to last about nine frames on end, as one frame in motion sets it back to zero.
  // Something that never rests is cut off after four seconds.
  for (float time = 0; time < Longest && calm < Calm && !_result && !HasCome(swipe.Food); time += FrameTime) {
    Wait(FrameTime);
    calm = IsCalm() ? calm + FrameTime : 0;
  }
}

void LevelTrial::Play(const std::vector<Swipe>& swipes) {
  for (auto& swipe : swipes) Play(swipe);
}

bool LevelTrial::IsWon() {
  constexpr float LastSeconds = 3;
  for (float time = 0; time < LastSeconds && !_result; time += FrameTime) Wait(FrameTime);
  // Without a result this is false too, so a level that is still undecided counts as not won.
  return _result == true;
}

}  // namespace minigames::flick
