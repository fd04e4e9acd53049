#pragma once

#include "engine/base/Failure.h"
#include "standins/common/Engine.h"

struct sqlite3;
struct sqlite3_stmt;

namespace standins::backend {

class DatabaseFailure : public Failure {
 public:
  using Failure::Failure;
};

// A statement as it stands in the code. None can be put together while the program runs: values go in through "?".
struct Sql {
  consteval Sql(const char* text) : Text(text) {}

  const char* Text;
};

// An SQLite file.
class Database {
 public:
  // Makes the file, and its folder, when there is none.
  explicit Database(const std::filesystem::path& file);

  template <class... Values>
  void Run(Sql sql, const Values&... values) {
    Step(*Prepare(sql, {Value(values)...}));
  }

  // The first column of the first row, a text or an `int64_t`; nothing when there is no row.
  template <class T, class... Values>
  std::optional<T> Find(Sql sql, const Values&... values) {
    auto statement = Prepare(sql, {Value(values)...});
    if (!Step(*statement)) return {};
    return std::get<T>(FirstColumn(*statement));
  }

 private:
  friend class Transaction;
  using Value = std::variant<int64_t, std::string>;
  using Statement = std::unique_ptr<sqlite3_stmt, int (*)(sqlite3_stmt*)>;

  Statement Prepare(Sql sql, std::initializer_list<Value> values);
  // Whether there is a row.
  bool Step(sqlite3_stmt& statement);
  static Value FirstColumn(sqlite3_stmt& statement);
  void Check(int result) const;

  const std::filesystem::path _file;
  std::unique_ptr<sqlite3, int (*)(sqlite3*)> _connection;
};

// All that is changed while it lasts is on the disk when `Commit` returns, and undone if it ends without.
class Transaction {
 public:
  explicit Transaction(Database& database) : _database(database) { _database.Run("BEGIN IMMEDIATE"); }
  Transaction(const Transaction&) = delete;
  ~Transaction();

  void Commit() { _database.Run("COMMIT"); }

 private:
  Database& _database;
};

}  // namespace standins::backend
