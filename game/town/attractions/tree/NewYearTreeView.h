#pragma once

#include "engine/scene/Component.h"
#include "game/core/input/IInteractable.h"
#include "game/town/input/AmongDecors.h"

namespace engine {
class Animator;
class ParticleRenderer;
class SoundEmitter;
}  // namespace engine
namespace ui {
class SpeechBubbleView;
}

namespace town::attractions {

// The seasonal tree, which shakes and jingles when it is tapped, and can talk.
class NewYearTreeView final : public Component, public IInteractable, public AmongDecors {
 public:
  void Fields(engine::Fields& f) override;
  Ref<Object> InteractData() const override { return const_cast<NewYearTreeView*>(this); }

  void ShowTap();
  void ShowText(std::string text);
  void HideText();

 private:
  Ref<Animator> _animator;
  Ref<ParticleRenderer> _snow;
  Ref<SoundEmitter> _tapSound;
  Ref<ui::SpeechBubbleView> _bubble;
};

}  // namespace town::attractions
