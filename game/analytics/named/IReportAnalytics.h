#pragma once

namespace analytics {

enum class AnalyticsEvents;

// The older channel of analytics as features see it: named events with a JSON text. Nothing waits for the host, and no
// failure comes back. Most events have a sender in Extensions.h or beside it.
class IReportAnalytics {
 public:
  virtual ~IReportAnalytics() = default;

  void ReportEvent(AnalyticsEvents eventName, std::string_view json = "", bool forceSend = false);
  void ReportEvent(std::string_view message, std::string_view json = "", bool forceSend = false) {
    Report(EventMethod::ReportEvent, message, json, forceSend);
  }
  void ReportError(std::string_view condition, std::string_view stackTrace) {
    Report(EventMethod::ReportError, condition, stackTrace, false);
  }
  void DiagnosticEvent(std::string_view message, std::string_view json) {
    Report(EventMethod::DiagnosticEvent, message, json, false);
  }
  void KowletEvent(std::string_view message, std::string_view json) {
    Report(EventMethod::KowletEvent, message, json, false);
  }

 protected:
  enum class EventMethod : uint8_t { ReportEvent, ReportError, DiagnosticEvent, KowletEvent };
  BOOST_DESCRIBE_NESTED_ENUM(EventMethod, ReportEvent, ReportError, DiagnosticEvent, KowletEvent)

  virtual void Report(EventMethod method, std::string_view message, std::string_view json, bool forceSend) = 0;
};

}  // namespace analytics
