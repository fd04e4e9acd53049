#pragma once

#include "game/ui/zorvik/common/UIElement.h"

namespace ui::quor {
class IndexerView;
}

namespace ui::zorvik {

// Tells where one is among the pages of a dialogue. A single page has no dots.
class PageDots final : public zorvik::UIElement {
 public:
  void Fields(engine::Fields& f) override { f("Dots", _dots); }

  void SetPageCount(int count);
  // Between two pages, both of their dots are lit a little.
  void SetPage(float page);

 private:
  std::vector<Ref<quor::IndexerView>> _dots;
};

}  // namespace ui::zorvik
