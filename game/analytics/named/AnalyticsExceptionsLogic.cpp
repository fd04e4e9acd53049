#include "game/analytics/named/AnalyticsExceptionsLogic.h"

#include "game/analytics/named/IReportAnalytics.h"
#include "game/core/debug/DebugPanelWrapper.h"

namespace analytics {

namespace {

// A download that failed tells of the player's network, not of a fault in the game.
constexpr std::string_view AssetBundleExceptionTitle = "Unable to load asset bundle from";

}  // namespace

AnalyticsExceptionsLogic::AnalyticsExceptionsLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, Log::Listen([this, mainThread = std::this_thread::get_id()](const LogEntry& entry) {
          if (std::this_thread::get_id() == mainThread) OnLogged(entry);
        }));
  AddTo(this, New<DebugPanelWrapper>())
      ->AddOption("Throw Test Exception", [] { throw NullReference("this is a test exception"); }, "Default");
}

void AnalyticsExceptionsLogic::OnLogged(const LogEntry& entry) {
  if (entry.Level != LogLevel::Exception || entry.Message.find(AssetBundleExceptionTitle) != std::string::npos) return;
  // A report that fails must not be reported in turn.
  if (std::exchange(_isReporting, true)) return;
  std::string trace = entry.Trace.ToText();
  LogFailures([&] {
    _ctx.Report->ReportError(fmt::format("{} (at {})", entry.Message, trace.substr(0, trace.find(' '))),
                             fmt::format("{}\n{}", entry.Message, trace));
  });
  _isReporting = false;
}

}  // namespace analytics
