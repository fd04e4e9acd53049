#pragma once

#include "engine/scene/Component.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"

namespace tools {

// An example of how to ask for a page of the web.
class NorvaneRequestContent final : public BaseDisposable {
 public:
  explicit NorvaneRequestContent(std::string uri) : _uri(std::move(uri)) {}

  // What stands there, whatever the key. Fails like the request.
  Task<std::string> GetAsync(int key) const;

 private:
  const std::string _uri;
};

// Does so by a switch.
class RequestContentTester final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

 private:
  Task<> Ask();

  std::string _uri;
  bool _ask = false;
  std::string _answer;
};

}  // namespace tools
