#pragma once

#include <any>

#include "engine/tasks/Ahead.h"

namespace engine {

// Reads files on the pool before their assets are made. Kinds of files that take long to read join in, each with a
// line:
//
//     [[maybe_unused]] const bool areReadAhead = ReadAhead::Register({".model"}, ReadModel);
//
// What comes with the game and was read at the last start is begun by itself, as it is nearly the same each time.
class ReadAhead final : public Module {
 public:
  // It runs on any thread, and touches nothing but the file.
  using Reader = std::any (*)(const std::filesystem::path& file);
  static bool Register(std::initializer_list<std::string_view> extensions, Reader reader);

  ReadAhead();
  void OnGameEnds() override;

  // It goes on for as long as somebody holds the result. Nothing for all other kinds of files.
  using Reading = std::shared_ptr<const Ahead<std::any>>;
  Reading Begin(const std::filesystem::path& file);

  // What the reader makes of a file, whether that has begun or not.
  template <class T>
  T Read(const std::filesystem::path& file) {
    return std::any_cast<T>(Read(file));
  }

 private:
  std::any Read(const std::filesystem::path& file);
  Task<> BeginAsLastTime();

  std::map<std::filesystem::path, std::weak_ptr<Ahead<std::any>>> _begun;
  // What this start needs, in its order.
  tsl::ordered_set<std::string> _needed;
};

}  // namespace engine
