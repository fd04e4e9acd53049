#pragma once

namespace match3 {

namespace Consts {

// The ids of the chips that have rules of their own.
constexpr std::string_view VertRocket = "VertRocket";
constexpr std::string_view HorRocket = "HorRocket";
constexpr std::string_view Cube = "Cube";
constexpr std::string_view Bomb = "Bomb";
constexpr std::string_view Airplane = "Airplane";
constexpr std::string_view Canister = "Canister";
constexpr std::string_view Nut = "Nut";
constexpr std::string_view ExtraEgg = "ExtraEgg";

// How hard the camera shakes.
constexpr float LittleDjbonk = 0.1f;
constexpr float Djbonk = 0.4f;
constexpr float Bdyshh = 0.5f;
constexpr float MegaBdyshh = 2;

}  // namespace Consts

}  // namespace match3
