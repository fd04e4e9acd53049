#include "journeys/monkey/Monkey.h"

#include "engine/assets/DataFile.h"
#include "engine/canvas/PointerEvent.h"
#include "engine/canvas/RectTransform.h"
#include "engine/collide/Collider.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/host/Application.h"
#include "engine/input/Input.h"
#include "engine/scene/World.h"
#include "journeys/player/FirstSteps.h"
#include "journeys/player/Games.h"
#include "journeys/player/Ground.h"

namespace journeys {

namespace {

// Frames of all lengths, as on a busy phone.
constexpr float ShortestFrame = 1.0f / 60, LongestFrame = 1.0f / 8;
// So much slower is all that it does in menus, where it is there for long.
constexpr float SlownessInMenus = 4;
constexpr Seconds FaultLasts = 15s;
// After which all that a fault has set off is over, the game's own time-outs and retries included.
constexpr Seconds TroubleLasts = 70s;
constexpr Seconds LongestWayHome = 10min;
constexpr Seconds LingeringLasts = 20s;
// About twice as long as a level takes.
constexpr Seconds LongestPlay = 3min;

constexpr const char* WaysBackInTown[] = {"BackButton/Button", "Board/Panels/Close"};
constexpr const char* WaysBackInMenus[] = {"CloseButton/Plate", "Header/Close", "UserMenu/Close"};

// However slow the backend is made.
constexpr Seconds SlowestRequest = 10s;

// A backend that fails explains any error but these, which are the game's own faults.
constexpr std::string_view OwnFaults[] = {"NullReference",  "ArgumentError", "ArgumentNull", "InvalidOperation",
                                          "ObjectDisposed", "InvalidCast",   "std::",        "code 400"};

// A scene that is left while it loads tells so, and what it was about to use.
bool HasLeftAScene(const std::string& error) { return error.find("ObjectWasDisposed") != error.npos; }

}  // namespace

const Monkey::Antic Monkey::Antics[] = {
    {120, &Monkey::TapButton},
    {12, &Monkey::TapButtonTwice},
    {8, &Monkey::TapTwoButtonsAtOnce},
    {40, &Monkey::TapAnywhere},
    {40, &Monkey::VisitThing},
    {16, &Monkey::GoBack},
    {8, &Monkey::Linger},
    {8, &Monkey::Hold},
    {24, &Monkey::Drag},
    {40, &Monkey::Flick},
    {8, &Monkey::Pinch},
    {60, &Monkey::PlayTheBoard},
    {6, &Monkey::Leave},
    {8, &Monkey::SendLink},
    {4, &Monkey::BreakBackend},
    {1, &Monkey::KillBackend},
    {1, &Monkey::KillGame},
    {6, &Monkey::Look},
};

const Monkey::Antic Monkey::MenuAntics[] = {
    {100, &Monkey::TapButton},  {12, &Monkey::TapButtonTwice}, {8, &Monkey::TapTwoButtonsAtOnce},
    {20, &Monkey::TapAnywhere}, {20, &Monkey::VisitThing},     {16, &Monkey::GoBack},
    {4, &Monkey::Hold},         {12, &Monkey::Drag},           {8, &Monkey::Flick},
    {1, &Monkey::Leave},        {4, &Monkey::SendLink},
};

Monkey::Monkey(Player& player, uint32_t seed, Haunt haunt)
    : _player(player), _haunt(haunt), _luck(seed), _links(DataFile::Find("standins/links").value().Data) {}

bool Monkey::IsAtHome() const {
  auto buttons = Target(_haunt == Haunt::Town ? "Hud/Player" : "MainMenu/Services").FindAll();
  return std::ranges::any_of(buttons, [](auto& button) { return ReachFor(*button).Point.has_value(); }) &&
         !_player.SeesNow("Host/Loader");
}

std::span<const char* const> Monkey::WaysBack() const {
  if (_haunt == Haunt::OlderMenus) return WaysBackInMenus;
  return WaysBackInTown;
}

bool Monkey::IsWayBack(const Ref<SceneObject>& button) const {
  return std::ranges::any_of(WaysBack(),
                             [&](auto* way) { return std::ranges::count(Target(way).FindAll(), button) > 0; });
}

void Monkey::Play(Seconds time) {
  std::span<const Antic> antics = Antics;
  if (_haunt == Haunt::OlderMenus) antics = MenuAntics;
  int allWeights = 0;
  for (auto& antic : antics) allWeights += antic.Weight;
  for (Seconds end = _played + time; _played < end && !testing::Test::HasFailure();) {
    auto* antic = antics.data();
    for (int lot = _luck.Int(0, allWeights); lot >= antic->Weight; ++antic) lot -= antic->Weight;
    (this->*antic->Act)();
    // Mostly in the midst of what it has set off, and sometimes after that.
    Wait(_luck.Float(0, _luck.Int(0, 3) == 0 ? 2.5f : 0.5f));
    Judge();
  }
}

void Monkey::GoHome() {
  _player.Servers().Repair();
  _lingeringEnds = {};
  int calmTurns = 0;
  for (Seconds end = _played + LongestWayHome; calmTurns < 5; Wait(1), Judge()) {
    if (_played > end) _player.GiveUp("There is no way back to the HUD");
    calmTurns = IsAtHome() ? calmTurns + 1 : 0;
    if (calmTurns > 0) continue;
    GoBack();
    Wait(1);
    if (!IsAtHome())
      (this->*Pick(std::array{&Monkey::TapButton, &Monkey::TapButton, &Monkey::TapAnywhere, &Monkey::VisitThing,
                              &Monkey::Flick}))();
  }
}

void Monkey::TapButton() {
  if (auto point = PickButton()) _player.Game().Tap(*point);
}

void Monkey::TapButtonTwice() {
  auto point = PickButton();
  if (!point) return;
  _player.Game().Tap(*point);
  Wait(_luck.Float(0, 0.2f));
  _player.Game().Tap(*point);
}

void Monkey::TapTwoButtonsAtOnce() {
  auto first = PickButton(), second = PickButton();
  if (!first || !second) return;
  The<Input>().Press(0, *first);
  _player.Game().Press(*second, 1);
  The<Input>().Release(0);
  _player.Game().Release(1);
}

void Monkey::TapAnywhere() {
  Vec2 point = PickPoint();
  Log::Info("Monkey: taps at {:.0f}, {:.0f}", point.x, point.y);
  _player.Game().Tap(point);
}

// Stars, bubbles, buildings, people and the spots for a district are too small to be hit by chance.
void Monkey::VisitThing() {
  auto things = The<World>().FindAll<Collider>();
  if (things.empty() || !Camera::Main()) return;
  // First a kind, so that the one pigeon has its turn among a hundred buildings.
  std::map<std::string, std::vector<Vec3>> kinds;
  for (auto& thing : things) kinds[thing->Owner().Name()].push_back(thing->WorldBounds().Center());
  auto& [kind, places] = *std::next(kinds.begin(), _luck.Int(0, int(kinds.size())));
  Vec3 place = Pick(places);
  Log::Info("Monkey: visits {} at {:.0f}, {:.0f}", kind, place.x, place.z);
  if (_haunt == Haunt::Town && IsAtHome()) GoTo(_player, place);
  if (!Camera::Main()) return;
  _player.Game().Press(glm::clamp(OnScreen(place), Vec2(0), Vec2(The<Screen>().Size() - 1)));
  if (_luck.Int(0, 4) == 0) Wait(1);
  _player.Game().Release();
}

// Ways back are on every screen, and would let it finish nothing that takes several taps.
void Monkey::Linger() { _lingeringEnds = _played + LingeringLasts; }

// Random swipes would never get to a level's end.
void Monkey::PlayTheBoard() {
  auto board = The<World>().Find<match3::EntryPoint>();
  if (!board || !board->RunningLevel() || board->Channels()->IsGameEnd->Value()) return;
  Log::Info("Monkey: lets the bot play");
  using enum match3::Bot::Temper;
  struct Enough {};
  Seconds end = _played + LongestPlay * _luck.Float(0, 1);
  auto frame = [&] {
    Wait(ShortestFrame);
    Judge();
    if (_played > end || !board || _player.SeesNow("Host/Loader")) throw Enough();
  };
  try {
    match3::Bot({.Root = board, .Frame = frame, .Temper = Pick(std::array{Impatient, Impatient, Decent, Hopeless})})
        .PlayLevel();
  } catch (const Enough&) {
    _player.Game().Release();
  }
}

void Monkey::GoBack() {
  if (IsLingering()) return;
  for (auto way : WaysBack()) {
    for (auto& button : Target(way).FindAll()) {
      if (auto point = ReachFor(*button).Point) {
        Log::Info("Monkey: goes back");
        return _player.Game().Tap(*point);
      }
    }
  }
}

void Monkey::Hold() {
  Vec2 point = PickPoint();
  Log::Info("Monkey: holds at {:.0f}, {:.0f}", point.x, point.y);
  _player.Game().Press(point);
  Wait(_luck.Float(0.3f, 1.3f));
  _player.Game().Release();
}

void Monkey::Drag() {
  Vec2 from = PickPoint();
  Slide(from, PickPoint(), _luck.Int(3, 15));
}

// As far as a chip has to go.
void Monkey::Flick() {
  Vec2 from = PickPoint();
  Slide(from, from + Pick(std::array{Vec2(45, 0), Vec2(-45, 0), Vec2(0, 45), Vec2(0, -45)}), 3);
}

void Monkey::Pinch() {
  The<Input>().Press(1, PickPoint());
  Drag();
  _player.Game().Release(1);
}

void Monkey::Leave() {
  Seconds away = Pick(std::array<Seconds, 6>{1s, 1s, 5s, 30s, 5min, 3h});
  Log::Info("Monkey: leaves for {} s", away.count());
  _player.LeaveFor(away);
  _isJustBack = true;
}

void Monkey::SendLink() {
  auto& link = Pick(_links);
  Log::Info("Monkey: sends {}", link);
  _player.Host().SendDeepLink(link);
}

void Monkey::BreakBackend() {
  using enum Fault::Kind;
  Fault fault{.Route = Pick(std::array{"v1/*", "v1/*", "v2/*", "v3/*"}),
              .How = Pick(std::array{Slow, Slow, Slow, Slow, CutOff, Error, Garbage, Silence}),
              .Seconds = _luck.Float(0.3f, 6)};
  fault.Times = fault.How == Slow ? _luck.Int(1, 12) : 1;
  Log::Info("Monkey: breaks the backend: {}", ToText(ToJson(fault)));
  _player.Servers().Break(fault);
  if (fault.How != Slow) ExpectTrouble();
}

void Monkey::KillBackend() {
  Log::Info("Monkey: kills the backend");
  ExpectTrouble();
  TapButton();
  _player.Servers().Kill();
  Wait(_luck.Float(0, 3));
  _player.Servers().Revive();
}

void Monkey::KillGame() {
  Log::Info("Monkey: kills the game");
  _player.Crash();
  // A program that is killed says nothing more. This one has only been taken apart, in an order that it never meets.
  _player.Game().TakeErrors();
}

// No other frame is drawn, and drawing walks through all that the rest has left half done.
void Monkey::Look() { _player.Draw(); }

std::optional<Vec2> Monkey::PickButton() {
  if (auto lit = FindLitButton(); lit && _luck.Int(0, 3) == 0) return lit;
  std::vector<std::pair<float, Ref<SceneObject>>> buttons;
  for (auto& place : The<World>().FindAll<RectTransform>()) {
    SceneObject& object = place->Owner();
    if (!object.GetComponent<IPointerClickHandler>()) continue;
    auto tapped = _tapped.find(PathOf(object));
    buttons.emplace_back(_luck.Float(0, tapped == _tapped.end() ? 1 : 2 + float(tapped->second)), &object);
  }
  std::ranges::sort(buttons, {}, [](auto& button) { return button.first; });
  for (auto& [rank, button] : buttons) {
    auto point = ReachFor(*button).Point;
    if (!point || (IsLingering() && IsWayBack(button))) continue;
    Log::Info("Monkey: taps {}", PathOf(*button));
    ++_tapped[PathOf(*button)];
    return point;
  }
  if (_haunt == Haunt::Town) return {};
  // The last one may lie behind the host's plaque, which lets touches through.
  auto plaque = Target("Plaque/Pill").FindAll();
  return plaque.empty() ? std::nullopt : LookAt(*plaque.front()).Point;
}

Vec2 Monkey::PickPoint() {
  Vec2 share{_luck.Float(0, 1), _luck.Float(0, 1)};
  return share * Vec2(The<Screen>().Size());
}

void Monkey::Slide(Vec2 from, Vec2 to, int frames) {
  Log::Info("Monkey: drags from {:.0f}, {:.0f} to {:.0f}, {:.0f}", from.x, from.y, to.x, to.y);
  _player.Game().Press(from);
  for (int frame = 1; frame <= frames; ++frame) _player.Game().Move(glm::mix(from, to, float(frame) / float(frames)));
  _player.Game().Release();
}

void Monkey::Wait(float seconds) {
  float slowness = _haunt == Haunt::OlderMenus ? SlownessInMenus : 1;
  for (Seconds end = _played + Seconds(seconds * slowness); _played < end;) {
    Seconds frame(_luck.Float(ShortestFrame, LongestFrame) * slowness);
    _player.Frame(frame);
    _played += frame;
    if (_player.Host().Player().empty()) _refusalsEnd = _played + SlowestRequest;
  }
}

void Monkey::ExpectTrouble() {
  _repairAt = _played + FaultLasts;
  _troubleEnds = *_repairAt + TroubleLasts;
}

void Monkey::Judge() {
  // A fault that no request has met would strike when it is no longer expected.
  if (_repairAt && _played > *_repairAt) {
    _player.Servers().Repair();
    _repairAt.reset();
  }
  auto errors = _player.Game().TakeErrors();
  for (auto& error : errors) {
    if (error.find("Disposed") != error.npos && std::ranges::any_of(errors, HasLeftAScene)) continue;
    if (!IsExplained(error)) ADD_FAILURE() << "After " << _played.count() << " s the game logged: " << error;
  }
  _isJustBack = false;
}

bool Monkey::IsExplained(const std::string& error) const {
  auto isIn = [&](std::string_view part) { return error.find(part) != error.npos; };
  // One of the links leads nowhere.
  if (isIn("landing isn't implemented")) return true;
  // The builder's things are made up.
  bool isOfUnknownItem = isIn("The shop has no item") || isIn("Failed to get ShopItemData");
  if (isOfUnknownItem && _player.Host().Player() == "builder") return true;
  // A wait for the host has run out while the player was away.
  if (isIn("No answer came in time")) return _isJustBack;
  // The request was under way when they signed out.
  if (isIn("code 401")) return _played < _refusalsEnd;
  // The answer to a level's start has no content, so a hotel's page passes for it.
  if (isIn("v1/mini-game/") && isIn("code 400")) {
    auto starts = _player.Servers().Requests().With("POST /v1/mini-game/start");
    return !starts.empty() && starts.back().find("[Garbage]") != std::string::npos;
  }
  return _played < _troubleEnds && std::ranges::none_of(OwnFaults, isIn);
}

}  // namespace journeys
