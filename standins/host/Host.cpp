/*
 * Signs a player in, answers what the game asks over the bridge, and moves the screens that lie
 * over the game. Begin wires the parts and then signs in. A signed-in session and the game's wish
 * for its configuration may come in either order, and Configure goes on once both are there. It
 * sets _isPlaying, which EndPlay clears and which decides whether a request changes the screen or
 * just gets an empty answer. With the older town, Begin takes another way, and signing in and out
 * goes through _olderLine.
 */
#include "standins/host/Host.h"

#include "engine/assets/Assets.h"
#include "engine/assets/TextAsset.h"
#include "engine/base/Log.h"
#include "engine/files/PersistentData.h"
#include "engine/files/Preferences.h"
#include "engine/host/LaunchLinks.h"
#include "engine/input/Input.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/sound/Sounds.h"
#include "engine/tasks/Waits.h"
#include "standins/host/DeveloperPanel.h"
#include "standins/host/older/OlderLine.h"
#include "standins/host/screens/Caption.h"
#include "standins/host/screens/ErrorScreen.h"
#include "standins/host/screens/LoaderScreen.h"
#include "standins/host/screens/PageScreen.h"
#include "standins/host/screens/Plaque.h"
#include "standins/host/screens/SignedOutScreen.h"

namespace standins::host {

COMPONENT(Host)

namespace {

constexpr auto LinkIntoGame = "solvarn://game/";

// On a full disk whatever is downloaded or bought fails, and no better connection helps.
ErrorScreen::Words UnlessDiskIsFull(ErrorScreen::Words usual) {
  // That is 16 * 1,048,576 = 16,777,216 bytes.
  constexpr uintmax_t LeastBytesToPlay = 16 << 20;
  std::error_code unknown;
  auto disk = std::filesystem::space(The<PersistentData>().Folder(), unknown);
  // When the space can't be found out, the usual words stay, for a full disk would be a guess.
  if (unknown || disk.available >= LeastBytesToPlay) return usual;
  return {HostText("full_disk_title"), HostText("full_disk_text"), usual.Button};
}

}  // namespace

Ref<Host> Host::Open(Ctx ctx) {
  The<Sounds>().LoadBank(*The<Assets>().Load<TextAsset>("sounds/host"));
  auto object = CopyObject(*The<Assets>().Load<SceneObject>("standins/Host"));
  The<World>().KeptScene().Add(object);
  auto host = object->GetComponent<Host>();
  host->Begin(std::move(ctx));
  return host;
}

void Host::Fields(engine::Fields& f) {
  f("Plaque", _plaque);
  f("Page", _page);
  f("Loader", _loader);
  f("SignedOut", _signedOut);
  f("Error", _error);
  f("Panel", _panel);
  f("OlderLine", _olderLine);
}

// The bridge has to exist before the handlers are registered on it, and signing in comes last,
// since it uses the session, the screens and the bridge.
void Host::Begin(Ctx ctx) {
  auto backend = New<BackendClient>(ctx.BackendAddress, ctx.ControlToken);
  _session = New<Session>(backend, ctx.ProfileChanges);
  _bridge.emplace(ctx.TranscriptFile, ctx.Slowness);
  if (ctx.Whims) _whims = ctx.Whims;
  _panel->Connect(this, _session, backend, ctx.IsOlderTown ? "standins/older-links" : "standins/links");
  _page->HasGift = [this] { return HasGift(); };
  AddTo(this, _page->ServiceUsed().Subscribe([this](const std::string& partner) { UseService(partner); }));
  std::string player = ctx.Player.empty() ? The<Preferences>().Text(Session::LastPlayerKey, "new") : ctx.Player;
  // None of the handlers below are registered for the older town. Apart from READY_FOR_MESSAGING
  // and SHOW_ERROR, the bridge refuses its requests as unknown.
  if (ctx.IsOlderTown) {
    OpenOlderLine(ctx);
    _loader->ShowFromTheStart();
    return _olderLine->SignIn(player, ctx.StartsAfresh);
  }
  AddTo(this, _signedOut->Chosen().Subscribe([this](const std::string& chosen) { SignIn(chosen); }));
  ServeSession();
  ServeLoader();
  ServeScreens();
  // A desktop doesn't vibrate, and statistics end in the transcript.
  for (auto name : {"HAPTIC", "LEGACY_ANALYTICS", "TALLYX_ANALYTICS"}) {
    _bridge->On(name, [this](const Request& request) { _bridge->Answer(request); });
  }
  SignIn(player, ctx.StartsAfresh);
}

void Host::OnUpdate() {
  bool isDown = The<Input>().IsDown(Key::F1);
  // The panel toggles once for a press, however long the key is held. The exchange has to stand
  // first: behind `isDown` it would be skipped at the release, and the key would count as held
  // forever.
  if (!std::exchange(_wasPanelKeyDown, isDown) && isDown) _panel->Toggle();
}

void Host::ServeSession() {
  // It is kept instead of answered, because the answer is the profile, and there is none before
  // somebody has signed in.
  _bridge->On("CONFIGURATION", [this](const Request& request) {
    _configurations.push_back(request);
    Configure();
  });
  // This one doesn't go through WhilePlaying, since the game needs a result even when nobody
  // plays: "Cancel", not an empty answer.
  _bridge->On("USER_UPDATE", [this](const Request& request) { UpdateUser(request); });
  WhilePlaying("USER_LOGOUT", [this](const Request& request) {
    _bridge->Answer(request);
    EndPlay();
    OfferPlayers();
  });
}

void Host::ServeLoader() {
  WhilePlaying("APP_LOADING_PROGRESS", [this](const Request& request) {
    _loader->SetProgress(request.Payload.at("progress").get<int>());
    _bridge->Answer(request);
  });
  WhilePlaying("READY_FOR_SHOW", [this](const Request& request) {
    _loader->Hide();
    _bridge->Answer(request);
  });
  // The answer to this and to HIDE_LOADER waits until the loader has come to rest, while
  // READY_FOR_SHOW is answered right after the loader was told to hide.
  WhilePlaying("SHOW_LOADER", [this](const Request& request) {
    _loader->ShowWithoutProgress();
    AnswerOnceStill(request);
  });
  WhilePlaying("HIDE_LOADER", [this](const Request& request) {
    _loader->Hide();
    AnswerOnceStill(request);
  });
}

void Host::ServeScreens() {
  WhilePlaying("SHOW_ERROR", [this](const Request& request) {
    // This reads the whole payload first. If a field is missing it throws, and the request is
    // refused with nothing hidden or answered yet.
    TellError(request.Payload);
    HideWhatTheTownShowed();
    _bridge->Answer(request);
  });
  WhilePlaying("OPEN_DEEPLINK", [this](const Request& request) {
    std::string link = request.Payload.at("deeplink");
    // Answered before the link is opened, so the game has its response before OVERLAY_SHOWN or
    // GAME_DEEPLINK.
    _bridge->Answer(request);
    OpenLink(link);
  });
  WhilePlaying("OPEN_WEB_SCREEN", [this](const Request& request) {
    // The result tells only that the page was opened. That the player has left it comes later, as
    // a request of the host.
    _page->Open(request.Payload.at("url"), PageScreen::Place::Alone, [this] { _bridge->Send("CLOSE_WEB_SCREEN"); });
    _bridge->Answer(request, {{"result", "success"}});
  });
  WhilePlaying("SHOW_PLAQUE", [this](const Request& request) {
    _plaque->Appear(request.Payload.at("animation") == "SLIDE", request.Payload.at("canvasScale"), false);
    RefreshPlaque(false);
    _bridge->Answer(request);
  });
  WhilePlaying("HIDE_PLAQUE", [this](const Request& request) {
    _plaque->Leave(request.Payload.at("animation") == "SLIDE");
    _bridge->Answer(request);
  });
  WhilePlaying("REFRESH_PLAQUE", [this](const Request& request) {
    RefreshPlaque(request.Payload.at("shouldShowAnimation"));
    _bridge->Answer(request);
  });
}

void Host::TellError(const Json& error) {
  std::string type = error.at("errorType");
  auto words = [&](std::string_view key, std::string_view ownKey) {
    const Json& text = error.at(key);
    // A text that is null is replaced by the host's own: for "COMMON" without a header,
    // "error_COMMON_title". A key that is missing altogether throws instead.
    return text.is_null() ? HostText(fmt::format("error_{}_{}", type, ownKey)) : text.get<std::string>();
  };
  ErrorScreen::Words told{words("headerText", "title"), words("bodyText", "text"), words("buttonText", "button")};
  // Only a "COMMON" error may turn into the words about a full disk. The button still reports the
  // type that the game has given.
  _error->Tell(type == "COMMON" ? UnlessDiskIsFull(told) : told,
               [this, type] { _bridge->Send("ERROR_ACTION", {{"errorType", type}}); });
}

// A version that may not run leads to a page, and the older town tells of it again for who comes back from there.
Task<> Host::TellErrorBehindPage(Json error) {
  _plaque->Leave(false);
  // The error is held by value, because the request it came with may be gone when the page is
  // closed.
  co_await WaitUntil([this] { return !_page->IsShown(); });
  TellError(error);
}

void Host::OpenOlderLine(Ctx ctx) {
  _bridge->On("SHOW_ERROR", [this](const Request& request) {
    TellErrorBehindPage(request.Payload);
    _bridge->Answer(request);
  });
  // That town never says that it listens here.
  _bridge->BeginToSend();
  // The context is this method's own copy, so moving out of it leaves Begin the one that it still
  // reads after this call.
  _olderLine->Open({
      .Session = _session,
      .TranscriptFile = std::move(ctx.TranscriptFile),
      .Slowness = std::move(ctx.Slowness),
      .Whims = _whims,
      .EndPlay = [this] { EndPlay(); },
      .OfferPlayers = [this] { OfferPlayers(); },
      .ShowNoBackend = [this](auto& failure, auto retry) { ShowNoBackend(failure, std::move(retry)); },
      .RefreshPlaque = [this](bool isAnimated) { RefreshPlaque(isAnimated); },
  });
}

void Host::WhilePlaying(std::string name, Bridge::Handler handler) {
  _bridge->On(std::move(name), [this, handler = std::move(handler)](const Request& request) {
    // Whether somebody plays is looked up when the request comes, not when the handler is
    // registered. Since the desk may delay a request, a logout can come before it is handled.
    _isPlaying ? handler(request) : _bridge->Answer(request);
  });
}

void Host::SignIn(std::string player, bool afresh) {
  if (_olderLine->IsOpen()) {
    _olderLine->ChangeUser(std::move(player), afresh);
    return;
  }
  // Without a profile the game has nobody to log out, so it isn't told.
  if (_isPlaying) _bridge->Send("FORCE_LOGOUT");
  EndPlay();
  _signedOut->Hide();
  _loader->ShowFromTheStart();
  TryToSignIn(std::move(player), afresh);
}

void Host::ForceLogout() {
  if (_olderLine->IsOpen()) return _olderLine->ForceLogout();
  // Sent whether or not somebody plays. If the game doesn't listen yet, the bridge keeps it until
  // then.
  _bridge->Send("FORCE_LOGOUT");
  EndPlay();
  OfferPlayers();
}

void Host::SendDeepLink(std::string link) {
  if (_olderLine->IsOpen()) return The<LaunchLinks>().Open(std::move(link));
  // A link that comes too early is kept in _deepLinks, and Configure sends it after the profile.
  if (_isPlaying) return _bridge->Send("GAME_DEEPLINK", {{"deeplink", link}});
  _deepLinks.push_back(std::move(link));
}

Task<> Host::TryToSignIn(std::string player, bool afresh) {
  try {
    co_await _session->SignIn(player, afresh);
    Configure();
  } catch (const OperationCancelled&) {
    // Somebody else is signing in, or nobody is to.
  } catch (const std::exception& failure) {
    auto* refused = dynamic_cast<const Refused*>(&failure);
    // Trying again wouldn't bring a player who isn't there, so others are offered. Any other
    // failure gets a button that begins the whole sign-in anew.
    if (refused && refused->Status == 404) {
      Log::Error("There is no prepared player '{}'", player);
      EndPlay();
      OfferPlayers();
    } else {
      ShowNoBackend(failure, [this, player, afresh] { SignIn(player, afresh); });
    }
  }
}

// Called when a sign-in has succeeded and when the game asks for its configuration. Whichever
// comes first returns here without effect, and the second does the work for both.
void Host::Configure() {
  if (!_session->IsSignedIn() || _configurations.empty()) return;
  // Set before the links are sent, or SendDeepLink would only put them back in the list.
  _isPlaying = true;
  _bridge->Send("SUBSCRIPTION_STATUS",
                {{"status", _session->HasGlintra() ? "SUBSCRIPTION_GLINTRA" : "NO_SUBSCRIPTION"}});
  // The status above goes out before the profile, and the links after it. If the game has asked
  // more than once, each request gets its own answer.
  for (auto& request : std::exchange(_configurations, {})) _bridge->Answer(request, _session->Profile());
  for (auto& link : std::exchange(_deepLinks, {})) SendDeepLink(link);
}

// Configurations and links that still wait are kept on purpose: the next player who signs in gets
// them. The session ends before the screens are cleared.
void Host::EndPlay() {
  _isPlaying = false;
  _session->SignOut();
  _error->Hide();
  _plaque->Forget();
  HideWhatTheTownShowed();
}

Task<> Host::OfferPlayers() {
  // The screen is up before the list is fetched. After a failure it is offered an empty list, and
  // the button of the error starts over from here.
  _signedOut->Show();
  std::vector<PlayerInfo> players;
  try {
    players = co_await _session->FetchPlayers();
  } catch (const OperationCancelled&) {
    // One of those that were offered last time has been chosen.
  } catch (const std::exception& failure) {
    ShowNoBackend(failure, [this] { OfferPlayers(); });
  }
  _signedOut->Offer(players);
}

Task<> Host::UpdateUser(Request request) {
  HideWhatTheTownShowed();
  try {
    // Thrown so that a game without a player takes the same way as a renewal that was cancelled.
    // Each way through gives the request one answer.
    if (!_isPlaying) throw OperationCancelled();
    Json user = co_await _session->Renew();
    _bridge->Answer(request, {{"result", "Success"}, {"user", user}});
  } catch (const OperationCancelled&) {
    _bridge->Answer(request, {{"result", "Cancel"}});
  } catch (const std::exception& failure) {
    Log::Warning("The host can't renew the user: {}", failure.what());
    _bridge->Answer(request, {{"result", "Fail"}});
  }
}

Task<> Host::AnswerOnceStill(Request request) {
  co_await _loader->UntilStill();
  _bridge->Answer(request);
}

void Host::OpenLink(const std::string& link) {
  // A link into the game opens no page, so no whim is asked for and no overlay is announced.
  if (link.starts_with(LinkIntoGame)) return SendDeepLink(link);
  // Asked once and kept, since a second call may give another whim.
  Whim whim = _whims();
  // The game hears nothing more of this link, though its request has been answered.
  if (whim == Whim::Forgets) return;
  _bridge->Send("OVERLAY_SHOWN");
  auto closed = [this] { _bridge->Send("OVERLAY_HIDDEN"); };
  // The overlay is told as shown and hidden at once, with no page opened.
  if (whim != Whim::Shows) return closed();
  _page->Open(link, PageScreen::Place::OverTheGame, closed);
}

Task<bool> Host::HasGift() {
  try {
    co_return co_await _session->HasGiftOfTheDay();
  } catch (const std::exception& failure) {
    // Then its button finds out.
    Log::Info("The host can't tell whether there is a gift: {}", failure.what());
    co_return true;
  }
}

Task<> Host::UseService(std::string partner) {
  try {
    int points = co_await _session->UseService(partner);
    // Points above zero mean that the service was used, and zero that the gift was taken. The
    // partner goes along because the page may show something else by now.
    _page->ShowOutcome(partner, points > 0 ? "page_service_used" : "page_gift_taken", true);
    RefreshPlaque(true);
  } catch (const Failure& failure) {
    Log::Warning("The host can't report the use of {}: {}", partner, failure.what());
    _page->ShowOutcome(partner, "page_service_failed", false);
  }
}

// Until the backend has told, or somebody asks anew. The game tells the player if it is really gone. On a slow line the
// next question often comes before the answer, which tells something all the same.
Task<> Host::RefreshPlaque(bool isAnimated) {
  constexpr float SecondsBetween = 5;
  // A failed question is asked again after five seconds, but only while it is the latest. Once a
  // newer one exists, the older loop ends after its wait and leaves the retries to the newer.
  for (int question = ++_plaqueQuestions; question == _plaqueQuestions; co_await Delay(SecondsBetween)) {
    try {
      int points = co_await _session->FetchPoints();
      // Say 3 and 4 are both under way. If 3 is answered first, its points are shown and those of
      // 4 follow. If 4 is first, _plaqueAnswered is 4, and the late answer to 3 is dropped, so old
      // points never replace newer ones.
      if (question <= _plaqueAnswered) co_return;
      _plaqueAnswered = question;
      co_return _plaque->SetPoints(points, isAnimated);
    } catch (const std::exception& failure) {
      Log::Info("The plaque keeps its number: {}", failure.what());
    }
  }
}

void Host::ShowNoBackend(const std::exception& failure, std::function<void()> retry) {
  Log::Warning("The host can't reach the backend: {}", failure.what());
  _error->Tell(UnlessDiskIsFull({HostText("no_backend_title"), HostText("no_backend_text"), HostText("try_again")}),
               std::move(retry));
}

// The town that asked for them is about to go, and the next one won't know of them.
void Host::HideWhatTheTownShowed() {
  // This counts as a question that is already answered. If 3 is under way, both numbers become 4:
  // its answer is dropped, as 3 <= 4, and its loop asks no more.
  _plaqueAnswered = ++_plaqueQuestions;
  _plaque->Leave(false);
  _page->Hide();
}

}  // namespace standins::host
