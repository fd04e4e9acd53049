/*
 * Gives the pieces of a broken note its material, and destroys them on a timer.
 */
#include "game/minigames/rhythm/effects/VoronoiNote.h"

#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/streams/Timers.h"

namespace minigames::rhythm {

COMPONENT(VoronoiNote)

void VoronoiNote::OnStart() {
  constexpr float Lifetime = 1;
  AddTo(this, Timer(Lifetime).Subscribe([this] { Owner().Destroy(); }));
}

void VoronoiNote::SetMaterial(const Ref<Material>& material) {
  for (auto& renderer : MeshRenderers) {
    renderer->SetMaterial(material);
    // An override on each renderer, so that the material shared with other notes keeps its colour.
    renderer->Overrides().SetFloat("_Faded", 1);
  }
}

}  // namespace minigames::rhythm
