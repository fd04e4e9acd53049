#pragma once

#include "journeys/merge/MergeDeed.h"
#include "journeys/player/Player.h"

namespace minigames::merge {
class SceneConfig;
}

namespace journeys {

// Plays the merge-two game that is open, by touches alone. It follows the tutorial's hand, and reads what is explained.
class MergeVisit {
 public:
  explicit MergeVisit(Player& player);

  // Until there is nothing to do but wait.
  void Play();

  const Ref<merge::GameRules>& Rules() const { return _rules; }

  // What was done.
  int Touches = 0, Merges = 0, Orders = 0;

 private:
  using Find = std::function<Ref<SceneObject>()>;

  // Answers whether there was anything to follow.
  bool FollowTheTutorial();
  void Do(const MergeDeed& deed);
  void Claim();

  void Select(const Ref<merge::ItemEntity>& item);
  void Tap(IntVec2 cell);
  void Drag(IntVec2 from, IntVec2 to);
  // Once it is at rest and nothing is before it.
  void TapOn(std::string_view what, const Find& find);
  void WaitUntil(std::string_view what, const std::function<bool()>& condition);
  // It changes with every deed.
  std::vector<int64_t> Score() const;

  Player& _player;
  Ref<merge::SceneConfig> _scene;
  Ref<merge::GameRules> _rules;
  const merge::GameParts& _game;
};

}  // namespace journeys
