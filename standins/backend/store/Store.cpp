/*
 * Keeps players, their JSON states, the hashes of their tokens and the settings in four SQLite
 * tables. States and tokens refer to their player, so they go when the player's row is deleted.
 * Beyond the constructor, no method commits a transaction of its own: a caller whose changes must
 * hold together takes one from Begin.
 */
#include "standins/backend/store/Store.h"

#include "engine/files/Hash.h"

namespace standins::backend {

namespace {

// AUTOINCREMENT keeps the id of a removed player from being given out again. The value of a
// setting has no declared type, so it can hold texts as well as the integer that NextNumber
// counts.
constexpr Sql Tables[] = {
    "CREATE TABLE IF NOT EXISTS players (id INTEGER PRIMARY KEY AUTOINCREMENT, name TEXT NOT NULL UNIQUE)",
    "CREATE TABLE IF NOT EXISTS states (player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE,"
    " kind TEXT NOT NULL, json TEXT NOT NULL, PRIMARY KEY (player, kind))",
    "CREATE TABLE IF NOT EXISTS tokens (hash TEXT PRIMARY KEY,"
    " player INTEGER NOT NULL REFERENCES players ON DELETE CASCADE, ends INTEGER NOT NULL)",
    "CREATE TABLE IF NOT EXISTS settings (name TEXT PRIMARY KEY, value NOT NULL)",
};

int64_t Ticks(DateTime time) { return time.time_since_epoch().count(); }

}  // namespace

Store::Store(const std::filesystem::path& file) : _database(file) {
  auto transaction = Begin();
  for (Sql table : Tables) _database.Run(table);
  transaction.Commit();
}

int64_t Store::PlayerNamed(const std::string& name) {
  if (auto id = _database.Find<int64_t>("SELECT id FROM players WHERE name = ?", name)) return *id;
  return _database.Find<int64_t>("INSERT INTO players (name) VALUES (?) RETURNING id", name).value();
}

std::string Store::NameOf(int64_t player) {
  // Throws when there is no such player.
  return _database.Find<std::string>("SELECT name FROM players WHERE id = ?", player).value();
}

void Store::RemovePlayer(int64_t player) { _database.Run("DELETE FROM players WHERE id = ?", player); }

std::optional<std::string> Store::FindState(int64_t player, const std::string& kind) {
  return _database.Find<std::string>("SELECT json FROM states WHERE player = ? AND kind = ?", player, kind);
}

void Store::SetState(int64_t player, const std::string& kind, const std::string& json) {
  // The primary key is player and kind together, so this overwrites the one record of that kind.
  _database.Run("REPLACE INTO states (player, kind, json) VALUES (?, ?, ?)", player, kind, json);
}

void Store::AddToken(std::string_view token, int64_t player, DateTime end) {
  _database.Run("INSERT INTO tokens (hash, player, ends) VALUES (?, ?, ?)", Sha256(token), player, Ticks(end));
}

std::optional<int64_t> Store::FindOwner(std::string_view token, DateTime now) {
  // A token that ends at tick 100 is found at 99 but not at 100, from when on RemoveEndedTokens
  // deletes it.
  return _database.Find<int64_t>("SELECT player FROM tokens WHERE hash = ? AND ends > ?", Sha256(token), Ticks(now));
}

void Store::RemoveTokens(int64_t player) { _database.Run("DELETE FROM tokens WHERE player = ?", player); }

void Store::RemoveEndedTokens(DateTime now) { _database.Run("DELETE FROM tokens WHERE ends <= ?", Ticks(now)); }

std::optional<std::string> Store::FindSetting(const std::string& name) {
  return _database.Find<std::string>("SELECT value FROM settings WHERE name = ?", name);
}

void Store::SetSetting(const std::string& name, const std::string& value) {
  _database.Run("REPLACE INTO settings (name, value) VALUES (?, ?)", name, value);
}

int64_t Store::NextNumber() {
  // The first call inserts 1, the second meets that row and makes it 2. Being a single statement,
  // it can't give two backends on the same file the same number.
  constexpr Sql CountUp =
      "INSERT INTO settings (name, value) VALUES ('number', 1)"
      " ON CONFLICT DO UPDATE SET value = value + 1 RETURNING value";
  return _database.Find<int64_t>(CountUp).value();
}

}  // namespace standins::backend
