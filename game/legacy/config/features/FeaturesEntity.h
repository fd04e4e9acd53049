#pragma once

#include "engine/streams/Dictionary.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/config/features/Feature.h"

namespace config {
struct FeaturesConfig;
}

namespace legacy {

class FeaturesPanel;

// Tells which toggle is on, by its name.
using FeatureEnabledFunc = std::function<Ref<ReadOnlyProperty<bool>>(const std::string&)>;

// The toggles of the older town. The server may change them for a player, who is known only later.
class FeaturesEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<config::FeaturesConfig> Config;
    // The server's values. Those that it names later on are none of this town's.
    Ref<ReadOnlyDictionary<std::string, bool>> Features;
  };

  explicit FeaturesEntity(Ctx ctx);

  // Off for good for a name that nobody knew at the start.
  Ref<ReadOnlyProperty<bool>> GetFeatureEnabled(const std::string& name) const;
  // The same to hand on.
  FeatureEnabledFunc FeatureEnabledPropertyFunc() const;

  // The panel in which developers switch them.
  void ShowWidget();
  void HideWidget();

 private:
  void OnDispose() override { HideWidget(); }
  void Register(std::string_view name, FeatureMode mode, bool isEnabled);

  Ctx _ctx;
  tsl::ordered_map<std::string, Ref<Feature>> _features;
  const Ref<ReadOnlyProperty<bool>> _off = New<Property<bool>>(false);
  Ref<FeaturesPanel> _panel;
};

}  // namespace legacy
