/*
 * Holds a player's id, kept as text, and experience.
 */
#pragma once

#include "engine/data/Fields.h"

namespace data {

struct User {
  std::string Id;
  int Experience = 0;

  void Fields(engine::Fields& f);
};

}  // namespace data
