#pragma once

#include "engine/scene/Component.h"
#include "engine/streams/Subject.h"

namespace ui::zorvik {

class UIButton;

// Tells when a button was clicked many times in quick succession: a way in for those who know of it.
class UIButtonCounter final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  // Once for each complete series.
  Observable<> Clicked() const { return _clicked; }

 private:
  void Count();

  Ref<UIButton> _button;
  // How many clicks it takes, and the pause in seconds that is too long between two of them.
  int _count = 10;
  float _maxInterval = 1;

  int _clicks = 0;
  double _lastClickTime = 0;
  Subject<> _clicked{this};
};

}  // namespace ui::zorvik
