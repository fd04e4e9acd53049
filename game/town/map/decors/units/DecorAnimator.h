#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Animator;
}

namespace town::map {

// Plays the clips of a decor's container. Its animator rests in between.
class DecorAnimator final : public Component {
 public:
  static constexpr auto Idle = "Idle";
  static constexpr auto Place = "Place";
  static constexpr auto Remove = "Remove";

  void Fields(engine::Fields& f) override;

  void Play(std::string_view clipName, std::function<void()> onComplete);
  void Cancel();
  void SetCallback(std::function<void()> onComplete) { _onComplete = std::move(onComplete); }
  // An event of the clips.
  void OnAnimationComplete() { TryInvoke(std::exchange(_onComplete, nullptr)); }

 private:
  void Show(std::string_view clipName);

  Ref<Animator> _animator;
  std::function<void()> _onComplete;
};

}  // namespace town::map
