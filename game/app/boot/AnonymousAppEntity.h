#pragma once

#include "game/app/authorization/LoginLogic.h"
#include "game/core/entity/BaseFsm.h"

namespace analytics {
class IReportAnalytics;
}

namespace app {

class AppConfig;

// The application while nobody is signed in: an empty scene, and a question to the host.
class AnonymousAppEntity final : public BaseDisposable, public IFsmState {
 public:
  struct Ctx {
    Ref<app::AppConfig> AppConfig;
    Ref<host::INativeClient> NativeClient;
    Ref<Command<host::Profile>> SetAuthorized;
    Ref<analytics::IReportAnalytics> Analytics;
    Ref<Property<bool>> CanSendProgressNativeRequest;
  };

  explicit AnonymousAppEntity(Ctx ctx);

  void Start() override { RunLoginLoop(); }

 private:
  Task<> RunLoginLoop();

  Ctx _ctx;
  Ref<LoginLogic> _loginLogic;
};

}  // namespace app
