/*
 * Registers the component and gives its object the listener name, so the two stay the same.
 */
#include "game/host/transport/HostMessageListenerView.h"

#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"

namespace host {

COMPONENT(HostMessageListenerView)

void HostMessageListenerView::SetListenerName(std::string name) {
  _listenerName = std::move(name);
  Owner().SetName(_listenerName);
}

}  // namespace host
