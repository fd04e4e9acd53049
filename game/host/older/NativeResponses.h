#pragma once

#include "engine/data/Fields.h"

// What the host of the older town tells, by itself or when it is asked. Keys stand as the host writes them.
namespace host {

struct ProxyResponse {
  std::string Host, Port, Login, Password;

  void Fields(engine::Fields& f);
};

struct ConfigurationResponse {
  std::string ApiHost, VelkoHost;
  ProxyResponse Proxy;
  std::string Version, Build;
  std::string XUuid, XDeviceId;
  std::string Environment;

  void Fields(engine::Fields& f);

  bool IsTestingEnvironment() const { return Environment == "test"; }
};

// Without a token, nobody is signed in.
struct UserResponse {
  std::string OauthToken, Uid, ImageUrl, Email;
  bool IsNorvaneoid = false;

  void Fields(engine::Fields& f);
};

// The user once more, for whom something has changed.
struct UserResultResponse : UserResponse {
  std::string Result;

  void Fields(engine::Fields& f);
};

enum class SubscriptionResults : uint8_t { success, cancel, fail };
BOOST_DESCRIBE_ENUM(SubscriptionResults, success, cancel, fail)

struct SubscriptionResponse {
  // The name of one of the `SubscriptionResults`, in any letter case.
  std::string Result;

  void Fields(engine::Fields& f) { f("result", Result); }
};

struct LogInResponse {
  // "success", "cancel" or "fail".
  std::string Result;

  void Fields(engine::Fields& f) { f("result", Result); }
};

struct FeedbackFields {
  std::string Key, Value;

  void Fields(engine::Fields& f);
};

struct FeedbackFieldsResponse {
  // What a letter to the makers is to say of the device, in this order.
  std::vector<FeedbackFields> List;

  void Fields(engine::Fields& f) { f("fields", List); }
};

struct UserSettingsResponse {
  std::string Locale;
  bool Sound = false;

  void Fields(engine::Fields& f);
};

struct WebViewClosedResponse {
  void Fields(engine::Fields&) {}
};

enum class ResultStartStepsTracking { success, fail, cancel };
BOOST_DESCRIBE_ENUM(ResultStartStepsTracking, success, fail, cancel)

struct StartStepsTrackingResponse {
  ResultStartStepsTracking Result{};

  void Fields(engine::Fields& f) { f("result", Result); }
};

enum class ResultSyncSteps { success, fail };
BOOST_DESCRIBE_ENUM(ResultSyncSteps, success, fail)

struct SyncStepsResponse {
  ResultSyncSteps Result{};

  void Fields(engine::Fields& f) { f("result", Result); }
};

struct StepsUpdateResponse {
  int StepsCount = 0;

  void Fields(engine::Fields& f) { f("stepsCount", StepsCount); }
};

// The host has ended the user's session.
struct ForceLogout {
  void Fields(engine::Fields&) {}
};

// Any of them. Who waits for some among all takes them by `Only<UserResultResponse>(_ctx.NativeCallback)`.
using INativeResponse =
    std::variant<ConfigurationResponse, UserResponse, SubscriptionResponse, LogInResponse, FeedbackFieldsResponse,
                 UserSettingsResponse, WebViewClosedResponse, StartStepsTrackingResponse, SyncStepsResponse,
                 StepsUpdateResponse, ForceLogout, UserResultResponse>;

// Reads a message such as {"type": "USER_RESPONSE", ...}. Nothing for one that says nothing. Throws `BadData` that
// quotes none of it, as it may hold the user's token.
std::optional<INativeResponse> ReadNativeResponse(std::string_view text);

}  // namespace host
