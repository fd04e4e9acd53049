#pragma once

#include "engine/streams/Command.h"
#include "game/core/entity/BaseDisposable.h"

namespace analytics {
class IReportAnalytics;
}
namespace data {
struct MainScreen;
}
namespace engine {
class SceneObject;
}

namespace town::sample {

class SampleHudView;
struct SampleTownConfig;

// Brings to the sample's scene what has been loaded for it: scenery, music, and the player with what they have.
class SampleTownEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<SampleTownConfig> Config;
    std::vector<Ref<SceneObject>> Scenery;
    Ref<data::MainScreen> MainScreenData;
    std::string PlayerName;
    bool IsSoundEnabled = true;
    Ref<analytics::IReportAnalytics> Analytics;
    Ref<Command<>> UserLogout;
  };

  explicit SampleTownEntity(Ctx ctx);

 private:
  void ShowCounters();
  void InitProfile();
  void PlayMusic();

  Ctx _ctx;
  Ref<SampleHudView> _hud;
};

}  // namespace town::sample
