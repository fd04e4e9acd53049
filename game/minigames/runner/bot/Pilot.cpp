/*
 * Plays a level with a simulated finger: `Play` sets the level up, holds a touch and moves it each
 * frame to where the `steer` callback says. `Steer` gathers what lies on the next rows as spots
 * with a worth, and works back from the farthest row to the best place to be now. Fixed things are
 * read from the level's signs, moving traps are foretold from the offsets kept in `_seen`.
 * `PlayWithFalls` plays once per hole and aims at it until the pilot has fallen.
 */
#include "game/minigames/runner/bot/Pilot.h"

#include "engine/assets/Assets.h"
#include "engine/draw/Screen.h"
#include "engine/frame/Clock.h"
#include "engine/input/Input.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/World.h"
#include "game/minigames/runner/backpack/BoxPicker.h"
#include "game/minigames/runner/bonuses/BonusDistributor.h"
#include "game/minigames/runner/finish/Finish.h"
#include "game/minigames/runner/hero/Follower.h"
#include "game/minigames/runner/hero/HeroTag.h"
#include "game/minigames/runner/levels/LevelDescription.h"
#include "game/minigames/runner/levels/LevelRoad.h"
#include "game/minigames/runner/traps/MoveTrap.h"

namespace minigames::runner {

namespace {

// The outermost places: 17 of them from -0.8 to 0.8 lie 0.1 apart, and place 8 is the middle.
constexpr float Edge = 0.8f;
constexpr int Rows = 14, Places = 17;

float OffsetOf(int place) { return Edge * (2 * float(place) / (Places - 1) - 1); }

float FingerAt(float offset) { return (offset / Edge + 1) / 2; }

// Each with how far to the right it is, and how far along the road.
std::vector<Vec2> HolesOf(int level) {
  constexpr char Hole = 'O';
  // The road begins with a piece to get used to the robot.
  float row = LevelPiece::Length;
  std::vector<Vec2> holes;
  for (auto& piece : The<Assets>().Load<LevelsProvider>("config/minigames/runner/Levels")->Read(level)) {
    for (auto& signs : piece.Rows) {
      for (size_t lane = 0; lane < signs.size(); ++lane) {
        if (signs[lane] == Hole) holes.emplace_back(LevelPiece::OffsetOf(lane), row);
      }
      ++row;
    }
  }
  return holes;
}

// What a row of the road costs whoever drives across it: the worst trap between both places, though it is at neither.
float WorstBetween(const std::array<float, Places>& traps, int from, int to) {
  auto [left, right] = std::minmax(from, to);
  // Neighbours have nothing between them, and the search must not get an empty range. From 3 to 6
  // it looks at 4 and 5.
  return right - left < 2 ? 0 : *std::min_element(traps.begin() + left + 1, traps.begin() + right);
}

}  // namespace

float Pilot::Steer() {
  constexpr float CostOfMoving = 0.05f;
  float here = _level->Hero->Follower->DistanceTravelled(), offset = _level->Hero->GetTransform().LocalPosition().x;
  int first = int(std::ceil(here));
  auto spots = SpotsAhead(first, first + Rows);

  // From the farthest row back to the next one: what is the best that can still be had from each place?
  std::array<float, Places> worth{}, traps{};
  for (int row = first + Rows; row >= first; --row) {
    // What the row beyond is worth from each place; for the farthest row that is 0 everywhere.
    auto beyond = worth;
    for (int place = 0; place < Places; ++place) {
      worth[place] = -std::numeric_limits<float>::infinity();
      for (int next = 0; next < Places; ++next) {
        // Going three places aside across a trap of -9 costs 0.15 + 9 = 9.15.
        float cost = CostOfMoving * float(std::abs(next - place)) - WorstBetween(traps, place, next);
        worth[place] = std::max(worth[place], beyond[next] - cost);
      }
    }
    // Not cleared earlier: the moves above cross the row beyond, whose traps were still in here.
    traps.fill(0);
    for (auto& spot : spots) {
      for (int place = 0; place < Places; ++place) {
        if (spot.Row != row || std::abs(spot.Offset - OffsetOf(place)) >= spot.Reach) continue;
        worth[place] += spot.Worth;
        traps[place] += std::min(spot.Worth, 0.0f);
      }
    }
  }
  int best = 0, now = std::clamp(int(std::lround((offset / Edge + 1) / 2 * (Places - 1))), 0, Places - 1);
  auto value = [&](int place) {
    // Measured from where the robot really is, not from the place nearest to it: 0.1 aside costs
    // 0.05 * 0.1 * 17 / 2 = 0.0425.
    float cost = CostOfMoving * std::abs(OffsetOf(place) - offset) * Places / 2;
    return worth[place] - cost + WorstBetween(traps, now, place);
  };
  for (int place = 1; place < Places; ++place) {
    if (value(place) > value(best)) best = place;
  }
  return FingerAt(OffsetOf(best));
}

float Pilot::SteerInto(Vec2 hole) {
  constexpr float Approach = 2.5f;
  // `Steer` runs even if its answer isn't used, for it keeps `_seen` up to date. After a gap, a
  // trap's whole way since then would count as one frame's, and its speed would come out wrong.
  float ahead = hole.y - _level->Hero->Follower->DistanceTravelled(), elsewhere = Steer();
  return _falls == 0 && ahead > 0 && ahead < Approach ? FingerAt(hole.x) : elsewhere;
}

std::vector<Pilot::Spot> Pilot::SpotsAhead(int first, int last) {
  struct Kind {
    char Sign;
    float Shift, Reach, Worth;
  };
  // A lamp hangs beside its post.
  static constexpr Kind Kinds[] = {{'o', 0, 0.3f, 1},    {'m', 0, 0.3f, 1},    {'s', 0, 0.3f, 1},
                                   {'f', 0, 0.3f, 0.2f}, {'d', 0, 0.3f, 3},    {'S', 0, 0.66f, -9},
                                   {'Z', 0, 0.5f, -9},   {'O', 0, 0.52f, -30}, {'L', 0.37f, 0.4f, -3}};
  // Each gate with its button. A button is worth a visit only if its gate is in the same piece.
  static constexpr std::pair<char, char> Gates[] = {{'B', 'b'}, {'P', 'p'}, {'G', 'g'}};
  std::vector<Spot> spots;
  auto& pieces = _level->Road->Pieces();
  for (int row = first - 1; row <= last; ++row) {
    size_t piece = size_t(row / LevelPiece::Length);
    if (piece >= pieces.size() || pieces[piece].Rows.empty()) continue;
    auto& rows = pieces[piece].Rows;
    auto& signs = rows[size_t(row % LevelPiece::Length)];
    for (size_t lane = 0; lane < signs.size(); ++lane) {
      float offset = LevelPiece::OffsetOf(lane);
      for (auto& kind : Kinds) {
        if (kind.Sign != signs[lane]) continue;
        // The tower swings on for a moment, so it is to be beside a trap in time, and to stay there until it is past.
        int around = kind.Worth < 0 ? 1 : 0;
        // A trap in row 7 counts in rows 6, 7 and 8, while something good counts in row 7 alone.
        for (int i = row - around; i <= row + around; ++i) {
          spots.push_back({i, offset + kind.Shift, kind.Reach, kind.Worth});
        }
      }
      for (auto [gate, button] : Gates) {
        bool opens = signs[lane] == button &&
                     std::ranges::any_of(rows, [&](auto& each) { return each.find(gate) != std::string::npos; });
        if (opens) spots.push_back({row, offset, 0.3f, 9});
      }
    }
  }
  AddWanderers(spots, first, last);
  return spots;
}

// What moves is where it will be when the robot gets there.
void Pilot::AddWanderers(std::vector<Spot>& spots, int first, int last) {
  constexpr float Reach = 0.62f, Worth = -6, Quick = 1;
  auto& follower = *_level->Hero->Follower;
  float seconds = The<Clock>().DeltaTime();
  for (auto& trap : The<World>().FindAll<MoveTrap>()) {
    float offset = trap->GetTransform().LocalPosition().x, middle = 0;
    // Keeps the offset of the last look if there is one. A trap seen for the first time counts as
    // standing.
    auto [seen, isNew] = _seen.try_emplace(trap->InstanceId(), offset);
    float speed = isNew || seconds <= 0 ? 0 : (offset - std::exchange(seen->second, offset)) / seconds;
    float row = _level->Road->Path->DistanceTo(trap->GetTransform().Position());
    // Left out only after its offset was noted, so that its speed is known once it comes into
    // range.
    if (row < float(first) - 2 || row > float(last) || !follower.IsMoving()) continue;
    float there = offset + speed * (row - follower.DistanceTravelled()) / follower.Velocity(), turn = trap->Destination;
    // It turns round at both ends.
    float way = std::fmod(std::abs(there + turn), 4 * turn);
    there = (way < 2 * turn ? way : 4 * turn - way) - turn;
    // The trap's offset is local to its parent, which may itself stand beside the road's middle.
    Vec3 home = trap->GetTransform().Parent()->Position() - _level->Road->PlaceAt(row, 0);
    middle = glm::dot(home, _level->Road->Path->RotationAt(row) * Vec3(1, 0, 0));
    // Nobody can tell where something quick will be.
    bool isQuick = trap->TimePassingDestination < Quick;
    for (int i : {-1, 0, 1}) {
      int near = int(std::round(row)) + i;
      spots.push_back(isQuick ? Spot{near, middle, turn + 0.6f, Worth} : Spot{near, middle + there, Reach, Worth});
    }
  }
}

Pilot::Outcome Pilot::Play(int number, const std::function<void()>& frame, const std::function<float(Pilot&)>& steer) {
  constexpr float Patience = 120;
  auto level = Instantiate(The<Assets>().Load<LevelDescription>("minigames/runner/Level"));
  level->Init(number);
  frame();
  Pilot pilot(level);
  Outcome outcome;
  std::optional<bool> result;
  AddTo(level, level->Finish->TotallyFinished().Subscribe([&](bool isWon) { result = isWon; }));
  // Nothing else takes all powers. The robot's parts may touch a hole one frame after the other.
  AddTo(level, level->Hero->Bonuses->AllTaken().Subscribe([&, fellAt = -1.0f]() mutable {
    float here = level->Hero->Follower->DistanceTravelled();
    // The first touch counts, as `fellAt` starts at -1. Touches at 20 and 20.1 are one fall, since
    // they are no more than 1 apart.
    if (here - std::exchange(fellAt, here) > 1) ++pilot._falls;
  }));
  Vec2 screen = The<Screen>().Size();
  The<Input>().Press(0, screen * Vec2(0.5f, 0.15f));
  level->StartRun();
  while (!result && outcome.Seconds < Patience) {
    The<Input>().Move(0, screen * Vec2(steer(pilot), 0.15f));
    frame();
    outcome.Seconds += The<Clock>().DeltaTime();
    outcome.Boxes = int(level->Hero->BoxPicker->List().size());
  }
  The<Input>().Release(0);
  // Running out of patience counts as a loss.
  outcome.IsWon = result.value_or(false);
  outcome.Falls = pilot._falls;
  // The subscriptions refer to locals of this method, so the level has to go before it returns.
  level->Owner().Destroy();
  frame();
  return outcome;
}

std::vector<Pilot::Outcome> Pilot::PlayWithFalls(int level, const std::function<void()>& frame) {
  std::vector<Outcome> outcomes;
  for (Vec2 hole : HolesOf(level)) {
    outcomes.push_back(Play(level, frame, [hole](Pilot& pilot) { return pilot.SteerInto(hole); }));
  }
  return outcomes;
}

}  // namespace minigames::runner
