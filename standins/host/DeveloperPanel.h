#pragma once

#include "standins/host/Session.h"
#include "standins/host/screens/Curtain.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace standins::host {

class Host;
class Stepper;

// What F1 opens: whatever a host or its servers may do to a game, at the press of a button.
class DeveloperPanel final : public Curtain {
 public:
  void Fields(engine::Fields& f) override;

  // `links` is the file that has the links for the game.
  void Connect(Host* host, Ref<Session> session, Ref<BackendClient> backend, const std::string& links);
  void Toggle();

 private:
  void On(std::string_view button, std::function<void()> act);
  void OfferPlayers();
  void OfferTime();
  void OfferNetwork();
  void OfferFaults();

  Task<> FillSteppers();
  void PlayChosen(bool afresh);
  void AskForPlayer(HttpMethod method, std::string_view path, std::string doneKey);
  Task<> Ask(HttpMethod method, std::string path, Json body, std::string doneKey);
  void ShowConnection();
  void Report(const std::string& key);

  // Known by the names of their objects.
  std::vector<Ref<Button>> _buttons;
  Ref<Stepper> _player, _link, _route;
  Ref<Text> _connection, _report;

  // It is a part of the host, and never outlasts it.
  Host* _host = nullptr;
  Ref<Session> _session;
  Ref<BackendClient> _backend;
  bool _isOffline = false;
};

}  // namespace standins::host
