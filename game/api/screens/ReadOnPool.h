#pragma once

#include "engine/tasks/ThreadPool.h"
#include "game/api/responses/ApiResponse.h"

namespace api {

// Reads a long answer on another thread. Nothing after a failure, which is logged.
template <class T>
Task<std::optional<T>> ReadOnPool(Task<Ref<ApiResponse>> answer) {
  Ref<ApiResponse> response;
  try {
    response = co_await answer;
  } catch (const OperationCancelled&) {
    throw;
  } catch (const Failure& failure) {
    Log::Warning("Request return {}", failure.what());
    co_return std::nullopt;
  }
  if (!response->Success) co_return std::nullopt;
  co_return co_await RunOnPool([bytes = response->Bytes] {
    std::optional<T> record;
    ReadJson(bytes, ShortTypeName(typeid(T)), [&](const Json& data) { record = FromJson<T>(data); });
    return record;
  });
}

}  // namespace api
