/*
 * Queues changesets and sends them one at a time until each has an answer. `Tell` appends to
 * `_left` and starts `Deliver` if it isn't running; that calls `TellOnce` for the player's first
 * changeset, and `Judge` decides whether it is struck off, tried again or dropped with the rest. A
 * retry is just another round of `Deliver`, held back by `_pauseEnds`. `Keep` writes the queue to
 * the preferences, and the constructor takes it up again.
 */
#include "game/minigames/merge/network/Changesets.h"

#include "engine/data/Records.h"
#include "engine/files/Preferences.h"
#include "engine/scene/Register.h"
#include "engine/tasks/UntilAnswered.h"
#include "engine/tasks/Waits.h"
#include "game/config/game/GameConfig.h"
#include "game/minigames/merge/network/NetworkClientEntity.h"
#include "game/network/client/IsInVain.h"

namespace minigames::merge {

using network::ClientErrorData;
using network::ClientErrorType;

struct Changeset final : Object {
  // These three are all that is kept. One that is read back has `Tries` at 1, so its first sending
  // in this run makes it 2 and "out of sync" then means that it had arrived before.
  void Fields(engine::Fields& f) {
    f("Player", Player);
    f("Version", Version);
    f("Operations", Operations);
  }

  // Whoever was signed in.
  std::string Player;
  // Of the content.
  std::string Version;
  std::vector<Json> Operations;

  // An earlier run may have tried, too.
  int Tries = 1;
  // Stays 0 for one that was read back, so its patience runs from the clock's zero.
  double FirstTriedAt = 0;
  CompletionSource<std::optional<UserStateData>> Answered;
};

RECORD(Changeset)

namespace {

constexpr std::string_view PreferencesKey = "MergeChangesets";
// A pause that no clock ends: it takes a renewed or another user, or `WhenTold`, which sets it
// back.
constexpr double Never = std::numeric_limits<double>::infinity();

// What has a code is the backend's own word, and nobody else knows what is out of sync.
bool IsInVain(const std::optional<ClientErrorData>& error) {
  if (!error) return true;
  if (error->Error == ClientErrorType::OutOfSync) return false;
  return network::IsInVain(error->HttpCode.value_or(0), error->ServerCode ? "{}" : "");
}

}  // namespace

Changesets::Changesets() {
  // Of an older version.
  The<Preferences>().Remove("MergeChangesToSend");
  try {
    _left = FromJsonText<std::vector<Ref<Changeset>>>(The<Preferences>().Text(PreferencesKey));
  } catch (const BadData& failure) {
    Log::Error("What was done in merge-two and is still to be told is lost: {}", failure.what());
  }
  if (!_left.empty()) _delivery = Deliver();
}

Changesets::~Changesets() = default;

Task<std::optional<UserStateData>> Changesets::Tell(std::vector<Json> operations, std::string version) {
  auto user = config::GameConfig::Instance();
  // An empty answer, not a missing one, as a missing one would mean a refusal.
  if (!user) return Task<std::optional<UserStateData>>::Done(UserStateData());
  auto changeset = New<Changeset>();
  changeset->Player = user->UserConfig.Uid;
  changeset->Version = std::move(version);
  changeset->Operations = std::move(operations);
  changeset->Tries = 0;
  _left.push_back(changeset);
  // One delivery at a time, or two would send the same changeset. It ends when `_left` is empty,
  // even of other players' changesets.
  if (_delivery.IsDone()) _delivery = Deliver();
  return changeset->Answered.GetTask();
}

void Changesets::Keep() const {
  auto& preferences = The<Preferences>();
  // The key is removed with the last one, so that its presence tells `Strike` that something was
  // written down.
  _left.empty() ? preferences.Remove(PreferencesKey) : preferences.Set(PreferencesKey, ToJsonText(_left));
  preferences.Save();
}

Task<bool> Changesets::WhenTold() {
  // Has to come before the wait: a `Never` from an earlier try would end it at once with false.
  _pauseEnds = 0;
  co_await WaitUntil([this] { return !FindNext() || _pauseEnds == Never; });
  co_return !FindNext();
}

void Changesets::Drop() {
  while (auto next = FindNext()) Strike(next, {});
}

// The reference must not point into `_left`, as erasing moves the elements. If a queue was written
// down, it is written anew, or the next run would send this one again.
void Changesets::Strike(const Ref<Changeset>& changeset, const std::optional<UserStateData>& answer) {
  std::erase(_left, changeset);
  changeset->Answered.Complete(answer);
  if (!The<Preferences>().Has(PreferencesKey)) return;
  Keep();
  _arrived.OnNextEach();
}

Task<> Changesets::Deliver() {
  while (!_left.empty()) {
    co_await WaitUntil([this] { return bool(FindNext()); });
    co_await TellOnce(FindNext());
  }
}

Task<> Changesets::TellOnce(Ref<Changeset> changeset) {
  auto user = config::GameConfig::Instance();
  // A new token may come to the same user object, which the comparison of users can't notice.
  bool isRenewed = false;
  auto renewal = user->UserChanged->Subscribe([&] { isRenewed = true; });
  auto isStillSignedIn = [&] { return !isRenewed && config::GameConfig::Instance() == user; };
  auto client = New<NetworkClientEntity>(MergeBackendOf(user->Backend()));
  std::optional<ClientErrorData> error;
  auto failure = client->OnError().Subscribe([&](const ClientErrorData& told) { error = told; });
  if (changeset->Tries++ == 0) changeset->FirstTriedAt = The<Clock>().Time();

  auto answer = co_await UserStateSyncPostRequest(client).PostAsync(changeset->Operations, changeset->Version);
  // The pause of the try before must not hold up the next changeset after a success.
  _pauseEnds = 0;
  // It may have been dropped meanwhile. What has failed for the user before is no matter of the next one.
  bool counts = std::ranges::count(_left, changeset) > 0 && (answer || isStillSignedIn());
  if (counts) Judge(changeset, answer, error);
  co_await WaitUntil([&] { return The<Clock>().RealTime() >= _pauseEnds || !isStillSignedIn(); });
}

void Changesets::Judge(const Ref<Changeset>& changeset, std::optional<UserStateData> answer,
                       const std::optional<ClientErrorData>& error) {
  // In seconds of play. It outlasts a tunnel, and what is done meanwhile may be in vain.
  constexpr double Patience = 90;
  // Ids are given once, so an earlier try had arrived.
  bool isRepeated = changeset->Tries > 1 && error && error->Error == ClientErrorType::OutOfSync;
  // Say the first try arrived but its answer was lost. The second is refused as out of sync, and
  // that counts as success.
  if (isRepeated) answer = UserStateData();
  bool isHopeless = !answer;
  if (answer) {
    Strike(changeset, answer);
  } else if (error && error->IsTokenExpired()) {
    // This try doesn't count, or an "out of sync" on the next one would be taken for a repetition.
    --changeset->Tries;
    _pauseEnds = Never;
  } else if (IsInVain(error)) {
    _pauseEnds = The<Clock>().RealTime() + PauseAfter(changeset->Tries);
    // First tried at second 10, it is hopeless from second 100 on. It still stays in the queue and
    // is tried again until someone drops it.
    isHopeless = The<Clock>().Time() >= changeset->FirstTriedAt + Patience;
  } else {
    // What is built upon it would be refused, too.
    Drop();
  }
  // Comes after the queue and the pause are settled. A repeated changeset that counts after all is
  // told of here too, with `isHopeless` false.
  if (error || isHopeless) _onError.OnNextEach(error.value_or(ClientErrorData()), isHopeless);
}

Ref<Changeset> Changesets::FindNext() const {
  auto user = config::GameConfig::Instance();
  auto own =
      std::ranges::find_if(_left, [&](auto& changeset) { return user && changeset->Player == user->UserConfig.Uid; });
  return own == _left.end() ? nullptr : *own;
}

}  // namespace minigames::merge
