#pragma once

#include "engine/streams/Observable.h"
#include "game/core/view/UiComponent.h"
#include "game/town/rewards/RewardsConfig.h"

namespace engine {
class Graphic;
class Image;
class Text;
}  // namespace engine
namespace ui::quor {
class UiButton;
}

namespace town {

// A reward in a capsule of glass, as it is promised on cards and in lists.
class CapsuleView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  data::RewardType Type() const { return _look.Type; }
  int Count() const { return _count; }
  Observable<> Clicked() const;

  void SetReward(const RewardLook& look);
  void SetCount(int count);
  void ToggleCounter(bool isVisible);
  // A locked one is grey, and has a padlock.
  void SetState(bool isLocked);

 private:
  void Paint();

  Ref<Image> _icon;
  Ref<Graphic> _cup, _rim;
  Ref<SceneObject> _counter, _padlock;
  Ref<Text> _countText;
  Ref<ui::quor::UiButton> _button;
  Color _lockedColor;

  RewardLook _look;
  int _count = 0;
};

}  // namespace town
