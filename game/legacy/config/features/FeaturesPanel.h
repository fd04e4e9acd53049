#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/config/features/Feature.h"

namespace config {
struct FeaturesConfig;
}
namespace engine {
class RectTransform;
}

namespace legacy {

// The open list of toggles: a row for each, to switch it or put it back. Its disposal closes it.
class FeaturesPanel final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<config::FeaturesConfig> Config;
    // By their names.
    std::deque<std::pair<std::string, Ref<Feature>>> Features;
    std::function<void()> Close;
  };

  explicit FeaturesPanel(Ctx ctx);

 private:
  void AddRow(const Ref<Feature>& feature, RectTransform& rows);

  Ctx _ctx;
};

}  // namespace legacy
