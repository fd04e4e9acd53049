#pragma once

#include "engine/data/Records.h"
#include "engine/tasks/Task.h"
#include "game/host/Profile.h"

namespace town {

struct DailyConfig;

// The subscription's own service, which knows of its daily programme and its festival. The town does well without it,
// so its failures lead to no error screen. They leave the answer empty.
struct Glintraometer {
  Ref<DailyConfig> Config;
  host::ApiEnvironment ApiEnv{};
  std::string AuthToken;

  template <class Answer>
  Task<std::optional<Answer>> Get(std::string_view path) const {
    return Read<Answer>(GetText(*this, std::string(path)));
  }

 private:
  static Task<std::string> GetText(Glintraometer service, std::string path);

  template <class Answer>
  static Task<std::optional<Answer>> Read(Task<std::string> text) {
    try {
      co_return FromJsonText<Answer>(co_await text);
    } catch (const Failure&) {
    }
    co_return std::nullopt;
  }
};

}  // namespace town
