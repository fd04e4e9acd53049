#pragma once

#include "engine/data/Fields.h"
#include "game/data/loot/RewardFxType.h"
#include "game/data/loot/RewardType.h"

namespace engine {
class Sprite;
}

namespace town {

// All that the town shows and tells of one kind of reward.
struct RewardLook {
  data::RewardType Type = data::RewardType::None;
  Ref<Sprite> RewardSprite;
  // Of its count.
  Color FontColor;
  // Of the capsule that it lies in.
  Color CapsuleColor;
  // The id of the part of the HUD that it flies to.
  std::string HudWidget;
  // What the keys of its texts have in the middle.
  std::string TextStem;

  void Fields(engine::Fields& f);
  // Keys of texts; empty for a kind that has none.
  std::string HeaderKey() const;
  std::string DescriptionKey() const;
};

// The one table of rewards: `assets/config/town/RewardsConfig.json`.
struct RewardsConfig final : Object {
  std::vector<RewardLook> Rewards;
  // What flies for a thing of the shop, which is no kind of reward.
  RewardLook Collectable;

  void Fields(engine::Fields& f);
  // A kind that the table lacks is an error, and has a look without a picture.
  RewardLook GetRewardLook(data::RewardType type) const;
  // That of the first kind with this effect.
  RewardLook GetEffectLook(data::RewardFxType effect) const;
};

}  // namespace town
