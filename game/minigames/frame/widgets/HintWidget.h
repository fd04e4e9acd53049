#pragma once

#include "engine/canvas/Image.h"
#include "engine/text/Text.h"
#include "game/minigames/frame/widgets/SimpleWidget.h"

namespace minigames::frame {

// A line of advice, and a picture of what it is about, if that helps.
struct Hint {
  void Fields(engine::Fields& f);

  std::string Words;
  Ref<Sprite> Picture;

  bool operator==(const Hint&) const = default;
};

class HintWidgetView final : public SimpleWidgetView {
 public:
  void Fields(engine::Fields& f) override;

  void Say(const Hint& hint);

  // What pops up with each hint.
  Ref<RectTransform> Plate;
  Ref<Text> Words;
  Ref<Image> Picture;
};

// What is worth knowing at this moment. Without words there is nothing to be seen.
class HintWidget final : public SimpleWidget<HintWidgetView> {
 public:
  HintWidget(Ref<HintWidgetView> view, const Ref<ReadOnlyProperty<Hint>>& hint);
};

}  // namespace minigames::frame
