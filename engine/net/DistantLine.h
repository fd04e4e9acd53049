#pragma once

#include "engine/base/MainThread.h"
#include "engine/net/Transport.h"

namespace engine {

// A line as the thread of a transport holds it: it can only be told things, which reach it unless it is over by then.
template <class Line>
class DistantLine {
 public:
  DistantLine() = default;

  // On the main thread, as is the call of `stop` when the game hangs up.
  DistantLine(Line& line, std::function<void()> stop) {
    auto address = std::make_shared<Line*>(&line);
    _line = address;
    // The line lets go of this callback when it is over, and so of the only hold on its address.
    line.OnHangUp([address, stop = std::move(stop)] { stop(); });
  }

  void Tell(std::function<void(Line&)> news) const {
    MainThread::Post([line = _line, news = std::move(news)] {
      if (auto address = line.lock()) news(**address);
    });
  }

 private:
  std::weak_ptr<Line*> _line;
};

}  // namespace engine
