#pragma once

#include "engine/scene/Component.h"

namespace tools {

// Opens and closes a drawer of developers' tools, which then lies over all that is beside this object.
class RuntimeToolsController final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnStart() override;

  void EditorVisibility(bool isVisible);

 private:
  void UpdateRuntimeToolsContainer();

  Ref<SceneObject> _editorObject;
};

}  // namespace tools
