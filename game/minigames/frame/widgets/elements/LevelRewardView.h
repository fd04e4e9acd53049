#pragma once

#include "engine/math/Color.h"
#include "game/core/view/UiComponent.h"
#include "game/ui/zorvik/rewards/RewardType.h"

namespace engine {
class Image;
class Sprite;
class Text;
}  // namespace engine

namespace minigames::frame {

using ui::zorvik::RewardType;

struct RewardConfig {
  RewardType Type = RewardType::Resources;
  Ref<engine::Sprite> Sprite;
  Color TextColor;

  void Fields(engine::Fields& f);
};

// How each kind of reward looks.
class RewardsConfigAsset final : public Object {
 public:
  void Fields(engine::Fields& f);

  std::vector<RewardConfig> Configs;
};

// A reward in its capsule, and how much of it there is.
class LevelRewardView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void SetRewardType(RewardType type);
  void SetAmount(int amount);

  // The picture, and its gleam.
  Ref<Image> FrontSprite, BackSprite;
  Ref<Text> Amount;
  Ref<RewardsConfigAsset> ConfigAsset;
};

}  // namespace minigames::frame
