#include "journeys/player/Player.h"

#include <unistd.h>

#include "desktop/HostedGame.h"
#include "engine/canvas/Canvas.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/draw/Picture.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Stage.h"
#include "engine/files/GameFolder.h"
#include "engine/files/Preferences.h"
#include "engine/frame/Calendar.h"
#include "engine/host/Application.h"
#include "engine/input/Input.h"
#include "engine/random/Random.h"
#include "engine/text/StringTables.h"
#include "journeys/player/RegionMap.h"
#include "journeys/player/Watch.h"

namespace journeys {

namespace {

// Turns a wait into a number of frames, so it has to agree with the usual length in Frame: a
// patience of 60 s is 3600 frames of 1/60 s.
constexpr float FramesPerSecond = 60;
// What moves less in a frame, in pixels, can be hit.
constexpr float AtRest = 0.5f;
constexpr int FramesOfADrag = 20;
// In which a counter has to catch up with the backend.
constexpr Seconds TimeToCount = 5s;

// Where a counter is on the screen, and where the backend's state has its number.
constexpr std::pair<const char*, const char*> Counters[] = {
    {"Hud/Coins", "/Wallet/Coins"},   {"Hud/Birds", "/Wallet/Birds"},           {"Hud/Fish", "/Wallet/Fish"},
    {"Hud/Energy", "/Energy/Amount"}, {"Host/Plaque/Points", "/Wallet/Points"},
};

// All of the host that hides the game.
constexpr const char* HostScreens[] = {"Loader", "Error", "SignedOut"};

// The preferences by which the game knows that it has explained something.
constexpr const char* ShownOnce[] = {"OnboardingShown", "OnboardingBuildsMovingShown", "fish_district",
                                     "birds_district"};
// Apart from those above because these are stored as a string, "Completed", and not as the number
// 1.
constexpr const char* ShownOnceInTheOlderTown[] = {"TovnikRewardOnboardEventState", "TovnikGlintraOnboardEvent",
                                                   "TovnikRewardGlintraPointsOnboardEvent"};

// Fit for the name of a file.
std::string NameOfTest() {
  auto* test = testing::UnitTest::GetInstance()->current_test_info();
  if (!test) return "Benchmark";
  std::string name = fmt::format("{}.{}", test->test_suite_name(), test->name());
  std::ranges::replace(name, '/', '.');
  return name;
}

// "1 250 / 60" tells of 1250, and "12,3k" of all from 12300 to 12399.
bool TellsOf(std::string words, int amount) {
  // With a "k" the amount is cut to hundreds: 12345 becomes 123, which is what "12,3k" leaves once
  // all but its digits are gone. "12k" shows no tenth, so it gets a 0 and stands for 12000 to
  // 12099. Words without digits tell of no amount.
  words = words.substr(0, words.find('/'));
  if (words.ends_with('k')) amount /= 100;
  if (words.ends_with('k') && words.find(',') == words.npos) words += '0';
  std::erase_if(words, [](char letter) { return letter < '0' || letter > '9'; });
  return words == std::to_string(amount);
}

// Takes the first object that the look accepts. If there is none, the object is null and the
// sighting has no point, but tells what is in the way of each candidate, for the message of
// GiveUp.
std::pair<Ref<SceneObject>, Sighting> FindBest(const Target& target, Sighting (*look)(const SceneObject&)) {
  std::string obstacles;
  for (auto& object : target.FindAll()) {
    Sighting sighting = look(*object);
    if (sighting.Point) return {object, sighting};
    obstacles +=
        fmt::format("{}there is {}, but {}", obstacles.empty() ? "" : "; ", PathOf(*object), sighting.Obstacle);
  }
  return {nullptr, {.Obstacle = obstacles.empty() ? "there is no such thing" : obstacles}};
}

}  // namespace

Player::Player(std::string name, Setup setup)
    : _name(std::move(name)),
      _setup(std::move(setup)),
      _folder(std::filesystem::temp_directory_path() / fmt::format("town-journey-{}", getpid())),
      _messages(_folder / "messages.txt"),
      _watch(std::make_unique<Watch>(GameFolder() / "build/logs" / (NameOfTest() + ".log"))) {
  // The folder is named after the process, so journeys that run side by side don't share one. What
  // an earlier process of the same number has left is cleared here.
  std::filesystem::remove_all(_folder);
  _game.emplace();
  // The name is looked up at each call, because the host may have signed in somebody else. Before
  // there is a host, or while it has no player, the last known name serves.
  _servers = Servers::Start(_setup.Over, _folder, _setup.Seed,
                            [this] { return _host && !_host->Player().empty() ? _host->Player() : _name; });
  if (!_setup.ShowsFinishedMissions) {
    _servers->Change({{"Experiments", {{"Toggles", {{"toggle-completed-missions-show", false}}}}}});
  }
  if (!_setup.ShowsTownNews) _servers->Change({{"Experiments", {{"Toggles", {{"toggle-town-news", false}}}}}});
  // All such changes come before Start, so that the game finds them in place when it first asks.
  if (!_setup.IsGuided) {
    _servers->Change({{"Onboarding", {{"Step", "finished"}}}});
    for (auto* key : ShownOnce) The<Preferences>().Set(key, 1);
    for (auto* key : ShownOnceInTheOlderTown) The<Preferences>().Set(key, std::string("Completed"));
    The<Preferences>().Save();
  }
  if (_setup.IsRegionMap && !_setup.HearsOfSeasons) KnowTheSeasons(*_servers);
  Start();
}

Player::~Player() {
  // After a failure, these would only tell what followed from it.
  if (std::uncaught_exceptions() == 0 && !testing::Test::HasFailure()) CheckUp();
  // Host, graphics and game go before the servers they talk to, and the folder after the servers
  // that write into it. An error in removing it is dropped, since nothing may be thrown from here.
  _host = nullptr;
  _graphics.reset();
  _game.reset();
  _servers.reset();
  std::error_code ignored;
  std::filesystem::remove_all(_folder, ignored);
}

void Player::Start() {
  // Also runs after each crash, so a game that is started again draws from the same seed as the
  // first.
  The<Random>().SetSeed(_setup.Seed);
  The<StringTables>().SelectLocale(_setup.Language);
  The<Screen>().SetSize(_setup.Screen);
  _graphics = GraphicsContext::Headless(_setup.Screen);
  The<Stage>().DrawsFrames = false;
  _servers->Connect();
  _host = desktop::StartHostedGame({
      .BackendAddress = _servers->Address(),
      .ControlToken = Servers::ControlToken,
      .Player = _name,
      .IsOlderTown = _setup.IsRegionMap,
      .ProfileChanges = _setup.ProfileChanges,
      .TranscriptFile = _messages.File(),
      .Slowness = [this] { return _servers->Weather().SlownessOfHost(); },
      .Whims = [this] { return _servers->Weather().WhimOfHost(); },
  });
}

// The whole absence is a single long frame: 90 s away is one Frame(90). It bypasses Player::Frame,
// so the watch doesn't look and the OnFrame listener isn't told.
void Player::LeaveFor(Seconds time) {
  The<Application>().SetPaused(true);
  The<Application>().SetPaused(false);
  _game->Frame(time.count());
}

void Player::Restart(TimeSpan away) {
  CheckUp();
  Crash(away);
}

void Player::Crash(TimeSpan away) {
  // Whoever is signed in now is to be the one who comes back, and this has to be read before the
  // host is gone.
  if (!_host->Player().empty()) _name = _host->Player();
  _host = nullptr;
  _graphics.reset();
  _game->Restart();
  The<Calendar>().Jump(away);
  // Only over sockets are the servers told of the time away, and in whole seconds, so a part of
  // one is rounded up.
  if (_setup.Over == Wire::Sockets && away > 0s) _servers->LetTimePass(std::chrono::ceil<std::chrono::seconds>(away));
  Start();
}

void Player::Tap(const Target& target) {
  _game->Tap(WaitAtRest(target, ReachFor).second);
  Frame();
}

void Player::Drag(const Target& target, Vec2 way) {
  Vec2 start = WaitAtRest(target, ReachFor).second;
  Vec2 pixels = way * Canvas::PixelsPerPoint();
  _game->Press(start);
  // Each move is reckoned from the start, so rounding doesn't add up and the last one lands at the
  // full way. At two pixels to a point, {80, 0} is 160 pixels, in twenty moves of 8.
  for (int frame = 1; frame <= FramesOfADrag; ++frame) _game->Move(start + pixels * (float(frame) / FramesOfADrag));
  _game->Release();
  Frame();
}

std::string Player::Read(const Target& target) { return ReadOut(*WaitAtRest(target, LookAt).first); }

// Down and up get a frame each, so that the game can notice both.
void Player::Press(Key key) {
  for (bool isDown : {true, false}) {
    The<Input>().SetDown(key, isDown);
    Frame();
  }
}

void Player::WaitFor(const Target& target) { WaitAtRest(target, LookAt); }

// Gone means that LookAt can't see it: a target that is still in the scene but hidden counts as
// well.
void Player::WaitUntilGone(const Target& target) {
  WaitUntil(target.Describe() + " is gone", [&] { return !SeesNow(target); });
}

void Player::WaitForTheGame() {
  auto isUp = [this](const char* screen) { return _host->GetTransform().Find(screen)->Owner().IsActive(); };
  WaitUntil("the host shows the game", [&] { return std::ranges::none_of(HostScreens, isUp); });
}

void Player::WaitUntil(std::string_view what, const std::function<bool()>& condition) {
  if (!Within(Patience, condition)) GiveUp(fmt::format("Waited in vain until {}", what));
}

void Player::Wait(Seconds time) {
  Within(time, [] { return false; });
}

// A "no" uses up the whole patience in the game's time. Where nothing is expected to come, SeesNow
// answers at once.
bool Player::Sees(const Target& target) {
  return Within(Patience, [&] { return SeesNow(target); });
}

bool Player::SeesNow(const Target& target) const { return bool(FindBest(target, LookAt).first); }

// A frame of no length shows the present moment without moving the game's time on.
void Player::Draw() {
  The<Stage>().DrawsFrames = true;
  _game->Frame(0);
  The<Stage>().DrawsFrames = false;
}

void Player::Picture(const std::string& name) {
  Draw();
  auto file = GameFolder() / "build/pictures" / (name + ".png");
  std::filesystem::create_directories(file.parent_path());
  _graphics->ReadPicture().SavePng(file);
}

// The line has to begin as a request of the game, so messages of the same name from the host
// aren't counted.
int Player::CountRequests(std::string_view messageName) const {
  auto isRequestOfGame = [](const std::string& line) { return line.starts_with(R"(game: {"type":"request")"); };
  return int(std::ranges::count_if(_messages.With(fmt::format(R"("name":"{}")", messageName)), isRequestOfGame));
}

std::vector<std::string> Player::Logged() const { return _watch->Logged(); }

void Player::Frame(Seconds length) {
  _game->Frame(length.count());
  _watch->LookForKeys();
  if (_onFrame) _onFrame(length);
}

bool Player::Within(Seconds time, const std::function<bool()>& condition) {
  // The condition is asked before the first frame, so one that already holds costs no time, and
  // once more after the last: 0.1 s is up to 6 frames and 7 questions.
  for (long frames = std::lround(time.count() * FramesPerSecond); !condition(); --frames) {
    if (frames <= 0) return false;
    Frame();
  }
  return true;
}

// At rest means that two looks in a row find the same object, with its point moved by less than
// AtRest. The first look has none before it, so at least one frame passes even for what stands
// still. If another object becomes the first match, the comparison begins anew.
std::pair<Ref<SceneObject>, Vec2> Player::WaitAtRest(const Target& target, Look look) {
  std::pair<Ref<SceneObject>, Sighting> now;
  bool isThere = Within(Patience, [&] {
    auto before = std::exchange(now, FindBest(target, look));
    return now.first && now.first == before.first && glm::distance(*now.second.Point, *before.second.Point) < AtRest;
  });
  if (isThere) return {now.first, *now.second.Point};
  GiveUp(
      fmt::format("Waited in vain for {}: {}", target.Describe(), now.first ? "it keeps moving" : now.second.Obstacle));
}

void Player::GiveUp(const std::string& why) {
  std::string name = "stuck/" + NameOfTest();
  Picture(name);
  throw Stuck(fmt::format("{}.\nOn the screen (build/pictures/{}.png):\n{}", why, name, DescribeScreen()));
}

void Player::CheckUp() {
  LogFailures([this] { CheckCounters(); });
  CheckNothingOutlived();
}

void Player::CheckCounters() {
  // Without servers or a signed-in player there is no state to compare with, and a counter that
  // isn't on the screen at this moment is passed over.
  if (!_servers->IsAlive() || _host->Player().empty()) return;
  for (auto [path, place] : Counters) {
    if (!SeesNow(path)) continue;
    std::string shown;
    int kept = 0;
    // The outcome isn't needed here: shown and kept hold the last look, and the expectation below
    // judges them. If the counter vanishes meanwhile, its last text stays.
    Within(TimeToCount, [&] {
      auto counter = FindBest(path, LookAt).first;
      if (counter) shown = ReadOut(*counter);
      kept = _servers->State().at(Json::json_pointer(place));
      return TellsOf(shown, kept);
    });
    EXPECT_TRUE(TellsOf(shown, kept)) << fmt::format("{} differs from the backend's {}: {} and {}", path, place, shown,
                                                     kept);
  }
}

// What has ended may still sit out a delay that it had begun.
void Player::CheckNothingOutlived() {
  // Long frames straight to the game get through the patience in at most 240 steps, and stop as
  // soon as nothing survives.
  constexpr Seconds Stride = 0.25s;
  for (Seconds waited{}; waited < Patience && !_game->Survivors().empty(); waited += Stride)
    _game->Frame(Stride.count());
  EXPECT_THAT(_game->Survivors(), testing::IsEmpty()) << "These have ended and are still in memory";
}

}  // namespace journeys
