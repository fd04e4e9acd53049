#pragma once

#include "engine/draw/Camera.h"
#include "engine/random/Random.h"
#include "game/town/map/test/TestTown.h"
#include "game/town/population/roads/ISplinePath.h"

// A town as full as it gets, in the active scene: 25 completed districts with decors wherever one fits between the
// sidewalks, their tiles and bridges, the land and the river, 100 people and 40 vehicles.
class FullTown {
 public:
  explicit FullTown(TestGame& game);

  // At the crossroads in its middle.
  void LookFrom(float distance);
  // Everybody goes on by one frame.
  void Move();

 private:
  // Along a lane, or so far to the right of it.
  struct Goer {
    Ref<Transform> Place;
    Ref<town::population::ISplinePath> Lane;
    float Aside, Speed, Way;
  };

  void AddGoers(std::string_view folder, int count, float aside, float speed);

  town::map::TestTown _land;
  Random _luck{7};
  Ref<Camera> _camera;
  std::vector<Goer> _goers;
};
