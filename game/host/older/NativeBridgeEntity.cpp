/*
 * Builds the view and the bridge on the same command, ties both to its own lifetime, and makes the
 * bridge the shared instance.
 */
#include "game/host/older/NativeBridgeEntity.h"

#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "game/content/TemplateContent.h"
#include "game/host/older/NativeBridge.h"
#include "game/host/older/NativeBridgeView.h"

namespace host {

NativeBridgeEntity::NativeBridgeEntity(const Ctx& ctx) {
  auto view = AddTo(this, content::AsTemplateContent(ctx.ViewTemplate))->Get();
  The<World>().KeptScene().Add(&view->Owner());
  view->Owner().SetName(ViewRequiredName);
  view->Init(ctx.NativeCallback);
  _nativeBridge = AddTo(this, New<host::NativeBridge>(ctx.NativeCallback));
  The<NativeBridgeInstance>().Bridge = _nativeBridge;
}

void NativeBridgeEntity::OnDispose() {
  auto& instance = The<NativeBridgeInstance>().Bridge;
  // Another entity may have put its own bridge there meanwhile, and that one must stay.
  if (instance == _nativeBridge) instance = nullptr;
}

}  // namespace host
