/*
 * Turns the main menu into the place where rewards land: it finds a receiver for each kind, shows
 * the elements that hold them, counts up with each arrival and at last brings the loaded data into
 * line. The constructor picks the receivers on which everything else depends; then come Come,
 * Receive for each reward, and Leave. The running totals are shared through RewardScreenStatics:
 * the counters show them, Receive raises them and Settle compares the data with them.
 */
#include "game/legacy/rewards/claim/RewardLandings.h"

#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "engine/tasks/CompletionSource.h"
#include "game/api/player/ActionPointsParser.h"
#include "game/api/player/ResourcesParser.h"
#include "game/api/player/UserProgress.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/MainMenuUI.h"
#include "game/legacy/menus/ResourcesField.h"
#include "game/legacy/rewards/capsules/RewardBuilder.h"
#include "game/legacy/rewards/claim/RewardScreenStatics.h"
#include "game/town/rewards/RewardFxUtils.h"
#include "game/town/rewards/fx/RewardFxReceiver.h"

namespace legacy {

namespace {

using Receivers = std::map<data::RewardFxType, Ref<town::RewardFxReceiver>>;

// Starts at the receiver itself and climbs, so the nearest element around it wins. Empty if there
// is none up to the root.
Ref<MSElement> ElementOf(const town::RewardFxReceiver& receiver) {
  for (auto* place = &receiver.GetTransform(); place; place = place->Parent()) {
    if (auto element = place->Owner().GetComponent<MSElement>()) return element;
  }
  return {};
}

// That of its kind, if it is there for this player, or else the one for all that has none.
Ref<town::RewardFxReceiver> ReceiverOf(RewardType type, Receivers& receivers) {
  // A kind without an effect type of its own gives Unknown twice, which only repeats the same
  // search.
  for (auto id : {town::RewardFxUtils::ToRewardFxType(TownTypeOf(type)).value_or(data::RewardFxType::Unknown),
                  data::RewardFxType::Unknown}) {
    auto receiver = receivers[id];
    auto element = receiver ? ElementOf(*receiver) : nullptr;
    if (!element) continue;
    // Enabled first and asked afterwards: an element that stays inactive even so can't be seen by
    // this player, and the next candidate is tried.
    element->Enable();
    if (element->Owner().IsActive()) return receiver;
  }
  Log::Error("Nothing on the main menu receives {}", NameOf(type));
  return {};
}

}  // namespace

RewardLandings::RewardLandings(const std::vector<RewardType>& types) : _menu(TheScreen<MainMenuUI>()) {
  _menu->Enable();
  Receivers receivers;
  // Hidden ones count too, since their elements may be enabled later. Receivers outside the main
  // menu are passed over, and of two with the same id the one found last stays.
  for (auto& receiver : The<World>().FindAll<town::RewardFxReceiver>(World::Including::Inactive)) {
    if (receiver->GetTransform().IsWithin(_menu->GetTransform())) receivers[receiver->Id] = receiver;
  }
  for (auto type : types) {
    auto receiver = ReceiverOf(type, receivers);
    if (!receiver) continue;
    _receivers[type] = receiver;
    // Gathers the elements as flags, so that Come shows those that are needed and no others.
    _elements = _elements | ElementOf(*receiver)->Type();
  }
  // Stays empty when no reward lands in the resources element, and Come then leaves the counters
  // alone.
  if (Includes(_elements, MSElementType::Resources)) {
    _counters = _menu->GetElement<ResourcesField>(MSElementType::Resources);
  }
}

Task<> RewardLandings::Come(Ref<Transform> screen) {
  _menu->SendToFront(screen.Get());
  CompletionSource<> arrived;
  // The source is captured by value because this function returns before the animation has ended.
  _menu->PlayShowAnimation(_elements, [arrived, menu = _menu] {
    menu->SetInteractable(false);
    arrived.Complete();
  });
  if (_counters) {
    bool isBesideUser = Includes(_elements, MSElementType::User);
    _counters->SetFitMode(isBesideUser ? FitMode::SquareEdge : FitMode::RoundEdge);
    // Shows the amounts from before the claim, so that the rewards can be seen to add to them.
    ShowCounters();
  }
  return arrived.GetTask();
}

void RewardLandings::ShowCounters() const {
  auto& locked = The<RewardScreenStatics>();
  _counters->SetEnergy(locked.LockedEnergy, true);
  _counters->SetCoins(locked.LockedCoins, true);
}

Vec3 RewardLandings::PlaceOf(RewardType type) const {
  auto known = _receivers.find(type);
  // A kind without a receiver flies to the middle of the whole menu.
  auto& rect = known == _receivers.end() ? _menu->GetRect() : *known->second->MagnetRect;
  return rect.ToWorld(Vec3(rect.GetRect().Center(), 0));
}

void RewardLandings::Receive(RewardType type, int count) {
  if (auto known = _receivers.find(type); known != _receivers.end()) known->second->PlayPunch();
  auto& locked = The<RewardScreenStatics>();
  if (type == RewardType::ActionPoints) _counters->SetEnergy(locked.LockedEnergy += count, false);
  // Raises the shared total and shows it in one step: from 100, rewards of 50 and 10 give 150 and
  // then 160.
  if (type == RewardType::Resources) _counters->SetCoins(locked.LockedCoins += count, false);
  // The progress isn't owned here and may be gone, in which case experience is not counted up.
  auto progress = locked.UserProgress.Lock();
  if (type != RewardType::Experience || !progress) return;
  progress->CurrentExp->Set(progress->CurrentExp->Value() + count);
  progress->UpdateProgress->Execute();
}

Task<> RewardLandings::Leave() {
  // Done before the menu starts to hide, so the data is right even if nobody waits for the end.
  Settle();
  CompletionSource<> gone;
  _menu->PlayHideAnimation(MSElementType::All, [gone] { gone.Complete(); });
  return gone.GetTask();
}

void RewardLandings::Settle() const {
  auto& locked = The<RewardScreenStatics>();
  auto& parsers = The<api::ApiData>();
  if (_receivers.contains(RewardType::ActionPoints)) {
    auto energy = parsers.Get<api::ActionPointsParser>();
    // Adds only the difference: with a total of 48 and 40 loaded it is 8, and if the data already
    // has 48 or more, nothing is added. Without loaded data it is 0.
    int missing = energy->GetLoadedData() ? locked.LockedEnergy - energy->GetLoadedData()->CurrentAmount : 0;
    if (missing > 0) energy->AddActionPoints(missing);
    energy->SetDirty();
  }
  if (_receivers.contains(RewardType::Resources)) {
    auto coins = parsers.Get<api::ResourcesParser>();
    auto known = coins->GetLoadedData();
    // Coins are raised to the total but never lowered, since the loaded amount may already include
    // the reward.
    if (known && known->ResourcesAmount < locked.LockedCoins) {
      known->ResourcesAmount = locked.LockedCoins;
      coins->SetData(*known, false);
    }
    coins->SetDirty();
  }
  // What was added here may have been in the backend's last answer.
  auto progress = locked.UserProgress.Lock();
  if (_receivers.contains(RewardType::Experience) && progress) progress->Update();
}

}  // namespace legacy
