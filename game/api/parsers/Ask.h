#pragma once

#include "engine/tasks/CompletionSource.h"
#include "game/api/parsers/ApiData.h"

namespace api {

// What a parser has to tell, for those who await it; nothing when it can't. Without a network that is the next answer.
//
//     auto coins = co_await Ask<ResourcesParser>(true);
//     auto card = co_await Ask<MiniGameDataParser>(false, RequestMiniGame{"stack"});
//
template <class TParser, class... Args>
Task<std::optional<typename TParser::Record>> Ask(bool isForced, Args... args) {
  using Answer = std::optional<typename TParser::Record>;
  CompletionSource<Answer> answered;
  auto answer = [answered](const Answer& data, bool isSuccess) { answered.Complete(isSuccess ? data : Answer()); };
  The<ApiData>().Get<TParser>()->AggregateData(isForced, args..., answer);
  return answered.GetTask();
}

}  // namespace api
