#pragma once

#include "engine/text/Text.h"
#include "game/minigames/frame/widgets/SimpleWidget.h"

namespace minigames::strap {

class HintWidgetView final : public frame::SimpleWidgetView {
 public:
  void Fields(engine::Fields& f) override;

  Ref<Text> Words;
};

// What is worth knowing about a level, until the first strip is drawn.
class HintWidget final : public frame::SimpleWidget<HintWidgetView> {
 public:
  HintWidget(Ref<HintWidgetView> view, const Ref<ReadOnlyProperty<std::string>>& hint);
};

}  // namespace minigames::strap
