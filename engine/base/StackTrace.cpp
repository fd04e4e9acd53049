#include "engine/base/StackTrace.h"

#include <dlfcn.h>
#include <execinfo.h>

#include "engine/base/FunctionNames.h"

namespace engine {

namespace {

struct Call {
  std::string Function;
  // Where it stands in which file.
  std::string Place;
};

Call DescribeCall(void* returnAddress) {
  // The call is the last thing before it, and may be the last of its function.
  char* instruction = static_cast<char*>(returnAddress) - 1;
  Dl_info file{};
  if (!dladdr(instruction, &file)) return {"?", fmt::to_string(fmt::ptr(instruction))};
  std::string function = FunctionAt(instruction);
  return {function.empty() ? "?" : function,
          fmt::format("{}+{:#x}", std::filesystem::path(file.dli_fname).filename().native(),
                      instruction - static_cast<char*>(file.dli_fbase))};
}

// What fails in every frame is described once.
const Call& KnownCall(void* returnAddress) {
  static std::mutex lock;
  static std::map<void*, Call> known;
  std::lock_guard locked(lock);
  auto call = known.find(returnAddress);
  return call != known.end() ? call->second : known.emplace(returnAddress, DescribeCall(returnAddress)).first->second;
}

// Whether a function only throws, or notes that, on behalf of its caller: the standard library and an empty `Ref` do.
bool IsMessenger(std::string_view function) {
  constexpr std::string_view beginnings[] = {
      "?", "__", "std::", "engine::StackTrace::", "engine::NoteThrow", "engine::ThrowNullReference", "engine::Ref::"};
  return std::ranges::any_of(beginnings, [&](auto beginning) { return function.starts_with(beginning); });
}

}  // namespace

[[gnu::noinline]] StackTrace StackTrace::Here() {
  StackTrace trace;
  trace._count = backtrace(trace._calls.data(), int(trace._calls.size()));
  return trace;
}

std::string StackTrace::ToText() const {
  std::string text;
  for (void* returnAddress : std::span(_calls.data(), size_t(_count))) {
    auto& call = KnownCall(returnAddress);
    if (!text.empty() || !IsMessenger(call.Function)) text += fmt::format("{} ({})\n", call.Function, call.Place);
  }
  return text;
}

}  // namespace engine
