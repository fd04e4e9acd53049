#include "engine/base/StackTrace.h"

#include <dlfcn.h>
#include <execinfo.h>
#include <boost/core/demangle.hpp>

namespace engine {

namespace {

std::string DescribeCall(void* address) {
  Dl_info found{};
  if (!dladdr(address, &found)) return fmt::format("? ({})", address);
  std::string function = found.dli_sname ? boost::core::demangle(found.dli_sname) : "?";
  return fmt::format("{} ({}+{:#x})", function.substr(0, function.find('(')),
                     std::filesystem::path(found.dli_fname).filename().native(),
                     static_cast<char*>(address) - static_cast<char*>(found.dli_fbase));
}

}  // namespace

[[gnu::noinline]] StackTrace StackTrace::Here() {
  StackTrace trace;
  trace._count = backtrace(trace._calls.data(), int(trace._calls.size()));
  return trace;
}

std::string StackTrace::ToText() const {
  std::string text;
  for (void* call : std::span(_calls.data(), size_t(_count))) {
    std::string line = DescribeCall(call);
    // What came after the call of `Here` is no part of the way there.
    text = line.starts_with("engine::StackTrace::Here ") ? "" : text + line + '\n';
  }
  return text;
}

}  // namespace engine
