#pragma once

#include <any>

#include "engine/math/Curve.h"
#include "engine/tweens/Tween.h"
#include "game/ui/zorvik/common/UIElement.h"

namespace engine {
class Image;
class Sprite;
class Text;
}  // namespace engine
namespace ui::zorvik {
class AnimationTargetsBase;
}

namespace ui::zorvik {

// What a page always says, as far as it does. The texts are keys.
struct InfoDialogueWords {
  std::string Header, Body, Button;
  // What it is about, or a template that shows how it works.
  Ref<engine::Sprite> Sprite;
  Ref<SceneObject> Picture;
  // Without one, nobody is told that the page was read.
  std::string AnalyticsMessage;

  void Fields(engine::Fields& f);
};

// One page of an info dialogue. Its parts come into place by their poses: pose 0 is the shown one, pose 1 the hidden
// one.
class InfoDialogueContent : public zorvik::UIElement {
 public:
  using Callback = std::function<void()>;

  // In seconds; the dialogue says how long it takes.
  float AnimationTime = 0.5f;
  // Any of them may be missing. The plate shows one picture, or has another put on it.
  Ref<Text> Header, Body;
  Ref<Image> Plate, Single;

  void Fields(engine::Fields& f) override;
  // The page's own bubble only tells the shape for that of the dialogue.
  void Init() override;

  void SetWords(const InfoDialogueWords& words);
  // Fills a page that says something else each time. What it takes is up to each kind.
  virtual void Setup(const std::any& /*options*/) {}

  // The key of what the dialogue's button says on this page.
  const std::string& ButtonText() const { return _buttonText; }
  const Ref<Image>& Bubble() const { return _bubble; }
  // Empty for a page that isn't reported.
  std::string AnalyticsMessage() const { return _analyticsMessage.empty() ? "" : "info_" + _analyticsMessage; }

  // Call back when the page has arrived, or is gone.
  void PlayShowAnimation(Callback onComplete = {});
  void PlayHideAnimation(Callback onComplete = {});
  // At once.
  void ManualAnimation(int pose);

 private:
  void ShowPicture(const InfoDialogueWords& words);
  void Play(float from, float to, const Curve& curve, Callback onComplete);
  void ApplyTime(float time);

  std::string _buttonText;
  Ref<Image> _bubble;
  std::vector<Ref<zorvik::AnimationTargetsBase>> _animationTargets;
  Curve _showCurve, _hideCurve;
  std::string _analyticsMessage;
  Ref<Tween> _tween;
};

}  // namespace ui::zorvik
