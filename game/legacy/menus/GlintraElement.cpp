/*
 * Turns the menu's motions and the messages to show or hide the plaque into requests to the host.
 * They all pass through `Ask`, which remembers the last state.
 */
#include "game/legacy/menus/GlintraElement.h"

#include "engine/canvas/Canvas.h"
#include "engine/scene/Register.h"
#include "engine/streams/MessageBroker.h"
#include "game/host/older/NativeBridge.h"
#include "game/host/older/NativeBridgeJsonBuilder.h"
#include "game/legacy/menus/ShowHidePlaqueMessage.h"

namespace legacy {

COMPONENT(GlintraElement)

void GlintraElement::OnAwake() {
  AddTo(this, The<MessageBroker>().Receive<ShowHidePlaqueMessage>().Subscribe([this](ShowHidePlaqueMessage message) {
    message == ShowHidePlaqueMessage::Show ? ShowImmediately() : HideImmediately();
  }));
}

Ref<Tween> GlintraElement::GetShowHideTween(Pose pose, float time) {
  Ask(pose == Shown, "VERTICAL_SLIDE");
  return MSElement::GetShowHideTween(pose, time);
}

void GlintraElement::Ask(bool isShown, std::string_view animation) {
  // A repeated state ends here whatever its animation: a "FADE" after a "VERTICAL_SLIDE" to the
  // same state sends nothing.
  if (std::exchange(_isShown, isShown) == isShown) return;
  Json members = {{"animation", animation}};
  if (isShown) {
    auto* canvas = Canvas::Above(*this);
    // Only showing needs the scale. Without a canvas above, the element's own is sent.
    members["canvasScale"] = (canvas ? canvas->GetTransform() : GetTransform()).WorldScale().x;
  }
  using namespace host;
  The<NativeBridgeInstance>().SendToNative(
      NativeBridgeJsonBuilder::CreateTypeData(isShown ? GameTypes::SHOW_PLAQUE : GameTypes::HIDE_PLAQUE, members));
}

}  // namespace legacy
