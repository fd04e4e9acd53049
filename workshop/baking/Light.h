#pragma once

#include "engine/models/ModelData.h"
#include "workshop/baking/Obstacles.h"

namespace workshop {

// How a model shades itself and the ground. It remembers the whole sculpture, so that faces which are never seen can
// be dropped and still throw their shadows.
class Light {
 public:
  struct Setting {
    // The height of what the model stands on.
    float Floor = 0;
    // Nothing that depends on where the sun is can be baked into a model that turns.
    bool Turns = false;
    int PieceCount = 1;
  };

  Light(const Sculpture& sculpture, Setting setting);

  // Darkens the paint where little of the sky or the sun gets to, and puts a gleam on round edges.
  void Shade(Sculpture& sculpture) const;

  // What the model darkens of the floor and of its own ground, as a picture that is so many pixels wide. It lies at
  // the height 0, and shows what the camera sees there: so one picture serves a plinth and the ground around it. Each
  // pixel has the mean shadow of a square that is `softness` pixels wide.
  engine::ModelShadow Shadow(int size) const;
  engine::ModelShadow Shadow(int size, const engine::Rect& area, float softness = 1) const;

 private:
  float Openness(const Sculpture::Corner& corner) const;
  // Of a rectangle of this size around the place.
  float ShadowAt(engine::Vec2 place, engine::Vec2 size) const;

  Setting _setting;
  std::vector<Obstacles> _pieces;
  Obstacles _casters, _ground;
  engine::Bounds _shadowBounds;
  float _top = 0;
  std::vector<engine::Vec3> _softSun, _sharpSun, _sky;
};

}  // namespace workshop
