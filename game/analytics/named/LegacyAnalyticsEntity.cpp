/*
 * Builds the channel around one report logic, which the exception and heartbeat logics share and
 * Report() hands out.
 */
#include "game/analytics/named/LegacyAnalyticsEntity.h"

#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "game/analytics/named/AnalyticsExceptionsLogic.h"
#include "game/analytics/named/AnalyticsHeartbeatLogic.h"
#include "game/analytics/named/AnalyticsOptions.h"
#include "game/analytics/named/AnalyticsReportLogic.h"
#include "game/analytics/named/LegacyAnalyticsConfig.h"
#include "game/content/TemplateContent.h"

namespace analytics {

LegacyAnalyticsEntity::LegacyAnalyticsEntity(Ctx ctx) {
  auto view = AddTo(this, content::AsTemplateContent(ctx.Config->AnalyticsViewTemplate))->Get();
  // The view's object goes to the kept scene, so that a change of scene doesn't take it away from
  // the heartbeat.
  The<World>().KeptScene().Add(&view->Owner());
  auto options = AddTo(this, New<AnalyticsOptions>());
  // Has to come before the two logics below, which take it when they are made.
  _report = New<AnalyticsReportLogic>({.Options = options, .NativeClient = ctx.NativeClient});
  AddTo(this, New<AnalyticsExceptionsLogic>({.Report = _report}));
  AddTo(this,
        New<AnalyticsHeartbeatLogic>(
            {.Report = _report, .View = view, .HeartbeatRate = ctx.Config->HeartbeatRate, .Heartbeat = ctx.Heartbeat}));
}

}  // namespace analytics
