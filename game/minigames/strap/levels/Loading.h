#pragma once

#include "game/minigames/strap/levels/LevelsList.h"

namespace engine {
class Transform;
}

namespace minigames::strap {

class Borders;
class Delivery;

// Puts up what a level's text names: the load in the van, ice on its frame, humps on the road.
class Loading {
 public:
  Loading(Delivery& level, const LevelText& text);

  // Throws `BadData`.
  void Run();

 private:
  void AddThing(const std::string& text);
  void AddIce(const std::string& text);
  void AddToRoad(std::string_view thing, Vec3 place);

  Delivery& _level;
  const LevelText& _text;
  Transform& _van;
  const Borders& _borders;
};

}  // namespace minigames::strap
