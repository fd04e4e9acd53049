#pragma once

#include "engine/streams/Command.h"
#include "game/api/rewards/RewardData.h"
#include "game/core/entity/BaseDisposable.h"

namespace minigames::frame {

// What the player has got for a level of a seasonal event.
struct SeasonalPassedReward {
  std::string EventId;
  api::RewardData Reward;
};

// What happens to the game of a seasonal event: its screens and the game tell it here, and whoever has made this
// listens. All of them name the event; a game that was left may not know it.
class MiniGamesActions final : public BaseDisposable {
 public:
  const Ref<Command<std::string>> RunGame = AddTo(this, New<Command<std::string>>());
  const Ref<Command<std::optional<std::string>>> QuitGame = AddTo(this, New<Command<std::optional<std::string>>>());
  const Ref<Command<SeasonalPassedReward>> EventPassed = AddTo(this, New<Command<SeasonalPassedReward>>());
};

}  // namespace minigames::frame
