#pragma once

#include "game/content/TemplatePool.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/mining/MiningStarView.h"

namespace api {
struct MetaData;
}

namespace legacy {

class BuildingControllerDelegate;
class BuildingView;

// Lets a star float over each building that has something to give. Of several buildings of one kind, the first has it.
class MiningBuildingsStars final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<BuildingControllerDelegate> Buildings;
    Ref<MiningStarView> StarView;
    // Above the building's roof.
    float StarYOffset = 2;
    std::function<bool(const api::MetaData&)> HasStar;
    Observable<Ref<Object>> TapPerform;
    std::function<void(const Ref<MiningStarView>&)> StarTapped;
  };

  explicit MiningBuildingsStars(Ctx ctx);

  // Looks anew at the buildings with this description, or at all.
  void Refresh(int64_t metaId);
  void RefreshAll();

 private:
  Ref<BuildingView> FindBuilding(int64_t metaId) const;
  bool IsOut(const Ref<MiningStarView>& star) const;
  void Hide(int64_t metaId);

  Ctx _ctx;
  Ref<content::TemplatePool<MiningStarView>> _pool;
  std::map<int64_t, Ref<MiningStarView>> _stars;
};

}  // namespace legacy
