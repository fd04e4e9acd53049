/*
 * Fills one mission card from a MissionFace, then plays or skips the animation of its completion.
 * SetupData hands the pieces of the face to the child views, after which SetCompleted or
 * SetInProgress puts each animated child at the start or the end of its animation. When the
 * completion is played, the children's tweens are joined into one sequence, which the card keeps
 * so that it can cancel it. Clicks on the buttons and the rewards go out with the data kept by the
 * last SetupData.
 */
#include "game/town/missions/card/CardCellView.h"

#include "engine/scene/Register.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/core/legacy-ui/UIFxEmitter.h"
#include "game/town/missions/card/QuestCardButtonsView.h"
#include "game/town/missions/card/QuestCardDescriptionView.h"
#include "game/town/missions/card/QuestCardHeaderView.h"
#include "game/town/missions/card/QuestCardRequirementView.h"
#include "game/town/missions/card/QuestCardRewardsView.h"
#include "game/town/missions/parts/MarkersView.h"
#include "game/town/missions/parts/MissionEmblemView.h"
#include "game/town/missions/parts/ProgressView.h"

namespace town::missions {

COMPONENT(CardCellView)

void CardCellView::Fields(engine::Fields& f) {
  ListCellView::Fields(f);
  f("Header", _header);
  f("Description", _description);
  f("Requirement", _requirement);
  f("Rewards", _rewards);
  f("Buttons", _buttons);
  f("Emblem", _emblem);
  f("Markers", _markers);
  f("Progress", _progress);
  f("OwnerFlag", _ownerFlag);
  f("Paper", _paper);
  f("ButtonRoom", _buttonRoom);
  f("CardMove", _cardMove);
  f("CardRotationKeys", _cardRotationKeys);
  f("RotateEase", _rotateEase);
  f("FxEmitter", _fxEmitter);
  f("Delay", _delay);
  f("Duration", _duration);
  f("FxTimePosition", _fxTimePosition);
}

void CardCellView::OnAwake() {
  // Subscribed once, while the lambdas read the members at the time of the click, so a cell that
  // is filled again reports the mission it shows now.
  AddTo(this, _buttons->Clicked().Subscribe([this] { TryInvoke(_listeners.ButtonClicked, _click); }));
  AddTo(this, _rewards->Clicked().Subscribe([this](data::RewardType type, int count) {
    TryInvoke(_listeners.RewardClicked, _missionId, type, count);
  }));
}

void CardCellView::SetupData(const MissionFace& face, const PictureLoader& load, Listeners listeners) {
  auto& mission = face.Mission;
  _missionId = mission.Id;
  _click = face.Button.Click;
  _listeners = std::move(listeners);
  Owner().SetName(mission.MissionSpec.SpecBusinessId);

  ShowHeader(face);
  _emblem->Show(face, load);
  _markers->SetData(mission.IsCompleted(), face.IsNew);
  ShowTask(face);
  _requirement->SetRequirement(mission.MissionSpec.Category, mission.RequiredLevel());
  _rewards->SetRewards(mission.MissionSpec.LootPackage);
  _buttons->SetButtonView(face.ButtonLook, face.Button.TextKey);
  // Without a button the bottom edge of the paper is lifted by the room the button would take.
  _paper->SetOffsets({0, face.Button.TextKey.empty() ? _buttonRoom : 0}, {0, 0});
  _ownerFlag->SetActive(!mission.MissionSpec.ClientParameters.CharacterImageKey.empty());
}

void CardCellView::ShowHeader(const MissionFace& face) {
  // Completion comes first: a completed mission shows as completed even if it is also new.
  if (face.Mission.IsCompleted()) {
    _header->SetCompletedStatus();
  } else {
    face.IsNew ? _header->SetNewStatus() : _header->SetInProgressStatus();
  }
  _header->SetTitle(face.HeaderKey);
}

void CardCellView::ShowTask(const MissionFace& face) {
  constexpr int MetresPerKilometre = 1000;
  auto& mission = face.Mission;
  _description->SetTitleText(mission.MissionTexts.Name);
  _description->SetDescriptionText(mission.MissionTexts.Description);
  _description->SetTaskText(mission.MissionTexts.Hint);

  // Metres are shown as whole kilometres, rounded down: 3700 of 5000 becomes 3 of 5. The ring gets
  // its share from the undivided progress.
  int unit = mission.MissionSpec.ClientParameters.ProgressType == ProgressUnits::METERS ? MetresPerKilometre : 1;
  // The target is kept at 0 or more because std::clamp needs a lower bound that is not above the
  // upper one. A current of 7 with a target of 5 shows as 5.
  int target = std::max(0, mission.Progress.Counter.Target / unit);
  _description->SetProgress(std::clamp(mission.Progress.Counter.Current / unit, 0, target), target);
  _progress->SetProgress(mission.Progress.ToFloat(), face.Ring.Tint);
}

void CardCellView::SetButtonLoading(bool isLoading) { _buttons->SetButtonLoading(isLoading); }

void CardCellView::SetCompleted(bool playAnimation) {
  // An earlier run has to stop first, or its sequence would go on moving the children that are
  // reset below.
  ResetCardAnimation();
  bool toEnd = !playAnimation;
  _markers->SetCompleted(toEnd);
  _header->ResetAnimation(toEnd);
  _description->ResetAnimation(toEnd);
  _progress->ResetAnimation(toEnd);
  _buttons->ResetAnimation(toEnd);
  _markers->ResetAnimation(toEnd);
  if (playAnimation) PlayCompleteAnimation();
}

void CardCellView::SetInProgress() {
  ResetCardAnimation();
  _markers->SetCompleted(false);
  _header->ResetAnimation(false);
  // The description and the buttons rest at their end, where the main number is visible and the
  // mask is full. The others wait at the start of their completion.
  _description->ResetAnimation(true);
  _progress->ResetAnimation(false);
  _buttons->ResetAnimation(true);
  _markers->ResetAnimation(false);
}

void CardCellView::ResetCardAnimation() {
  if (_fxEmitter) _fxEmitter->ResetFx();
  // The member is emptied before the cancel, so the card never keeps a cancelled sequence.
  Cancel(std::exchange(_sequence, nullptr));
  // It is disabled, too, on its way to being destroyed.
  if (!_cardMove.Rect) return;
  _cardMove.Reset(false);
  _cardMove.Rect->SetLocalAngles(_cardRotationKeys.at(0));
}

void CardCellView::PlayCompleteAnimation() {
  // The joined tweens run alongside the card's own move, with the delays and durations the
  // children give them.
  auto sequence = New<Sequence>()
                      ->Append(_cardMove.ToEnd(_duration))
                      ->Join(RotateLocalTo(_cardMove.Rect, _cardRotationKeys.at(1), _duration)->SetEase(_rotateEase))
                      ->Join(_header->GetCompleteTween())
                      ->Join(_description->GetCompleteTween())
                      ->Join(_progress->GetCompleteTween())
                      ->Join(_buttons->GetCompleteTween())
                      ->Join(_markers->GetCompleteTween());
  if (_fxEmitter) sequence->Insert(_fxTimePosition, this, [this] { _fxEmitter->EmitFx(); });
  // The delay goes in front once all is put together, so it holds back the children and the effect
  // as well.
  _sequence = sequence->PrependInterval(_delay)->SetTarget(this);
}

}  // namespace town::missions
