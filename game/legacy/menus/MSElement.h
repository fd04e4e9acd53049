#pragma once

#include "engine/streams/Subject.h"
#include "engine/tweens/Tween.h"
#include "game/legacy/menus/MSElementType.h"
#include "game/ui/zorvik/common/UIElement.h"

namespace engine {
class Image;
}
namespace ui::zorvik {
class AnchorPositionTargets;
class UIButton;
}  // namespace ui::zorvik

namespace legacy {

// A button or a counter of the main menu. The menu knows it by its type, shows and hides it, and says what a click on
// it does.
class MSElement : public ui::zorvik::UIElement {
 public:
  // The poses of its parts.
  enum Pose : int { Shown, Hidden };

  void Fields(engine::Fields& f) override;
  // Whoever overrides it calls it first.
  void OnEnable() override;

  MSElementType Type() const { return _type; }
  // Tells those of one type apart; mostly empty.
  std::string Id;

  Observable<> Clicked() const { return _clicked; }

  // Say whether the menu wants it to be there. It may still have reasons of its own not to be.
  void Enable() override;
  void Disable() override;
  void SetInteractable(bool interactable) override;

  // Brings up to date what it shows.
  virtual void Load() {}
  // Also the stars and numbers on it, which are hidden from players who are being taught.
  virtual void SetMarkersShown(bool /*areShown*/) {}

  // Sets it in motion. Nothing for one that is simply there or not.
  virtual Ref<Tween> GetShowHideTween(Pose pose, float time);
  // Where it is going or has come to.
  Pose CurrentPose() const { return _pose; }
  // Hides it at once.
  void SetInitialAnimationValue();

  // Draws the player's eye to it.
  void SetHighlight(bool isOn);

 protected:
  virtual bool IsAvailable() const { return true; }
  // It comes or goes with that, if the menu wants it.
  void UpdateAvailability();

 private:
  MSElementType _type = MSElementType::None;
  // Any of these may be missing.
  Ref<ui::zorvik::UIButton> _button;
  Ref<ui::zorvik::AnchorPositionTargets> _animTargets;
  Ref<Image> _background;

  bool _isWanted = false;
  Pose _pose = Hidden;
  Ref<Tween> _movement;
  Subject<> _clicked{this};
};

}  // namespace legacy
