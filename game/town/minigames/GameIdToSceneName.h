#pragma once

#include "game/app/scenes/SceneNames.h"

namespace town::minigames {

// The games that have a scene, by their ids.
inline const std::map<std::string_view, std::string_view> GameIdToSceneName{
    {"merge", app::SceneNames::Merge2},    {"match3", app::SceneNames::Match3},   {"tradory", app::SceneNames::Tradory},
    {"cabbo", app::SceneNames::Cabbo},     {"movaro", app::SceneNames::Movaro},   {"tunario", app::SceneNames::Tunario},
    {"pantrix", app::SceneNames::Pantrix}, {"munchet", app::SceneNames::Munchet}, {"stack", app::SceneNames::Stack},
};

}  // namespace town::minigames
