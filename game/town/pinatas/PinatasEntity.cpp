/*
 * Keeps a shared table of pinatas in step with the backend. A full reload, at the start and on
 * `UpdatePinatas`, replaces the table, while a single question or a claim changes one entry.
 */
#include "game/town/pinatas/PinatasEntity.h"

#include "engine/tasks/UntilAnswered.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/network/endpoints/PinataRequests.h"

namespace town {

PinatasEntity::PinatasEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  UpdateAll();
  AddTo(this, _ctx.UpdatePinatas.Subscribe([this] { UpdateAll(); }));
}

Task<std::optional<data::PinataAvalibility>> PinatasEntity::GetPinata(std::string id) {
  auto pinata = co_await network::PinatasRequest(_ctx.NetworkClient).GetAsync(id);
  if (IsDisposed()) co_return std::nullopt;
  // Stored under the id that was asked for, even if the answer carries another, so that the lookup
  // below finds it.
  if (pinata) _ctx.Pinatas->Set(id, *pinata);
  auto* known = _ctx.Pinatas->Find(id);
  co_return known ? std::optional(*known) : std::nullopt;
}

Task<std::optional<data::PinataCollectReward>> PinatasEntity::GetReward(std::string id) {
  // Held in a local until the coroutine ends, so the claim spans both the request and the table
  // update.
  auto claim = TryInvoke(_ctx.BeginClaim);
  auto reward = co_await network::PinatasRewardRequest(_ctx.NetworkClient).PostAsync(id);
  // Or the next question that fails would be answered with the reward that has just been taken.
  if (auto* known = reward && !IsDisposed() ? _ctx.Pinatas->Find(id) : nullptr) {
    _ctx.Pinatas->Set(id, {known->Id, reward->NextRewardAt, reward->AvailableUsages, known->ClientPreferences});
  }
  co_return reward;
}

Task<> PinatasEntity::UpdateAll() {
  auto all = co_await UntilAnswered(*this, _askers,
                                    [this] { return network::PinatasRequest(Quietly(_ctx.NetworkClient)).GetAsync(); });
  if (IsDisposed() || !all) co_return;
  // Cleared only after an answer has come, so that pinatas missing from it disappear.
  _ctx.Pinatas->Clear();
  for (auto& pinata : all->Pinatas) _ctx.Pinatas->Set(pinata.Id, pinata);
}

}  // namespace town
