#include "engine/collide/Collider.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/frame/Calendar.h"
#include "engine/input/Input.h"
#include "engine/scene/World.h"
#include "game/minigames/frame/levels/MinigameNames.h"
#include "game/minigames/frame/mediator/MiniGameTovnikMediator.h"
#include "game/minigames/frame/shell/GameShell.h"
#include "game/minigames/frame/visit/ArcadeGame.h"
#include "game/minigames/frame/visit/Visit.h"
#include "journeys/monkey/Monkey.h"
#include "journeys/player/FirstSteps.h"
#include "journeys/player/Games.h"
#include "journeys/player/Ground.h"
#include "journeys/player/LeveledGame.h"

namespace journeys {

namespace {

constexpr Seconds LingeringLasts = 20s;
// About twice as long as a level takes.
constexpr Seconds LongestPlay = 3min;
constexpr Seconds TimeOfSomeMoves = 15s;
constexpr float FrameOnTheBoard = 1.0f / 60;
// In a storm, so that every answer comes meanwhile.
constexpr Seconds RestLasts = 14s;

// What leads to purchases, claims and levels, of which it would finish few at random.
constexpr const char* WaysOn[] = {
    "MapEditing/Confirm",     "Payment/Pay",       "ShopCards/Buy", "ShopCards/Place", "Profile/Claim",
    "MissionsDetails/Button", "Daily/Available",   "Games/Play",    "MapItem/Sell",    "MapItem/Move",
    "Dialogue/Answer",        "Host/Error/Button", "Trader/Trade",  "Deal/Primary",    "PlayDialogue/Primary",
    "MainMenu/Games/Face",
};
// From an arcade game's help or card into its play, which begins with the first touch.
constexpr const char* WaysIntoALevel[] = {"GameUi/Help/Continue", "WinScreen/Continue", "FailScreen/Continue",
                                          "GameUi/Start"};
constexpr const char* Interruptions[] = {"GameUi/HelpButton/Content", "GameUi/QuitButton/Content"};
// Buildings, a person, a car, districts and packs among them.
constexpr int Offers[] = {103, 104, 109, 110, 302, 402, 1, 5};

}  // namespace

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
  Seconds atMost = LongestPlay * _luck.Float(0, 1);
  auto isLeft = [&] { return !board || _player.SeesNow("Host/Loader"); };
  LetTheBotPlay(atMost, isLeft, [&](auto& frame) {
    using enum match3::Bot::Temper;
    auto temper = Pick(std::array{Impatient, Impatient, Decent, Hopeless});
    return match3::Bot({.Root = board, .Frame = frame, .Temper = temper}).PlayLevel();
  });
}

void Monkey::PlayTheEarlierBoard() {
  auto board = The<World>().Find<minigames::match3earlier::EntryPoint>();
  auto isOpen = [](auto& goal) { return goal->CurrentCount->Value() > 0; };
  if (!board || !board->RunningLevel() ||
      std::ranges::none_of(board->RunningLevel()->Parts().Channels->ListTask, isOpen))
    return;
  auto isLeft = [&] { return !board || _player.SeesNow("GlobalUI/Loading"); };
  LetTheBotPlay(LongestPlay, isLeft, [&](auto& frame) { return PlayTheEarlierLevel(_player, board, frame); });
}

void Monkey::LetTheBotPlay(Seconds atMost, const std::function<bool()>& isLeft,
                           const std::function<match3::BotOutcome(const std::function<void()>& frame)>& play) {
  const std::string game = LeveledGame::Match3;
  int level = LevelBegun();
  if (_lookout) _lookout->NoteBeginning(game, level);
  Log::Info("Monkey: lets the bot play");
  struct Enough {};
  Seconds end = _played + atMost, coveredAt = -TimeOfSomeMoves;
  auto frame = [&] {
    Wait(FrameOnTheBoard);
    Judge();
    if (SeesAnError(_player) || _player.SeesNow("Host/Prompt")) coveredAt = _played;
    if (_played > end || isLeft()) throw Enough();
  };
  try {
    auto outcome = play(frame);
    Log::Info("Monkey: has {} the level", outcome.IsWin ? "won" : "lost");
    // What lay over the board a moment ago has taken the last touches.
    if (_played > coveredAt + TimeOfSomeMoves) {
      for (auto& fault : outcome.Faults) Complain("on the board: " + fault);
    }
    if (outcome.IsWin && _lookout) _lookout->NoteWin(game, level);
    MissTheCard();
  } catch (const Enough&) {
    _player.Game().Release();
  }
}

int Monkey::LevelBegun() const {
  constexpr std::string_view Number = "evel=";
  auto starts = _player.Servers().Requests().With("mini-game/start?miniGameBusinessId=match3");
  if (starts.empty()) return 0;
  auto& start = starts.back();
  return std::stoi(start.substr(start.find(Number) + Number.size()));
}

void Monkey::GoBack() {
  if (!IsLingering()) TapFirst(WaysBack());
}

bool Monkey::TapFirst(std::span<const char* const> ways) {
  for (auto way : ways) {
    for (auto& button : Target(way).FindAll()) {
      auto point = ReachFor(*button).Point;
      if (!point) continue;
      Log::Info("Monkey: finds its way by {}", way);
      _player.Game().Tap(*point);
      return true;
    }
  }
  return false;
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

void Monkey::GoOn() {
  if (auto lit = FindLitButton()) {
    Log::Info("Monkey: taps what is lit");
    return _player.Game().Tap(*lit);
  }
  if (_luck.Int(0, 2) == 0 && _player.SeesNow("MapEditing/PickPlace/Header")) {
    Vec2 cell{_luck.Int(0, 32), _luck.Int(0, 32)};
    Log::Info("Monkey: picks the place {:.0f}, {:.0f}", cell.x, cell.y);
    GoTo(_player, CellAt({0, 0}, cell));
    if (Camera::Main()) TapGround(_player, CellAt({0, 0}, cell));
    return;
  }
  std::vector<std::pair<Vec2, std::string>> ways;
  for (auto* way : WaysOn) {
    for (auto& button : Target(way).FindAll()) {
      if (auto point = ReachFor(*button).Point) ways.emplace_back(*point, way);
    }
  }
  if (!ways.empty()) {
    auto& [point, way] = Pick(ways);
    Log::Info("Monkey: goes on with {}", way);
    return _player.Game().Tap(point);
  }
  if (!IsAtHome() || _haunt == Haunt::OlderMenus) return TapAnywhere();
  int game = _luck.Int(0, 6);
  std::string place = game == 0   ? "miniGame/match3"
                      : game == 1 ? fmt::format("miniGame/{}", Pick(minigames::frame::ArcadeGame::All()).Id)
                                  : fmt::format("shopCard/{}", Pick(Offers));
  Log::Info("Monkey: goes to {}", place);
  _player.Host().SendDeepLink("solvarn://game/" + place);
}

void Monkey::Rest() {
  _lingeringEnds = {};
  for (int tries = 0; tries < 6 && !IsAtHome(); ++tries) {
    GoBack();
    Wait(1);
    Judge();
  }
  if (IsAtHome()) StayAtHome(RestLasts);
}

void Monkey::VisitTheTrader() {
  auto buttons = Target("MainMenu/trader/Face").FindAll();
  if (buttons.empty() || !IsAtHome()) return;
  Log::Info("Monkey: visits the trader");
  if (auto point = ReachFor(*buttons.front()).Point) _player.Game().Tap(*point);
}

void Monkey::TurnTheScreen() {
  IntVec2 size = The<Screen>().Size();
  Log::Info("Monkey: turns the screen");
  The<Screen>().SetSize({size.y, size.x});
}

// From just before it.
void Monkey::SeeMidnight() {
  using std::chrono::days;
  LocalTime now = The<Calendar>().LocalNow(), midnight = std::chrono::floor<days>(now) + days(1);
  Log::Info("Monkey: stays up until midnight");
  _player.LeaveFor(Seconds(midnight - now) - 5s);
  _isJustBack = true;
}

// The computer sleeps at once: the game is never told, and finds another time of day and only dead lines.
void Monkey::ShutTheLid() {
  TimeSpan asleep = Pick(std::array<TimeSpan, 3>{5min, 1h, 9h});
  Log::Info("Monkey: shuts the lid for {} min", std::chrono::duration_cast<std::chrono::minutes>(asleep).count());
  ExpectTrouble();
  _player.Servers().Kill();
  The<Calendar>().Jump(asleep);
  _player.Servers().Revive();
}

void Monkey::ChangePlayer() {
  auto* player = Pick(std::array{"new", "settler", "mayor", "gamer"});
  Log::Info("Monkey: signs {} in", player);
  _player.Host().SignIn(player);
  _refusalsEnd = _played + SlowestRequest;
}

// The thumb rests on a sheet, a list, a card or the ground, and then pulls that away or lets go.
void Monkey::TapWithAThumbDown() {
  auto button = PickButton();
  if (!button) return;
  Vec2 thumb = PickPoint(), way{_luck.Float(-20, 20), _luck.Float(-500, 60)};
  Log::Info("Monkey: has a thumb at {:.0f}, {:.0f} meanwhile", thumb.x, thumb.y);
  _player.Game().Press(thumb);
  Wait(0.1f);
  _player.Game().Press(*button, 1);
  _player.Game().Release(1);
  Wait(_luck.Float(0, 0.7f));
  for (int frames = _luck.Int(0, 3) * 4; frames > 0; --frames) _player.Game().Move(thumb += way / 8.0f);
  _player.Game().Release();
}

// Two fingers that know nothing of each other.
void Monkey::Fumble() {
  Log::Info("Monkey: fumbles");
  std::array<bool, 2> isDown{};
  for (int touches = _luck.Int(4, 16); touches > 0; --touches) {
    int finger = _luck.Int(0, 2);
    bool& isThisDown = isDown[size_t(finger)];
    if (!isThisDown) {
      _player.Game().Press(PickButton().value_or(PickPoint()), finger);
      isThisDown = true;
    } else if (_luck.Int(0, 2) == 0) {
      _player.Game().Move(PickPoint(), finger);
    } else {
      _player.Game().Release(finger);
      isThisDown = false;
    }
    Wait(_luck.Float(0, 0.3f));
  }
  for (int finger : {0, 1}) _player.Game().Release(finger);
}

// Before the first thing is there, or has its answer.
void Monkey::ThinkBetter() {
  TapButton();
  Wait(_luck.Float(0, 1));
  (this->*Pick(std::array{&Monkey::GoBack, &Monkey::GoBack, &Monkey::TapButton, &Monkey::Leave}))();
}

// Random touches would seldom get to the end of an arcade game's. Fingers that are down as it comes find other things
// below them when they let go.
void Monkey::EndTheLevel() {
  auto shell = minigames::frame::GameShell::Current();
  for (int tries = 0; shell && !CanEnd(*shell) && tries < 10; ++tries) {
    if (!TapFirst(WaysIntoALevel)) Drag();
    Wait(0.4f);
    shell = minigames::frame::GameShell::Current();
  }
  if (!shell || !CanEnd(*shell)) return;
  int fingers = _luck.Int(0, 3);
  for (int finger = 0; finger < fingers; ++finger) {
    auto button = _luck.Int(0, 2) == 0 ? std::nullopt : PickButton();
    _player.Game().Press(button.value_or(PickPoint()), finger);
  }
  // The game still moves in the frame in which it is interrupted.
  if (fingers == 0) TapFirst(std::array{Pick(Interruptions)});
  // Those touches may have ended it.
  if (shell->State()->Value() != minigames::frame::GameState::GameOver) {
    bool isWon = _luck.Int(0, 3) > 0;
    Log::Info("Monkey: {} the level at once", isWon ? "wins" : "loses");
    if (_isInArcade) NoteTheEnd(isWon);
    shell->Finish(isWon, _luck.Float(0, 1.5f));
  }
  // Until the buttons have slid away, or in the very next frame.
  if (fingers > 0 && _luck.Int(0, 3) > 0) Wait(_luck.Float(0, 2.5f));
  for (int finger = 0; finger < fingers; ++finger) _player.Game().Release(finger);
  MissTheCard();
}

// Whether the game could do so by itself.
bool Monkey::CanEnd(const minigames::frame::GameShell& shell) const {
  using namespace minigames::frame;
  auto visit = Visit::Current();
  bool isOpen = visit && visit->GameBegun().IsDone() && shell.Screens()->Shows(SharedWidgetId::QuitButton);
  if (!isOpen || _player.SeesNow("Host/Loader")) return false;
  // Swipes at food are all that there is to that game. The van has to drive first.
  if (The<MiniGameTovnikMediator>().CurrGameName->Value() == MinigameNames::Pantrix)
    return shell.State()->Value() == GameState::Idle;
  return shell.State()->Value() == GameState::Gameplay && !_player.SeesNow("GameUi/Start");
}

void Monkey::NoteTheEnd(bool isWon) {
  auto& mediator = The<minigames::frame::MiniGameTovnikMediator>();
  int level = mediator.CurrentLevel();
  // On the way home nothing counts any more.
  if (level == 0) return;
  _lookout->NoteBeginning(mediator.CurrGameName->Value(), level);
  if (isWon) _lookout->NoteWin(mediator.CurrGameName->Value(), level);
}

// Opens something in the moment before the card tells how the level has ended.
void Monkey::MissTheCard() {
  Wait(_luck.Float(0, 0.7f));
  TapButton();
}

void Monkey::GoToTheArcade() {
  constexpr Seconds LongestWayThere = 20s;
  // Else it would spend the storm on the way.
  auto& weather = _player.Servers().Weather();
  weather.ClearUp();
  GoHome();
  weather.BeginStorm(uint32_t(_luck.Int(0, 1'000'000)));
  auto& game = Pick(minigames::frame::ArcadeGame::All()).Id;
  Log::Info("Monkey: goes to {}", game);
  _player.Host().SendDeepLink(fmt::format("solvarn://game/miniGame/{}", game));
  auto isThere = [] {
    auto visit = minigames::frame::Visit::Current();
    return visit && visit->GameBegun().IsDone();
  };
  for (Seconds end = _played + LongestWayThere; _played < end && !isThere();) Wait(0.1f);
}

}  // namespace journeys
