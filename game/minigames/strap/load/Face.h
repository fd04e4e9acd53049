#pragma once

#include "engine/scene/SceneObject.h"

namespace minigames::strap {

enum class Mood : uint8_t { Calm, Fear, Joy };

// How a thing of the load feels.
class Face final : public Component {
 public:
  // What is seen in each mood.
  Ref<SceneObject> Calm, Fear, Joy;

  void Fields(engine::Fields& f) override;
  void OnStart() override { Show(_mood); }

  void Show(Mood mood);

 private:
  Mood _mood = Mood::Calm;
};

}  // namespace minigames::strap
