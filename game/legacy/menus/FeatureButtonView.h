#pragma once

#include "engine/streams/Property.h"
#include "game/legacy/menus/MSElement.h"

namespace engine {
class Text;
}

namespace legacy {

// A button that is there only while its feature is: the day's quests, promo codes, a season. It wears a star while
// there is news behind it.
//
//     menu->GetElement<FeatureButtonView>(MSElementType::Pigeon)->Init({.IsAvailable = [isOn] { return isOn->Value();
//     },
//                                                                       .AvailabilityChanged = isOn->Changes()});
class FeatureButtonView final : public MSElement {
 public:
  struct Ctx {
    std::function<bool()> IsAvailable;
    // Whenever that may be another answer.
    Observable<> AvailabilityChanged;
    // Either may be missing: whether there is news, and how long the feature is still there.
    Ref<ReadOnlyProperty<bool>> HasNews;
    Ref<ReadOnlyProperty<std::string>> TimeText;
  };

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

  using UIElement::Init;
  // Before that it is never there.
  void Init(Ctx ctx);

 private:
  bool IsAvailable() const override;

  Ref<SceneObject> _star;
  Ref<Text> _timer;
  // By which a click is reported, if it is.
  std::string _clickEvent;
  std::function<bool()> _isAvailable;
};

}  // namespace legacy
