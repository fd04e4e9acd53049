#pragma once

#include "engine/base/Lifetime.h"
#include "game/minigames/flick/bot/Swipe.h"

namespace minigames::flick {

class FoodItem;
class LevelDescription;

// One try at a level, which is put up for it and taken away again. Nobody needs to see it.
class LevelTrial {
 public:
  explicit LevelTrial(int level);
  ~LevelTrial();

  // Until the grocery is in the bag, or all lies still. Does nothing once the level is over.
  void Play(const Swipe& swipe);
  void Play(const std::vector<Swipe>& swipes);
  // Lets the time pass that a level has after its last swipe.
  bool IsWon();

  bool IsLost() const { return _result == false; }
  bool IsOver() const { return _result.has_value() || std::ranges::all_of(_hasCome, std::identity()); }
  int FoodCount() const { return int(_foods.size()); }
  bool HasCome(int food) const { return _hasCome[size_t(food)]; }
  int SwipeForLevel() const;
  // A swipe that would bring it in if nothing were in the way. It rises so far above the bag, or above where it lies.
  Swipe AimAtBag(int food, float rise) const;
  // Whether a finger can make this swipe from where the grocery lies now, without leaving a phone's screen.
  bool HasRoomFor(const Swipe& swipe) const;

 private:
  static void Wait(float seconds);
  bool IsCalm() const;

  Ref<LevelDescription> _level;
  std::vector<Ref<FoodItem>> _foods;
  std::vector<bool> _hasCome;
  std::optional<bool> _result;
  Lifetime _life;
};

}  // namespace minigames::flick
