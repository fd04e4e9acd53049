#pragma once

#include "engine/streams/Property.h"
#include "game/host/requests/BaseRequest.h"
#include "game/host/requests/HostOutgoingMessages.h"
#include "game/host/requests/Payloads.h"

// What the game asks of its host; the two requests about the user are in UserRequests.h.
//
//     co_await ShowPlaqueRequest(_ctx.NativeClient->Output()).Send({.Animation = FADE, .CanvasScale = 2});
namespace host {

// clang-format off
using ReadyForMessagingRequest = PlainRequest<HostOutgoingMessages::ReadyForMessaging>;
using ShowLoaderRequest        = PlainRequest<HostOutgoingMessages::ShowLoader>;
using HideLoaderRequest        = PlainRequest<HostOutgoingMessages::HideLoader>;
using OpenDeepLinkRequest      = PlainRequest<HostOutgoingMessages::OpenDeepLink, OpenDeepLink>;
using ShowPlaqueRequest        = PlainRequest<HostOutgoingMessages::ShowPlaque, ShowPlaque>;
using HidePlaqueRequest        = PlainRequest<HostOutgoingMessages::HidePlaque, HidePlaque>;
using RefreshPlaqueRequest     = PlainRequest<HostOutgoingMessages::RefreshPlaque, RefreshPlaque>;
using LegacyAnalyticsRequest   = PlainRequest<HostOutgoingMessages::LegacyAnalytics, AnalyticsData>;
using TallyxAnalyticsRequest   = PlainRequest<HostOutgoingMessages::TallyxAnalytics, TallyxAnalyticsData>;
// clang-format on

// A request that means something only to the loader which the host shows after a login.
class GatedRequest : public BaseRequest {
 public:
  GatedRequest(Ref<OutputMessenger> output, Ref<ReadOnlyProperty<bool>> canSend);

 protected:
  Task<> TellIfOpen(std::string_view name, Json payload = {}) const;

 private:
  Ref<ReadOnlyProperty<bool>> _canSend;
};

class AppLoadingProgressRequest final : public GatedRequest {
 public:
  using GatedRequest::GatedRequest;

  // In per cent.
  Task<> Send(int progress) const;
};

class ReadyForShowRequest final : public GatedRequest {
 public:
  using GatedRequest::GatedRequest;

  Task<> Send() const { return TellIfOpen(HostOutgoingMessages::ReadyForShow); }
};

class UserLogoutRequest final : public BaseRequest {
 public:
  using BaseRequest::BaseRequest;

  // However late the answer is: a host that has signed the player out won't renew their token.
  Task<> Send() const;
};

class HapticRequest final : public BaseRequest {
 public:
  using BaseRequest::BaseRequest;

  Task<> Send(NativeHapticType type) const;
};

class ShowErrorRequest final : public BaseRequest {
 public:
  static constexpr std::string_view ErrorType = "COMMON";

  using BaseRequest::BaseRequest;

  // Tells whether the host shows it.
  Task<bool> Send(std::string_view buttonText, std::string_view bodyText, std::string_view headerText) const;
};

enum class OpenWebScreenResult : uint8_t { success, fail, cancel };
BOOST_DESCRIBE_ENUM(OpenWebScreenResult, success, fail, cancel)

class OpenWebScreenRequest final : public BaseRequest {
 public:
  using BaseRequest::BaseRequest;

  // The host may take as long as it likes.
  Task<OpenWebScreenResult> Send(std::string_view url) const;
};

}  // namespace host
