#pragma once

namespace standins {

// The secret that opens the backend's control routes reaches it in the environment, which, unlike the command line,
// other users can't read.
constexpr auto ControlTokenVariable = "TOWN_BACKEND_TOKEN";

// Empty when there is none.
inline std::string ControlTokenOfEnvironment() {
  const char* token = std::getenv(ControlTokenVariable);
  return token ? token : "";
}

}  // namespace standins
