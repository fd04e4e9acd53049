#pragma once

#include "engine/tasks/Task.h"
#include "engine/tasks/Waits.h"
#include "engine/tasks/Watchers.h"

namespace engine {

// Awaits everything in a list. Its results come in the order of the list; if one fails, the whole fails at once with
// that failure, and the others go on by themselves.
template <class Awaitable>
auto WhenAll(std::vector<Awaitable> all)
    -> Task<std::conditional_t<std::is_void_v<Awaited<Awaitable>>, void, std::vector<Awaited<Awaitable>>>> {
  std::vector<Slot<Awaited<Awaitable>>> slots(all.size());
  Watchers watchers(all.size());
  for (size_t i = 0; i < all.size(); ++i) watchers.Add(std::move(all[i]), slots[i]);
  co_await watchers;

  if constexpr (!std::is_void_v<Awaited<Awaitable>>) {
    std::vector<Awaited<Awaitable>> results;
    results.reserve(slots.size());
    for (auto& slot : slots) results.push_back(slot.Take());
    co_return results;
  }
}

// The results of several things in a tuple, which leaves out those that have none.
template <class... Results>
struct Gathered {
  template <class T>
  static auto Take(Slot<T>& slot) {
    if constexpr (std::is_void_v<T>) {
      return std::tuple<>();
    } else {
      return std::tuple<T>(slot.Take());
    }
  }
  static auto TakeAll(Slot<Results>&... slots) { return std::tuple_cat(Take(slots)...); }

  using Tuple = decltype(TakeAll(std::declval<Slot<Results>&>()...));
  using Type = std::conditional_t<std::is_same_v<Tuple, std::tuple<>>, void, Tuple>;
};

// The same for different things: `auto [texture, words] = co_await WhenAll(LoadTexture(), LoadWords(), Delay(1));`
template <class... Awaitables>
auto WhenAll(Awaitables... all) -> Task<typename Gathered<Awaited<Awaitables>...>::Type> {
  using Results = Gathered<Awaited<Awaitables>...>;
  std::tuple<Slot<Awaited<Awaitables>>...> slots;
  Watchers watchers(sizeof...(all));
  std::apply([&](auto&... slot) { (watchers.Add(std::move(all), slot), ...); }, slots);
  co_await watchers;

  if constexpr (!std::is_void_v<typename Results::Type>) co_return std::apply(Results::TakeAll, slots);
}

// Awaits the first that is over and tells its place in the list. If several are over already, the first of them wins.
// Results are to be had from the tasks themselves.
template <class Awaitable>
Task<int> WhenAny(std::vector<Awaitable> any) {
  if (any.empty()) throw ArgumentError("Nothing would ever be the first of nothing");
  std::vector<Slot<Awaited<Awaitable>>> slots(any.size());
  Watchers watchers(1);
  for (size_t i = 0; i < any.size(); ++i) watchers.Add(std::move(any[i]), slots[i]);
  co_await watchers;
  co_return int(watchers.First());
}

template <class... Awaitables>
Task<int> WhenAny(Awaitables... any) {
  std::tuple<Slot<Awaited<Awaitables>>...> slots;
  Watchers watchers(1);
  std::apply([&](auto&... slot) { (watchers.Add(std::move(any), slot), ...); }, slots);
  co_await watchers;
  co_return int(watchers.First());
}

// Awaits something unless a limit is over before; then it throws the failure.
template <class Awaitable, class Limit, class Failure>
Task<Awaited<Awaitable>> AwaitUnless(Awaitable awaitable, Limit limit, Failure failure) {
  Slot<Awaited<Awaitable>> slot;
  Slot<void> none;
  Watchers watchers(1);
  watchers.Add(std::move(awaitable), slot);
  watchers.AddLimit(std::move(limit), none);
  co_await watchers;
  if (watchers.First() == 1) throw failure;
  co_return slot.Take();
}

// Throws `TimeoutFailure` when something takes longer than that, without the player's absences.
template <class Awaitable>
auto WithTimeout(Awaitable awaitable, float seconds) {
  return AwaitUnless(std::move(awaitable), Delay(seconds, TimeKind::Awake), TimeoutFailure());
}

}  // namespace engine
