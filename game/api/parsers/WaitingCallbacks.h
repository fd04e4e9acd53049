#pragma once

#include "engine/base/Log.h"

namespace api {

// Those who have asked a parser for data and get the next answer, in the order in which they came. They get nothing
// when there is no data; one that is missing wants none.
template <class T>
struct WaitingCallbacks {
  using Callback = std::function<void(const std::optional<T>&)>;
  using AggregatorCallback = std::function<void(const std::optional<T>&, bool isSuccess)>;

  void TellResults(const std::optional<T>& data) const {
    for (auto& callback : Results) {
      if (callback) LogFailures([&] { callback(data); });
    }
  }
  void TellAggregators(const std::optional<T>& data, bool isSuccess) const {
    for (auto& callback : Aggregators) LogFailures([&] { callback(data, isSuccess); });
  }

  bool IsEmpty() const { return Results.empty() && Aggregators.empty(); }

  std::vector<Callback> Results;
  std::vector<AggregatorCallback> Aggregators;
};

}  // namespace api
