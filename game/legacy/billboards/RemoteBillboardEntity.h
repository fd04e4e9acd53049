#pragma once

#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"

namespace content {
class KeyedAssetLoader;
}
namespace data {
struct Billboard;
}

namespace legacy {

class BillboardsEntity;
struct BillboardTargets;

// Asks the backend for the posters of the map's billboards, and has them shown on those that stand there as well as on
// those that buildings bring along.
class RemoteBillboardEntity final : public BaseDisposable {
 public:
  explicit RemoteBillboardEntity(Ref<BillboardTargets> targets);

 private:
  Task<> LoadConfig();
  void ShowBillboards(std::vector<data::Billboard> config);

  Ref<content::KeyedAssetLoader> _loader;
  // Once the backend has answered.
  Ref<BillboardsEntity> _billboards;
};

}  // namespace legacy
