/*
 * Dresses a reward view by looking its type up in a shared table of looks, and writes the amount
 * separately.
 */
#include "game/minigames/frame/widgets/elements/LevelRewardView.h"

#include "engine/canvas/Image.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"

namespace minigames::frame {

COMPONENT(LevelRewardView)
RECORD(RewardsConfigAsset)

void RewardConfig::Fields(engine::Fields& f) {
  f("Type", Type);
  f("Sprite", Sprite);
  f("TextColor", TextColor);
}

void RewardsConfigAsset::Fields(engine::Fields& f) { f("Configs", Configs); }

void LevelRewardView::Fields(engine::Fields& f) {
  f("FrontSprite", FrontSprite);
  f("BackSprite", BackSprite);
  f("Amount", Amount);
  f("ConfigAsset", ConfigAsset);
}

void LevelRewardView::SetRewardType(RewardType type) {
  // Without a table the view keeps the look it has. With one, a type that has no entry throws
  // before anything is changed, and of several entries for a type the first is taken.
  if (!ConfigAsset) return;
  auto config = std::ranges::find(ConfigAsset->Configs, type, &RewardConfig::Type);
  if (config == ConfigAsset->Configs.end()) throw ArgumentError(fmt::format("Nobody knows how {} looks", NameOf(type)));
  FrontSprite->SetSprite(config->Sprite);
  BackSprite->SetSprite(config->Sprite);
  Amount->SetColor(config->TextColor);
}

// A negative amount reads "0".
void LevelRewardView::SetAmount(int amount) { Amount->SetText(std::to_string(std::max(amount, 0))); }

}  // namespace minigames::frame
