/*
 * Builds the message texts for the host. The other functions pass their members to CreateTypeData,
 * which puts the type first and writes the whole as JSON. The two for web views make or take a
 * link, and log the message before they return it.
 */
#include "game/host/older/NativeBridgeJsonBuilder.h"

#include "engine/base/Enum.h"
#include "engine/base/Log.h"
#include "engine/files/Base64.h"

namespace host::NativeBridgeJsonBuilder {

std::string CreateTypeData(GameTypes type, const Json& members) {
  Json message = {{"type", NameOf(type)}};
  // Merges over what is there, so a member called type would replace the one above.
  message.update(members);
  return ToText(message);
}

std::string CreateBrowserData(std::string_view url, bool authorizationNeeded) {
  // The host reads a text here, and no flag.
  return CreateTypeData(GameTypes::OPEN_BROWSER,
                        {{"url", url}, {"authorization_needed", authorizationNeeded ? "True" : "False"}});
}

std::string CreateShareData(std::string_view text, std::string_view url, std::string_view texture,
                            std::string_view format) {
  // The texture is raw bytes, which a JSON text can't hold as they are: the bytes 01 FF go out as
  // Af8=.
  return CreateTypeData(
      GameTypes::SHARING,
      {{"text", text}, {"url", url}, {"url_type", "simple"}, {"texture", ToBase64(texture)}, {"format", format}});
}

std::string CreateUserSettingsData(std::string_view locale, bool sound) {
  // Here sound stays a JSON flag, unlike the text that CreateBrowserData writes.
  return CreateTypeData(GameTypes::USER_SETTINGS_CHANGED, {{"locale", locale}, {"sound", sound}});
}

std::string CreateHapticData(std::string_view hapticType) {
  return CreateTypeData(GameTypes::HAPTIC_REQUEST, {{"hapticType", hapticType}});
}

std::string CreateWebViewData(std::string_view url, bool showNavBar, bool smartWebView) {
  // The flag is written as a word, so false gives showNavBar=false in the link.
  std::string link =
      fmt::format("solvarn://glintra-home-sdk/{}-webview?url={}&showNavBar={}&openFormat=card&showDash=true",
                  smartWebView ? "smart" : "simple", url, showNavBar);
  std::string message = CreateTypeData(GameTypes::OPEN_GLINTRA_SDK_WEB_VIEW, {{"deeplink", link}});
  Log::Info("CreateWebViewData: {}", message);
  Log::Info("open :{} with showNavBar = {}", url, showNavBar);
  return message;
}

std::string CreateDirectDeepLinkData(std::string_view url) {
  std::string message = CreateTypeData(GameTypes::OPEN_GLINTRA_SDK_WEB_VIEW, {{"deeplink", url}});
  Log::Info("CreateDirectDeepLinkData: {}", message);
  return message;
}

}  // namespace host::NativeBridgeJsonBuilder
