/*
 * Turns a claimed purchase into a flight of experience and pays it out when the flight reports its
 * end. ClaimPurchaseReward picks the start offset by the item's kind and hands a grant callback to
 * PlayRewardFx; RewardReceived runs only from that callback.
 */
#include "game/town/map/purchasing/PurchaseRewardLogic.h"

#include "engine/scene/Register.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/data/loot/RewardType.h"

namespace town::map {

RECORD(PurchaseRewardConfig)

void PurchaseRewardConfig::Fields(engine::Fields& f) {
  f("VehicleAnchorOffset", VehicleAnchorOffset);
  f("CharacterAnchorOffset", CharacterAnchorOffset);
  f("DecorAnchorOffset", DecorAnchorOffset);
}

PurchaseRewardLogic::PurchaseRewardLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this,
        _ctx.ClaimPurchaseReward.Subscribe([this](const PurchaseRewardEvent& event) { ClaimPurchaseReward(event); }));
}

void PurchaseRewardLogic::ClaimPurchaseReward(const PurchaseRewardEvent& event) {
  // An item without experience, or with less than 1, starts no flight, and the event's OnComplete
  // isn't called either.
  int experience = event.MapItem->Experience.value_or(0);
  if (experience < 1) return;
  // It captures copies, as the event is only a reference and may be gone when the flight ends. The
  // event's own callback runs before the reward is announced.
  auto grant = [this, experience, onComplete = event.OnComplete] {
    TryInvoke(onComplete);
    _ctx.RewardReceived->Execute({.Rewards = {{std::string(NameOf(data::RewardType::Experience)), experience}}});
  };
  _ctx.PlayRewardFx->Execute({
      .WorldPosition = event.Target ? std::optional(event.Target->Position()) : std::nullopt,
      .AnhoredOffset = GetAnchorOffset(*event.MapItem),
      .Amount = experience,
      .RewardType = data::RewardFxType::Experience,
      .OnComplete = OnBehalfOf(this, grant),
  });
}

Vec2 PurchaseRewardLogic::GetAnchorOffset(const data::MapItem& item) const {
  switch (item.Type) {
    case data::MapItemType::IMMOVABLE: return _ctx.Config->DecorAnchorOffset;
    case data::MapItemType::VEHICLE: return _ctx.Config->VehicleAnchorOffset;
    case data::MapItemType::PERSON: return _ctx.Config->CharacterAnchorOffset;
    default: return {0, 0};
  }
}

}  // namespace town::map
