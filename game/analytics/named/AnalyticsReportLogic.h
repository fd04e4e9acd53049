#pragma once

#include "game/analytics/named/IReportAnalytics.h"
#include "game/host/requests/Requests.h"

namespace analytics {

class AnalyticsOptions;

// Sends each report to the host as a request of its own.
class AnalyticsReportLogic final : public Object, public IReportAnalytics {
 public:
  struct Ctx {
    Ref<AnalyticsOptions> Options;
    Ref<host::INativeClient> NativeClient;
  };

  explicit AnalyticsReportLogic(Ctx ctx) : _ctx(std::move(ctx)), _request(_ctx.NativeClient->Output()) {}

 private:
  void Report(EventMethod method, std::string_view message, std::string_view json, bool forceSend) override;

  Ctx _ctx;
  host::LegacyAnalyticsRequest _request;
};

}  // namespace analytics
