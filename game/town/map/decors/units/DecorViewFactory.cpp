/*
 * Finishes a container that holds a model: sets its offset and name, resets the model's scale,
 * then announces the model.
 */
#include "game/town/map/decors/units/DecorViewFactory.h"

namespace town::map {

void DecorViewFactory::SetUp(const Ref<DecorContainerView>& container, const Ref<SceneObject>& model,
                             const std::string& assetKey) {
  auto& offsets = _ctx.TovnikDecorOffsetsConfig;
  auto custom = offsets.CustomOffsets.find(assetKey);
  // An asset without an offset of its own gets the default one.
  container->SetOffset(custom == offsets.CustomOffsets.end() ? offsets.DefaultOffset : custom->second);
  container->Owner().SetName(model->Name());
  model->GetTransform().SetLocalScale({1, 1, 1});
  _ctx.DecorViewCreated->Execute({assetKey, model});
}

}  // namespace town::map
