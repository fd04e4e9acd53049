#pragma once

#include "engine/base/Disposable.h"
#include "engine/scene/Transform.h"
#include "game/core/entity/IContent.h"

namespace content {

// An empty scene object for others to be put below.
class TransformContent final : public Object, public IContent<Transform>, public IDisposable {
 public:
  explicit TransformContent(std::string name);

  Ref<Transform> Get() override { return _transform; }
  void Dispose() override;

 private:
  Ref<Transform> _transform;
  std::string _name;
};

}  // namespace content
