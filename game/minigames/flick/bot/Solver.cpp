#include "game/minigames/flick/bot/Solver.h"

#include "engine/random/Random.h"
#include "game/minigames/flick/bot/LevelTrial.h"

namespace minigames::flick {

namespace {

// All the ways that are tried: by their angle from straight up, and by their length.
constexpr int Angles = 41, Lengths = 13;

Vec2 WayOf(float angle, float length) {
  return {length * std::sin(glm::radians(angle)), length * std::cos(glm::radians(angle))};
}

Vec2 WayOf(int angle, int length) {
  constexpr float AngleStep = 3.5f, Shortest = 80, LengthStep = 23;
  return WayOf((float(angle) - (Angles - 1) / 2.0f) * AngleStep, Shortest + LengthStep * float(length));
}

// So many of them are enough for any finger.
constexpr float ManyNeighbours = 8;

using Hits = std::array<std::array<bool, Lengths>, Angles>;

Hits TryAll(int level, const std::vector<Swipe>& before, int food) {
  Hits hits{};
  for (int angle = 0; angle < Angles; ++angle) {
    for (int length = 0; length < Lengths; ++length) {
      LevelTrial trial(level);
      trial.Play(before);
      Swipe swipe{food, WayOf(angle, length)};
      if (!trial.HasRoomFor(swipe)) continue;
      trial.Play(swipe);
      hits[size_t(angle)][size_t(length)] = trial.HasCome(food) && !trial.IsLost();
    }
  }
  return hits;
}

// How many of its neighbours hit as well, the nearest ones counting more.
float RoomAround(const Hits& hits, int angle, int length) {
  float room = 0;
  for (int a = std::max(angle - 2, 0); a <= std::min(angle + 2, Angles - 1); ++a) {
    for (int l = std::max(length - 2, 0); l <= std::min(length + 2, Lengths - 1); ++l) {
      if (hits[size_t(a)][size_t(l)]) room += 1.0f / float(1 + std::abs(a - angle) + std::abs(l - length));
    }
  }
  return room;
}

struct Candidate {
  float Room;
  int Angle, Length;
};

// Those with most room around them, but none right beside another.
std::vector<Candidate> BestOf(const Hits& hits) {
  constexpr size_t Count = 4;
  std::vector<Candidate> all, best;
  for (int angle = 0; angle < Angles; ++angle) {
    for (int length = 0; length < Lengths; ++length) {
      if (hits[size_t(angle)][size_t(length)]) all.push_back({RoomAround(hits, angle, length), angle, length});
    }
  }
  std::ranges::sort(all, std::greater(), &Candidate::Room);
  for (auto& each : all) {
    auto isNear = [&](auto& other) {
      return std::abs(other.Angle - each.Angle) + std::abs(other.Length - each.Length) < 3;
    };
    if (best.size() < Count && std::ranges::none_of(best, isNear)) best.push_back(each);
  }
  return best;
}

// As a finger makes it that is off by up to 4 degrees and a twentieth of the length.
Swipe Clumsy(Swipe swipe, Random& random) {
  constexpr float MostDegrees = 4, MostLength = 0.05f;
  float angle = glm::degrees(std::atan2(swipe.Way.x, swipe.Way.y)) + random.Float(-MostDegrees, MostDegrees);
  swipe.Way = WayOf(angle, glm::length(swipe.Way) * random.Float(1 - MostLength, 1 + MostLength));
  return swipe;
}

int CountClumsyHits(int level, const std::vector<Swipe>& before, const Swipe& swipe) {
  constexpr int Tries = 15;
  Random random(1);
  int hits = 0;
  for (int i = 0; i < Tries; ++i) {
    LevelTrial trial(level);
    trial.Play(before);
    trial.Play(Clumsy(swipe, random));
    hits += trial.HasCome(swipe.Food) && !trial.IsLost();
  }
  return hits;
}

// The easiest swipe that brings one of them in.
std::optional<Swipe> FindHit(int level, const std::vector<Swipe>& before, const std::vector<int>& foods) {
  std::optional<Swipe> easiest;
  std::pair most{0, 0.0f};
  for (int food : foods) {
    for (auto& [room, angle, length] : BestOf(TryAll(level, before, food))) {
      Swipe swipe{food, WayOf(angle, length)};
      std::pair ease{CountClumsyHits(level, before, swipe), room};
      if (easiest && ease <= most) continue;
      easiest = swipe;
      most = ease;
    }
    if (most.second > ManyNeighbours) break;
  }
  return easiest;
}

}  // namespace

std::vector<Swipe> Solve(int level) {
  std::vector<Swipe> swipes;
  int count = LevelTrial(level).FoodCount();
  std::vector<int> left(static_cast<size_t>(count));
  std::iota(left.begin(), left.end(), 0);
  while (!left.empty()) {
    // The easiest one goes first, and may make room for the others.
    auto hit = FindHit(level, swipes, left);
    if (!hit) break;
    swipes.push_back(*hit);
    // One may have taken others with it.
    LevelTrial trial(level);
    trial.Play(swipes);
    std::erase_if(left, [&](int food) { return trial.HasCome(food); });
  }
  return swipes;
}

float ShareOfClumsyWins(int level, const std::vector<Swipe>& swipes, int games) {
  Random random(1);
  int wins = 0;
  for (int game = 0; game < games; ++game) {
    LevelTrial trial(level);
    for (auto& swipe : swipes) trial.Play(Clumsy(swipe, random));
    wins += trial.IsWon();
  }
  return float(wins) / float(games);
}

float ShareOfFirstWins(int level, int games) {
  constexpr float Lowest = 0.8f, Highest = 2.5f, HigherNextTime = 1.5f;
  Random random(1);
  int wins = 0;
  for (int game = 0; game < games; ++game) {
    LevelTrial trial(level);
    std::map<int, float> higher;
    for (int i = 0; i < trial.SwipeForLevel(); ++i) {
      int food = random.Int(0, trial.FoodCount());
      while (!trial.IsOver() && trial.HasCome(food)) food = (food + 1) % trial.FoodCount();
      if (trial.IsOver()) break;
      trial.Play(Clumsy(trial.AimAtBag(food, random.Float(Lowest, Highest) + higher[food]), random));
      higher[food] += HigherNextTime;
    }
    wins += trial.IsWon();
  }
  return float(wins) / float(games);
}

}  // namespace minigames::flick
