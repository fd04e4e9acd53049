#include "game/town/pinatas/PinatasEntity.h"

#include "game/network/endpoints/PinataRequests.h"

namespace town {

PinatasEntity::PinatasEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  UpdateAll();
  AddTo(this, _ctx.UpdatePinatas.Subscribe([this] { UpdateAll(); }));
}

Task<std::optional<data::PinataAvalibility>> PinatasEntity::GetPinata(std::string id) {
  auto pinata = co_await network::PinatasRequest(_ctx.NetworkClient).GetAsync(id);
  if (IsDisposed()) co_return std::nullopt;
  if (pinata) _ctx.Pinatas->Set(id, *pinata);
  auto* known = _ctx.Pinatas->Find(id);
  co_return known ? std::optional(*known) : std::nullopt;
}

Task<std::optional<data::PinataCollectReward>> PinatasEntity::GetReward(std::string id) {
  return network::PinatasRewardRequest(_ctx.NetworkClient).PostAsync(id);
}

Task<> PinatasEntity::UpdateAll() {
  auto all = co_await network::PinatasRequest(_ctx.NetworkClient).GetAsync();
  if (IsDisposed() || !all) co_return;
  _ctx.Pinatas->Clear();
  for (auto& pinata : all->Pinatas) _ctx.Pinatas->Set(pinata.Id, pinata);
}

}  // namespace town
