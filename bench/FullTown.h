#pragma once

#include "engine/draw/Camera.h"
#include "engine/random/Random.h"
#include "engine/test/TestGame.h"
#include "game/town/map/decorgrids/IDecorGrids.h"
#include "game/town/map/districts/units/IDistrictUnits.h"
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
  struct Decor {
    Ref<SceneObject> Template;
    IntVec2 Size;
  };

  // Along a lane, or so far to the right of it.
  struct Goer {
    Ref<Transform> Place;
    Ref<town::population::ISplinePath> Lane;
    float Aside, Speed, Way;
  };

  void ReadDecors();
  void AddDistricts();
  void FillWithDecors(const town::map::IDecorGrid& grid);
  void AddTiles();
  void AddGoers(std::string_view folder, int count, float aside, float speed);

  TestGame& _game;
  Random _luck{7};
  Ref<Camera> _camera;
  Ref<town::map::IDistrictUnits> _districts;
  Ref<town::map::IDecorGrids> _grids;
  std::vector<Decor> _decors;
  size_t _nextDecor = 0;
  std::vector<Goer> _goers;
};
