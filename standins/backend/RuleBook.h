#pragma once

#include "standins/backend/RecordKind.h"

namespace standins::backend {

// What designers wrote for the backend, with its texts in one language: the rules, and the prepared players.
class RuleBook {
 public:
  // Reads all of it. Throws `BadData`, which names file and field, so that a mistake never waits for a request.
  RuleBook(const std::filesystem::path& folder, std::string language);

  const std::string& Language() const { return _language; }

  template <class T>
  const T& Get() const {
    return *static_cast<const T*>(_rules.at(&KindOf(RulesKinds(), typeid(T))).get());
  }

  // By name, the state that each begins with: an object of records by their kinds.
  const std::map<std::string, Json>& Players() const { return _players; }

 private:
  Json ReadData(const std::filesystem::path& file) const;
  void AddPlayer(const std::filesystem::path& file);

  std::string _language;
  std::map<const RecordKind*, std::shared_ptr<void>> _rules;
  std::map<std::string, Json> _players;
};

}  // namespace standins::backend
