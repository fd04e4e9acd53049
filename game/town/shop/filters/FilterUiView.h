#pragma once

#include "engine/canvas/ListScroller.h"
#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"
#include "game/core/view/UiComponent.h"

namespace town::shop {

// A bar of any number of filters, which has views only for those in sight. A button's template is a `ListCellView`
// beside a `FilterCellUiView`, and as wide as the button is to be.
class FilterUiView final : public UiComponent, public IListDelegate {
 public:
  // These count when it starts.
  std::optional<float> StartScrollPos;
  std::string StartSelectButton;

  void Fields(engine::Fields& f) override { f("Scroller", _scroller); }
  void OnAwake() override;
  void OnStart() override;

  void AddButton(Ref<ListCellView> look, std::string id, std::function<void()> handler);
  void PrependButton(Ref<ListCellView> look, std::string id, std::function<void()> handler);
  void ClearButtons();

  void SelectButton(const std::string& id);
  void DeselectButton(const std::string& id);
  void SetSelectedButtons(std::set<std::string> ids);

  // Scrolls just far enough to show all of it, once the bar is active.
  Task<> FocusButton(std::string id);
  void SetStartScrollPos();
  void SetScrollPositionTrack(Ref<Property<float>> track);
  void SetDragBeginHandler(std::function<void()> handler);

  int GetNumberOfCells(ListScroller&) override { return int(_buttons.size()); }
  float GetCellViewSize(ListScroller&, int dataIndex) override;
  Ref<ListCellView> GetCellView(ListScroller& list, int dataIndex) override;

 private:
  struct ButtonData {
    std::string Id;
    Ref<ListCellView> Template;
    std::function<void()> Handler;
  };

  void Insert(size_t place, ButtonData button);
  void Fill(ListCellView& cell, const ButtonData& button) const;
  void UpdateButtons();

  Ref<ListScroller> _scroller;
  std::vector<ButtonData> _buttons;
  std::set<std::string> _selectedButtons;
  Ref<Property<float>> _scrollPositionTrack;
};

}  // namespace town::shop
