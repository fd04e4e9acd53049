#pragma once

#include "engine/canvas/ListScroller.h"
#include "game/town/missions/logic/MissionSections.h"
#include "game/town/missions/screens/MissionParts.h"

namespace ui::quor {
class UiButton;
}

namespace town::missions {

class DailyUICellView;

// The title of a section, with the number of its missions: in the list, and above the cards.
class MissionsUICellGroupView final : public ListCellView {
 public:
  void Fields(engine::Fields& f) override;

  void Show(const MissionSection& section);

 private:
  Ref<Text> _header, _counter;
};

// A mission as a row of the list.
class MissionsUICellView final : public ListCellView {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  void Show(const MissionFace& face, const PictureLoader& load, std::function<void()> chosen);

 private:
  Ref<ui::quor::UiButton> _button;
  Ref<MissionEmblemView> _emblem;
  Ref<MissionsProgressWidgetView> _progress;
  Ref<SceneObject> _completeStateRoot, _inProgressStateRoot;
  Ref<Text> _nameText, _descriptionText;
  Color _newNameTextColor, _normalNameTextColor;
  std::function<void()> _chosen;
};

// The sheet with the list of missions, and the templates of its rows.
class MissionsUIView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  Ref<ListScroller> Scroller;
  // `Empty` stands in the place of missions while there are none.
  Ref<ListCellView> Header, Empty;
  Ref<DailyUICellView> Daily;
  Ref<MissionsUICellGroupView> Group;
  Ref<MissionsUICellView> Unit;
};

}  // namespace town::missions
