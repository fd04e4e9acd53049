/*
 * Declares the error screen that is asked of the host. It has at most one handler at a time,
 * registered from just before the request until the showing ends or the entity is disposed.
 */
#pragma once

#include "game/app/errors/IGlobalErrorScreen.h"
#include "game/host/INativeClient.h"
#include "game/host/handlers/ErrorActionHandler.h"

namespace analytics {
class IReportAnalytics;
}

namespace app {

// The error screen that the host draws.
class NativeErrorScreenEntity final : public BaseDisposable, public IGlobalErrorScreen {
 public:
  struct Ctx {
    Ref<host::INativeClient> NativeClient;
    // Only where the host is emulated.
    Ref<host::INativeClient> FakeNativeClient;
    Ref<analytics::IReportAnalytics> Analytics;
  };

  explicit NativeErrorScreenEntity(Ctx ctx) : _ctx(std::move(ctx)) {}

  Task<bool> ShowScreenAndWaitButtonClick(ErrorScreenLocalization localeData,
                                          ErrorScreenAnalyticData analyticsData) override;

 private:
  // A showing that still waits for the player gets its false this way.
  void OnDispose() override { DropHandler(); }

  Task<bool> Show(ErrorScreenLocalization localeData);
  void Report(const ErrorScreenAnalyticData& data, int number);
  void DropHandler();

  Ctx _ctx;
  // Covers more than the life of _handler, which isn't there yet during the report and the yield.
  bool _isEngaged = false;
  Ref<host::ErrorActionHandler> _handler;
};

}  // namespace app
