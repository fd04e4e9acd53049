/*
 * Plays a level through the same touch input as a player. A grid of probes over the screen finds
 * what a finger could pick up, that view decides one drag, and Play spreads the drag over frames
 * as press, move and release. Try builds the scene around it, lets the heap fall, and takes it all
 * down again. Next looks afresh each time; between calls it remembers just what was put aside and
 * how long the looking took, which Play waits out before it touches anything.
 */
#include "game/minigames/hatch/bot/Searcher.h"

#include "engine/assets/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/frame/Clock.h"
#include "engine/input/Input.h"
#include "engine/physics/Physics.h"
#include "engine/random/Random.h"
#include "engine/scene/Instantiate.h"
#include "game/minigames/hatch/Round.h"
#include "game/minigames/hatch/pairing/Luke.h"

namespace minigames::hatch {

namespace {

Vec2 OnScreen(Vec3 point) { return Camera::Main()->WorldToScreen(point); }

// The mat between its rims.
constexpr Vec2 MatLeast{-1.9f, -1.3f}, MatMost{1.9f, 3.3f};

}  // namespace

// The round must already be set in the level and must outlive this object, as the lock lasts only
// for this line and a bare reference is kept.
Searcher::Searcher(const LevelDescription& level) : _level(level), _round(*level.Round.Lock()) {}

std::vector<Searcher::Sight> Searcher::LookAround() const {
  // So many points of the screen apart, and so many of them are enough to know a thing.
  constexpr float Step = 10;
  // Counted in grid points, so about 400 square pixels have to show.
  constexpr int Enough = 4;
  float lowest = OnScreen({0, 0, MatLeast.y}).y - 2 * Step, highest = OnScreen({0, 1, MatMost.y}).y + 2 * Step;
  auto width = float(Camera::Main()->PixelSize().x);
  std::map<Interactive*, std::vector<Vec2>> points;
  for (float y = lowest; y < highest; y += Step) {
    for (float x = Step / 2; x < width; x += Step) {
      if (auto item = _round.Selector()->FindItem({x, y})) points[item.Get()].emplace_back(x, y);
    }
  }
  std::vector<Sight> seen;
  // In the order in which they were made, so that it is the same each time.
  for (auto& item : _round.Items()) {
    // Things that are gone are empty here, and fully covered ones have no points in the map.
    auto found = item ? points.find(item.Get()) : points.end();
    if (found == points.end() || int(found->second.size()) < Enough || item->IsInBasket) continue;
    auto& all = found->second;
    Vec2 middle = std::accumulate(all.begin(), all.end(), Vec2(0)) / float(all.size());
    auto distance = [middle](Vec2 point) { return glm::distance(point, middle); };
    // The middle itself may lie on something that covers the thing, so the touch goes to the
    // nearest point that did hit it. Hits at x = 5, 15, 25 and 75 in one row have their middle at
    // 30, and 25 is taken.
    seen.push_back({item, int(all.size()), *std::ranges::min_element(all, {}, distance)});
  }
  return seen;
}

// With a thing waiting in the hatch only its twin will do. Otherwise both of a pair must be in
// sight, a wanted pair goes first, and the last unwanted one is the fallback. The result points
// into `seen`, so that must stay unchanged while it is used.
const Searcher::Sight* Searcher::ChooseForTheHatch(const std::vector<Sight>& seen) const {
  auto waiting = std::ranges::find_if(_round.Items(), [](auto& item) { return item && item->IsInBasket; });
  const Sight* other = nullptr;
  for (auto& sight : seen) {
    const std::string& name = sight.Item->Name();
    if (waiting != _round.Items().end()) {
      if ((*waiting)->Name() == name) return &sight;
      continue;
    }
    if (std::ranges::count(seen, name, [](auto& each) { return each.Item->Name(); }) < 2) continue;
    if (_round.Slots()->IsWanted(name)) return &sight;
    // Whatever is gone is in nobody's way any more.
    other = &sight;
  }
  return other;
}

// Tries twelve places on the mat and takes the one with the least crowd. Each thing adds more the
// nearer it is: 3.3 right at the place, 0.43 at a distance of 2.
Vec2 Searcher::EmptiestPlace() const {
  constexpr int Columns = 3, Rows = 4;
  std::pair best{std::numeric_limits<float>::infinity(), Vec2(0)};
  for (int i = 0; i < Columns * Rows; ++i) {
    // Both shares run from 0 to 1, so the rims are tried too: i = 7 is column 1 of 0 to 2 and row
    // 2 of 0 to 3, which gives (0.5, 0.67).
    Vec2 share(float(i % Columns) / (Columns - 1), float(i / Columns) / (Rows - 1));
    Vec2 place = glm::mix(MatLeast, MatMost, share);
    float crowd = 0;
    for (auto& item : _round.Items()) {
      if (!item || item->IsInBasket) continue;
      Vec3 other = item->GetTransform().Position();
      crowd += 1 / (0.3f + glm::distance(place, Vec2(other.x, other.z)));
    }
    best = std::min(best, std::pair(crowd, place), [](auto& a, auto& b) { return a.first < b.first; });
  }
  return OnScreen({best.second.x, 0, best.second.y});
}

std::optional<Searcher::Drag> Searcher::Next() {
  constexpr float TimeToNotice = 0.1f;
  auto seen = LookAround();
  bool seeksPair = std::ranges::none_of(_round.Items(), [](auto& item) { return item && item->IsInBasket; });
  // Twelve things in sight cost 1.2 s. For the twin of a waiting thing no time is added.
  _timeToFind = seeksPair ? float(seen.size()) * TimeToNotice : 0;
  if (auto* chosen = ChooseForTheHatch(seen))
    return Drag{chosen->Point, OnScreen(_level.Luke->GetTransform().Position())};

  // The highest one lies on others. Nobody puts the same things aside again and again.
  auto wasMoved = [this](auto& sight) { return std::ranges::find(_aside, sight.Item) != _aside.end(); };
  // Done only after the choice for the hatch, so what was put aside can still be paired. When
  // nothing else is left the list is emptied, and the next call may move everything again.
  std::erase_if(seen, wasMoved);
  if (seen.empty()) {
    _aside.clear();
    return {};
  }
  auto height = [](auto& sight) { return sight.Item->GetTransform().Position().y; };
  auto highest = std::ranges::max_element(seen, {}, height);
  _aside.push_back(highest->Item);
  return Drag{highest->Point, EmptiestPlace()};
}

bool Searcher::Play(const std::function<void()>& frame) {
  // The thing is a little later than the finger.
  constexpr float TimeToDrag = 0.4f, TimeToLetGo = 0.2f, TimeForEach = 1;
  Lifetime life;
  std::optional<bool> result;
  AddTo(life, _round.Ended().Subscribe([&result](bool isWon) { result = isWon; }));
  // Ends early once the level is over, and the share it passes on stays below 1, which is why the
  // drag sets its end point itself afterwards.
  auto wait = [&](float seconds, const std::function<void(float share)>& meanwhile = {}) {
    for (float time = 0; time < seconds && !result; time += The<Clock>().DeltaTime()) {
      if (meanwhile) meanwhile(time / seconds);
      frame();
    }
  };
  auto& input = The<Input>();
  while (!result) {
    auto drag = Next();
    wait(_timeToFind);
    if (!drag) {
      wait(TimeForEach);
      continue;
    }
    input.Press(0, drag->From);
    wait(TimeToDrag, [&](float share) { input.Move(0, glm::mix(drag->From, drag->To, share)); });
    input.Move(0, drag->To);
    // The thing closes the gap to the finger at a rate of 10 a second, so after 0.2 s about 14% of
    // it is left.
    wait(TimeToLetGo);
    // Reached also when the level ends during the drag, so that no finger stays down for the next
    // game.
    input.Release(0);
    wait(TimeForEach - TimeToDrag - TimeToLetGo);
  }
  return *result;
}

Searcher::Outcome Searcher::Try(int number, uint32_t seed, const std::function<void()>& frame) {
  constexpr float Patience = 240, TimeToFall = 1.2f;
  auto eye = Instantiate(The<Assets>().Load<SceneObject>("minigames/hatch/Camera"));
  auto level = Instantiate(The<Assets>().Load<LevelDescription>("minigames/hatch/Level"));
  The<Physics>().StartAnew();
  // The selector draws its turning axes from this shared source, while the round gets the seed
  // separately.
  The<Random>().SetSeed(seed);
  frame();
  auto data = SequenceScenes::Load()->At(number);
  // Changes only this copy. With so much time a slow game can still be measured against the
  // level's real limit.
  data.TimeInSeconds = Patience;
  auto timeLeft = New<Property<float>>();
  auto round = New<Round>({level, data, New<Property<bool>>(), timeLeft, seed});
  while (timeLeft->Value() > Patience - TimeToFall) frame();
  Outcome outcome;
  outcome.IsWon = Searcher(*level).Play(frame);
  // The 1.2 s of falling count as well, as they do for a player.
  outcome.Seconds = Patience - timeLeft->Value();
  round->Dispose();
  level->Owner().Destroy();
  eye->Destroy();
  frame();
  return outcome;
}

}  // namespace minigames::hatch
