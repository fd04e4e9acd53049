/*
 * Opens a web page by sending the native bridge a web view message built from the address.
 */
#include "game/host/older/WebPage.h"

#include "game/host/older/NativeBridge.h"
#include "game/host/older/NativeBridgeJsonBuilder.h"

namespace host {

void OpenWebPage(std::string_view url) {
  The<NativeBridgeInstance>().SendToNative(NativeBridgeJsonBuilder::CreateWebViewData(url, false, true));
}

}  // namespace host
