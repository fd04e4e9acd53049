#pragma once

#include "engine/canvas/Graphic.h"
#include "engine/tasks/Task.h"
#include "engine/vector/MarkerStates.h"

namespace engine {

class VectorPainter;
struct Picture;

// Plays a vector animation in its rectangle, by game time. Other threads draw its frames.
class VectorAnimationWidget final : public Graphic {
 public:
  // In pixels: the texture that is stretched to the rectangle.
  IntVec2 RenderSize{512, 512};

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnLateUpdate() override;
  void OnPopulateMesh(Geometry& mesh) override;
  Ref<Texture> MainTexture() const override { return _texture; }

  // In place of the one before.
  void Load(Ref<VectorAnimation> animation);
  bool IsLoaded() const { return _states.has_value(); }

  // Its inputs; see `MarkerStates`. One that it doesn't have is an error in the log.
  void SetBool(const std::string& name, bool value);
  void Fire(const std::string& name);

 private:
  Task<> Paint(int frame);
  void Show(Picture picture);

  Ref<VectorAnimation> _animation;
  Ref<VectorPainter> _painter;
  std::optional<MarkerStates> _states;
  Ref<Texture> _texture;
  std::optional<int> _paintedFrame;
  bool _isPainting = false;
};

}  // namespace engine
