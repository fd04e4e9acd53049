/*
 * Gives the content of a scroll rectangle a fully transparent image, unless there is no content or
 * it has an image already.
 */
#include "game/core/scroll/ContentRaycaster.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/ScrollRect.h"
#include "engine/scene/SceneObject.h"

namespace core {

void AddContentRaycaster(ScrollRect& list) {
  if (!list.Content || list.Content->Owner().GetComponent<Image>()) return;
  list.Content->Owner().AddComponent<Image>()->SetColor({0, 0, 0, 0});
}

}  // namespace core
