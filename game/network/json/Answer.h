#pragma once

#include "engine/data/Records.h"

namespace network {

template <class T>
struct AnswerOf {
  using Type = std::optional<T>;
};
template <class T>
struct AnswerOf<std::optional<T>> {
  using Type = std::optional<T>;
};
template <class T>
struct AnswerOf<Ref<T>> {
  using Type = Ref<T>;
};
template <>
struct AnswerOf<void> {
  using Type = bool;
};

// What the caller gets who asked for a `T`: it is false when the call failed. That is an optional `T`, or the `T`
// itself where that can be absent, or a flag where nothing was asked for (`void`).
template <class T>
using Answer = typename AnswerOf<T>::Type;

// For an answer that may be any object, as `Json` is for one that may be anything.
using JsonObject = tsl::ordered_map<std::string, Json>;

// Throws `BadData` for an object that has none of the record's keys, such as a proxy's own `{"error": ...}`. It would
// read as a record of zeros, which looks like a player who owns nothing.
void RequireKnownKey(void* record, FieldTeller teller, const Json& data);

// Throws `BadData` when it is no `T`. Null is no answer, but an error only where a plain record was expected.
template <class T>
Answer<T> ReadAnswer(const Json& data) {
  if (data.is_null() && !TellsFields<T>) return {};
  Answer<T> answer = FromJson<T>(data);
  using Record = std::remove_reference_t<decltype(*answer)>;
  if constexpr (TellsFields<Record>) {
    if (answer) RequireKnownKey(&*answer, TellFields<Record>, data);
  }
  return answer;
}

}  // namespace network
