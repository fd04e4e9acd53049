#pragma once

#include "engine/tweens/Tween.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class Text;
}

namespace ui::zorvik {

// Something that is shown and hidden through its own poses, pose 0 hidden and pose 1 shown, as long as it has any.
class PosedPart final : public Object {
 public:
  explicit PosedPart(Ref<SceneObject> object) : _object(std::move(object)) {}

  // From wherever it is. With no time, at once.
  void Show(bool isShown, float time);

 private:
  void SetPose(float pose);

  Ref<SceneObject> _object;
  float _pose = 0;
  Ref<Tween> _tween;
};

// A number on a menu's element, such as how many presents wait there.
class NotificationBadge {
 public:
  void Fields(engine::Fields& f);
  void Init();

  const std::string& BadgeName() const { return _badgeName; }
  int Amount() const { return _amount; }
  void SetValue(int amount) { SetValue(amount, _transitionTime); }
  // With no time, what comes and goes with the amount does so at once.
  void SetValue(int amount, float time);

 private:
  bool HidesNumber() const;

  // Empty for one that shows the amount without a name.
  std::string _badgeName;
  // Either may be missing.
  Ref<Text> _amountField;
  Ref<SceneObject> _background;
  // Whether they are hidden while there is nothing to count.
  bool _disableTextFieldOnZeroes = false;
  bool _disableBackgroundOnZeroes = true;
  float _transitionTime = 0;

  int _amount = 0;
  std::vector<Ref<PosedPart>> _hiddenOnZeroes;
};

// The badges of one element. They can be taken away for a while; what they are told meanwhile is remembered.
class NotificationBlock final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  // Goes to all badges of that name, or to those without one.
  void SetValue(const std::string& name, int amount);
  void ShowBadges();
  void HideBadges();

 private:
  // Also for an element that hasn't been seen yet.
  void Init();
  void Show(const std::string& name, int amount);

  std::vector<NotificationBadge> _notificationBadges;
  std::map<std::string, int> _values;
  bool _showBadges = true;
  bool _isInitialized = false;
};

}  // namespace ui::zorvik
