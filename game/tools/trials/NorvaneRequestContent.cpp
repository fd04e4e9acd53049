/*
 * Asks for a page when a switch is set and shows the size of its body in bytes, or the reason of
 * the failure. Ask writes a placeholder, waits for the request and then replaces it.
 */
#include "game/tools/trials/NorvaneRequestContent.h"

#include "engine/net/Network.h"
#include "engine/scene/Register.h"

namespace tools {

COMPONENT(RequestContentTester)

Task<std::string> NorvaneRequestContent::GetAsync(int) const {
  auto response = co_await The<Network>().Send({.Url = _uri});
  co_return response.Body;
}

void RequestContentTester::Fields(engine::Fields& f) {
  f("Uri", _uri);
  f("Ask", _ask);
  f("Answer", _answer);
}

void RequestContentTester::OnUpdate() {
  if (std::exchange(_ask, false)) Ask();
}

Task<> RequestContentTester::Ask() {
  Ref<RequestContentTester> self(this);
  _answer = "…";
  std::string answer;
  try {
    // The temporary content object lives until the end of this statement, so its uri is there
    // throughout the wait.
    answer = fmt::format("{} bytes", (co_await New<NorvaneRequestContent>(_uri)->GetAsync(0)).size());
  } catch (const Failure& failure) {
    answer = failure.what();
  }
  if (self) _answer = answer;
}

}  // namespace tools
