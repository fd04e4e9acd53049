/*
 * Hands the host's link command and the shared collection to the logic that connects them.
 */
#include "game/app/deeplinks/DeepLinkEntity.h"

#include "engine/scene/Register.h"
#include "game/app/deeplinks/DeepLinkReadLogic.h"

namespace app {

RECORD(DeepLinkConfig)

DeepLinkEntity::DeepLinkEntity(Ctx ctx) {
  AddTo(this, New<DeepLinkReadLogic>({.DeepLinks = ctx.DeepLinks, .GetDeepLink = ctx.GetDeeplink}));
}

}  // namespace app
