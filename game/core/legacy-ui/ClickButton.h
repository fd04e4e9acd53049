#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/streams/Command.h"
#include "game/core/legacy-ui/UIView.h"

namespace core {

// A button that takes only short taps which stay in place.
class ClickButton : public UIView, public IPointerDownHandler, public IPointerClickHandler {
 public:
  struct Ctx {
    Ref<Command<>> OnClick;
  };

  void Init(Ctx ctx) { _ctx = std::move(ctx); }

  void Fields(engine::Fields& f) override;
  void OnEnable() override { _isLocked = false; }

  // After the command of the context was executed.
  Observable<> Clicked() const { return _clicked; }
  virtual void Click();

  void OnPointerDown(PointerEvent& event) override;
  void OnPointerClick(PointerEvent& event) override;

 protected:
  virtual void ExecuteAction();

 private:
  Ctx _ctx;
  Ref<Command<>> _clicked = New<Command<>>();

  // The longest press in seconds, if there is a limit, and the way in pixels that is too far.
  float _timeThreshold = 1;
  float _distanceThreshold = 5;
  // Whether clicks are reported in the log, and under which name.
  bool _sendReport = true;
  std::string _analyticsName;
  // Whether it takes only one click until it is enabled again.
  bool _lockUntilEnabled = false;

  double _pressTime = 0;
  bool _isLocked = false;
};

}  // namespace core
