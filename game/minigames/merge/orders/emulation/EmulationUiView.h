#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Text.h"
#include "game/core/view/UiComponent.h"

namespace minigames::merge {

// One step of the history.
class EmulationRecordUiView final : public core::UiComponent {
 public:
  Ref<Image> Back;
  Ref<Text> Words;

  void Fields(engine::Fields& f) override;
};

// Where a designer watches how orders follow each other: a button that opens a panel.
class EmulationUiView final : public core::UiComponent {
 public:
  Ref<Button> OpenButton, CloseButton, EmulateButton, ToCsvButton, OrderStrategyButton;
  Ref<SceneObject> Panel;
  Ref<Text> OrderStrategyText;
  Ref<Transform> EmulationResultMountPoint;
  Ref<EmulationRecordUiView> RecordTemplate;

  void Fields(engine::Fields& f) override;

  // All but the one that saves.
  void SetInteractable(bool isInteractable) const;
  void AddEmulationRecord(const std::string& text, Color color) const;
};

}  // namespace minigames::merge
