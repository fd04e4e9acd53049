/*
 * Makes a named scene object at once, hands out its transform and destroys the object on disposal.
 */
#include "game/content/TransformContent.h"

#include "engine/base/Log.h"
#include "engine/scene/Instantiate.h"

namespace content {

TransformContent::TransformContent(std::string name) : _name(std::move(name)) {
  auto object = New<SceneObject>(_name);
  _transform = &object->GetTransform();
  PutIntoScene(object);
}

void TransformContent::Dispose() {
  // Someone else may have destroyed the object already.
  if (!_transform) return Log::Warning("Transform {} was destroyed before dispose", _name);
  _transform->Owner().Destroy();
}

}  // namespace content
