#pragma once

#include "game/minigames/frame/widgets/SimpleWidget.h"

namespace minigames::rhythm {

struct LifeWidgetView final : frame::SimpleWidgetView {
  void Fields(engine::Fields& f) override;

  // From the first life to the last.
  std::vector<Ref<RectTransform>> Icons;
};

// Shows as many hearts as there are lives. One that comes or goes beats.
class LifeView final : public frame::SimpleWidget<LifeWidgetView> {
 public:
  LifeView(Ref<LifeWidgetView> view, const Ref<ReadOnlyProperty<int>>& life);

 private:
  void SetValue(int lives);
};

}  // namespace minigames::rhythm
