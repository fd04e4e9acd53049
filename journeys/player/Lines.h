#pragma once

namespace journeys {

// The lines of a transcript, from where the journey has last begun to listen.
class Lines {
 public:
  // Those with `ignored` in them never count.
  explicit Lines(std::filesystem::path file, std::optional<std::string> ignored = {})
      : _file(std::move(file)), _ignored(std::move(ignored)) {}

  const std::filesystem::path& File() const { return _file; }

  // Those that have this in them.
  std::vector<std::string> With(std::string_view part = "") const;
  int Count(std::string_view part) const { return int(With(part).size()); }
  // Those that are there so far no longer count.
  void Forget() { _forgotten += With().size(); }

 private:
  std::filesystem::path _file;
  std::optional<std::string> _ignored;
  size_t _forgotten = 0;
};

}  // namespace journeys
