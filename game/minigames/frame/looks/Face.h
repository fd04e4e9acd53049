#pragma once

#include "engine/scene/Transform.h"

namespace minigames::frame {

enum class Mood : uint8_t { Calm, Happy, Scared };

// What somebody shows of how they feel: one of three faces at a time.
class Face final : public Component {
 public:
  // What is seen in each mood.
  Ref<Transform> Calm, Happy, Scared;

  void Fields(engine::Fields& f) override;
  void OnStart() override { Show(Mood::Calm, 0); }
  void OnUpdate() override;

  // Then it is calm again.
  void Show(Mood mood, float seconds);

 private:
  float _secondsLeft = 0;
};

}  // namespace minigames::frame
