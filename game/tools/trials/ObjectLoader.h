#pragma once

#include "game/tools/trials/ComponentLoader.h"

namespace content {
class RemoteTemplatePool;
}

namespace tools {

// Puts random buildings into the scene, one behind the other.
class ObjectLoader final : public ComponentLoader {
 public:
  void Fields(engine::Fields& f) override;

 private:
  void Init() override;
  Task<> Instantiate() override;
  void Release() override;
  void Dispose() override;

  // Where they sleep who were given back.
  Ref<Transform> _poolRoot;
  Vec3 _step{0, 0, 0};
  Ref<content::RemoteTemplatePool> _pool;
  int _count = 0;
};

}  // namespace tools
