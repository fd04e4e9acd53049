#pragma once

#include "engine/tasks/CompletionSource.h"
#include "game/network/json/JsonClient.h"

namespace network {

// The backend of a feature's test: it answers by the end of the path, and refuses what it has no answer for.
class ScriptedBackend final : public Object, public IHttpClient {
 public:
  Ref<INetworkClient> Client() { return New<JsonClient>(Ref(this)); }

  void Answer(const std::string& path, std::string json) {
    _answers[path] = std::move(json);
    if (auto late = _awaited.extract(path)) late.mapped().Complete(HttpResponse{.Status = 200, .Body = _answers[path]});
  }
  // One call to it is answered only with the next `Answer`.
  void Stall(const std::string& path) { _awaited[path]; }
  void Refuse(const std::string& path) { _answers.erase(path); }
  int CallsTo(std::string_view path) const {
    return int(std::ranges::count_if(_paths, [&](auto& called) { return called.ends_with(path); }));
  }

  ResponseTask SendAsync(HttpCall call) override {
    _paths.push_back(call.Path);
    for (auto& [path, late] : _awaited) {
      if (call.Path.ends_with(path)) return late.GetTask();
    }
    for (auto& [path, json] : _answers) {
      if (call.Path.ends_with(path)) return ResponseTask::Done(HttpResponse{.Status = 200, .Body = json});
    }
    return ResponseTask::Done(std::nullopt);
  }

 private:
  std::map<std::string, std::string> _answers;
  std::map<std::string, CompletionSource<std::optional<HttpResponse>>> _awaited;
  std::vector<std::string> _paths;
};

}  // namespace network
