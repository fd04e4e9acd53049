#pragma once

#include "engine/scene/Component.h"
#include "engine/tasks/Task.h"

namespace engine {
class VectorAnimationWidget;
}

namespace content {

class VectorAnimationFileLoader;

// Loads a vector animation from an address into the widget beside it.
class VectorAnimationLoader final : public Component {
 public:
  std::string Path;
  int CacheId = 0;
  bool LoadOnStart = false;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnStart() override;

  Task<> Load(std::string path, int cacheId);

 private:
  Ref<VectorAnimationWidget> _animationWidget;
  Ref<VectorAnimationFileLoader> _animationFileLoader;
};

}  // namespace content
