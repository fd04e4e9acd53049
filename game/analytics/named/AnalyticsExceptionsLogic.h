#pragma once

#include "engine/base/Log.h"
#include "game/core/entity/BaseDisposable.h"

namespace analytics {

class IReportAnalytics;

// Reports the exceptions that the main thread logs.
class AnalyticsExceptionsLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<IReportAnalytics> Report;
  };

  explicit AnalyticsExceptionsLogic(Ctx ctx);

 private:
  void OnLogged(const LogEntry& entry);

  Ctx _ctx;
  bool _isReporting = false;
};

}  // namespace analytics
