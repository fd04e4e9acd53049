#pragma once

#include "game/core/entity/Composition.h"
#include "game/town/root/TovnikEntity.h"

namespace town {
class SceneConfig;
}

namespace town::wiring {

struct SharedInput;
struct SharedLooks;
struct SharedMap;
struct SharedMiniGames;
struct SharedMissions;
struct SharedOutside;
struct SharedPlayer;
struct SharedRewards;
struct SharedShop;
struct SharedSounds;
struct SharedUi;

// The town while it is being built: what it was given, and what its features share, by topic. No feature gets to see
// it, and it is gone when the last step is done, so a callback captures what it needs and never this.
class Town : public TovnikEntity::Ctx, public core::Composition<Town> {
 public:
  Town(TovnikEntity& root, const TovnikEntity::Ctx& ctx);
  ~Town();

  // Of a toggle.
  bool IsOn(std::string_view featureName) const;

  const Ref<SceneConfig> Scene;

  const std::unique_ptr<SharedInput> Input;
  const std::unique_ptr<SharedLooks> Looks;
  const std::unique_ptr<SharedUi> Ui;
  const std::unique_ptr<SharedSounds> Sounds;
  const std::unique_ptr<SharedPlayer> Player;
  const std::unique_ptr<SharedMap> Map;
  const std::unique_ptr<SharedShop> Shop;
  const std::unique_ptr<SharedMissions> Missions;
  const std::unique_ptr<SharedMiniGames> MiniGames;
  const std::unique_ptr<SharedRewards> Rewards;
  const std::unique_ptr<SharedOutside> Outside;
};

}  // namespace town::wiring
