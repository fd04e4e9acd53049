/*
 * Loads the table of rewards and looks up rows by kind or by effect. Both lookups return a copy
 * and give a usable look even when no row fits.
 */
#include "game/town/rewards/RewardsConfig.h"

#include "engine/base/Log.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Register.h"
#include "game/town/rewards/RewardFxUtils.h"

namespace town {

RECORD(RewardsConfig)

void RewardLook::Fields(engine::Fields& f) {
  f("Type", Type);
  f("RewardSprite", RewardSprite);
  f("FontColor", FontColor);
  f("CapsuleColor", CapsuleColor);
  f("HudWidget", HudWidget);
  f("TextStem", TextStem);
}

// A stem of "coins" gives "{@ui_rewhint_coins_header}".
std::string RewardLook::HeaderKey() const { return TextStem.empty() ? "" : "{@ui_rewhint_" + TextStem + "_header}"; }
std::string RewardLook::DescriptionKey() const { return TextStem.empty() ? "" : "{@ui_rewhint_" + TextStem + "_desc}"; }

void RewardsConfig::Fields(engine::Fields& f) {
  f("Rewards", Rewards);
  f("Collectable", Collectable);
}

RewardLook RewardsConfig::GetRewardLook(data::RewardType type) const {
  auto look = std::ranges::find(Rewards, type, &RewardLook::Type);
  if (look != Rewards.end()) return *look;
  // The caller still gets a look, with nothing but its type set.
  Log::Error("RewardLook for {} not found", NameOf(type));
  return {.Type = type};
}

RewardLook RewardsConfig::GetEffectLook(data::RewardFxType effect) const {
  if (effect == data::RewardFxType::Collectable) return Collectable;
  // Rows whose kind has no effect never match. Where kinds share an effect, the order of the rows
  // decides. A miss isn't logged and gives an empty look.
  auto look = std::ranges::find(Rewards, effect, [](auto& row) { return RewardFxUtils::ToRewardFxType(row.Type); });
  return look != Rewards.end() ? *look : RewardLook();
}

}  // namespace town
