/*
 * Ties the listener, Android sender and loader settings to their keys, and registers the record.
 */
#include "game/host/NativeConfig.h"

#include "engine/scene/Register.h"

namespace host {

RECORD(NativeConfig)

void NativeConfig::Fields(engine::Fields& f) {
  f("ListenerTemplate", ListenerTemplate);
  f("AndroidSenderConfig", AndroidSenderConfig);
  f("LoaderScreenTemplate", LoaderScreenTemplate);
}

}  // namespace host
