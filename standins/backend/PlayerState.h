#pragma once

#include "standins/backend/RecordKind.h"

namespace standins::backend {

class RuleBook;
class Store;

// The records of one player during one request. Each is read when it is first asked for.
class PlayerState {
 public:
  PlayerState(Store& store, const RuleBook& rules, int64_t id) : _store(store), _rules(rules), _id(id) {}

  int64_t Id() const { return _id; }

  template <class T>
  T& Get() {
    return *static_cast<T*>(Open(KindOf(StateKinds(), typeid(T))).Record.get());
  }

  // All records by their kinds, as a prepared player's file has them.
  Json All();
  // Sets the fields that stand in such an object, and leaves all others.
  void Change(const Json& changes);

  // Stores those that have changed. One that never has goes on following the prepared file, and the language.
  void Save();

 private:
  struct Opened {
    std::shared_ptr<void> Record;
    // As it was read.
    Json Before;
  };

  Opened& Open(const RecordKind& kind);
  Json Prepared(const RecordKind& kind) const;

  Store& _store;
  const RuleBook& _rules;
  int64_t _id;
  std::map<const RecordKind*, Opened> _opened;
};

}  // namespace standins::backend
