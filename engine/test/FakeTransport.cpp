/*
 * Stands in for the network by matching the address of a request against a list of rules, newest
 * first. Answer, Refuse and Stall are such rules, added through On; Send records a request and
 * then runs the first rule that fits.
 */
#include "engine/test/FakeTransport.h"

#include "engine/net/ContentServer.h"
#include "engine/net/Network.h"

namespace engine {

void FakeTransport::Install() {
  The<Network>().SetTransport(this);
  The<ContentServer>().SetAddress("https://content.test");
}

void FakeTransport::Answer(std::string urlPart, std::string body, int status) {
  On(std::move(urlPart), [=](HttpLine& line) { line.Answer({.Status = status, .Body = body}); });
}

void FakeTransport::Refuse(std::string urlPart) {
  On(std::move(urlPart), [](HttpLine& line) { line.Refuse("Connection refused"); });
}

void FakeTransport::Stall(std::string urlPart) {
  // Doing nothing still counts as a match, so an older rule for the same address no longer
  // answers.
  On(std::move(urlPart), [](HttpLine&) {});
}

void FakeTransport::On(std::string urlPart, Rule rule) { _rules.emplace_front(std::move(urlPart), std::move(rule)); }

int FakeTransport::Count(std::string_view urlPart) const {
  auto hasPart = [&](auto& line) { return line->Request().Url.find(urlPart) != std::string::npos; };
  return int(std::ranges::count_if(Requests, hasPart));
}

const HttpRequest& FakeTransport::LastRequest() const {
  if (Requests.empty()) throw InvalidOperation("No request has come");
  return Requests.back()->Request();
}

void FakeTransport::Send(Ref<HttpLine> line) {
  // Recorded before a rule runs, so that a rule can already find it in Requests.
  Requests.push_back(line);
  for (auto& [urlPart, rule] : _rules) {
    if (line->Request().Url.find(urlPart) != std::string::npos) return rule(*line);
  }
}

}  // namespace engine
