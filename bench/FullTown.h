#pragma once

#include "engine/draw/Camera.h"
#include "engine/random/Random.h"

// A town as full as it gets, in the active scene: 25 districts with all their cells taken, 100 people and 40 vehicles.
// The ground is plain squares and trees, in one batch for each district.
class FullTown {
 public:
  FullTown();

  // At the crossroads in its middle.
  void LookFrom(float distance);
  // Everybody goes on by one frame.
  void Move();

 private:
  struct Decor {
    Ref<SceneObject> Template;
    IntVec2 Size;
  };

  struct Goer {
    Ref<Transform> Place;
    Vec3 Middle;
    float Radius, Speed, Angle;
  };

  void ReadDecors();
  void AddDistrict(Vec3 middle);
  void FillBlock(Vec3 corner, Transform& tiles);
  void AddGoers(std::string_view folder, int count, float speed);

  Random _luck{7};
  Ref<Camera> _camera;
  std::vector<Decor> _decors;
  size_t _nextDecor = 0;
  std::vector<Goer> _goers;
};
