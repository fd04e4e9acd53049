#pragma once

#include "engine/canvas/ListScroller.h"
#include "game/data/loot/RewardType.h"
#include "game/town/missions/screens/MissionParts.h"

namespace engine {
class CanvasParticles;
}
namespace ui::quor {
class UiButton;
}
namespace town {
class CapsuleView;
struct RewardsConfig;
}  // namespace town

namespace town::missions {

// The one button of a card, in the colour of what it leads to.
class QuestCardButtonView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void Show(const MissionFace& face);
  void SetLoading(bool isLoading);
  Observable<> Clicked() const;

 private:
  Ref<ui::quor::UiButton> _button;
  Ref<Graphic> _fill, _edge;
  Ref<Text> _label;
  Ref<SceneObject> _loader;
  Color _usualColor, _claimColor;
};

// A mission as a card: what it asks for, how far it has come, what it brings, and what can be done about it.
class CardCellView final : public ListCellView {
 public:
  struct Listeners {
    std::function<void(ClickParams)> ButtonClicked;
    std::function<void(int64_t missionId, data::RewardType, int count)> RewardClicked;
  };

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnDisable() override { ResetCardAnimation(); }

  void Show(const MissionFace& face, const PictureLoader& load, Listeners listeners);
  // For a completed mission that has just been shown.
  void PlayCompleteAnimation();
  void SetButtonLoading(bool isLoading) { _button->SetLoading(isLoading); }

 private:
  void ShowHeader(const MissionFace& face);
  void ShowTask(const MissionFace& face);
  void ShowRequirement(const QuestLogMission& mission);
  void ShowRewards(const data::LootBundle& loot);
  CapsuleView& CapsuleAt(size_t index);
  void ResetCardAnimation();

  Ref<RectTransform> _card, _rewardsRoot, _completeHeader;
  Ref<MissionEmblemView> _emblem;
  Ref<MissionPictureView> _owner;
  Ref<MissionsProgressWidgetView> _progress;
  Ref<QuestCardButtonView> _button;
  Ref<SceneObject> _inProgressHeader, _requirement, _rewardsHeader;
  Ref<Text> _headerText, _titleText, _descriptionText, _taskText, _progressText, _requirementText;
  Ref<CanvasParticles> _sparks;
  Ref<CapsuleView> _rewardTemplate;
  Ref<RewardsConfig> _rewardsConfig;
  Color _newTextColor, _normalTextColor;
  // By so much a card without a button is shorter.
  float _buttonRoom = 0;
  float _delay = 0, _duration = 0.35f;

  int64_t _missionId = 0;
  ClickParams _click;
  Listeners _listeners;
  std::vector<Ref<CapsuleView>> _capsules;
  Ref<Tween> _sequence;
};

}  // namespace town::missions
