#pragma once

#include "engine/scene/Component.h"

namespace ui::zorvik {
class UIButton;
}

namespace ui::zorvik {

// Reports each click on a button by its name.
class UIButtonAnalytics final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;

 private:
  void Report();

  Ref<zorvik::UIButton> _button;
  // Without one, nothing is reported.
  std::string _name;
  bool _forceSend = false;
};

}  // namespace ui::zorvik
