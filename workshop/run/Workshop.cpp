#include "workshop/run/Workshop.h"

#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>
#include <csignal>

#include "engine/base/Log.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/files/File.h"
#include "workshop/baking/Obstacles.h"

namespace workshop {

namespace fs = std::filesystem;
using engine::Log;

namespace {

// As many as the build may start.
int MostProcesses() {
  const char* level = std::getenv("CMAKE_BUILD_PARALLEL_LEVEL");
  return std::max(1, level ? std::atoi(level) : int(std::thread::hardware_concurrency()));
}

// A process of its own gives each job a game and a graphics context to itself, and a crash harms no other.
void StartProcess(const std::function<void()>& work) {
  std::fflush(nullptr);
  pid_t process = fork();
  if (process < 0) throw engine::Failure(fmt::format("No process could be started: {}", std::strerror(errno)));
  if (process > 0) return;
  prctl(PR_SET_PDEATHSIG, SIGKILL);
  engine::LogFailures(work);
  std::fflush(nullptr);
  _exit(0);
}

// The files that a round has delivered, each with the place on the shelf that it came from.
using Ledger = std::map<fs::path, fs::path>;

Ledger ReadLedger(const fs::path& path) {
  Ledger ledger;
  std::ifstream lines(path);
  for (fs::path file, place; lines >> file >> place;) ledger[file] = place;
  return ledger;
}

void WriteLedger(const fs::path& path, const Ledger& ledger) {
  std::ostringstream lines;
  for (auto& [file, place] : ledger) lines << file << ' ' << place << '\n';
  engine::WriteFile(path, lines.str());
}

}  // namespace

Workshop::Workshop(Places places) : _places(std::move(places)) {}

void Workshop::Tidy() const { Shelf(_places.Shelf, _places.Sources).Tidy(std::chrono::days(14)); }

bool Workshop::Round(std::string_view name, const std::vector<Craft>& crafts) {
  // A new one, as the round before may have changed the sources of this one.
  Shelf shelf(_places.Shelf, _places.Sources);
  std::vector<Order> orders, missing;
  for (auto& craft : crafts) {
    for (auto& job : craft()) orders.push_back({job, shelf.PlaceOf(job)});
  }
  std::ranges::copy_if(orders, std::back_inserter(missing), [](auto& order) { return !Shelf::Has(order.Place); });
  MakeSideBySide(name, missing);
  return Deliver(name, orders);
}

void Workshop::MakeSideBySide(std::string_view round, const std::vector<Order>& orders) {
  // Where there is much to make, much of it is models, and what they need takes longer to start than most of them take.
  if (orders.size() > 100) {
    engine::GraphicsContext::LoadForHeadless();
    Obstacles::StartRayTracer();
  }
  size_t started = 0;
  for (size_t done = 0; done < orders.size(); ++done) {
    for (; started < std::min(orders.size(), done + MostProcesses()); ++started) {
      StartProcess([&order = orders[started]] { Shelf::Make(order.Job, order.Place); });
    }
    wait(nullptr);
    // In the form of the build's own steps, which `./play` shows as a bar.
    fmt::print("[step {}%] {}\n", 100 * (done + 1) / orders.size(), round);
  }
  std::fflush(stdout);
}

bool Workshop::Deliver(std::string_view round, const std::vector<Order>& orders) const {
  bool isWhole = true;
  Ledger now;
  for (auto& [job, place] : orders) {
    if (!Shelf::Has(place)) {
      Log::Error("{} could not be made", job.Name);
      isWhole = false;
    }
    for (auto& file : FilesBelow(place)) {
      if (now.emplace(file, place).second) continue;
      Log::Error("{} makes {}, which another job makes, too", job.Name, file.native());
      isWhole = false;
    }
  }

  auto ledgerPath = _places.Made / fmt::format("{}.ledger", round);
  Ledger before = ReadLedger(ledgerPath);
  // What is out of date goes before the new ledger is written and the rest comes after it, so that a delivery that was
  // broken off leaves only gaps, which the next one fills.
  for (auto& [file, place] : before) {
    if (!now.contains(file) || now.at(file) != place) fs::remove(_places.Made / file);
  }
  if (now != before) WriteLedger(ledgerPath, now);
  for (auto& [file, place] : now) {
    auto delivered = _places.Made / file;
    std::error_code isMissing;
    if (before.contains(file) && fs::file_size(delivered, isMissing) == fs::file_size(place / file)) continue;
    fs::create_directories(delivered.parent_path());
    fs::copy_file(place / file, delivered, fs::copy_options::overwrite_existing);
  }
  return isWhole;
}

}  // namespace workshop
