/*
 * Wires the buttons and steppers of the developer's panel to the host, the network and the
 * backend's control calls. Connect has to come first, as it sets the host, session and backend
 * that the buttons use. Toggle then shows the panel and fetches the players and routes anew at
 * each opening. Ask and FillSteppers run as tasks, and both tell how they went through the one
 * line of Report.
 */
#include "standins/host/DeveloperPanel.h"

#include "engine/assets/DataFile.h"
#include "engine/canvas/Button.h"
#include "engine/net/Network.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Text.h"
#include "standins/host/Host.h"
#include "standins/host/screens/Caption.h"
#include "standins/host/screens/Stepper.h"

namespace standins::host {

COMPONENT(DeveloperPanel)

void DeveloperPanel::Fields(engine::Fields& f) {
  Curtain::Fields(f);
  f("Buttons", _buttons);
  f("Player", _player);
  f("Link", _link);
  f("Route", _route);
  f("Connection", _connection);
  f("Report", _report);
}

void DeveloperPanel::Connect(Host* host, Ref<Session> session, Ref<BackendClient> backend, const std::string& links) {
  _host = host;
  _session = std::move(session);
  _backend = std::move(backend);
  // Anything but a list of strings throws here, while the host begins, and not when the panel is
  // first opened.
  _link->Offer(DataFile::Find(links).value().Data.get<std::vector<std::string>>());
  On("Close", [this] { Hide(); });
  On("Send", [this] {
    Hide();
    _host->SendDeepLink(_link->Value());
  });
  OfferPlayers();
  OfferTime();
  OfferNetwork();
  OfferFaults();
}

void DeveloperPanel::Toggle() {
  if (IsShown()) return Hide();
  Show();
  ShowConnection();
  // The hint comes before the steppers are filled, because a failure there writes over it.
  Report("panel_hint");
  FillSteppers();
}

void DeveloperPanel::On(std::string_view button, std::function<void()> act) {
  // A button is found by the name of its scene object. One that was renamed there fails already in
  // Connect, not at the first click.
  auto found = std::ranges::find(_buttons, button, [](auto& other) { return other->Owner().Name(); });
  if (found == _buttons.end()) throw InvalidOperation(fmt::format("The panel has no button '{}'", button));
  AddTo(this, (*found)->Clicked().Subscribe(std::move(act)));
}

void DeveloperPanel::OfferPlayers() {
  On("Play", [this] { PlayChosen(false); });
  On("Afresh", [this] { PlayChosen(true); });
  On("LogOut", [this] {
    Hide();
    _host->ForceLogout();
  });
}

void DeveloperPanel::OfferTime() {
  for (auto [button, seconds] : {std::pair{"Minutes", 600}, {"Hour", 3600}, {"Day", 24 * 3600}}) {
    // For "settler", "Hour" posts to "control/players/settler/time?seconds=3600". The player is
    // looked up at the click, so the path holds the time alone.
    On(button, [this, path = fmt::format("time?seconds={}", seconds)] {
      AskForPlayer(HttpMethod::Post, path, "panel_time_passed");
    });
  }
}

void DeveloperPanel::OfferNetwork() {
  On("Offline", [this] {
    _isOffline = !_isOffline;
    The<Network>().SetOffline(_isOffline);
    ShowConnection();
    Report(_isOffline ? "panel_is_offline" : "panel_is_online");
  });
  On("Expire", [this] { AskForPlayer(HttpMethod::Delete, "tokens", "panel_expired"); });
}

void DeveloperPanel::OfferFaults() {
  for (auto how : {"Slow", "Error", "Garbage", "Silence"}) {
    // The route is read at the click, so it is the one that the stepper shows then.
    On(how,
       [this, how] { Ask(HttpMethod::Post, "faults", {{"route", _route->Value()}, {"how", how}}, "panel_broken"); });
  }
  On("Repair", [this] { Ask(HttpMethod::Delete, "faults", {}, "panel_repaired"); });
}

Task<> DeveloperPanel::FillSteppers() {
  try {
    std::vector<std::string> players;
    for (auto& player : co_await _session->FetchPlayers()) players.push_back(player.Id);
    // Offered before the routes are asked for, so that players can still be chosen when the second
    // call fails.
    _player->Offer(std::move(players));
    _player->Choose(_session->Player());
    Json routes = co_await _backend->Control(HttpMethod::Get, "routes");
    _route->Offer(routes.get<std::vector<std::string>>());
  } catch (const Failure&) {
    Report("panel_no_answer");
  }
}

void DeveloperPanel::PlayChosen(bool afresh) {
  // With no player to choose the panel stays open, or nobody would see the report.
  if (_player->Value().empty()) return Report("panel_no_answer");
  Hide();
  _host->SignIn(_player->Value(), afresh);
}

void DeveloperPanel::AskForPlayer(HttpMethod method, std::string_view path, std::string doneKey) {
  if (!_session->IsSignedIn()) return Report("panel_nobody");
  // The path is only a view, so the full path is built from it here, before the task begins to
  // wait.
  Ask(method, PathOfPlayer(_session->Player(), path), {}, std::move(doneKey));
}

// The arguments are held by value, since the caller's are gone when the answer comes.
Task<> DeveloperPanel::Ask(HttpMethod method, std::string path, Json body, std::string doneKey) {
  Report("panel_asking");
  try {
    co_await _backend->Control(method, path, body);
    Report(doneKey);
  } catch (const Failure&) {
    Report("panel_no_answer");
  }
}

void DeveloperPanel::ShowConnection() {
  // The button names what its next press does, unlike the report, which tells how things are now.
  _connection->SetText(HostText(_isOffline ? "panel_go_online" : "panel_go_offline"));
}

void DeveloperPanel::Report(const std::string& key) { _report->SetText(HostText(key)); }

}  // namespace standins::host
