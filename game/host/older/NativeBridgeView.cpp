/*
 * Takes each text the host pushes, logs it without personal data, parses it and hands a readable
 * response to whoever listens.
 */
#include "game/host/older/NativeBridgeView.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/host/transport/PersonalData.h"

namespace host {

COMPONENT(NativeBridgeView)

void NativeBridgeView::PushMessage(const std::string& text) {
  Log::Info("Native : On message : {}", WithoutPersonalData(text));
  auto response = ReadNativeResponse(text);
  if (response && _responses) _responses->ExecuteEach(*response);
}

}  // namespace host
