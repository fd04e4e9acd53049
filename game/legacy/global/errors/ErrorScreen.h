#pragma once

#include "engine/streams/Command.h"
#include "engine/tweens/Tween.h"
#include "game/host/older/NativeResponses.h"
#include "game/ui/zorvik/screens/widgets/CommonButton.h"

namespace legacy {

enum class ErrorScreenType : uint8_t { CommonError, ForbiddenLocation, UpdateRequired, AppMigrated, RotationToken };
BOOST_DESCRIBE_ENUM(ErrorScreenType, CommonError, ForbiddenLocation, UpdateRequired, AppMigrated, RotationToken)

// A screen that tells what is wrong, with at most one way out of it.
class ErrorScreen : public ui::zorvik::UIElement {
 public:
  struct Ctx {
    // Has the town loaded anew.
    Ref<Command<>> Reload;
    // All that the host tells.
    Ref<ReadOnlyCommand<host::INativeResponse>> NativeCallback;
  };

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  // It fades in and out. One that is on its way out counts as gone.
  void Enable() override;
  void Disable() override;
  bool IsEnabled() const override { return UIElement::IsEnabled() && !_isLeaving; }

  virtual ErrorScreenType Type() const = 0;
  void Initialize(Ctx context) { _context = std::move(context); }

  // What the button does, for some kinds in place of their own idea. It stays until it is replaced.
  void SetButtonCallback(std::function<void()> callback) { _buttonCallback = std::move(callback); }
  void SetButtonActive(bool isActive);
  void SetButtonText(const std::string& text);
  // Only some can say something else than they were designed to.
  virtual void SetText(const std::string& /*text*/, int /*index*/) {}

 protected:
  virtual void OnButtonClicked();

  const Ctx& Context() const { return _context; }
  const std::function<void()>& ButtonCallback() const { return _buttonCallback; }

 private:
  void TryClickButton();
  Ref<Tween> Fade(bool isLeaving);

  Ref<ui::zorvik::CommonButton> _button;
  // In seconds of real time, in which a second click does nothing.
  float _buttonCooldown = 3;
  std::optional<double> _lastClickTime;
  bool _isLeaving = false;
  Ref<Tween> _fade;
  std::function<void()> _buttonCallback;
  Ctx _context;
};

}  // namespace legacy
