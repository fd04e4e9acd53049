#pragma once

#include "engine/random/Random.h"
#include "engine/scene/ScenePath.h"
#include "game/minigames/runner/levels/LevelsProvider.h"

namespace minigames::runner {

class Follower;

// Lays the road of a level below its object, with houses along it and meals and traps on it: always as much as the
// player can see, and no more.
class LevelRoad final : public Component {
 public:
  // The robot starts a little way into the first piece. The line is at the end of the last but one, and the table
  // stands on the last.
  static constexpr float StartDistance = 5;

  Ref<runner::Follower> Follower;
  Ref<ScenePath> Path;
  // Templates: a piece of road for each way it may lead, all kinds of meals, what has a sign of its own, and what
  // stands beside the road.
  Ref<SceneObject> Straight, Left, Right, Up, Down;
  std::vector<Ref<SceneObject>> Meals, Houses, Ornaments;
  std::map<std::string, Ref<SceneObject>> Things;

  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

  // The same level always looks the same.
  void Lay(std::vector<LevelPiece> pieces, int level);

  const std::vector<LevelPiece>& Pieces() const { return _pieces; }
  // A place so far along the road and to its right.
  Vec3 PlaceAt(float distance, float offset) const;

 private:
  struct Laid {
    size_t Index;
    Ref<SceneObject> Object;
  };

  void AddPiece(size_t index);
  void AddThings(size_t index, Transform& parent);
  void AddHouses(size_t index, Transform& parent);
  // Upright also on a hill.
  void PutBeside(const Ref<SceneObject>& thing, float distance, float offset, float turn, Transform& parent);

  std::vector<LevelPiece> _pieces;
  // What of all meals there is in this level.
  std::vector<Ref<SceneObject>> _menu;
  // Where each begins.
  std::vector<std::pair<Vec3, Quat>> _starts;
  std::deque<Laid> _laid;
  size_t _next = 0;
  Random _luck{1};
};

}  // namespace minigames::runner
