#include "engine/host/Program.h"

#include <csignal>

#include "engine/assets/AssetLoader.h"
#include "engine/assets/SceneLoader.h"
#include "engine/base/Failure.h"
#include "engine/base/Lifetime.h"
#include "engine/base/Log.h"
#include "engine/base/OutsideWork.h"
#include "engine/base/Runtime.h"
#include "engine/canvas/Canvas.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/draw/Picture.h"
#include "engine/draw/Screen.h"
#include "engine/frame/Calendar.h"
#include "engine/frame/Clock.h"
#include "engine/frame/FrameLoop.h"
#include "engine/host/Application.h"
#include "engine/host/Options.h"
#include "engine/host/Pace.h"
#include "engine/host/SystemLanguages.h"
#include "engine/host/Window.h"
#include "engine/scene/FieldGuide.h"
#include "engine/sound/Sounds.h"
#include "engine/sound/Speakers.h"
#include "engine/text/StringTables.h"

namespace engine {

namespace {

volatile std::sig_atomic_t receivedSignal = 0;

// The first signal ends the game in good order; whoever can't wait sends another. Of a closed terminal, of which nohup
// wants to hear nothing, both the shell and the system tell. Whoever reads the log may have gone before the game.
void EndOnSignals() {
  struct sigaction action{};
  action.sa_handler = [](int signal) { receivedSignal = signal; };
  if (std::signal(SIGHUP, SIG_IGN) != SIG_IGN) sigaction(SIGHUP, &action, nullptr);
  action.sa_flags = int(SA_RESETHAND);
  for (int signal : {SIGINT, SIGTERM}) sigaction(signal, &action, nullptr);
  std::signal(SIGPIPE, SIG_IGN);
}

// Nobody tells the game that the lid was closed. What runs by the clock has to know, as when it is put away.
void TellSleep(Application& application) {
  if (application.IsPaused()) return;
  application.SetPaused(true);
  application.SetPaused(false);
}

// Screens with a notch at their top have a bar of the system at their bottom.
Rect SafeAreaBelow(float notch) {
  constexpr float BottomBar = 34;
  if (notch == 0) return {{0, 0}, {1, 1}};
  return {{0, BottomBar / Canvas::Height}, {1, 1 - (BottomBar + notch) / Canvas::Height}};
}

void ConnectSpeakers(Lifetime& life) {
  auto speakers = Speakers::Open();
  if (!speakers) return Log::Info("No speakers were found, so the game is silent");
  The<Sounds>().Connect(speakers);
  AddTo(life,
        The<Application>().PauseChanged().Subscribe([speakers](bool isPaused) { speakers->SetAsleep(isPaused); }));
}

// The scene that the command line names isn't there.
class WrongScene : public Failure {
  using Failure::Failure;
};

void LoadFirstScene(std::string_view scene) {
  auto loading = The<SceneLoader>().Load(scene);
  try {
    // What can't be loaded fails at once.
    if (loading.IsDone()) loading.Result();
  } catch (const MissingAsset& missing) {
    throw WrongScene(missing.what());
  } catch (const ArgumentError& wrong) {
    // A name that leads out of the folder of scenes.
    throw WrongScene(wrong.what());
  }
}

void Begin(const Beginning& beginning, const std::string& scene) {
  if (scene.empty()) return beginning.Start();
  beginning.PrepareScene();
  LoadFirstScene(scene);
}

void RunGame(const Options& options, const Beginning& beginning) {
  Runtime runtime;
  // Without anybody to see it, so many seconds of play pass as fast as they can.
  bool isHurried = options.IsHeadless && options.Seconds;
  if (isHurried) The<Calendar>().FollowFrames(The<Calendar>().UtcNow());
  beginning.StartAhead();
  The<Screen>().SetSafeArea(SafeAreaBelow(options.Notch));
  The<StringTables>().SelectPreferred(SystemLanguages());
  auto& application = The<Application>();
  std::optional<Window> window;
  if (!options.IsHeadless) window.emplace(options.Size);
  auto graphics = window ? GraphicsContext::ForWindow(window->System())
                         : GraphicsContext::Headless(options.Size.value_or(The<Screen>().Size()));
  Lifetime life;
  if (window) ConnectSpeakers(life);
  Begin(beginning, options.Scene);

  if (!isHurried) The<AssetLoader>().TimePerFrame = 0.5 / application.TargetFrameRate();
  Pace pace(Pace::Clocks::Read());
  // A night in small steps would be minutes off as a `float`.
  double sinceLastFrame = 0;
  while (!application.IsQuitting() && !receivedSignal) {
    // Put away, it only looks now and then whether it is back.
    constexpr int LooksPerSecond = 10;
    if (!isHurried) pace.Wait(application.IsPaused() ? LooksPerSecond : application.TargetFrameRate());
    auto step = pace.Next(Pace::Clocks::Read());
    sinceLastFrame += isHurried ? 1.0f / 60 : step.Seconds;
    if (step.HasSlept && !isHurried) TellSleep(application);
    if (window) window->HandleEvents();
    if (application.IsPaused()) continue;
    if (isHurried) OutsideWork::WaitForAll();
    The<FrameLoop>().Step(float(std::exchange(sinceLastFrame, 0)));
    graphics->Present();
    if (options.Seconds && The<Clock>().RealTime() >= *options.Seconds) application.Quit();
  }

  application.End();
  if (!options.Picture.empty()) graphics->ReadPicture().SavePng(options.Picture);
}

int Refuse(int status, std::string_view reason) {
  std::fputs(fmt::format("{}\n", reason).c_str(), stderr);
  return status;
}

}  // namespace

int Play(std::span<const std::string_view> arguments, const Beginning& beginning) {
  Options options;
  try {
    options = Options::Parse(arguments);
  } catch (const ArgumentError& wrong) {
    return Refuse(2, wrong.what());
  }
  if (options.Fields) {
    Runtime runtime;
    std::string guide = DescribeFields(*options.Fields);
    if (guide.empty()) return Refuse(2, fmt::format("--fields: nothing has '{}' in its name", *options.Fields));
    fmt::print("{}", guide);
    return 0;
  }

  EndOnSignals();
  try {
    RunGame(options, beginning);
  } catch (const WrongScene& wrong) {
    return Refuse(2, fmt::format("--scene: {}", wrong.what()));
  } catch (const std::exception& failure) {
    return Refuse(1, failure.what());
  }
  // As a shell would tell it.
  return receivedSignal ? 128 + receivedSignal : 0;
}

}  // namespace engine
