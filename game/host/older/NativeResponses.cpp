/*
 * Turns the JSON text of the host into one typed alternative of INativeResponse.
 * ReadNativeResponse parses the text, looks at its type first, and lets Read pick the record into
 * which the whole message is then read. The Fields methods tie the host's spelling of each key to
 * a member. Bad data at any of these steps leaves as a single BadData that names the type at most.
 */
#include "game/host/older/NativeResponses.h"

#include "engine/data/Records.h"

namespace host {

namespace {

// These names are what the host writes, and they are matched exactly, so renaming one stops its
// messages from being recognised. A new message needs an entry here, one in the description below
// and a case in Read.
enum class NativeTypes : uint8_t {
  CONFIGURATION_RESPONSE,
  USER_RESPONSE,
  SUBSCRIPTION_PURCHASE_RESPONSE,
  USER_LOGIN_RESPONSE,
  FEEDBACK_FIELDS_RESPONSE,
  USER_SETTINGS_RESPONSE,
  USER_LOGOUT_RESPONSE,
  GLINTRA_SDK_WEB_VIEW_CLOSED,
  START_STEPS_TRACKING_RESPONSE,
  SYNC_STEPS_RESPONSE,
  STEPS_UPDATE,
  FORCE_LOGOUT,
  USER_UPDATE_RESPONSE
};
BOOST_DESCRIBE_ENUM(NativeTypes, CONFIGURATION_RESPONSE, USER_RESPONSE, SUBSCRIPTION_PURCHASE_RESPONSE,
                    USER_LOGIN_RESPONSE, FEEDBACK_FIELDS_RESPONSE, USER_SETTINGS_RESPONSE, USER_LOGOUT_RESPONSE,
                    GLINTRA_SDK_WEB_VIEW_CLOSED, START_STEPS_TRACKING_RESPONSE, SYNC_STEPS_RESPONSE, STEPS_UPDATE,
                    FORCE_LOGOUT, USER_UPDATE_RESPONSE)

struct CallType {
  // Read from the same message as the full record, but before it, since the type decides which
  // record that is.
  std::string Type;

  void Fields(engine::Fields& f) { f("type", Type); }
};

std::optional<INativeResponse> Read(NativeTypes type, const Json& message) {
  switch (type) {
    case NativeTypes::CONFIGURATION_RESPONSE: return FromJson<ConfigurationResponse>(message);
    case NativeTypes::USER_RESPONSE: return FromJson<UserResponse>(message);
    case NativeTypes::SUBSCRIPTION_PURCHASE_RESPONSE: return FromJson<SubscriptionResponse>(message);
    case NativeTypes::USER_LOGIN_RESPONSE: return FromJson<LogInResponse>(message);
    case NativeTypes::FEEDBACK_FIELDS_RESPONSE: return FromJson<FeedbackFieldsResponse>(message);
    case NativeTypes::USER_SETTINGS_RESPONSE: return FromJson<UserSettingsResponse>(message);
    // A known message that has nothing to tell. The empty result is no failure: ReadNativeResponse
    // returns it as it is, and PushMessage passes nothing on.
    case NativeTypes::USER_LOGOUT_RESPONSE: return {};
    case NativeTypes::GLINTRA_SDK_WEB_VIEW_CLOSED: return WebViewClosedResponse();
    case NativeTypes::START_STEPS_TRACKING_RESPONSE: return FromJson<StartStepsTrackingResponse>(message);
    case NativeTypes::SYNC_STEPS_RESPONSE: return FromJson<SyncStepsResponse>(message);
    case NativeTypes::STEPS_UPDATE: return FromJson<StepsUpdateResponse>(message);
    case NativeTypes::FORCE_LOGOUT: return ForceLogout();
    case NativeTypes::USER_UPDATE_RESPONSE: return FromJson<UserResultResponse>(message);
  }
  // Reached only by a value outside the enumerators, as each of them has its case above.
  return {};
}

}  // namespace

void ProxyResponse::Fields(engine::Fields& f) {
  f("host", Host);
  f("port", Port);
  f("login", Login);
  f("password", Password);
}

void ConfigurationResponse::Fields(engine::Fields& f) {
  f("api_host", ApiHost);
  f("velko_host", VelkoHost);
  f("proxy", Proxy, FieldOption::NullIsMissing);
  f("version", Version);
  f("build", Build);
  f("x_uuid", XUuid);
  f("x_device_id", XDeviceId);
  f("environment", Environment);
}

void UserResponse::Fields(engine::Fields& f) {
  f("oauth_token", OauthToken);
  f("uid", Uid);
  f("image_url", ImageUrl);
  f("email", Email);
  f("is_norvaneoid", IsNorvaneoid, FieldOption::NullIsMissing);
}

void UserResultResponse::Fields(engine::Fields& f) {
  // The user's fields and the result stand side by side in one flat object, so the inherited ones
  // are read by the same call.
  UserResponse::Fields(f);
  f("result", Result);
}

void FeedbackFields::Fields(engine::Fields& f) {
  f("key", Key);
  f("value", Value);
}

void UserSettingsResponse::Fields(engine::Fields& f) {
  f("locale", Locale);
  f("sound", Sound, FieldOption::NullIsMissing);
}

std::optional<INativeResponse> ReadNativeResponse(std::string_view text) {
  // Declared outside the try, so that the error at the end can still name the type when only the
  // fields were bad. A STEPS_UPDATE with an unreadable count is reported by that name, while text
  // that isn't JSON is of no known type.
  std::optional<NativeTypes> type;
  try {
    Json message = ParseWireJson(text);
    type = ParseEnum<NativeTypes>(FromJson<CallType>(message).Type, LetterCase::Exact);
    // Returns an empty result of Read too, so only bad data or an unrecognised type gets as far as
    // the throw below.
    if (type && !NameOf(*type).empty()) return Read(*type, message);
  } catch (const BadData&) {
    // It would quote what it stumbled over.
  }
  throw BadData(type ? fmt::format("The host has sent a {} that can't be read", NameOf(*type))
                     : "The host has sent something of no known type");
}

}  // namespace host
