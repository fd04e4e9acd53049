/*
 * Keeps mystery bubbles over the town's characters and decides what a tapped one gives. The
 * backend's answer sets the chance, the number of bubbles at once and the prizes left; then
 * bubbles are requested until the room is full. A tap leads to a face or to a claim, and the next
 * mystery comes when the face is over or the prize has landed. Once no prizes are left, a timer
 * asks the backend again.
 */
#include "game/town/attractions/bubbles/TovnikBubblesReward.h"

#include "engine/data/Records.h"
#include "engine/frame/Calendar.h"
#include "engine/streams/Timers.h"
#include "game/analytics/typed/ITallyxAnalytics.h"
#include "game/analytics/typed/TallyxAnalytics.h"
#include "game/core/ext/CollectionExtensions.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/data/loot/RewardsExtensions.h"
#include "game/network/http/ServerTime.h"
#include "game/town/attractions/bubbles/BubbleKeys.h"

namespace town::attractions {

namespace {

// Between two questions about an empty pinata, whose date is past.
constexpr double ShortestRefreshPause = 30;
// Until a bubble that found nobody free is asked for again.
constexpr double RetryPause = 3;
constexpr int EmotionSeconds = 1;
constexpr Vec2 PrizeOffset{0, 40};

uint32_t SecondOfTheMinute() {
  return uint32_t(std::chrono::floor<std::chrono::seconds>(The<Calendar>().UtcNow()).time_since_epoch().count() % 60);
}

}  // namespace

TovnikBubblesReward::TovnikBubblesReward(Ctx ctx) : _ctx(std::move(ctx)), _rewardRandom(SecondOfTheMinute()) {
  _refreshTimer = AddTo(this, New<SerialDisposable>());
  _retryTimer = AddTo(this, New<SerialDisposable>());
  AddTo(this, _ctx.BubbleHidden.Subscribe([this](const Ref<BubbleTarget>& target) { OnBubbleHidden(target); }));
  AddTo(this, _ctx.CharactersTransforms->Added().Subscribe([this] { TryShowBubble(); }));
  RefreshPinata();
}

Task<> TovnikBubblesReward::RefreshPinata() {
  auto pinata = co_await TryInvoke(_ctx.GetPinata, PinataId);
  if (!IsDisposed() && pinata) UpdatePinata(*pinata);
}

void TovnikBubblesReward::UpdatePinata(const data::PinataAvalibility& pinata) {
  auto& actors = pinata.ClientPreferences;
  // One activatable of three involved gives weights of 1/3 and 2/3; with none involved the chance
  // is 0, without a division by zero.
  float chance = actors.InvolvedActors > 0 ? float(actors.ActivatableActors) / float(actors.InvolvedActors) : 0;
  _rewardRandom.UpdateWeights({{true, chance}, {false, 1 - chance}});
  _maxTargets = actors.InvolvedActors;
  _availableRewards = pinata.AvailableUsages;
  _availableRewardTime = pinata.NextRewardAvailableAt;

  while (TryShowBubble()) continue;
  if (_availableRewards < 1) RefreshWhenPrizesAreBack(ShortestRefreshPause);
}

void TovnikBubblesReward::RefreshWhenPrizesAreBack(double pauseIfDue) {
  double seconds = std::chrono::duration<double>(_availableRewardTime - The<network::ServerTime>().UtcNow()).count();
  // A date 60 seconds ahead waits 60, a past one waits the pause given. Setting the timer drops
  // the previous one, so one question at most is waiting.
  _refreshTimer->Set(Timer(seconds > 0 ? seconds : pauseIfDue, TimeKind::Real).Subscribe([this] { RefreshPinata(); }));
}

bool TovnikBubblesReward::TryShowBubble() {
  // With 3 wanted and 2 characters there is room for 2.
  int room = std::min(_maxTargets, _ctx.CharactersTransforms->Count());
  if (_bubblesInScene >= room || _availableRewards < 1) return false;
  // Counts requests, not visible bubbles, so one held back by a hide area keeps its share. A tap
  // or a loss gives it back.
  ++_bubblesInScene;
  _ctx.ShowBubble->Execute({.ViewKey = BubbleKeys::Mystery, .OnLost = OnBehalfOf(this, [this] { OnBubbleLost(); })});
  return true;
}

void TovnikBubblesReward::OnBubbleLost() {
  --_bubblesInScene;
  // Several losses within the pause end in one retry, which fills all the room there is.
  _retryTimer->Set(Timer(RetryPause).Subscribe([this] {
    while (TryShowBubble()) continue;
  }));
}

Task<> TovnikBubblesReward::OnBubbleHidden(Ref<BubbleTarget> target) {
  --_bubblesInScene;
  if (_availableRewards < 1) {
    ShowEmotion(target);
    // A pause of 0 asks without waiting when the date is already past.
    RefreshWhenPrizesAreBack(0);
    co_return;
  }
  // A draw that loses never reaches the backend and uses up no prize.
  if (!_rewardRandom.Next()) co_return ShowEmotion(target);

  auto reward = co_await TryInvoke(_ctx.GetReward, PinataId);
  // The answer may come after this object is disposed.
  if (IsDisposed()) co_return;
  if (!reward) co_return ShowEmotion(target);

  _availableRewards = reward->AvailableUsages;
  _availableRewardTime = reward->NextRewardAt;
  if (_availableRewards < 1) RefreshWhenPrizesAreBack(ShortestRefreshPause);

  // Of two quick taps the second may find the pinata empty.
  auto loot = data::ToRewardTypesDictionary(reward->LootBundle);
  // Also true of loot with no entries at all.
  if (std::ranges::all_of(loot, [](auto& entry) { return entry.second == 0; })) co_return ShowEmotion(target);
  GivePrize(target, loot);
}

void TovnikBubblesReward::ShowEmotion(const Ref<BubbleTarget>& target) {
  // If the target is gone by now, the bubble can't be placed, but OnComplete is still called and
  // brings the next mystery.
  _ctx.ShowBubble->Execute({.Target = target,
                            .IgnoreTap = true,
                            .ViewKey = DrawOneOf(BubbleKeys::Emotional),
                            .ShowTime = EmotionSeconds,
                            .OnComplete = OnBehalfOf(this, [this] { TryShowBubble(); })});
  _ctx.TallyxAnalytics->GetTallyx()->TovnikRewardBubbleTap({false}, {Json::object()});
}

void TovnikBubblesReward::GivePrize(const Ref<BubbleTarget>& target, const data::RewardMap& loot) {
  _ctx.TallyxAnalytics->GetTallyx()->TovnikRewardBubbleTap({true}, {ToJson(loot)});

  // The character may have left while the backend was answering; the prize is then booked without
  // a flight.
  if (target) {
    auto showNext = OnBehalfOf(this, [this] { TryShowBubble(); });
    // The next mystery waits for the flight, as showNext is handed over with it.
    _ctx.Loot.FlyFirst(loot, target->GetTransform().Position(), PrizeOffset, showNext);
  } else {
    TryShowBubble();
    _ctx.Loot.Book(loot);
  }
}

}  // namespace town::attractions
