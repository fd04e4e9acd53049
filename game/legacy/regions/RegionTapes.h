#pragma once

#include "engine/scene/Component.h"
#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"

namespace engine {
class Material;
class Tween;
}  // namespace engine

namespace legacy {

// The tape around a region, which fades in and out. What is below it and has a material with an opacity belongs to it.
class RegionTapesView final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  const std::string& Region() const { return _region; }

  // Forced, it is there or gone at once.
  void SetShow(bool isShown, bool isForced = false);

 private:
  void SetOpacity(float opacity);

  std::string _region;
  float _animationTime = 0.35f;
  // This view's own.
  std::vector<Ref<Material>> _materials;
  Ref<Tween> _fade;
};

// Puts the tape around the chosen region while spots are shown.
class RegionTapesLogic final : public BaseDisposable {
 public:
  struct Ctx {
    std::vector<Ref<RegionTapesView>> Views;
    Ref<ReadOnlyProperty<std::string>> Region;
    Ref<ReadOnlyProperty<bool>> Allow;
    std::function<bool(const std::string&)> IsRegionOpen;
  };

  explicit RegionTapesLogic(Ctx ctx);

 private:
  void Refresh();

  Ctx _ctx;
  std::map<std::string, Ref<RegionTapesView>> _views;
  Ref<RegionTapesView> _shown;
};

}  // namespace legacy
