#pragma once

#include "engine/draw/Renderer.h"

namespace minigames::rhythm {

// The pieces of a note that has hit the ground. They fly apart by themselves, and are gone after a second.
class VoronoiNote final : public Component {
 public:
  std::vector<Ref<Renderer>> MeshRenderers;

  void Fields(engine::Fields& f) override { f("MeshRenderers", MeshRenderers); }
  void OnStart() override;

  // That of the note, which had lost its colour.
  void SetMaterial(const Ref<Material>& material);
};

}  // namespace minigames::rhythm
