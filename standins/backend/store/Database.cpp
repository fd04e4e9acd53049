/*
 * Wraps one SQLite connection: it binds values to statements, steps them and turns failing result
 * codes into a DatabaseFailure with SQLite's own message. Run and Find both go through Prepare and
 * Step, and a statement is finalized when its owner goes out of scope.
 */
#include "standins/backend/store/Database.h"

#include <sqlite3.h>

namespace standins::backend {

namespace {

// Two games at once have a backend each, on the same file.
constexpr int MillisecondsToWaitForOthers = 5000;

}  // namespace

Database::Database(const std::filesystem::path& file) : _file(file), _connection(nullptr, sqlite3_close) {
  std::filesystem::create_directories(file.parent_path());
  sqlite3* connection = nullptr;
  int result = sqlite3_open(file.c_str(), &connection);
  // Owned before the check, because SQLite usually hands out a connection even when opening fails,
  // and that must be closed too.
  _connection.reset(connection);
  Check(result);
  sqlite3_busy_timeout(connection, MillisecondsToWaitForOthers);
  Run("PRAGMA journal_mode = WAL");
  Run("PRAGMA synchronous = FULL");
  // SQLite leaves these off for a new connection by default, and ON DELETE CASCADE would then do
  // nothing.
  Run("PRAGMA foreign_keys = ON");
}

Database::Statement Database::Prepare(Sql sql, std::initializer_list<Value> values) {
  sqlite3_stmt* prepared = nullptr;
  Check(sqlite3_prepare_v2(_connection.get(), sql.Text, -1, &prepared, nullptr));
  Statement statement(prepared, sqlite3_finalize);
  for (int place = 1; auto& value : values) {
    auto* text = std::get_if<std::string>(&value);
    // SQLite has to copy the text, since in Find the values are gone before the statement is
    // stepped.
    Check(text ? sqlite3_bind_text64(prepared, place, text->data(), text->size(), SQLITE_TRANSIENT, SQLITE_UTF8)
               : sqlite3_bind_int64(prepared, place, std::get<int64_t>(value)));
    ++place;
  }
  return statement;
}

bool Database::Step(sqlite3_stmt& statement) {
  int result = sqlite3_step(&statement);
  if (result != SQLITE_ROW && result != SQLITE_DONE) Check(result);
  return result == SQLITE_ROW;
}

Database::Value Database::FirstColumn(sqlite3_stmt& statement) {
  if (sqlite3_column_type(&statement, 0) == SQLITE_INTEGER) return int64_t(sqlite3_column_int64(&statement, 0));
  auto* text = reinterpret_cast<const char*>(sqlite3_column_text(&statement, 0));
  return std::string(text ? text : "", size_t(sqlite3_column_bytes(&statement, 0)));
}

void Database::Check(int result) const {
  if (result == SQLITE_OK) return;
  throw DatabaseFailure(fmt::format("The database {}: {}", _file.native(), sqlite3_errmsg(_connection.get())));
}

Transaction::~Transaction() {
  sqlite3* connection = _database._connection.get();
  // Autocommit is off only while a transaction is open, so nothing happens after a Commit. A plain
  // exec ignores failures, where Run could throw out of the destructor.
  if (!sqlite3_get_autocommit(connection)) sqlite3_exec(connection, "ROLLBACK", nullptr, nullptr, nullptr);
}

}  // namespace standins::backend
