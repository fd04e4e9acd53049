#pragma once

#include "engine/base/DateTime.h"
#include "standins/backend/store/Database.h"

namespace standins::backend {

// All that the backend remembers. A player's state is a handful of JSON records, so a feature needs no table of its
// own.
class Store {
 public:
  explicit Store(const std::filesystem::path& file);

  Transaction Begin() { return Transaction(_database); }

  // The id of the player of this name, who is new if there was none.
  int64_t PlayerNamed(const std::string& name);
  std::string NameOf(int64_t player);
  // With state and tokens. The id is never given again.
  void RemovePlayer(int64_t player);

  std::optional<std::string> FindState(int64_t player, const std::string& kind);
  void SetState(int64_t player, const std::string& kind, const std::string& json);

  // Only a hash of it is kept.
  void AddToken(std::string_view token, int64_t player, DateTime end);
  std::optional<int64_t> FindOwner(std::string_view token, DateTime now);
  void RemoveTokens(int64_t player);
  void RemoveEndedTokens(DateTime now);

  std::optional<std::string> FindSetting(const std::string& name);
  void SetSetting(const std::string& name, const std::string& value);
  // 1 at first, and one more with each call.
  int64_t NextNumber();

 private:
  Database _database;
};

}  // namespace standins::backend
