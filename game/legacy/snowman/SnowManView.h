#pragma once

#include "engine/scene/Component.h"
#include "engine/tasks/Task.h"
#include "game/core/input/IInteractable.h"

namespace engine {
class Animator;
class ParticleRenderer;
class SoundEmitter;
}  // namespace engine
namespace ui {
class MiningStar;
class SpeechBubbleView;
}  // namespace ui

namespace legacy {

// The snowman of winter, who plays when he is tapped, talks, and has a star over his hat when he gives something.
class SnowManView final : public Component, public IInteractable {
 public:
  void Fields(engine::Fields& f) override;
  Ref<Object> InteractData() const override { return const_cast<SnowManView*>(this); }

  void PlayAnim();
  void ShowSpeechBubble(std::string text);
  void HideSpeechBubble();
  // These end when it is there, and when it has gone.
  Task<> ShowStar();
  Task<> HideStar();

 private:
  Ref<Animator> _animator;
  Ref<ParticleRenderer> _snow;
  Ref<ui::SpeechBubbleView> _bubbleView;
  Ref<ui::MiningStar> _starView;
  Ref<SoundEmitter> _tapSound, _speechSound, _starSound;
};

}  // namespace legacy
