#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Button;
}

namespace minigames::merge {

class BoardIsFullUiView;
class CameraView;
class CurrencyUiView;
class EnergyUiView;
class GridDisplayView;
class InventoryUiView;
class ItemDetailsUiView;
class ItemInfoUiView;
class MergeSoundView;
class MusicView;
class RestartUiView;
class CustomersView;
class OrdersUiView;
class QuestUiView;
class RewardObtainUiView;
class TutorialBubbleView;
class TutorialFrameUiView;
class TutorialHandUiView;

// The views in the game's scene. Each has a line here, and `GameEntity` hands it to its feature.
class SceneConfig final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  Ref<merge::CameraView> CameraView;
  Ref<merge::GridDisplayView> GridDisplayView;
  // Where collected energy flies to: its counter, as seen in the world.
  Ref<Transform> EnergyCollectTarget;
  Ref<merge::RewardObtainUiView> RewardObtainUiView;
  // The orders, and the path on which those wait who want them.
  Ref<merge::OrdersUiView> OrdersUiView;
  Ref<merge::CustomersView> CustomersView;
  // One of the town's quests.
  Ref<merge::QuestUiView> QuestUiView;
  // Back to the town.
  Ref<Button> CloseButton;

  Ref<merge::EnergyUiView> EnergyUiView;
  Ref<merge::CurrencyUiView> CurrencyUiView;
  Ref<merge::BoardIsFullUiView> BoardIsFullUiView;
  Ref<merge::InventoryUiView> InventoryUiView;
  Ref<merge::ItemInfoUiView> ItemInfoUiView;
  Ref<merge::ItemDetailsUiView> ItemDetailsUiView;
  Ref<merge::RestartUiView> RestartUiView;
  // For who makes the content: something that it names is missing, though it can be played.
  Ref<SceneObject> ValidationErrorScreenView;

  Ref<merge::TutorialFrameUiView> TutorialFrameUiView;
  Ref<merge::TutorialHandUiView> TutorialHandUiView;
  // The second one comes from below a thing, the third one from above.
  Ref<TutorialBubbleView> TutorialEnergyBubbleView, TutorialDownBubbleView, TutorialUpBubbleView;
  Ref<Button> TutorialSkipButton;

  Ref<merge::MusicView> MusicView;
  Ref<merge::MergeSoundView> MergeSoundView;
};

}  // namespace minigames::merge
