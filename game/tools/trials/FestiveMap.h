#pragma once

#include "engine/scene/Component.h"
#include "engine/streams/Property.h"
#include "engine/tasks/Task.h"

namespace legacy {
class GlintraBirthdayFeaturesView;
class MapView;
}  // namespace legacy

namespace tools {

// Lets designers see the festive corner of the older town and open the regions around it, which nothing in that town
// does.
class FestiveMap final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnStart() override { Start(); }
  void OnUpdate() override;

 private:
  Task<> Start();

  Ref<legacy::GlintraBirthdayFeaturesView> _corner;
  Ref<legacy::MapView> _map;
  bool _isEventAvailable = true, _isOpenEventCompleted = true;
  std::string _region;

  std::string _openRegion;
  Ref<Property<bool>> _isAvailable = New<Property<bool>>(false), _isCompleted = New<Property<bool>>(false);
};

}  // namespace tools
