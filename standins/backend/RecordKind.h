#pragma once

#include "engine/data/Records.h"
#include "standins/common/Engine.h"

// Makes a record with `Fields` known to the backend. One of these lines stands in its .cpp file:
//
//     STATE(Wallet)        each player has one, `call.State<Wallet>()`; it begins as "Wallet" in their prepared file
//     RULES(EnergyRules)   the same for all, `call.Rules<EnergyRules>()`; it is read from data/EnergyRules.json
#define STATE(Type) [[maybe_unused]] static const bool isState##Type = AddKind<Type>(StateKinds(), #Type);
#define RULES(Type) [[maybe_unused]] static const bool isRules##Type = AddKind<Type>(RulesKinds(), #Type);

namespace standins::backend {

// What can be done with the records of one type without knowing it.
struct RecordKind {
  std::string Name;
  std::type_index Type;
  const FieldType& (*Fields)();
  std::shared_ptr<void> (*Make)();

  // For what people wrote: a key without a field is an error, too. Throws `BadData`, which names the source.
  std::shared_ptr<void> ReadExactly(const Json& data, std::string_view source) const;
  // For what an earlier version has stored.
  std::shared_ptr<void> Read(const Json& data) const;
  Json Write(const void* record) const;
};

using RecordKinds = std::list<RecordKind>;
RecordKinds& StateKinds();
RecordKinds& RulesKinds();

// Throws `InvalidOperation` for a type that lacks its line.
const RecordKind& KindOf(const RecordKinds& kinds, const std::type_info& type);
const RecordKind* FindKind(const RecordKinds& kinds, std::string_view name);

template <class T>
bool AddKind(RecordKinds& kinds, std::string name) {
  kinds.push_back({std::move(name), typeid(T), FieldTypeOf<T>, [] { return std::shared_ptr<void>(new T()); }});
  return true;
}

}  // namespace standins::backend
