/*
 * Plays a claim from the row of capsules to the counters of the main menu. Loading stops a running
 * claim, destroys its capsules and lines up new ones; playing then brings them to the middle one
 * by one, stacks what was in them, and at last gathers it all and lets it fly. Stopping raises the
 * run number, and a playing claim compares that with the number it began with to learn whether it
 * still counts.
 */
#include "game/legacy/rewards/claim/RewardSequence.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/frame/Clock.h"
#include "engine/random/Random.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "engine/sound/Sounds.h"
#include "engine/tasks/Combine.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"
#include "game/legacy/rewards/claim/RewardAnimator.h"
#include "game/legacy/rewards/claim/RewardLandings.h"
#include "game/town/rewards/obtain/RewardObtainUiView.h"

namespace legacy {

COMPONENT(RewardSequence)

namespace {

using ui::zorvik::RewardType;

// Of what waits, compared to what was just claimed.
constexpr float WaitingScale = 0.5f;

void MoveAside(const Ref<RectTransform>& block, Vec3 place, float time, const Easing& ease) {
  MoveTo(block, place, time)->SetEase(ease);
  ScaleTo(block, WaitingScale, time)->SetEase(ease);
}

}  // namespace

void RewardSequence::Fields(engine::Fields& f) {
  f("RewardAnimatorTemplate", _rewardAnimatorTemplate);
  f("AnchorStep", _anchorStep);
  f("Layout", _layout);
  f("Cheer", _cheer);
  f("CommonStash", _commonStash);
  f("BonusStash", _bonusStash);
  f("FinalStash", _finalStash);
  f("RewardToScreenTime", _rewardToScreenTime);
  f("RewardToScreenCurve", _rewardToScreenCurve);
  f("TextToStashTime", _textToStashTime);
  f("TextToStashCurve", _textToStashCurve);
  f("TextToFieldTime", _textToFieldTime);
  f("TextToFieldDelay", _textToFieldDelay);
  f("TextToFieldCurve", _textToFieldCurve);
  f("WaitForHideTime", _waitForHideTime);
}

void RewardSequence::Stop() {
  // A Play that still waits sees by this that it no longer counts.
  ++_run;
  // The clock is shared, so its scale is reset only while this sequence could have changed it.
  if (std::exchange(_canSkip, false)) The<Clock>().SetTimeScale(1);
}

void RewardSequence::Hurry() {
  if (_canSkip) The<Clock>().SetTimeScale(4);
}

void RewardSequence::Load(const std::optional<api::RewardData>& commonReward,
                          const std::optional<api::RewardData>& glintraReward) {
  Stop();
  for (auto& reward : std::exchange(_rewards, {})) {
    if (reward) reward->Owner().Destroy();
  }
  _claimed = 0;
  // A fade left from the claim before would go on lowering the alpha that is restored next.
  Cancel(_cheerFade);
  _cheer->Alpha = 1;
  _layout->SetAnchoredPosition({0, 0});
  // Common rewards have to come first: Gather turns round all from the first bonus reward on.
  AddRewards(commonReward, false);
  AddRewards(glintraReward, true);
}

void RewardSequence::AddRewards(const std::optional<api::RewardData>& reward, bool isBonus) {
  if (!reward) return;
  for (auto& member : EnumMembers<RewardType>()) {
    auto type = RewardType(member.Value);
    int count = reward->GetCount(type);
    if (count < 1) continue;
    auto animator = Instantiate(_rewardAnimatorTemplate, _layout.Get());
    animator->Setup(type, count, isBonus);
    // With a step of 260 the capsules stand at 260, 520 and 780. Claim moves the layout back by
    // the same multiples, so the second comes to the middle at -520.
    animator->GetRect().SetAnchoredPosition(_anchorStep * float(_rewards.size() + 1));
    // Reading the flag clears it, so just one capsule starts small.
    if (std::exchange(OnboardSetup, false)) {
      animator->GetTransform().SetLocalScale(Vec3(0.75f));
      ScaleTo(animator, 1, 0.5f)->SetDelay(1);
    }
    _rewards.push_back(animator);
  }
}

Task<bool> RewardSequence::Play() {
  int run = _run;
  _canSkip = true;
  // However it goes, the player gets on.
  try {
    for (size_t i = 0; run == _run && i < _rewards.size(); ++i) co_await Claim(i);
    if (run == _run) co_await BringToMenu();
  } catch (...) {
    if (run == _run) Log::Exception();
  }
  // A claim that failed and was logged gets here too, and still answers true unless it was
  // stopped.
  if (run != _run) co_return false;
  Stop();
  co_return true;
}

Task<> RewardSequence::Claim(size_t index) {
  // Its own reference, because Load can empty the list during the waits below. After each wait it
  // is checked whether the capsule still exists.
  auto reward = _rewards[index];
  The<Sounds>().Play("event:/RegionMap/CapsuleComes");
  co_await MoveAnchoredTo(_layout, -_anchorStep * float(index + 1), _rewardToScreenTime)->SetEase(_rewardToScreenCurve);
  if (!reward) co_return;
  // Out of the layout, so that the move to the next capsule doesn't carry this one along.
  reward->GetTransform().SetParent(&GetTransform());
  co_await reward->PlayClaimAnimation(int(index));
  if (!reward) co_return;
  _claimed = index + 1;
  if (_rewards.size() > 1) Stack(reward->IsBonus());
}

void RewardSequence::Stack(bool isBonus) const {
  std::vector<Ref<RectTransform>> blocks;
  // Tested before it is lowered, the unsigned index can't wrap inside the loop. With three claimed
  // it goes through 2, 1, 0.
  for (size_t i = _claimed; i-- > 0;) {
    if (_rewards[i]->IsBonus() == isBonus) blocks.push_back(_rewards[i]->TextBlock());
  }
  auto places = (isBonus ? _bonusStash : _commonStash)->GetCells(int(blocks.size()));
  for (size_t i = 0; i < blocks.size(); ++i) MoveAside(blocks[i], places[i], _textToStashTime, _textToStashCurve);
}

// Those for subscribers stand there from the last to the first.
void RewardSequence::Gather(float time) const {
  auto places = _finalStash->GetCells(int(_rewards.size()));
  auto rewards = _rewards;
  // Common A, B and bonus C, D become A, B, D, C. Without a bonus reward nothing is turned. It
  // works on a copy, as the flights still need the order of the list.
  std::reverse(std::ranges::find(rewards, true, [](auto& reward) { return reward->IsBonus(); }), rewards.end());
  for (size_t i = 0; i < places.size(); ++i) MoveAside(rewards[i]->TextBlock(), places[i], time, _textToStashCurve);
}

Task<> RewardSequence::BringToMenu() {
  // From here on Hurry does nothing, and the menu comes at normal speed.
  _canSkip = false;
  The<Clock>().SetTimeScale(1);

  std::vector<RewardType> types;
  for (auto& reward : _rewards) types.push_back(reward->Type());
  auto landings = New<RewardLandings>(types);
  // Not awaited: the rewards gather while the menu comes.
  Gather(_textToStashTime);
  The<Sounds>().Play("event:/RegionMap/SheetUp");
  co_await landings->Come(GetTransform().Parent());

  _cheerFade = FadeTo(_cheer, 0, _textToFieldTime);
  std::vector<Ref<Tween>> flights;
  for (auto& reward : _rewards) {
    // At a delay of 0.15 the flights begin at 0, 0.15 and 0.3 seconds.
    float start = _textToFieldDelay * float(flights.size());
    auto& block = reward->TextBlock();
    Vec3 turn(0, 0, The<Random>().Float(-45, 45));
    auto land = [landings, reward] {
      reward->TextBlock()->Owner().SetActive(false);
      The<Sounds>().Play("event:/RegionMap/RewardLands");
      landings->Receive(reward->Type(), reward->Count());
    };
    flights.push_back(
        New<Sequence>()
            ->Insert(start,
                     MoveTo(block, landings->PlaceOf(reward->Type()), _textToFieldTime)->SetEase(_textToFieldCurve))
            ->Insert(start, ScaleTo(block, 0.1f, _textToFieldTime)->SetEase(_textToFieldCurve))
            ->Insert(start, RotateLocalTo(block, turn, _textToFieldTime))
            ->OnComplete(this, land));
  }
  co_await WhenAll(std::move(flights));
  co_await Delay(_waitForHideTime);
  The<Sounds>().Play("event:/RegionMap/SheetDown");
  co_await landings->Leave();
}

}  // namespace legacy
