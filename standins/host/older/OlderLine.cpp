#include "standins/host/older/OlderLine.h"

#include "engine/base/Log.h"
#include "engine/files/Preferences.h"
#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "engine/tasks/Waits.h"
#include "engine/text/StringTables.h"
#include "standins/host/older/Prompt.h"
#include "standins/host/screens/LoaderScreen.h"
#include "standins/host/screens/PageScreen.h"
#include "standins/host/screens/Plaque.h"

namespace standins::host {

COMPONENT(OlderLine)

namespace {

// What the player has chosen, in the preferences.
constexpr auto LocaleKey = "Host.Locale", SoundKey = "Host.Sound";
constexpr double StepsPerSecond = 2;
// How an answer about steps tells whether it went well.
constexpr int Success = 0, Fail = 1;

// The older town says "ru-RU" where others say "ru".
std::string Locale() {
  if (The<Preferences>().Has(LocaleKey)) return The<Preferences>().Text(LocaleKey);
  constexpr std::pair<std::string_view, std::string_view> regions[] = {{"en", "US"}, {"ru", "RU"}, {"kk", "KZ"}};
  std::string language = The<StringTables>().Locale();
  auto region = std::ranges::find(regions, language, &std::pair<std::string_view, std::string_view>::first);
  return region == std::end(regions) ? language : fmt::format("{}-{}", language, region->second);
}

std::string Language() { return Locale().substr(0, Locale().find('-')); }

// A page's address lies within the link that opens it, which may lie in another such link itself.
std::string AddressIn(std::string_view link) {
  constexpr std::string_view separator = "url=";
  size_t start = link.rfind(separator);
  if (start == link.npos) return std::string(link);
  link.remove_prefix(start + separator.size());
  // What follows says how the host is to show it.
  for (auto own : {"&showNavBar=", "&openFormat=", "&modalHeight"}) link = link.substr(0, link.find(own));
  return std::string(link);
}

bool Slides(const Json& message) { return message.at("animation") != "FADE"; }

}  // namespace

void OlderLine::Fields(engine::Fields& f) {
  f("Loader", _loader);
  f("Page", _page);
  f("Plaque", _plaque);
  f("Prompt", _prompt);
  f("SignedOut", _signedOut);
}

void OlderLine::Open(Ctx ctx) {
  _ctx = std::move(ctx);
  _bridge.emplace(_ctx.TranscriptFile, _ctx.Slowness);
  _ctx.Session->SetLanguage(Language());
  _signedOut->LetClose();
  AddTo(this, _signedOut->Chosen().Subscribe([this](const std::string& player) { _choice.Complete(player); }));
  AddTo(this, _signedOut->Closed().Subscribe([this] { _choice.Complete(""); }));
  ServeSession();
  ServeScreens();
  ServeSteps();
  // Nothing follows from these but a line in the transcript.
  for (auto type : {"HAPTIC_REQUEST", "METROVO", "SHARING", "UPDATE_SESSION"}) _bridge->On(type, [](const Json&) {});
}

void OlderLine::ServeSession() {
  _bridge->On("CONFIGURATION_REQUEST", [this](const Json&) {
    Json config = _ctx.Session->Configuration();
    _bridge->Send("CONFIGURATION_RESPONSE", {{"api_host", config.at("apiHost")},
                                             {"velko_host", config.at("velkoHost")},
                                             {"proxy", config.value("proxy", Json::object())},
                                             {"version", config.at("version")},
                                             {"build", config.at("build")},
                                             {"x_uuid", "stand-in"},
                                             {"x_device_id", "desktop"},
                                             {"environment", config.at("apiEnvironment")}});
  });
  _bridge->On("USER_SETTINGS_REQUEST", [this](const Json&) {
    _bridge->Send("USER_SETTINGS_RESPONSE",
                  {{"locale", Locale()}, {"sound", The<Preferences>().Int(SoundKey, 1) == 1}});
  });
  _bridge->On("USER_SETTINGS_CHANGED", [this](const Json& message) {
    The<Preferences>().Set(LocaleKey, message.at("locale").get<std::string>());
    The<Preferences>().Set(SoundKey, message.at("sound").get<bool>() ? 1 : 0);
    _tellingLanguage = _ctx.Session->SetLanguage(Language());
  });
  _bridge->On("FEEDBACK_FIELDS_REQUEST", [this](const Json&) {
    Json config = _ctx.Session->Configuration();
    _bridge->Send("FEEDBACK_FIELDS_RESPONSE",
                  {{"fields", Json::array({{{"key", "version"}, {"value", config.at("version")}},
                                           {{"key", "language"}, {"value", Locale()}}})}});
  });
  _bridge->On("USER_REQUEST", [this](const Json&) { TellUser(); });
  _bridge->On("USER_LOGIN_REQUEST", [this](const Json&) { LogIn(); });
  _bridge->On("USER_UPDATE_REQUEST", [this](const Json&) { UpdateUser(); });
  _bridge->On("USER_LOGOUT", [this](const Json&) {
    EndSession();
    _bridge->Send("USER_LOGOUT_RESPONSE");
  });
}

void OlderLine::ServeScreens() {
  _bridge->On("READY", [this](const Json&) { _loader->Hide(); });
  _bridge->On("OPEN_BROWSER", [this](const Json& message) {
    _page->Open(AddressIn(message.at("url").get<std::string>()), PageScreen::Place::Alone, [] {});
  });
  _bridge->On("OPEN_GLINTRA_SDK_WEB_VIEW", [this](const Json& message) { OpenPage(message.at("deeplink")); });
  _bridge->On("SUBSCRIPTION_PURCHASE_REQUEST", [this](const Json&) { OfferSubscription(); });
  _bridge->On("REVIEW_REQUEST", [this](const Json&) {
    if (!_prompt->IsShown()) _prompt->Ask("review", "star");
  });
  _bridge->On("SHOW_PLAQUE", [this](const Json& message) {
    if (!_ctx.Session->IsSignedIn()) return;
    _plaque->Appear(Slides(message), message.at("canvasScale"), true);
    _ctx.RefreshPlaque(false);
  });
  _bridge->On("HIDE_PLAQUE", [this](const Json& message) { _plaque->Leave(Slides(message)); });
  _bridge->On("REFRESH_PLAQUE", [this](const Json&) { _ctx.RefreshPlaque(true); });
}

void OlderLine::ServeSteps() {
  _bridge->On("START_STEPS_TRACKING_REQUEST", [this](const Json&) {
    if (!_walkingSince) _walkingSince = The<Clock>().RealTime();
    _bridge->Send("START_STEPS_TRACKING_RESPONSE", {{"result", Success}});
  });
  _bridge->On("SYNC_STEPS_REQUEST", [this](const Json&) {
    _bridge->Send("SYNC_STEPS_RESPONSE", {{"result", _walkingSince ? Success : Fail}});
  });
  _bridge->On("TOGGLE_STEPS_RUNTIME_MODE", [this](const Json& message) { _tellsSteps = message.at("isEnabled"); });
}

// Whoever plays on a desktop walks at an even pace.
void OlderLine::OnUpdate() {
  if (!_tellsSteps || !_walkingSince) return;
  int steps = int((The<Clock>().RealTime() - *_walkingSince) * StepsPerSecond);
  if (std::exchange(_toldSteps, steps) != steps) _bridge->Send("STEPS_UPDATE", {{"stepsCount", steps}});
}

void OlderLine::SignIn(std::string player, bool afresh) { _signingIn = TryToSignIn(std::move(player), afresh); }

Task<> OlderLine::TryToSignIn(std::string player, bool afresh) {
  int turn = ++_turn;
  while (turn == _turn) {
    CompletionSource<> retry;
    // Until the game asks for its user, it tells of a backend that is gone by itself.
    bool isAwaited = _waiting > 0;
    try {
      co_await _ctx.Session->SignIn(player, afresh);
      co_return;
    } catch (const OperationCancelled&) {
      co_return;
    } catch (const std::exception& failure) {
      auto* refused = dynamic_cast<const Refused*>(&failure);
      if (refused && refused->Status == 404) {
        Log::Error("There is no prepared player '{}'", player);
        co_return _ctx.Session->SignOut();
      }
      if (isAwaited) _ctx.ShowNoBackend(failure, [retry] { retry.Complete(); });
    }
    if (isAwaited) {
      co_await retry.GetTask();
    } else {
      co_await WaitUntil([this] { return _waiting > 0; });
    }
  }
}

Task<> OlderLine::UntilSettled() {
  ++_waiting;
  co_await WaitUntil([this] { return _signingIn.IsDone() && _tellingLanguage.IsDone(); });
  --_waiting;
}

Task<> OlderLine::ChangeUser(std::string player, bool afresh) {
  SignIn(player, afresh);
  // As if they had been chosen from the list.
  if (_signedOut->IsShown()) _choice.Complete(player);
  co_await UntilSettled();
  Json user = User();
  user["result"] = "success";
  _bridge->Send("USER_UPDATE_RESPONSE", user);
}

void OlderLine::ForceLogout() {
  EndSession();
  _bridge->Send("FORCE_LOGOUT");
}

Task<> OlderLine::TellUser() {
  co_await UntilSettled();
  _bridge->Send("USER_RESPONSE", User());
}

Task<> OlderLine::LogIn() {
  co_await UntilSettled();
  if (!_ctx.Session->IsSignedIn()) {
    // One answer is enough for all who have asked.
    if (_signedOut->IsShown()) co_return;
    _choice = {};
    _ctx.OfferPlayers();
    std::string player = co_await _choice.GetTask();
    _signedOut->Hide();
    if (player.empty()) co_return _bridge->Send("USER_LOGIN_RESPONSE", {{"result", "cancel"}});
    if (player != _ctx.Session->Player()) SignIn(player, false);
    co_await UntilSettled();
  }
  _bridge->Send("USER_LOGIN_RESPONSE", {{"result", _ctx.Session->IsSignedIn() ? "success" : "fail"}});
}

Task<> OlderLine::UpdateUser() {
  std::string result = "fail";
  try {
    co_await _ctx.Session->Renew();
    result = "success";
  } catch (const OperationCancelled&) {
    result = "cancel";
  } catch (const std::exception& failure) {
    Log::Warning("The host can't renew the user: {}", failure.what());
  }
  Json answer = User();
  answer["result"] = result;
  _bridge->Send("USER_UPDATE_RESPONSE", answer);
}

Task<> OlderLine::OfferSubscription() {
  if (_prompt->IsShown()) co_return;
  Whim whim = _ctx.Whims();
  if (whim == Whim::Forgets) co_return;
  std::string subject = "subscribe";
  while (whim == Whim::Agrees || (whim == Whim::Shows && co_await _prompt->Ask(subject, "glowing-star"))) {
    bool isSubscribed = co_await Subscribe();
    _bridge->Send("SUBSCRIPTION_PURCHASE_RESPONSE", {{"result", isSubscribed ? "success" : "fail"}});
    if (isSubscribed) co_return;
    subject = "subscribe_again";
    whim = Whim::Shows;
  }
  _bridge->Send("SUBSCRIPTION_PURCHASE_RESPONSE", {{"result", "cancel"}});
}

Task<bool> OlderLine::Subscribe() {
  try {
    co_await _ctx.Session->Subscribe();
    co_return true;
  } catch (const std::exception& failure) {
    Log::Warning("The host can't subscribe the player: {}", failure.what());
    co_return false;
  }
}

void OlderLine::OpenPage(const std::string& link) {
  Whim whim = _ctx.Whims();
  if (whim == Whim::Forgets) return;
  auto closed = [this] { _bridge->Send("GLINTRA_SDK_WEB_VIEW_CLOSED"); };
  whim == Whim::Shows ? _page->Open(AddressIn(link), PageScreen::Place::OverTheGame, closed) : closed();
}

void OlderLine::EndSession() {
  ++_turn;
  _signingIn = Task<>::Done();
  _ctx.EndPlay();
}

Json OlderLine::User() const {
  if (!_ctx.Session->IsSignedIn()) return {{"oauth_token", ""}, {"uid", ""}};
  const Json& user = _ctx.Session->User();
  return {{"oauth_token", user.at("token")},
          {"uid", user.at("uid")},
          {"image_url", user.at("avatarImageUrl")},
          {"email", user.at("email")},
          {"is_norvaneoid", user.at("isNorvaneoid")}};
}

}  // namespace standins::host
