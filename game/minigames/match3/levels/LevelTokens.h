#pragma once

#include "engine/math/Vector.h"
#include "game/minigames/match3/config/PieceType.h"
#include "game/minigames/match3/levels/LevelConfig.h"

namespace match3 {

// How a level's file spells what is in a cell: a piece or a hole, and then any marks.
namespace LevelTokens {

constexpr char Hole = '_';
constexpr char Spawner = '!';
// Each is followed by a letter that names the portal.
constexpr char PortalIn = '[';
constexpr char PortalOut = ']';

// By their codes. A blank stands for a piece that this game doesn't have.
constexpr std::string_view Pieces = ".bcespd-|*@>E C  1234";
// A bag has a weight for each piece up to this one, be it 0.
constexpr auto LastOrdinaryPiece = LegacyPieceType::Duckling_6;

constexpr std::pair<std::string_view, LockCode> Locks[] = {
    {"S1", LockCode::Stone1},  {"S2", LockCode::Stone2},   {"S3", LockCode::Stone3}, {"T1", LockCode::Tape1},
    {"T2", LockCode::Tape2},   {"W1", LockCode::Web1},     {"W2", LockCode::Web2},   {"U1", LockCode::Stucco1},
    {"U2", LockCode::Stucco2}, {"I", LockCode::Infection}, {"K", LockCode::Carpet}};

inline const std::pair<std::string_view, IntVec2> Gravities[] = {
    {"Down", {0, -1}}, {"Up", {0, 1}}, {"Left", {-1, 0}}, {"Right", {1, 0}}};
std::optional<IntVec2> FindGravity(std::string_view name);
std::string_view NameOfGravity(IntVec2 direction);

// What stands between blanks.
std::vector<std::string> WordsOf(const std::string& line);
// The rows of a board from the top, with the tokens of each column below each other.
std::vector<std::string> SpellRows(IntVec2 size, const std::function<std::string(IntVec2 coord)>& tokenAt);

}  // namespace LevelTokens

}  // namespace match3
