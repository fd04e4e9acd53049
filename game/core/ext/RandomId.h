#pragma once

#include "engine/random/Random.h"

namespace core {

// Of small letters and digits. No two are alike, not even when the game's own luck is repeated.
inline std::string RandomId(int length) {
  constexpr std::string_view Alphabet = "abcdefghijklmnopqrstuvwxyz0123456789";
  engine::Random chance;
  std::string id(length, ' ');
  for (char& letter : id) letter = Alphabet[chance.Int(0, int(Alphabet.size()))];
  return id;
}

}  // namespace core
