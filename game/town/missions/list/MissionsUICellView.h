#pragma once

#include "engine/canvas/ListScroller.h"
#include "game/town/missions/parts/MarkersView.h"
#include "game/town/missions/parts/MissionEmblemView.h"
#include "game/town/missions/parts/ProgressView.h"

namespace ui::quor {
class UiButton;
}

namespace town::missions {

// The two lines of a row: whose mission it is, or that it is completed, and its name.
class TextsView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void SetTexts(const std::string& headerKey, const std::string& descriptionKey, bool isCompleted, bool isNew);

 private:
  Ref<SceneObject> _completeStateRoot, _inProgressStateRoot;
  Ref<Text> _nameText, _descriptionText;
  Color _newNameTextColor, _normalNameTextColor;
};

// A mission as a row of the list.
class MissionsUICellView final : public ListCellView {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  void Show(const MissionFace& face, const PictureLoader& load, std::function<void()> chosen);
  // For the template: what a row of this width needs for the mission's texts.
  float GetHeight(const MissionFace& face, float width);

 private:
  Ref<ui::quor::UiButton> _button;
  Ref<MissionEmblemView> _emblem;
  Ref<MarkersView> _markersView;
  Ref<TextsView> _textsView;
  Ref<ProgressView> _progressView;
  // Stands in the place of the progress until that is complete.
  Ref<SceneObject> _arrow;
  int _minHeight = 68;
  std::function<void()> _chosen;
};

}  // namespace town::missions
