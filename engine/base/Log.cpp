/*
 * Writes entries to standard error, passes them to listeners, and turns exceptions into text and a
 * trace. The listeners are one list for the whole process, guarded by its lock. Registering
 * returns a handle that has only an id, and disposing that removes the entry with this id. A
 * logged exception is described and located first, then goes through `Write` like other entries.
 */
#include "engine/base/Log.h"

#include "engine/base/Failure.h"
#include "engine/base/QuietLog.h"
#include "engine/base/Thrown.h"

namespace engine {

namespace {

struct Listeners {
  std::mutex Lock;
  std::vector<std::pair<int, std::shared_ptr<Log::Listener>>> Items;
  int LastId = 0;
};

Listeners& AllListeners() {
  static Listeners listeners;
  return listeners;
}

class LogListening final : public Object, public IDisposable {
 public:
  explicit LogListening(int id) : _id(id) {}

  void Dispose() override {
    auto& all = AllListeners();
    std::lock_guard lock(all.Lock);
    // Ids only count up, so a second call finds nothing to erase.
    std::erase_if(all.Items, [this](const auto& item) { return item.first == _id; });
  }

 private:
  int _id;
};

constexpr std::string_view LevelPrefix(LogLevel level) {
  switch (level) {
    case LogLevel::Info: return "";
    case LogLevel::Warning: return "warning: ";
    case LogLevel::Error: return "error: ";
    case LogLevel::Exception: return "exception: ";
  }
  return "";
}

}  // namespace

Ref<IDisposable> Log::Listen(Listener listener) {
  auto& all = AllListeners();
  std::lock_guard lock(all.Lock);
  all.Items.emplace_back(++all.LastId, std::make_shared<Listener>(std::move(listener)));
  return New<LogListening>(all.LastId);
}

void Log::Write(LogLevel level, std::string message, StackTrace trace) {
  // One that can't be written, as on a full disk or a closed terminal, is no failure.
  if (!QuietLog::IsAny()) std::fputs(fmt::format("{}{}\n", LevelPrefix(level), message).c_str(), stderr);

  // The listeners are called from a copy, after the lock is released, so that they may log, listen
  // or dispose without a deadlock. The shared pointers keep one alive that is removed meanwhile;
  // it may still get this entry.
  std::vector<std::shared_ptr<Listener>> listeners;
  {
    auto& all = AllListeners();
    std::lock_guard lock(all.Lock);
    for (auto& [id, listener] : all.Items) listeners.push_back(listener);
  }
  LogEntry entry{level, std::move(message), trace};
  for (auto& listener : listeners) (*listener)(entry);
}

void Log::Exception(std::exception_ptr failure) { Write(LogLevel::Exception, Describe(failure), TraceOf(failure)); }

std::string Describe(const std::exception_ptr& failure) {
  if (!failure) return "unknown failure";
  try {
    std::rethrow_exception(failure);
  } catch (const std::exception& e) {
    // `typeid` on the reference gives the type that was thrown, not `std::exception`.
    return fmt::format("{}: {}", ShortTypeName(typeid(e)), e.what());
  } catch (...) {
    return "unknown failure";
  }
}

StackTrace TraceOf(const std::exception_ptr& failure) {
  try {
    if (failure) std::rethrow_exception(failure);
  } catch (const std::exception& thrown) {
    // This cast gives the address of the complete object, whichever base the handler sees.
    if (auto place = WhereThrown(dynamic_cast<const void*>(&thrown))) return *place;
    // One that was made and handed on has never been thrown.
    if (auto ours = dynamic_cast<const Failure*>(&thrown)) return ours->ThrownAt();
  } catch (...) {
  }
  // Also reached for null and for what is no `std::exception`.
  return StackTrace::Here();
}

}  // namespace engine
