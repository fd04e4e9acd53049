#pragma once

#include "engine/tasks/Combine.h"

namespace core {

// Awaits all tasks and tells after each what part of them is done: 0.25, 0.5, 0.75, 1.
template <class T>
Task<> WhenAllWithProgress(std::vector<Task<T>> tasks, std::function<void(float)> progress) {
  struct Counter {
    std::function<void(float)> Progress;
    size_t Count;
    size_t Done = 0;
  };
  auto counter = std::make_shared<Counter>(Counter{std::move(progress), tasks.size()});
  std::vector<Task<>> counted;
  for (auto& task : tasks) {
    counted.push_back([](Task<T> task, std::shared_ptr<Counter> counter) -> Task<> {
      co_await task;
      counter->Progress(float(++counter->Done) / float(counter->Count));
    }(std::move(task), counter));
  }
  return WhenAll(std::move(counted));
}

}  // namespace core
