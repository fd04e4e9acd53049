#pragma once

#include "engine/tasks/Task.h"
#include "game/core/view/UiComponent.h"
#include "game/ui/zorvik/rewards/RewardType.h"

namespace engine {
class CanvasGroup;
class CanvasParticles;
class Image;
class SoundEmitter;
class Text;
class Tween;
}  // namespace engine

namespace legacy {

class RewardCapsule;

// One kind of reward that is being claimed. Its capsule opens, if it has one, and what was in it stands there with its
// count, ready to fly on.
class RewardAnimator final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void Setup(ui::zorvik::RewardType type, int count, bool isBonus);
  // Each one in a row is a little higher than the last.
  Task<> PlayClaimAnimation(int index);

  ui::zorvik::RewardType Type() const { return _type; }
  int Count() const { return _count; }
  // Whether only subscribers get it.
  bool IsBonus() const { return _isBonus; }
  // The picture and the count.
  const Ref<RectTransform>& TextBlock() const { return _textBlock; }

 private:
  Ref<Tween> Open();

  // What comes without a capsule has neither.
  Ref<RewardCapsule> _capsule;
  Ref<CanvasGroup> _capsuleGroup;
  Ref<RectTransform> _textBlock;
  Ref<Image> _picture;
  Ref<Text> _countText;
  Ref<CanvasParticles> _vfx;
  Ref<SoundEmitter> _openEvent;
  // How long it shakes before it opens, how long everything takes to come out, and how long the player looks at it.
  float _shakeTime = 0.35f, _openTime = 0.45f, _lookTime = 0.25f;

  ui::zorvik::RewardType _type = ui::zorvik::RewardType::Resources;
  int _count = 0;
  bool _isBonus = false;
};

}  // namespace legacy
