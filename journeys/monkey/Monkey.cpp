#include "journeys/monkey/Monkey.h"

#include "engine/assets/DataFile.h"
#include "engine/canvas/PointerEvent.h"
#include "engine/canvas/RectTransform.h"
#include "engine/draw/Screen.h"
#include "engine/host/Application.h"
#include "engine/input/Input.h"
#include "engine/scene/World.h"
#include "game/minigames/frame/visit/Visit.h"
#include "journeys/player/FirstSteps.h"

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

constexpr const char* WaysBackInTown[] = {"BackButton/Button", "Cross/Close", "Board/Panels/Close"};
// Only for who really wants to go home: out of games, and past finished missions, which are claimed one by one.
constexpr const char* WaysHome[] = {"QuitDialogue/Content/Confirm",
                                    "GameUi/QuitButton",
                                    "GameUi/Done",
                                    "SongList/Content/Play",
                                    "WinScreen/Exit",
                                    "WinScreen/Quit",
                                    "LoseScreen/Quit",
                                    "Stage/Close",
                                    "MissionsDetails/Buttons/Button"};
constexpr const char* WaysBackInMenus[] = {"CloseButton/Plate", "Header/Close", "UserMenu/Close"};

// News come once to every player on a device, and a finished mission when its win has arrived.
constexpr const char* OwnComers[] = {"Host/Error",   "Host/Loader", "Host/Page",
                                     "CustomScreen", "MovingSheet", "MissionsDetails/Headers/Done"};
// In which what was opened a moment ago may still come and go.
constexpr Seconds LongestGlimpse = 5s;
// What both towns log when they go where a link leads; and after which that screen is there.
constexpr std::string_view LinkFollowed = "Handle deeplink";
constexpr Seconds LongestWayOfALink = 30s;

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

const Monkey::Antic Monkey::StormAnticsInMenus[] = {
    {60, &Monkey::GoOn},         {10, &Monkey::VisitTheTrader}, {60, &Monkey::PlayTheEarlierBoard},
    {2, &Monkey::TurnTheScreen}, {1, &Monkey::SeeMidnight},     {1, &Monkey::ShutTheLid},
    {1, &Monkey::ChangePlayer},
};

const Monkey::Antic Monkey::StormAntics[] = {
    {200, &Monkey::GoOn},      {14, &Monkey::Rest},      {4, &Monkey::TurnTheScreen},
    {1, &Monkey::SeeMidnight}, {1, &Monkey::ShutTheLid}, {1, &Monkey::ChangePlayer},
};

const Monkey::Antic Monkey::Tricks[] = {
    {80, &Monkey::TapWithAThumbDown}, {20, &Monkey::Fumble}, {40, &Monkey::ThinkBetter}, {60, &Monkey::EndTheLevel}};

const Monkey::Antic Monkey::ArcadeAntics[] = {
    {120, &Monkey::EndTheLevel}, {60, &Monkey::TapButton}, {10, &Monkey::TapButtonTwice},
    {10, &Monkey::TapAnywhere},  {10, &Monkey::Drag},      {10, &Monkey::TapTwoButtonsAtOnce},
    {10, &Monkey::Fumble},       {10, &Monkey::Leave},     {10, &Monkey::TapWithAThumbDown},
    {10, &Monkey::ThinkBetter},  {2, &Monkey::Look},       {2, &Monkey::TurnTheScreen},
};

Monkey::Monkey(Player& player, uint32_t seed, Haunt haunt, Lookout* lookout)
    : _player(player),
      _haunt(haunt),
      _lookout(lookout),
      _luck(seed),
      _links(DataFile::Find("standins/links").value().Data),
      _signedIn(player.Host().Player()),
      _listening(Log::Listen([this](const LogEntry& entry) {
        if (entry.Message.starts_with(LinkFollowed)) _followedLinkAt = _played;
      })) {}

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
  std::vector<Antic> antics;
  auto add = [&](auto& more) { antics.insert(antics.end(), std::begin(more), std::end(more)); };
  bool isInTown = _haunt == Haunt::Town;
  isInTown ? add(Antics) : add(MenuAntics);
  if (_lookout) isInTown ? add(StormAntics) : add(StormAnticsInMenus);
  add(Tricks);
  for (Seconds end = _played + time; _played < end && !testing::Test::HasFailure();) DoOneOf(antics);
}

void Monkey::PlayInTheArcade(Seconds time) {
  _isInArcade = true;
  for (Seconds end = _played + time; _played < end;)
    minigames::frame::Visit::Current() ? DoOneOf(ArcadeAntics) : GoToTheArcade();
  _isInArcade = false;
}

void Monkey::DoOneOf(std::span<const Antic> antics) {
  int allWeights = 0;
  for (auto& antic : antics) allWeights += antic.Weight;
  auto* antic = antics.data();
  for (int lot = _luck.Int(0, allWeights); lot >= antic->Weight; ++antic) lot -= antic->Weight;
  (this->*antic->Act)();
  // Mostly in the midst of what it has set off, and sometimes after that.
  Wait(_luck.Float(0, _luck.Int(0, 3) == 0 ? 2.5f : 0.5f));
  Judge();
}

void Monkey::PlayATrick() {
  (this->*Pick(Tricks).Act)();
  Wait(_luck.Float(0, 1));
  Judge();
}

void Monkey::GoHome() {
  _player.Servers().Repair();
  _lingeringEnds = {};
  int calmTurns = 0;
  for (Seconds start = _played; calmTurns < 5; Wait(1), Judge()) {
    Seconds sought = _played - start;
    if (sought > LongestWayHome) _player.GiveUp("There is no way back to the HUD");
    calmTurns = IsAtHome() ? calmTurns + 1 : 0;
    if (calmTurns > 0) continue;
    // The architect's steps lead home only forwards, and those who are elsewhere have to go back first.
    if (_haunt == Haunt::Town && IsGuided() && int(sought / 10s) % 2 == 1) {
      GoOn();
      continue;
    }
    if (!TapFirst(WaysBack())) TapFirst(WaysHome);
    Wait(1);
    if (!IsAtHome())
      (this->*Pick(std::array{&Monkey::TapButton, &Monkey::TapButton, &Monkey::TapAnywhere, &Monkey::VisitThing,
                              &Monkey::Flick}))();
  }
}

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
  float slowness = _haunt == Haunt::OlderMenus && !_lookout ? SlownessInMenus : 1;
  for (Seconds end = _played + Seconds(seconds * slowness); _played < end;) {
    Seconds frame(_luck.Float(ShortestFrame, LongestFrame) * slowness);
    _player.Frame(frame);
    _played += frame;
    // Whoever signs in signs the one before out.
    auto signedIn = _player.Host().Player();
    if (std::exchange(_signedIn, signedIn) != signedIn || signedIn.empty()) _refusalsEnd = _played + SlowestRequest;
    if (_player.Servers().Weather().IsBad()) _troubleEnds = _played + TroubleLasts;
  }
}

void Monkey::StayAtHome(Seconds time) {
  Log::Info("Monkey: stays at home");
  bool isGuided = IsGuided();
  Seconds wasHomeAt = _played;
  for (Seconds end = _played + time; _played < end; Wait(0.5f), Judge()) {
    if (IsAtHome()) wasHomeAt = _played;
    if (_played - wasHomeAt < LongestGlimpse) continue;
    // The town may have given up waiting for something, and pages are the host's.
    bool isExplained = isGuided || (_followedLinkAt && _played < *_followedLinkAt + LongestWayOfALink) ||
                       std::ranges::any_of(OwnComers, [this](auto* screen) { return _player.SeesNow(screen); });
    if (!isExplained) _lookout->Complain("this came by itself:\n" + DescribeScreen());
    return;
  }
}

void Monkey::ExpectTrouble() {
  _repairAt = _played + FaultLasts;
  _troubleEnds = std::max(_troubleEnds, *_repairAt + TroubleLasts);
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
    if (IsExplained(error)) continue;
    Complain("the game logged " + error);
  }
  _isJustBack = false;
}

void Monkey::Complain(const std::string& what) {
  if (_lookout)
    _lookout->Complain(what);
  else
    ADD_FAILURE() << "After " << _played.count() << " s: " << what;
}

bool Monkey::IsExplained(const std::string& error) const {
  auto isIn = [&](std::string_view part) { return error.find(part) != error.npos; };
  // One of the links leads nowhere.
  if (isIn("landing isn't implemented")) return true;
  // The builder's things are made up.
  bool isOfUnknownItem = isIn("The shop has no item") || isIn("Failed to get ShopItemData");
  if (isOfUnknownItem && _player.Host().Player() == "builder") return true;
  // A wait for the host has run out while the player was away.
  if (isIn("No answer came in time")) return _isJustBack || (_lookout && _played < _troubleEnds);
  // The request was under way when they signed out.
  if (isIn("code 401")) return _played < _refusalsEnd;
  return _played < _troubleEnds && std::ranges::none_of(OwnFaults, isIn);
}

}  // namespace journeys
