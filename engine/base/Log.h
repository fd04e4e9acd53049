#pragma once

#include "engine/base/Disposable.h"
#include "engine/base/StackTrace.h"

namespace engine {

enum class LogLevel { Info, Warning, Error, Exception };
BOOST_DESCRIBE_ENUM(LogLevel, Info, Warning, Error, Exception)

struct LogEntry {
  LogLevel Level;
  std::string Message;
  // Only an exception has one.
  StackTrace Trace;
};

// The game's log. Every entry goes to the standard error stream and to whoever listens. Usable from any thread.
class Log {
 public:
  using Listener = std::function<void(const LogEntry&)>;

  template <class... Args>
  static void Info(fmt::format_string<Args...> format, Args&&... args) {
    Write(LogLevel::Info, fmt::format(format, std::forward<Args>(args)...));
  }
  template <class... Args>
  static void Warning(fmt::format_string<Args...> format, Args&&... args) {
    Write(LogLevel::Warning, fmt::format(format, std::forward<Args>(args)...));
  }
  template <class... Args>
  static void Error(fmt::format_string<Args...> format, Args&&... args) {
    Write(LogLevel::Error, fmt::format(format, std::forward<Args>(args)...));
  }

  // Logs a failure with its type and text; without an argument, the one being handled in the current catch block.
  static void Exception(std::exception_ptr failure = std::current_exception());

  // Listeners are called on the thread that logs, also for what they log themselves.
  [[nodiscard]] static Ref<IDisposable> Listen(Listener listener);

  static void Write(LogLevel level, std::string message, StackTrace trace = {});
};

// Does something that must not keep the rest from going on: what it throws is logged.
template <class Act>
void LogFailures(Act&& act) {
  try {
    act();
  } catch (...) {
    Log::Exception();
  }
}

// For steps of which none may be left out, though their caller must learn of a failure. Later ones are logged.
class FirstFailure {
 public:
  template <class Act>
  void Guard(Act&& act) {
    try {
      act();
    } catch (...) {
      _failure ? Log::Exception() : void(_failure = std::current_exception());
    }
  }

  void Throw() const {
    if (_failure) std::rethrow_exception(_failure);
  }

 private:
  std::exception_ptr _failure;
};

// The text of a failure as the log shows it: "NullReference: A missing Button was used".
std::string Describe(const std::exception_ptr& failure);

// Where it was thrown. A failure of a library doesn't know that, and gets the place where this is asked.
StackTrace TraceOf(const std::exception_ptr& failure);

}  // namespace engine
