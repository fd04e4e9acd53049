#pragma once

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
class Town : public TovnikEntity::Ctx {
 public:
  Town(TovnikEntity& root, const TovnikEntity::Ctx& ctx);
  ~Town();

  // Takes a step on which no other builds. When it fails, the town does without what it would have added.
  void Try(void (*step)(Town&)) {
    LogFailures([&] { step(*this); });
  }

  // Makes a feature, which ends with the town.
  template <class T>
  Ref<T> Add(typename T::Ctx ctx) {
    return Keep(New<T>(std::move(ctx)));
  }
  // The same for what is made already, such as a subscription.
  template <class T>
  Ref<T> Keep(Ref<T> item) {
    return AddTo(&_root, std::move(item));
  }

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

 private:
  TovnikEntity& _root;
};

}  // namespace town::wiring
