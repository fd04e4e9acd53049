#pragma once

#include "game/ui/zorvik/screens/base/ZorvikScreenUI.h"

namespace engine {
class ListScroller;
}

namespace tools::widgets {

class ErrandCellView;
class ErrandList;

// A sheet with a list: the errands of the day. Each leads to the same story.
class ErrandsPopupUI final : public ui::zorvik::ZorvikScreenUI {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void Load(Callback onComplete) override;
  void OnCloseCallbackDefault() override;

 private:
  void Fill(const Ref<ErrandCellView>& row) const;

  Ref<ListScroller> _list;
  Ref<ErrandCellView> _row;
  Ref<ErrandList> _errands;
};

// A sheet whose content takes two seconds to come.
class StoryPopupUI final : public ui::zorvik::ZorvikLoadableUI {
 public:
  void Load(Callback onComplete) override;
  void OnCloseCallbackDefault() override;
};

}  // namespace tools::widgets
