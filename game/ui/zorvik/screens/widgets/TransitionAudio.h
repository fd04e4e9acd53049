#pragma once

#include "engine/scene/Component.h"

namespace ui::zorvik {

class ZorvikTransition;

// Lets it be heard when a transition sets out, one way or the other.
class TransitionAudio final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;

 private:
  std::string _eventForward, _eventBackward;
  Ref<ZorvikTransition> _transition;
};

}  // namespace ui::zorvik
