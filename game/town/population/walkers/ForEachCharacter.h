#pragma once

#include "engine/base/ScratchList.h"

namespace town::population {

// Does something with what each entry of a map refers to. The map may change meanwhile, and no memory is asked for.
template <class Map, class Action>
void ForEachCharacter(const Map& characters, Action act) {
  ScratchList<typename Map::mapped_type> all;
  for (auto& [key, character] : characters) all.push_back(character);
  for (auto& character : all) std::invoke(act, *character);
}

}  // namespace town::population
