#pragma once

#include "engine/data/PlainField.h"
#include "engine/data/Records.h"
#include "game/network/requests/BaseRequest.h"

// The answers for the older town often wrap a value, or write it in several ways. A function says how to read it; such
// fields are never written.
namespace api {

//     f.Through<ReadBy<ReadPoints>>("glintraPoints", GlintraPoints);
template <auto Read>
class ReadBy final : public PlainField<std::invoke_result_t<decltype(Read), const Json&>> {
  using T = std::invoke_result_t<decltype(Read), const Json&>;

  T From(const Json& data) const override { return Read(data); }
  Json To(const T&) const override { throw InvalidOperation("What the older town is answered is only read"); }
};

// A value in an object of its own, which must have it unless the option says otherwise:
//
//     f.Through<ReadBy<Inner<int, "points">>>("actionPoints", ActionPoints);  // {"actionPoints": {"points": 3}}
template <class T, network::PathText Key, FieldOption Option = FieldOption::Required>
T Inner(const Json& data) {
  struct Wrapping {
    T Value{};

    void Fields(engine::Fields& f) { f(Key.Letters, Value, Option); }
  };
  return FromJson<Wrapping>(data).Value;
}

// A list without the elements that don't say what they are.
template <class T, bool (*IsKnown)(const Json&)>
std::vector<T> KnownOnly(const Json& data) {
  std::vector<T> known;
  for (auto& element : FromJson<std::vector<Json>>(data)) {
    if (IsKnown(element)) known.push_back(FromJson<T>(element));
  }
  return known;
}

}  // namespace api
