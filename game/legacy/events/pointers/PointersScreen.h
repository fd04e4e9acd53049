#pragma once

#include "engine/tweens/Tween.h"
#include "game/ui/zorvik/common/UIScreen.h"
#include "game/ui/zorvik/screens/snapshot/ZorvikSnapshot.h"

namespace legacy {

// Points at things on the main menu, or says something beside them. Each of its pointers is a child with a name.
class PointersScreen final : public ui::zorvik::UIScreen {
 public:
  static constexpr std::string_view Template = "legacy/events/Pointers";

  void Fields(engine::Fields& f) override { f("AnimationTime", _animationTime); }

  // Brings this one in the place of all others; it comes into sight with `PlayShowAnimation`. Throws when there is
  // none.
  void Show(std::string_view pointer);
  Transform& GetPointer(std::string_view pointer) const;

  // Lets all that is to be seen but this run out of focus, behind what comes over it.
  static void TakeSnapshot(ui::zorvik::ZorvikSnapshot::MaskPreset preset, const Ref<SceneObject>& inFront);
  // Ends that. Only for who doesn't lead on to another menu, which does it by itself.
  static void ReleaseSnapshot();

  void PlayShowAnimation(std::function<void()> onComplete) override;
  void PlayHideAnimation(std::function<void()> onComplete) override;

 private:
  void Play(float from, float to, std::function<void()> onComplete);

  float _animationTime = 0.5f;
  Ref<SceneObject> _shown;
  Ref<Tween> _tween;
};

}  // namespace legacy
