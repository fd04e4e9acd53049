#pragma once

namespace engine {

// A small vector animation: its upper half is red while it is idle, and blue and half transparent in "sleep".
constexpr std::string_view TwoColorAnimation = R"({
  "v": "5.7.0", "fr": 10, "ip": 0, "op": 20, "w": 8, "h": 8,
  "markers": [{"cm": "idle", "tm": 0, "dr": 10}, {"cm": "sleep", "tm": 10, "dr": 10}],
  "layers": [
    {"ty": 1, "ip": 0, "op": 9.5, "st": 0, "sw": 8, "sh": 4, "sc": "#ff0000", "ks": {}},
    {"ty": 1, "ip": 10, "op": 20, "st": 0, "sw": 8, "sh": 4, "sc": "#0000ff", "ks": {"o": {"k": 50}}}
  ]
})";

}  // namespace engine
