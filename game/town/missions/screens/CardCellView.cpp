/*
 * Fills a mission's card and its button from a MissionFace, and animates a completed one. Cells
 * are reused: Show may be called again with another mission, so it stores the id, the click and
 * the listeners, and sets every part anew. Subscriptions are made once and read those stored
 * values when a click comes. Reward capsules are kept in a pool that grows but doesn't shrink.
 * PlayCompleteAnimation has to come after Show, because Show ends a running animation and puts the
 * progress ring in its final state.
 */
#include "game/town/missions/screens/CardCellView.h"

#include "engine/canvas/Image.h"
#include "engine/particles/CanvasParticles.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/core/localization/Localize.h"
#include "game/data/loot/RewardsExtensions.h"
#include "game/town/missions/records/PartnerNames.h"
#include "game/town/rewards/CapsuleView.h"
#include "game/ui/quor/common/UiButton.h"

namespace town::missions {

COMPONENT(QuestCardButtonView)
COMPONENT(CardCellView)

void QuestCardButtonView::Fields(engine::Fields& f) {
  f("Button", _button);
  f("Fill", _fill);
  f("Edge", _edge);
  f("Label", _label);
  f("Loader", _loader);
  f("UsualColor", _usualColor);
  f("ClaimColor", _claimColor);
}

// The look decides the colour: "ClaimReward" takes the claim colour, a partner's category such as
// "CABBO" the tint of the face's padlock, and anything else the usual colour.
void QuestCardButtonView::Show(const MissionFace& face) {
  constexpr float EdgeShade = 0.8f;
  auto& button = face.Button;
  // A face without button text has no button; CardCellView::Show tests the same key to change the
  // card's size.
  Owner().SetActive(!button.TextKey.empty());
  _label->SetText(Localize(button.TextKey).ToString());
  Color color = button.LookId == "ClaimReward"         ? _claimColor
                : PartnerNames::IsValid(button.LookId) ? face.Padlock.Tint
                                                       : _usualColor;
  _fill->SetColor(color);
  // The edge is the fill at 80 per cent and opaque: (1, 0.5, 0) gives (0.8, 0.4, 0).
  _edge->SetColor({color.R * EdgeShade, color.G * EdgeShade, color.B * EdgeShade, 1});
}

// The loader takes the label's place. Show doesn't reset this, so whoever reuses a card has to set
// it again after Show.
void QuestCardButtonView::SetLoading(bool isLoading) {
  _loader->SetActive(isLoading);
  _label->Owner().SetActive(!isLoading);
}

Observable<> QuestCardButtonView::Clicked() const { return _button->Clicked(); }

void CardCellView::Fields(engine::Fields& f) {
  ListCellView::Fields(f);
  f("Card", _card);
  f("RewardsRoot", _rewardsRoot);
  f("CompleteHeader", _completeHeader);
  f("Emblem", _emblem);
  f("Owner", _owner);
  f("Progress", _progress);
  f("Button", _button);
  f("InProgressHeader", _inProgressHeader);
  f("Requirement", _requirement);
  f("RewardsHeader", _rewardsHeader);
  f("HeaderText", _headerText);
  f("TitleText", _titleText);
  f("DescriptionText", _descriptionText);
  f("TaskText", _taskText);
  f("ProgressText", _progressText);
  f("RequirementText", _requirementText);
  f("Sparks", _sparks);
  f("RewardTemplate", _rewardTemplate);
  f("RewardsConfig", _rewardsConfig);
  f("NewTextColor", _newTextColor);
  f("NormalTextColor", _normalTextColor);
  f("ButtonRoom", _buttonRoom);
  f("Delay", _delay);
  f("Duration", _duration);
}

void CardCellView::OnAwake() {
  // The handler reads _listeners and _click at the time of the click, so Show can replace both
  // without a new subscription.
  AddTo(this, _button->Clicked().Subscribe([this] { TryInvoke(_listeners.ButtonClicked, _click); }));
}

void CardCellView::Show(const MissionFace& face, const PictureLoader& load, Listeners listeners) {
  auto& mission = face.Mission;
  _missionId = mission.Id;
  _click = face.Button.Click;
  _listeners = std::move(listeners);
  Owner().SetName(mission.MissionSpec.SpecBusinessId);
  // This comes before the parts are filled, because the old animation drives the same header,
  // button and ring.
  ResetCardAnimation();

  _emblem->Show(face, load);
  // There is no usual picture here: without an image key, the owner's image is switched off.
  _owner->Show(nullptr, mission.MissionSpec.ClientParameters.CharacterImageKey, load);
  ShowHeader(face);
  ShowTask(face);
  ShowRequirement(mission);
  ShowRewards(mission.MissionSpec.LootPackage);
  _button->Show(face);
  _card->SetOffsets({0, face.Button.TextKey.empty() ? _buttonRoom : 0}, {0, 0});
}

void CardCellView::ShowHeader(const MissionFace& face) {
  _completeHeader->Owner().SetActive(face.Mission.IsCompleted());
  // The two headers exclude each other, and a mission in progress without a header key shows
  // neither.
  _inProgressHeader->SetActive(!face.Mission.IsCompleted() && !face.HeaderKey.empty());
  _headerText->SetText(Localize(face.HeaderKey).ToString());
  _headerText->SetColor(face.IsNew ? _newTextColor : _normalTextColor);
}

void CardCellView::ShowTask(const MissionFace& face) {
  constexpr int MetresPerKilometre = 1000;
  auto& texts = face.Mission.MissionTexts;
  _titleText->SetText(Localize(texts.Name).ToString());
  _descriptionText->SetText(Localize(texts.Description).ToString());
  _taskText->SetText(Localize(texts.Hint).ToString());

  // Metres are shown as whole kilometres, with the remainder dropped: 3400 of 5000 becomes 3/5.
  int unit = face.Mission.MissionSpec.ClientParameters.ProgressType == ProgressUnits::METERS ? MetresPerKilometre : 1;
  auto& counter = face.Mission.Progress.Counter;
  // A target below 0 would put the bounds of the clamp in the wrong order, which is undefined. The
  // clamp itself keeps overshoot out of the text: 7 of 5 reads 5/5.
  int target = std::max(0, counter.Target / unit);
  _progressText->SetText(fmt::format("<b>{}</b><alpha=#BA>/{}", std::clamp(counter.Current / unit, 0, target), target));
  _progress->Show(face);
}

void CardCellView::ShowRequirement(const QuestLogMission& mission) {
  constexpr std::string_view LevelTag = "$LEVEL";
  // A missing level and level 0 are treated alike: the requirement is hidden.
  int level = mission.RequiredLevel().value_or(0);
  _requirement->SetActive(level > 0);
  if (level <= 0) return;
  auto* partner = PartnerNames::Find(mission.MissionSpec.Category);
  // A category that is no partner, the town's own included, gets the general sentence. The level
  // replaces the first $LEVEL after localization; a text without the tag is shown as it is.
  std::string text = Localize(partner ? partner->OpensAtKey() : "{@ui_quests_tovnik_opens_at}").ToString();
  if (size_t at = text.find(LevelTag); at != text.npos) text.replace(at, LevelTag.size(), std::to_string(level));
  _requirementText->SetText(text);
}

// Kinds with a count of 0 take no capsule, so those in use lie at the front of the pool. Counts of
// 5, 0 and 2 fill capsules 0 and 1, and the loop at the end hides the rest for later use.
void CardCellView::ShowRewards(const data::LootBundle& loot) {
  size_t shown = 0;
  for (auto [type, count] : data::ToRewardTypesDictionary(loot)) {
    if (count == 0) continue;
    auto& capsule = CapsuleAt(shown++);
    capsule.SetReward(_rewardsConfig->GetRewardLook(type));
    capsule.SetCount(count);
  }
  for (size_t index = 0; index < _capsules.size(); ++index) _capsules[index]->Owner().SetActive(index < shown);
  _rewardsHeader->SetActive(shown > 0);
}

// Expects an index of at most the pool's size, which ShowRewards keeps by counting up in ones; a
// single new capsule is then enough.
CapsuleView& CardCellView::CapsuleAt(size_t index) {
  if (index < _capsules.size()) return *_capsules[index];
  auto* capsule = _capsules.emplace_back(Instantiate(_rewardTemplate, _rewardsRoot.Get())).Get();
  // Captures the capsule itself and not the vector's element, which moves when the pool grows.
  // Type and count are read on the click, so they fit whatever the capsule shows by then.
  AddTo(this, capsule->Clicked().Subscribe([this, capsule] {
    TryInvoke(_listeners.RewardClicked, _missionId, capsule->Type(), capsule->Count());
  }));
  return *capsule;
}

// Append puts steps one after another, while Insert takes a time from the start of the sequence.
// With no delay and the default durations, the ring fills from 0 to 0.5 s and its checkmark
// follows, while the sparks, punch, header and button start at 0.35 s, before the ring is full.
void CardCellView::PlayCompleteAnimation() {
  _completeHeader->SetLocalScale(Vec3(0));
  _button->GetTransform().SetLocalScale(Vec3(0));
  _sequence = New<Sequence>()
                  ->AppendInterval(_delay)
                  ->Append(_progress->GetCompleteTween())
                  ->Insert(_delay + _duration, this, [this] { _sparks->Play(); })
                  ->Insert(_delay + _duration, PunchScale(_card, Vec3(0.04f), _duration, 4))
                  ->Insert(_delay + _duration, ScaleTo(_completeHeader, 1, _duration)->SetEase(Ease::OutBack))
                  ->Insert(_delay + _duration, ScaleTo(_button, 1, _duration)->SetEase(Ease::OutBack))
                  ->SetTarget(this);
}

void CardCellView::ResetCardAnimation() {
  // The member is emptied first, so a call that comes back here during Complete finds nothing to
  // end twice.
  if (auto sequence = std::exchange(_sequence, nullptr)) sequence->Complete(false);
}

}  // namespace town::missions
