#pragma once

#include "engine/draw/GraphicsContext.h"
#include "engine/scene/SceneObject.h"
#include "workshop/models/Toy.h"

namespace workshop {

// Where one model stands alone to have its pictures taken, by the engine that draws the town.
class Showroom {
 public:
  Showroom();
  ~Showroom();

  // With its moving pieces and particles, but none of the game's components.
  void Show(const Toy& toy, engine::ModelData model);

  void Turn(float degrees);
  // From 0 by day to 1 at dusk.
  void SetDusk(float dusk);
  void Wait(float seconds);

  // The square that holds the model with a margin on each side, as a share of its size.
  engine::Rect Frame(float margin) const;
  // Cut out, as the shop wants it.
  engine::Picture Preview(int size) const;
  // An MP4 file that loops: what turns goes round once, all else lives through an evening.
  std::string Clip(engine::Color background);

 private:
  std::unique_ptr<engine::GraphicsContext> _graphics;
  engine::Ref<engine::SceneObject> _model;
  bool _turns = false;
};

// What the light of the evening does to a colour.
engine::Color AtDusk(engine::Color color, float dusk);

}  // namespace workshop
