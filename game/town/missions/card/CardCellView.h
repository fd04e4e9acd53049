#pragma once

#include "engine/canvas/ListScroller.h"
#include "game/data/loot/RewardType.h"
#include "game/town/missions/logic/MissionFace.h"
#include "game/town/missions/parts/ImageView.h"
#include "game/town/missions/parts/KeyedMove.h"

namespace core {
class UIFxEmitter;
}

namespace town::missions {

class MarkersView;
class MissionEmblemView;
class ProgressView;
class QuestCardButtonsView;
class QuestCardDescriptionView;
class QuestCardHeaderView;
class QuestCardRequirementView;
class QuestCardRewardsView;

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

  void SetupData(const MissionFace& face, const PictureLoader& load, Listeners listeners);
  // One of these follows it.
  void SetCompleted(bool playAnimation);
  void SetInProgress();
  void SetButtonLoading(bool isLoading);

 private:
  void ShowHeader(const MissionFace& face);
  void ShowTask(const MissionFace& face);
  void ResetCardAnimation();
  void PlayCompleteAnimation();

  Ref<QuestCardHeaderView> _header;
  Ref<QuestCardDescriptionView> _description;
  Ref<QuestCardRequirementView> _requirement;
  Ref<QuestCardRewardsView> _rewards;
  Ref<QuestCardButtonsView> _buttons;
  Ref<MissionEmblemView> _emblem;
  Ref<MarkersView> _markers;
  Ref<ProgressView> _progress;
  // Points at the owner, who stands behind the card.
  Ref<SceneObject> _ownerFlag;
  // A card without a button is shorter by the room for it.
  Ref<RectTransform> _paper;
  float _buttonRoom = 0;

  KeyedMove _cardMove;
  std::vector<Vec3> _cardRotationKeys{Vec3(0), Vec3(0)};
  ui::quor::TweenEase _rotateEase;
  // May be missing.
  Ref<core::UIFxEmitter> _fxEmitter;
  float _delay = 0, _duration = 0, _fxTimePosition = 0;

  int64_t _missionId = 0;
  ClickParams _click;
  Listeners _listeners;
  Ref<Tween> _sequence;
};

}  // namespace town::missions
